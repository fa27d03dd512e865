// Rewards that a player has earned in the card game but not claimed by the end of their day, week or run. He gets them
// then, and the home screen shows them once.
import { type Amount, asGained, mergeAmounts } from '../../src/card-game/rules/goods.ts';
import type { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { factsOf } from './conditions.ts';
import { gain } from './goods.ts';
import { answerNamed, tellNamed } from './named.ts';

/** What the home screen hasn't shown yet. `from`: the functions that the goods come from. */
const unseen = part('card unclaimed', () => ({ from: [] as FunctionType[], goods: [] as Amount[] }));

/** Gives what a function owes the player, if he has unlocked it. He gets what he has paid for at any level. */
export function giveUnclaimed(
  player: Player,
  from: FunctionType,
  goods: readonly Amount[],
  { isPaid = false } = {},
): void {
  if (!goods.length || !(isPaid || factsOf(player).isFunctionOpen!(from))) return;
  const kept = unseen.of(player);
  const gained = gain(player, goods).map(({ value, size }): Amount => [value, size]);
  kept.from = [...new Set([...kept.from, from])];
  kept.goods = mergeAmounts([...kept.goods, ...gained]);
}

tellNamed([unseen], 'cs.S2C_NotifyNewMail', (player) => {
  const { from, goods } = unseen.of(player);
  return { from, award: asGained(goods) };
});

answerNamed('cs.C2S_NotifyReadedMail', (player) => {
  Object.assign(unseen.of(player), { from: [], goods: [] });
});
