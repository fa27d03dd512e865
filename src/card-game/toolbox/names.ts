import { SystemConfig, settingOf } from '../../config/legacy/SystemConfig.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { plainText } from '../../engine/text/markup.ts';
import { GetItemName } from '../../ui/toolbox/names.ts';
import { tinted } from '../../ui/toolbox/tones.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { GetOriginID } from '../rules/skins.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { ItemConfig } from '../tables/goods.ts';
import { EnemyConfig } from '../tables/stages.ts';
import { SetColorText } from './colors.ts';

// Coloured names are rich texts; a label takes `GetItemName`, which knows cards, skins and cores, too.

/** What these functions need to know of a card that somebody has. */
export interface GrownFace {
  cfg: { Rarity: number };
  heartlevel: Readonly<Record<number, { key: number; value: number }>>;
}

/** Whether a card has come so far in its heart that it looks better than its rarity. */
export function CanChange2NewQSpine(card: GrownFace | null | undefined): boolean {
  const rarity = settingOf('HeartGirlRareLimit');
  const [heart = 0, least = 0] = SystemConfig.Get('GetNewQGirlNeed') ?? [];
  if (!card || card.cfg.Rarity < rarity) return false;
  return Object.values(card.heartlevel).some(({ key, value }) => key === heart && value >= least);
}

/** Whether a card's or a core's rarity was raised as often as it can be. */
export const IsLimitLevel = (times?: number): boolean =>
  Boolean(times) && times === SystemConfig.Get('RareUpGirlTimes')?.[0];

/** What a thing's frame and name show. `times` is how often its rarity was raised. */
export function rarityOf(id: number, times = 0): number {
  const row = ItemConfig.Get(id);
  const isRaised = row?.MajorType === ItemMajorType.Exclusive && IsLimitLevel(times);
  return (row?.Rare ?? 1) + Number(isRaised);
}

/** Bosses are nobody's goods. */
export const plainName = (id: number): string =>
  ItemConfig.Get(id) ? GetItemName(id) : (CharacterConfig.Get(id)?.name ?? '');

export const GetEnemyNameById = (enemyId: number): string => EnemyConfig.Get(enemyId)?.name ?? '';

/** The name of a card or of a skin, and whether it has outgrown its rarity. Without `card` the player's own counts. */
export function GetCardName(id: number, card?: GrownFace | null): [name: string, isRed: boolean] {
  const girl = GetOriginID(id);
  const isRed = CanChange2NewQSpine(card ?? APP.DATA.CardBag.Get(girl));
  return [SetColorText(CharacterConfig.Get(girl)?.Rarity ?? 1, plainName(id), isRed), isRed];
}

export const GetColoredName = (id: number, times?: number): string =>
  SetColorText(rarityOf(id, times), GetItemName(id));

/** A core's name and level: "小闹钟 +3". */
export function GetExclusiveName(id: number, raised = 0, level = 0, isRed = false): string {
  const name = GetItemName(id) + (level ? ` +${level}` : '');
  return SetColorText((ItemConfig.Get(id)?.Rare ?? 1) + raised, name, isRed);
}

export { IsPiece } from '../rules/pieces.ts';

export const GetRaceText = (race: number): string => word(`girl_race_${race}`);

export const GetRarityText = (rarity: number): string => word(`rarity_${rarity}`);

// --- Players, by their military rank

export const RANK_COLOR = 0x5e78ad;

/** Ranks count from 1. */
export const GetMilitaryName = (rank: number): string => word(`military_rank_${rank || 1}`);

/** All ranks share a colour. */
export const GetUserNameWithColor = (_rank: number, name: string): string =>
  tinted(plainText(name), RANK_COLOR);
export const GetUserNameByMilitary = GetUserNameWithColor;

export const GetMilitaryNameWithColor = (rank: number): string =>
  GetUserNameWithColor(rank, GetMilitaryName(rank));
