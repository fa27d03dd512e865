import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { gain } from './goods.ts';

/** Ten digits, the most that screens have to show. */
const MAX_COUNT = 9_999_999_999;

/** Gives items to the player, from the debug panel. */
answer('C2S_Gm_AddItem', (player, { id, num }) => {
  if (!player.world.debug) refuse(Code.NOT_BUILT);
  const { type } = tables.TableItem[id] ?? refuse(Code.NOT_FOUND);
  if (num < 1 || num > MAX_COUNT) refuse(Code.NOT_FOUND);
  gain(player, [[type, id, num]]);
});
