/*
 * Turns two word lists into seeds with rows numbered from 1, and passes on `impostors`.
 */
import { forbidden, forbiddenInNotices } from '../../words.ts';
import { seed } from '../seed.ts';

export { impostors } from '../../words.ts';

const numbered = (words: string[]) => words.map((text, i) => ({ id: i + 1, text }));

export const maskedWords = [
  seed('TableMaskWord', numbered(forbidden)),
  seed('TableMaskWord2', numbered(forbiddenInNotices)),
];
