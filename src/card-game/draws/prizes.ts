/*
 * Turns the raw result of a draw into what the player reads about it. `drawnPrizes` makes one
 * entry for each drawn id, in the order drawn, and says whether it is new and what it became.
 * `coreLines` looks a single core up in the tables and returns its text line by line. Neither
 * function keeps state between calls.
 */
import type { DrawPool } from '../data/draws/draw-pool.ts';
import { decomposedCore } from '../rules/draws.ts';
import { GetComposeNeedCount } from '../rules/pieces.ts';
import { ExclusiveConfig, ExclusiveDataConfig, ExclusivePassiveConfig, ItemConfig } from '../tables/goods.ts';
import { APP, GetItemName, GetPropertyNumber, passiveText, word } from '../toolbox/index.ts';
import type { DrawResult } from '../wire/draws.ts';
import type { Drawn } from './drawn-card.ts';

/** The drawn prizes. A card that the player already has becomes pieces, and a plain core may be decomposed. */
export function drawnPrizes(pool: DrawPool, { getItem, newItem }: DrawResult, resolve: boolean): Drawn[] {
  // `delete` answers true once for each id, so a duplicate within one draw counts as new the first
  // time and as a repeat after that. With `getItem` [7, 7] and `newItem` [7], the flags are true,
  // then false.
  const fresh = new Set(newItem);
  return getItem.map((id) => {
    const isNew = fresh.delete(id);
    if (pool.isOfCards)
      return { id, isNew, became: isNew ? undefined : word('draw_pieces', GetComposeNeedCount(id)) };
    // Without `resolve`, or when `decomposedCore` returns nothing, the empty array leaves `goods`
    // undefined, and `became` with it.
    const [goods] = (resolve && decomposedCore(id, pool.row)) || [];
    return { id, isNew, became: goods && `${GetItemName(goods[0])} ×${goods[1]}` };
  });
}

const MOST_SPECIALS = 3;
const MOST_ATTRIBUTES = 2;

/** Describes a drawn core, one thing a line: its special passives, or without any its first attributes. */
export function coreLines(id: number): string[] {
  const core = ExclusiveConfig.Get(id);
  if (!core) return [];
  const highest = APP.Helper.SystemHelper.ExlusiveTotalMaxAwakeLevel(core.Rare, id);
  // Passives above the core's highest awake level are left out, since this core can't reach them.
  // Sorting comes before the cut, so the lowest levels stay.
  const specials = Object.values(ExclusivePassiveConfig.data?.[id] ?? {})
    .filter(({ IsSpecial, Level }) => IsSpecial === 1 && Level <= highest)
    .sort((a, b) => a.Level - b.Level)
    .slice(0, MOST_SPECIALS);
  const first = ExclusiveDataConfig.Get(core.LevelQ, 0);
  const feats = specials.length
    ? specials.map((row) => `+${row.Level}　${passiveText(row)}`)
    : (first?.PropTypes ?? [])
        .slice(0, MOST_ATTRIBUTES)
        .map((type, i) => GetPropertyNumber(type, first!.PropValues[i]!));
  return [ItemConfig.Get(id)?.desc ?? '', ...feats];
}
