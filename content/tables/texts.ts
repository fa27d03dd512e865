import { type Seed, seed } from './seed.ts';

const BLOCK = 10_000;

/**
 * Texts of one file's own rows: `textId('金币')` gives the id of that text. Each file has a block of ids of its own, from
 * 5,000,000 up, so that texts can come and go without touching other files. Texts that code names by id aren't made
 * here but stand in the folder "text".
 */
export function textBlock(block: number) {
  const ids = new Map<string, number>();
  const rows: { id: number; tp: string }[] = [];
  const first = 5_000_000 + block * BLOCK;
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
  /** Grows with every text added. */
  const texts: Seed = seed('TableLanager', rows);
  return { textId, texts };
}

/** Texts that code or rows name by their ids. */
export function textsById(texts: Record<number, string>): Seed {
  return seed(
    'TableLanager',
    Object.entries(texts).map(([id, tp]) => ({ id: Number(id), tp })),
  );
}
