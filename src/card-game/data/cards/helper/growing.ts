import { SystemConfig } from '../../../../config/legacy/system-config.ts';
import { APP } from '../../../ground/app.ts';
import { type Food, itemCounts, levelsFrom, worthOf } from '../../../rules/feeding.ts';
import { levelCap } from '../../../rules/levels.ts';
import { canBeRefined } from '../../../rules/refining.ts';
import { talentCosts, talentsOf } from '../../../rules/talents.ts';
import { CharacterAwakePassiveConfig } from '../../../tables/cards.ts';
import { ItemConfig } from '../../../tables/goods.ts';
import { held } from '../../goods/items.ts';
import type { Card } from '../card.ts';
import { isClone } from './is-clone.ts';

// What the player can do now for a card: feed it, awaken it, open its talents, refine what it wears. Prices stand in
// `rules`: `feeding.ts`, `levels.ts`, `talents.ts`, `refining.ts`. Nothing here sends a request.

const listOf = (parameter: string) => SystemConfig.Get(parameter) ?? [];

// --- Levels

/** The items that give cards experience, in the order in which they are used up. */
export const foodHeld = (): Food[] =>
  listOf('UpCardLvItems').map((id) => ({ id, worth: ItemConfig.Get(id)?.ItemEffect || 1, held: held(id) }));

/** How many of the wanted levels the player's food allows, and how many items of each kind they take. */
export function OnBatchCardLevelChange(card: Card, wanted: number): [levels: number, counts: number[]] {
  const food = foodHeld();
  const cap = levelCap(card.cfg.Rarity, card.awakeLevel);
  const eater = { rarity: card.cfg.Rarity, level: card.level, exp: card.exp };
  const { levels, used } = levelsFrom(eater, Math.min(cap, card.level + wanted), worthOf(food));
  return [levels, itemCounts(used, food)];
}

// --- Awakening

type PassiveRow = InstanceType<typeof CharacterAwakePassiveConfig>;

export const awakeRows = (cardId: number): PassiveRow[] =>
  Object.values(CharacterAwakePassiveConfig.data?.[cardId] ?? {});

/** The last awakening passive with its stronger form, by how often the card's rarity was raised. */
export const strongerUpTo = (times: number): number =>
  listOf('RareUpGirlAwakeValuesForEach')[times - 1] ?? -1;

/** The stronger form that a passive has after the card's rarity was raised. */
export function strongerParams({
  RareUpPassiveDes,
  RareUpPassiveParams,
  PassiveParams,
}: PassiveRow): number[] {
  return [RareUpPassiveDes, RareUpPassiveParams].find(({ length }) => length) ?? PassiveParams;
}

/** The parameters of the card's awakening passives, by awakening levels. */
export function GetCardAwakeParams(card: Card): Record<number, number[]> {
  const paramsOf = (row: PassiveRow) => {
    if (isClone(card)) return row.ClonePassiveParams;
    return row.Level <= strongerUpTo(card.limitLevel) ? strongerParams(row) : row.PassiveParams;
  };
  return Object.fromEntries(awakeRows(card.cfg.ID).map((row) => [row.Level, paramsOf(row)]));
}

export const IsAboveAwakeLevel = (card: Card): boolean => card.awakeLevel > awakeRows(card.cfg.ID).length;

/** Whether the player can pay for the card's next talent. */
export function IsCardCanAdvanceTalent(card: Card): boolean {
  const next = card.upgradelevel + 1;
  if (!IsCardOpenTalent(card) || next > talentsOf(card.cfg.Rarity)) return false;
  return talentCosts(card.cfg.ID, next)?.every(([item, need]) => held(item) >= need) ?? false;
}

export const IsCardOpenTalent = ({ cfg }: Card): boolean => listOf('Talent_rarity').includes(cfg.Rarity);

const isRefinable = ({ cfg }: { cfg: { SuitID: number } }) => canBeRefined(cfg);

/** Refining opens once a card of the line-up wears a piece that can be refined. */
export const IsOpenEquipDevelop = (): boolean =>
  APP.DATA.Team.lineup.some((card) => Object.values(card?.equipments ?? {}).some(isRefinable));

/** The same for the other player's team that is on show. */
export const IsOpenEquipDevelopOther = (): boolean =>
  APP.Helper.OtherTeamHelper.equipBag.Array.some(isRefinable);

export function CanMemoryChallenge(cardId: number): boolean {
  const { HotSpringMemories } = APP.DATA;
  return HotSpringMemories.IsTheGirlMemories(cardId) && HotSpringMemories.IsTheGirlCanChallenge(cardId);
}
