import { answerNamed } from './named.ts';

answerNamed('cs.C2S_Flush', (player) => {
  player.pushCards();
});
