import { tableOf } from '../table.ts';
import { wordsOfRecords } from './words-of-records.ts';
import { wordsOfRows } from './words-of-rows.ts';

/** The card game's texts by key; "%s" stands for a value. */
const words: Record<string, string> = {
  ...wordsOfRows,
  ...wordsOfRecords,
  lv: '等级',
  exp: '经验',
};

export const bundle = tableOf('card-game', 'json', { words });
