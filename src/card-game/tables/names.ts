/*
 * Turns the text columns of the filled tables into one dictionary of text keys. A list pairs each
 * key prefix with a table and a column, and wordsOfRows walks through it, joining the prefix with
 * the row's key values. Talents are handled apart because their level must not appear in the key.
 * The tables must be filled before the call, as only rows present at that moment are read.
 */
import { AbyssMonsterConfig, EliteBossConfig, PartsFactoryConfig } from './camp.ts';
import {
  ActivableFetterConfig,
  CharacterConfig,
  GiftPassiveConfig,
  NewSkillConfig,
  SquadUnlockConfig,
} from './cards.ts';
import { ItemConfig, SkinConfig } from './goods.ts';
import { ShopConfig } from './shops.ts';
import { ChapterConfig, EnemyConfig, FunctionOpenConfig, NewBuffConfig, StageConfig } from './stages.ts';

/**
 * The little that wordsOfRows needs of a table, so that tables with different rows and numbers of
 * keys fit into one list.
 */
interface Table {
  rows(): readonly object[];
  readonly keys: readonly string[];
}

/** Text keys that are made from rows: "chapter_name_3_2" is the name of chapter 3 in its second difficulty. */
const FAMILIES: readonly (readonly [family: string, table: Table, column: string])[] = [
  ['item_name_', ItemConfig, 'name'],
  ['item_des_', ItemConfig, 'desc'],
  ['char_name_', CharacterConfig, 'name'],
  ['card_intro_', CharacterConfig, 'intro'],
  ['Gacha_', CharacterConfig, 'intro'],
  ['squad_name_', SquadUnlockConfig, 'name'],
  ['link_', ActivableFetterConfig, 'name'],
  ['enemy_name_', EnemyConfig, 'name'],
  ['abysm_monster_', AbyssMonsterConfig, 'name'],
  ['relic_name_', PartsFactoryConfig, 'name'],
  ['elitecopy_name_', EliteBossConfig, 'Name'],
  ['skill_name_', NewSkillConfig, 'name'],
  ['skill_des_', NewSkillConfig, 'desc'],
  ['buff_desc_', NewBuffConfig, 'desc'],
  ['skin_des_', SkinConfig, 'desc'],
  ['chapter_name_', ChapterConfig, 'name'],
  ['chapter_summarize_', ChapterConfig, 'desc'],
  ['stage_name_', StageConfig, 'name'],
  ['stage_boss_chat_', StageConfig, 'chat'],
  ['battle_chat_', StageConfig, 'chat'],
  ['function_name_', FunctionOpenConfig, 'name'],
  ['shop_name_', ShopConfig, 'name'],
];

/** The texts of all filled rows by key. */
export function wordsOfRows(): Record<string, string> {
  const words: Record<string, string> = {};
  for (const [family, table, column] of FAMILIES) {
    for (const row of table.rows() as Record<string, unknown>[]) {
      // Rows with an empty text get no entry. The keys are joined in the table's order: stage 101
      // in difficulty 2 gives stage_name_101_2, and an item with the single key 5 gives
      // item_name_5.
      if (row[column]) words[family + table.keys.map((key) => row[key]).join('_')] = row[column] as string;
    }
  }
  // The third key of a talent is its level. All levels share one name
  for (const { ID, GiftType, name } of GiftPassiveConfig.rows())
    words[`inborn_name_${ID}_${GiftType}`] = name;
  // The object is built anew on each call, so one taken before the tables are refilled keeps the
  // old texts.
  return words;
}
