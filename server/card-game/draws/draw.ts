/*
 * Carries out a draw from request to reply. It finds the pool, refuses closed ones, takes tickets
 * or their substitute, draws, hands out the prizes and counts the draws. The pool found at the
 * start is passed through all steps, because it holds the prizes, the price and the player's
 * counters.
 */
import {
  areSeasonPoolsOpen,
  decomposedCore,
  priceOf,
  type SeasonPool,
} from '../../../src/card-game/rules/draws.ts';
import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { serverDay } from '../../features/functions.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { history } from '../belongings.ts';
import { count as countOf, gain, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { countForFestivals } from './festivals.ts';
import { drawFrom, type Found, findPool } from './pools.ts';
import { isRaceOpen } from './races.ts';

// Draws of cards and cores, without a daily limit. Prices: `src/card-game/rules/draws.ts`; chances and guarantees:
// `pools.ts`. The pool of the rarest cards opens after `ShineCardUnlockCondition` draws from that of all cards
// (`content/card-game/tables/parameters.ts`).

function checkIsOpen(player: Player, { type, pool, record: { gachaid, drawid } }: Found): void {
  if (gachaid === DrawCardType.ActPool) {
    // The opening day is included and the closing day isn't: from 5 to 8 means days 5, 6 and 7.
    const { OpenTimeType, OpenTime, CloseTime } = pool.row as SeasonPool;
    const day = serverDay(player);
    const isOpen = OpenTimeType === 1 && day >= Number(OpenTime) && day < Number(CloseTime);
    if (!isOpen || !areSeasonPoolsOpen(day)) refuse(Code.NO_ACTIVITY);
  }
  // The conditions below concern pools of cards only.
  if (type !== DrawType.card) return;
  if (gachaid === DrawCardType.RacePool && !isRaceOpen(player, drawid)) refuse(Code.NOT_OPEN);
  const needed = settingOf('ShineCardUnlockCondition');
  const { total } = findPool(player, type, DrawCardType.Normal, 1).count;
  if (gachaid === DrawCardType.ShiningPool && total < needed) refuse(Code.NOT_OPEN);
}

/** The client reveals the prizes one by one, so the rarest one comes last. The others keep their order. */
function bestLast(ids: readonly number[], { pool: { prizes } }: Found): number[] {
  // Doubling the rarity lets `isRare` decide only between equals: a rare prize of rarity 4 ranks
  // 9, an ordinary one 8, and a rare one of rarity 3 gets 7.
  const ranks = ids.map((drawn) => {
    const { rarity, isRare } = prizes.find(({ id }) => id === drawn)!;
    return 2 * rarity + Number(isRare);
  });
  const best = ranks.lastIndexOf(Math.max(...ranks));
  return [...ids.slice(0, best), ...ids.slice(best + 1), ids[best]!];
}

answerNamed('cultivate.C2S_DrawCard', (player, request) => {
  const { drawtype, gachaid, drawid, count, is_destruct = false } = request;
  if (count !== 1 && count !== 10) refuse(Code.NOT_FOUND);
  const found = findPool(player, drawtype, gachaid, drawid);
  checkIsOpen(player, found);
  const { row } = found.pool;
  const { tickets, substitute, missing } = priceOf(row, count, countOf(player, row.CostItemID[0]!));
  // Tickets are short and this pool accepts nothing in their place.
  if (missing && !substitute) refuse(Code.TOO_LITTLE);
  spend(player, [tickets, ...(substitute ? [substitute] : [])]);

  const getItem = bestLast(drawFrom(player, found, count), found);
  const { record } = found;
  // Pools with a shared counter also have their own
  if (found.count !== record) {
    record.curRound += count;
    record.total += count;
  }
  // With `is_destruct`, a core that can be salvaged is replaced by its materials; other prizes are
  // given as they are.
  const goods = getItem.map((id) => (is_destruct && decomposedCore(id, row)) || [[id, 1] as const]);
  // This has to precede `gain`, while the history still lacks the new prizes. Materials from
  // salvaged cores are left out, as they weren't drawn.
  const newItem = [...new Set(goods.flat().map(([id]) => id))].filter(
    (id) => getItem.includes(id) && !(id in history.of(player)),
  );
  gain(player, [...goods.flat(), [row.Item, row.ItemNumber * count]]);
  countForFestivals(player, drawtype, gachaid, count);
  const { curRound, total } = found.count;
  return { getItem, newItem, curRound, total };
});
