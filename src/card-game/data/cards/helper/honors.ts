/*
 * Decides whether a card's honour can rise and which of its empty places can be filled. Both
 * checks read the row for the card's honour line and level, compare it with the player's bags, and
 * end in `refuse` when they want to give a reason. They change neither card nor bags, but can show
 * toasts or open an item's sources.
 */
import { APP } from '../../../ground/app.ts';
import { toast } from '../../../ground/toast.ts';
import { word } from '../../../ground/words.ts';
import { costItem } from '../../../rules/costs.ts';
import { HonorItemConfig, HonorStarConfig } from '../../../tables/cards.ts';
import { ItemIDEnum } from '../../../tables/enums/items.ts';
import { FastGet } from '../../../toolbox/navigation.ts';
import type { Card } from '../card.ts';

/**
 * A level without a row gets a blank one, so that callers can read its lists without a check.
 */
const rowOf = (line: number, level: number) => HonorStarConfig.Get(line, level) ?? new HonorStarConfig();
/**
 * The result is `false` in either case, so a check can return this call directly, with or without
 * its toast.
 */
const refuse = (key: string, withToast = true, ...values: number[]): false => {
  if (withToast) toast(word(key, ...values), 1);
  return false;
};

export const IsHonorLvMax = (line: number, level: number): boolean => !rowOf(line, level).NeedItem.length;

/** The highest honour that the player's level allows, and the player's level that the next one needs. */
export function GetHonorMaxLimitLevel(line: number, _cardLevel?: number): [highest: number, next: number] {
  const rows = Object.values(HonorStarConfig.data?.[line] ?? {});
  // Rows count only up to the first one that is closed. With limits 1, 20 and 40 and a player at
  // level 25, the first two are reached and 40 is returned as the next limit; with none closed,
  // that is 0.
  const closed = rows.findIndex(({ LevelLimit }) => LevelLimit > APP.DATA.Player.level);
  const reached = closed < 0 ? rows : rows.slice(0, closed);
  return [Math.max(0, ...reached.map(({ Level }) => Level)), rows[closed]?.LevelLimit ?? 0];
}

/** `toastAtTop` shows why no higher honour can be reached; `findMissing` opens the sources of a missing item. */
export function CanHonorLevelUp(card: Card, toastAtTop = false, findMissing = false): boolean {
  const { id, honorLevel } = card;
  const { HonorQ } = card.cfg;
  if (IsHonorLvMax(HonorQ, honorLevel)) return refuse('honor_has_max_lv', toastAtTop);
  const { CostItem, CostValue } = rowOf(HonorQ, honorLevel);
  const missing = CostItem.find(
    (item, i) => APP.DATA.ItemBag.GetCount(costItem(item, id)) < (CostValue[i] ?? 0),
  );
  if (missing !== undefined) {
    if (!findMissing) return false;
    // This cost names a whole group of cards, so there is no single item whose sources could be
    // opened. `Same_Card` does stand for one: the card's own id.
    if (missing === ItemIDEnum.Same_RaceAndRareGirl) toast(word('cost_not_enough'));
    else FastGet(missing === ItemIDEnum.Same_Card ? id : missing);
    return false;
  }
  const [highest, playerLevel] = GetHonorMaxLimitLevel(HonorQ);
  return honorLevel < highest || refuse('honor_curlv_max', toastAtTop, playerLevel);
}

/** The empty places of a card's honour that the player can fill with items that he holds or can compose. */
export function CanOneKeyPut(
  { cfg, honorLevel, honoritems }: Card,
  withToast = false,
): [canPut: true, places: number[]] | false {
  if (honoritems.every(Boolean)) return refuse('honor_no_empty_pos', withToast);
  const isAtHand = (item: number) => {
    // An item without a recipe gets an infinite price, so no count of item 0 can make it look
    // composable.
    const { ComposeItem = 0, ComposeValue = Number.POSITIVE_INFINITY } = HonorItemConfig.Get(item) ?? {};
    return APP.DATA.HonorItemBag.GetCount(item) > 0 || APP.DATA.ItemBag.GetCount(ComposeItem) >= ComposeValue;
  };
  const places = rowOf(cfg.HonorQ, honorLevel).NeedItem.flatMap((item, place) =>
    honoritems[place] === 0 && isAtHand(item) ? [place] : [],
  );
  return places.length ? [true, places] : refuse('honor_no_any_lvup', withToast);
}
