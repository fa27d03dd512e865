/** Letters that fit into a line of the speech bubble on the home screen, and its lines. */
const LETTERS_IN_LINE = 10;
const LINES = 2;

const height = (lines: readonly string[]): number =>
  lines.reduce((sum, line) => sum + Math.ceil(line.length / LETTERS_IN_LINE), 0);

/** Breaks a sentence behind commas. One that is too long for a bubble continues in the next one. */
function breakSentence(sentence: string): string[] {
  const lines: string[] = [];
  for (const part of sentence.match(/[^，]*，|[^，]+/g) ?? []) {
    const joined = (lines.at(-1) ?? '') + part;
    if (lines.length && joined.length <= LETTERS_IN_LINE) lines.pop();
    lines.push(joined.length <= LETTERS_IN_LINE ? joined : part);
  }
  return height(lines) <= LINES ? [lines.join('\n')] : lines;
}

/** Splits a card's introduction into texts for the bubble: a sentence each. */
export const bubbleLines = (text: string): string[] =>
  (text.match(/[^。！？]+[。！？]?”?/g) ?? ['……']).flatMap(breakSentence);
