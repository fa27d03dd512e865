// Messages of a signed-in client. The sign-in itself, also on a second device: `server/game/sign-in.ts`.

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
