// Messages of a signed-in client. The sign-in itself, also on a second device: `server/game/sign-in.ts`. Rewards for
// signing in: `content/tables/activity/first-week.ts`, and the war plan in `tracks.ts` beside it.

import { answer } from '../game/answers.ts';
import { passTime } from '../world/passing.ts';
import type { Player } from '../world/player.ts';

answer('C2S_Flush', (player) => {
  passTime(player);
  player.pushEverything();
});

/** Time of the latest check for changes. */
const checkedAt = new WeakMap<Player, number>();

answer('C2S_KeepAlive', (player) => {
  // Once a second is enough: a client that asks more often would delay all others.
  const now = player.world.clock.now();
  if (checkedAt.get(player) === now) return;
  checkedAt.set(player, now);
  passTime(player);
  player.checkEverything();
});
