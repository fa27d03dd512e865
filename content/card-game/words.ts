import { tableOf } from '../table.ts';

/** The card game's texts by key; "%s" stands for a value. */
const words: Record<string, string> = {
  lv: '等级',
  exp: '经验',
};

export const bundle = tableOf('card-game', 'json', { words });
