import type { ModuleTask } from '../../data/index.ts';
import { ResTablesConfig, registerController, resourceManager } from '../../ui/index.ts';
import { giftLook } from '../gifts.ts';
import { withTasks } from '../with-tasks.ts';

/**
 * The card-flip activity's shop. Prices and limits: `content/tables/activity/card-flip.ts`. Limits start again with
 * the activity, every week.
 */
class BIZFanpaiExchange extends withTasks({
  name: 'UIActFanpaiExchange',
  load: () => resourceManager.resPrefabHome.loadUIFanpaiExchange(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/boarder/btnClose'],
  activity: (actId) => actId,
  look: giftLook,
}) {
  /** Offers with a title, in the order of the table. */
  protected override choose(tasks: readonly ModuleTask[]): readonly ModuleTask[] {
    const offers = ResTablesConfig.Ins.getActTapDataByCombineId(this.actId);
    return offers.flatMap(({ id, title }) => tasks.filter((task) => title !== 0 && task.id === id));
  }
}

registerController('BIZFanpaiExchange', BIZFanpaiExchange);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFanpaiExchange: BIZFanpaiExchange;
  }
}
