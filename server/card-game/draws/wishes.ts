import { fitsWishes, wishRuleOf } from '../../../src/card-game/rules/draws.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { answerNamed } from '../named.ts';
import { findPool } from './pools.ts';

// Stores a player's wishes for a pool. He can change them at any time, for free. How many he has: `wishRuleOf` in
// `src/card-game/rules/draws.ts`. They stay after the player has drawn them. The pool of all cards follows the wishes
// of all peoples' pools (`wishesOf` in `pools.ts`).

/** Whether slots repeat, or are more than any pool has. */
const isOdd = (keys: readonly number[]) => new Set(keys).size < keys.length || keys.length > 10;

answerNamed('cultivate.C2S_ChooseDrawHope', (player, { baseid, drawtype, gachaid, drawid }) => {
  const { pool, record } = findPool(player, drawtype, gachaid, drawid);
  if (!Array.isArray(baseid) || isOdd(baseid.map(({ key }) => key))) refuse(Code.NOT_FOUND);
  const wishes = baseid.map(({ value }) => value).filter(Boolean);
  if (!fitsWishes(wishRuleOf(drawtype, gachaid, pool), wishes)) refuse(Code.NOT_FOUND);
  record.hopegirls = baseid.map(({ key, value }) => ({ key: Number(key), value: Number(value) }));
  return { drawinfo: record };
});
