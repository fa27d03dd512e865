interface Pair {
  key?: string;
  value?: string;
}

/**
 * Fills "#key#" placeholders. Of several pairs with the same key, each fills one placeholder. Values aren't searched
 * for further placeholders.
 */
export function fillPlaceholders(text: string, pairs: readonly Pair[]): string {
  const left = [...pairs];
  return text.replace(/#(\w+)#/g, (mark, wanted) => {
    const at = left.findIndex(({ key }) => key === wanted);
    return at < 0 ? mark : (left.splice(at, 1)[0]!.value ?? '');
  });
}
