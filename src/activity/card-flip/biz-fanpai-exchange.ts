import { registerController, resourceManager } from '../../ui/index.ts';
import { giftLook } from '../gifts.ts';
import { withTasks } from '../with-tasks.ts';

/** What an activity sells besides. */
const BIZFanpaiExchange = withTasks({
  name: 'UIActFanpaiExchange',
  load: () => resourceManager.resPrefabHome.loadUIFanpaiExchange(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/boarder/btnClose'],
  activity: (actId) => actId,
  look: giftLook,
});

registerController('BIZFanpaiExchange', BIZFanpaiExchange);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFanpaiExchange: InstanceType<typeof BIZFanpaiExchange>;
  }
}
