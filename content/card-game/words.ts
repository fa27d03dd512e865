import { tableOf } from '../table.ts';
import { wordsOfRecords } from './words-of-records.ts';
import { wordsOfRows } from './words-of-rows.ts';
import { wordsOfToolbox } from './words-of-toolbox.ts';

/** The card game's texts by key; "%s" stands for a value. */
export const words: Record<string, string> = {
  ...wordsOfRows,
  ...wordsOfRecords,
  ...wordsOfToolbox,
  lv: '等级',
  exp: '经验',
};

export const bundle = tableOf('card-game', 'json', { words });
