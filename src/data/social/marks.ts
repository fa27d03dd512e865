/** Puts each value in the place of the first "#key#" that is left. */
export function fillMarks(text: string, pairs: readonly { key?: string; value?: string }[]): string {
  return pairs.reduce((filled, { key, value = '' }) => filled.replace(`#${key}#`, () => value), text);
}
