/*
 * Turns cores, imprints, gems and items into other goods. One request may mix all of them: each
 * group is removed from the player's belongings and converted to amounts, and the sum is given at
 * the end. Pieces with their own id go through `take`, while stackable items are spent by number.
 */
import { mergeAmounts } from '../../../src/card-game/rules/goods.ts';
import { salvageCore, salvageGem, salvageItem } from '../../../src/card-game/rules/salvage.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cards, exclusives, featureGems, gems, imprints } from '../belongings.ts';
import { checkCount } from '../check-request.ts';
import { type Amount, gain, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { wornCores } from './cores.ts';
import { isSpare } from './gems.ts';

// Breaks down goods, for free and without a limit. What they return: `src/card-game/rules/salvage.ts`.

/** Removes goods by id and returns them. Refuses the request if one of them is in use. */
function take<T>(
  player: Player,
  kept: Part<Record<number, T>>,
  ids: number[],
  isFree: (one: T) => boolean,
): T[] {
  const all = kept.of(player);
  // Repeated ids are dropped first; a second pass over the same id would find it already deleted
  // and refuse the request.
  return [...new Set(ids)].map((id) => {
    const one = all[id] ?? refuse(Code.NOT_FOUND);
    if (!isFree(one)) refuse(Code.IN_USE);
    delete all[id];
    return one;
  });
}

answerNamed(
  'cs.C2S_DecomposeFragments',
  (player, { exclusiveids, markids, gems: gemIds, gemfeatures, items }) => {
    // Collected once from all cards, so that each core needs only a lookup.
    const worn = wornCores(player);
    const returns: Amount[] = [
      ...take(player, exclusives, exclusiveids, ({ id }) => !worn.has(id)).flatMap((core) =>
        salvageCore(core.base_id, core.level),
      ),
      ...take(player, imprints, markids, () => true).flatMap((imprint) => {
        // Imprints may be broken down while worn, unlike the other pieces. The card's place is set
        // to 0, or it would keep the id of an imprint that is gone.
        const card = cards.of(player)[imprint.knightid];
        if (card) card.markids = card.markids.map((id) => (id === imprint.id ? 0 : id));
        return salvageItem(imprint.baseid);
      }),
      ...take(player, gems, gemIds, isSpare).flatMap(({ baseid, level, exp }) =>
        salvageGem({ baseID: baseid, level, exp }),
      ),
      ...take(player, featureGems, gemfeatures, isSpare).flatMap(({ baseid }) => salvageItem(baseid)),
      ...items.flatMap(({ id, num }) => {
        checkCount(num, Number.POSITIVE_INFINITY);
        spend(player, [[id, num]]);
        const rest = salvageItem(id, num);
        // An item that returns nothing can't be broken down, even if the rest of the request
        // brings goods.
        return rest.length ? rest : refuse(Code.NOT_FOUND);
      }),
    ];
    if (!returns.length) refuse(Code.NOT_FOUND);
    // Equal goods from different sources are added up before they are given.
    gain(player, mergeAmounts(returns));
    return {};
  },
);
