import { itemType } from '../../content/tables/items.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { gain } from './goods.ts';

/** What is made one by one would keep the server busy for ever. */
const MOST_PIECES = 10_000;
/** Ten digits, as much as any screen has to show. */
const MOST = 9_999_999_999;

/** The debug panel helps itself. */
answer('C2S_Gm_AddItem', (player, { id, num }) => {
  if (!player.world.debug) refuse(Code.NOT_BUILT);
  const { type } = tables.TableItem[id] ?? refuse(Code.NOT_FOUND);
  const most = type === itemType.equipment || type === itemType.random ? MOST_PIECES : MOST;
  if (num < 1 || num > most) refuse(Code.NOT_FOUND);
  gain(player, [[type, id, num]]);
});
