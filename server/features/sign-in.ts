// Messages of a signed-in client. The sign-in itself, also on a second device: `server/game/sign-in.ts`. Rewards for
// signing in: `content/tables/activity/first-week.ts`, and the war plan in `tracks.ts` beside it.

import { answer } from '../game/answers.ts';
import { passTime } from '../world/passing.ts';

answer('C2S_Flush', (player) => {
  passTime(player);
  player.pushEverything();
});

answer('C2S_KeepAlive', (player) => {
  passTime(player);
  player.checkEverything();
});
