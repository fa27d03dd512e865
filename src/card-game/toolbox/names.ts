import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { plainText } from '../../engine/text/markup.ts';
import { GetItemName } from '../../ui/toolbox/names.ts';
import { tinted } from '../../ui/toolbox/tones.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import { GetOriginID } from '../rules/skins.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { Rarity } from '../tables/enums/cards.ts';
import { ItemConfig } from '../tables/goods.ts';
import { EnemyConfig } from '../tables/stages.ts';
import { RED, SetColorText } from './colors.ts';

// Coloured names are rich texts. For a plain label use `GetItemName`, which also names cards, skins and cores.

/** The fields of an owned card that decide its colour. */
export interface GrownFace {
  cfg: { Rarity: number };
  heartlevel: Readonly<Record<number, { key: number; value: number }>>;
}

/**
 * Whether a card's affection is high enough to show it one rarity higher (settings `HeartGirlRareLimit` and
 * `GetNewQGirlNeed`).
 */
export function CanChange2NewQSpine(card: GrownFace | null | undefined): boolean {
  const rarity = settingOf('HeartGirlRareLimit');
  const [heart = 0, least = 0] = SystemConfig.Get('GetNewQGirlNeed') ?? [];
  if (!card || card.cfg.Rarity < rarity) return false;
  return Object.values(card.heartlevel).some(({ key, value }) => key === heart && value >= least);
}

/** The rarity of a card's frame: one above `rarity` for a card with its new look. */
export const frameRarity = (rarity: number, card?: GrownFace | null): number =>
  rarity + Number(CanChange2NewQSpine(card));

/** The rarity that a card shows on its own screens and in teams: the table's, and what the player has raised it by. */
export function shownRarity(cardId: number): number {
  const card = APP.DATA.CardBag.Get(cardId);
  const rarity = card?.GetShowRarity() ?? CharacterConfig.Get(cardId)?.Rarity ?? Rarity.Plain;
  return Math.min(frameRarity(rarity, card), RED);
}

/** Whether the rarity of a card or a core has been raised as often as possible. */
export const IsLimitLevel = (times?: number): boolean =>
  Boolean(times) && times === SystemConfig.Get('RareUpGirlTimes')?.[0];

/** The rarity that an item's frame and name show. `times` is how often it has been raised. */
export function rarityOf(id: number, times = 0): number {
  const row = ItemConfig.Get(id);
  const isRaised = row?.MajorType === ItemMajorType.Exclusive && IsLimitLevel(times);
  return (row?.Rare ?? 1) + Number(isRaised);
}

/** The name of an item, a card or a boss, without colour. Bosses aren't in the item table. */
export const plainName = (id: number): string =>
  ItemConfig.Get(id) ? GetItemName(id) : (CharacterConfig.Get(id)?.name ?? '');

export const GetEnemyNameById = (enemyId: number): string => EnemyConfig.Get(enemyId)?.name ?? '';

/**
 * Coloured name of a card or a skin, and whether it shows one rarity higher. Without `card` it checks the player's
 * own.
 */
export function GetCardName(id: number, card?: GrownFace | null): [name: string, isRed: boolean] {
  const girl = GetOriginID(id);
  const isRed = CanChange2NewQSpine(card ?? APP.DATA.CardBag.Get(girl));
  return [SetColorText(CharacterConfig.Get(girl)?.Rarity ?? 1, plainName(id), isRed), isRed];
}

export const GetColoredName = (id: number, times?: number): string =>
  SetColorText(rarityOf(id, times), GetItemName(id));

/** A core's coloured name and level: "小闹钟 +3". */
export function GetExclusiveName(id: number, raised = 0, level = 0, isRed = false): string {
  const name = GetItemName(id) + (level ? ` +${level}` : '');
  return SetColorText((ItemConfig.Get(id)?.Rare ?? 1) + raised, name, isRed);
}

export { IsPiece } from '../rules/pieces.ts';

export const GetRaceText = (race: number): string => word(`girl_race_${race}`);

export const GetRarityText = (rarity: number): string => word(`rarity_${rarity}`);

// --- Names of players and their military ranks

export const RANK_COLOR = 0x5e78ad;

/** The name of a military rank, from 1. */
export const GetMilitaryName = (rank: number): string => word(`military_rank_${rank || 1}`);

/** A player's name in the colour of military ranks, which is the same for all of them. */
export const GetUserNameWithColor = (_rank: number, name: string): string =>
  tinted(plainText(name), RANK_COLOR);
export const GetUserNameByMilitary = GetUserNameWithColor;

export const GetMilitaryNameWithColor = (rank: number): string =>
  GetUserNameWithColor(rank, GetMilitaryName(rank));
