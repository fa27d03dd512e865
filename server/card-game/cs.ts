import { answerNamed } from './named.ts';
import { recover } from './stamina.ts';

answerNamed('cs.C2S_Flush', (player) => {
  recover(player);
  player.pushCards();
});
