import { readdirSync } from 'node:fs';
import { assetTable } from '../asset-table.ts';

/**
 * The card game's texts by key: `word('lv')` shows them. "%s" is replaced by a value. The texts of each group of
 * screens are in a file `words-of-….ts` beside this one, which is found automatically.
 */
export const words: Record<string, string> = {
  lv: '等级',
  exp: '经验',
  leave_card_game: '去守城墙？刷新页面就能回来',
  level_at_the_wall: '守城墙升到%s级后',
  level_of_the_wall: '城墙%s级',
  illegal_nickname: '这个名字叫不出口，换一个',
  VIP_military_1: '军衔加成：金币多%s',
};

for (const file of readdirSync(new URL('.', import.meta.url)).sort()) {
  const group = /^words-of-(.*)\.ts$/.exec(file)?.[1];
  if (!group) continue;
  const lists = Object.values(
    (await import(`./words-of-${group}.ts`)) as Record<string, Record<string, string>>,
  );
  for (const [key, text] of lists.flatMap(Object.entries<string>)) {
    if (key in words) throw new Error(`${file}: the word ${key} is there already`);
    words[key] = text;
  }
}

export const bundle = assetTable('card-game', 'json', { words });
