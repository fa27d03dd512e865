import { serverDay } from '../features/functions.ts';
import { gain } from '../features/goods.ts';
import { users } from '../features/user.ts';
import { deliver } from '../login/orders.ts';
import { tables } from '../tables.ts';
import { DAY } from '../world/clock.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';
import { type Past, pastOf } from './pasts.ts';
import { playDay, spendGoods } from './play-day.ts';

/** Gives a new player the past that his account's name stands for, if his server is old enough. */
export function givePast(player: Player, account: string): void {
  const past = pastOf(account);
  if (past && serverDay(player) > past.played[0]!) playPast(player, past);
}

/** Plays a past for a new player by sending his requests to the server's own handlers. */
export function playPast(
  player: Player,
  { played, stages, paid = [], had = [], did, saved = [], cards }: Past,
): void {
  const { clock } = player.world;
  const now = clock.now();
  const dayOf = (ago: number) => now - ago * DAY;
  clock.at(dayOf(played[0]!), () => {
    player.world.act(() => {
      users.of(player).create_time = clock.now();
      for (const product of paid) deliver(player, product);
    });
    for (const { entry } of Object.values(tables.TableGuide)) {
      ask(player, 'C2S_UpdateGuideId', { guide_id: entry, tp: 1 });
    }
  });
  for (const ago of played) clock.at(dayOf(ago), () => playDay(player, stages));
  // Given at the end, so that offers which start with a level are over today.
  clock.at(dayOf(played.at(-1)!), () => player.world.act(() => gain(player, had)));
  spendGoods(player);
  did?.(player);
  player.world.act(() => gain(player, saved));
  cards?.(player);
}
