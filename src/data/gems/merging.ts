// Which gems and runes can be merged. How many are needed, and what comes out: `server/features/growth/merging.ts`.

import { mergeable } from '../../config/gems.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { TableIndex } from '../../config/table-index.ts';
import { APP } from '../../core/app.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import type { BagItem } from '../account/item-bag.ts';
import type { Gem } from './gems-bag.ts';

/** Items of the highest quality can't be merged. */
const highestQuality = (table: 'TableGem' | 'TableRune') =>
  new TableIndex(
    () => ResTablesConfig.Ins.getTableByName(table),
    (rows) => Math.max(...rows.map(({ id }) => ResTablesConfig.Ins.getItemQuality(id))),
  );
const gemMaxQuality = highestQuality('TableGem');
const runeMaxQuality = highestQuality('TableRune');

export function mergeableGems(): Gem[] {
  const open = APP.DATA.GemsBag.Array.filter(
    ({ locked, cfg }) => !locked && cfg.quality < gemMaxQuality.value,
  );
  return mergeable(withoutUsed(open, APP.Helper.GemHelper.GetAllInlayGems()), ({ cfg }) => cfg.part!);
}

export function mergeableRunes(): BagItem[] {
  const open = APP.DATA.ItemBag.GetItemsByType(ItemMajorType.Rune).filter(
    ({ state, cfg }) => state !== 1 && cfg.slot && cfg.quality < runeMaxQuality.value,
  );
  const plans = APP.DATA.PetData.GetCharacter()?.skillSlot.values() ?? [];
  const worn = new Set([...plans].flatMap((plan) => [...plan.values()]));
  return mergeable(withoutUsed(open, worn), ({ cfg }) => cfg.slot!);
}

/** Keeps one item of each kind that a plan uses. */
function withoutUsed<T extends { id: number; num: number }>(piles: T[], worn: ReadonlySet<number>): T[] {
  return piles.map((pile) => ({ ...pile, num: pile.num - Number(worn.has(pile.id)) }));
}
