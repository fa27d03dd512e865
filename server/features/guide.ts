/*
 * Remembers which tutorial entries a player has finished. The client's updates add to the list,
 * which `S2C_SendGuideInfo` tells him.
 */
import { answer } from '../game/answers.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';

/** Finished entries of the tutorial. */
const guideSteps = part<number[]>('guide', () => []);

tell([], (player) => message('S2C_SendGuideInfo', { guideIds: guideSteps.of(player) }));

answer('C2S_UpdateGuideId', (player, { guide_id, tp }) => {
  const steps = guideSteps.of(player);
  // A repeated id is stored once.
  if (!steps.includes(guide_id)) steps.push(guide_id);
  return { guide_id, tp, sign_id: 0 };
});
