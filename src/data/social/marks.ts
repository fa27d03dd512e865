interface Pair {
  key?: string;
  value?: string;
}

/** Puts each value in the place of the first "#key#" that is left. What a value holds is no place for another. */
export function fillMarks(text: string, pairs: readonly Pair[]): string {
  const left = [...pairs];
  return text.replace(/#(\w+)#/g, (mark, wanted) => {
    const at = left.findIndex(({ key }) => key === wanted);
    return at < 0 ? mark : (left.splice(at, 1)[0]!.value ?? '');
  });
}
