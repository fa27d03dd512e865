import { type Seed, seed } from './seed.ts';

const FIRST = 5_000_000;
const BLOCK = 10_000;

/** Whether a text belongs to the rows of a file, so that code can't refer to it by its id. */
export const isRowText = (id: number): boolean => id >= FIRST;

/**
 * Texts for the rows of one file: `textId('金币')` adds a text and returns its id.
 *
 *     const { textId, texts } = textBlock(21);
 *
 * The file has to export `texts` with its other seeds. `block` is a number that no other file uses: its ids begin at
 * 5,000,000 + 10,000 × `block`. Texts to which code refers by id are in the folder `text` instead.
 */
export function textBlock(block: number) {
  const ids = new Map<string, number>();
  const rows: { id: number; tp: string }[] = [];
  const first = FIRST + block * BLOCK;
  function textId(text: string): number {
    let id = ids.get(text);
    if (id === undefined) {
      id = first + rows.length;
      ids.set(text, id);
      rows.push({ id, tp: text });
      if (rows.length > BLOCK) throw new Error(`Text block ${block} is full`);
    }
    return id;
  }
  /** Contains all texts, even those added later. */
  const texts: Seed = seed('TableLanager', rows);
  return { textId, texts };
}

/** Texts with fixed ids, to which code or other rows refer: `textsById({ 401: '恭喜！' })`. */
export function textsById(texts: Record<number, string>): Seed {
  return seed(
    'TableLanager',
    Object.entries(texts).map(([id, tp]) => ({ id: Number(id), tp })),
  );
}
