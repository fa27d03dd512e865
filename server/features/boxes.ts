// Boxes in the bag. Chests of a stage: `battle/results.ts`; chests of tasks: `task-rewards.ts`.

import { BOX } from '../../content/tables/items.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { gain, goodsOfGroup, spend } from './goods.ts';

/**
 * Opens one box, free and without a limit. Goods: the reward group in its `effect_type`
 * (`content/tables/goods/random.ts`).
 */
answer('C2S_OpenBoxAward', (player, { id }) => {
  const { type, effect_type } = tables.TableItem[id] ?? refuse(Code.NOT_FOUND);
  const [effect, group = 0] = effect_type;
  if (effect !== BOX) refuse(Code.NOT_FOUND);
  spend(player, [[type, id, 1]]);
  return { id, num: 1, awards: gain(player, goodsOfGroup(player, group)) };
});
