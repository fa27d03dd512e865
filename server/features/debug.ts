import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { gain } from './goods.ts';

/** The debug panel helps itself. */
answer('C2S_Gm_AddItem', (player, { id, num }) => {
  if (!player.world.debug) refuse(Code.NOT_BUILT);
  if (!tables.TableItem[id] || num < 1) refuse(Code.NOT_FOUND);
  gain(player, [[tables.TableItem[id].type, id, num]]);
});
