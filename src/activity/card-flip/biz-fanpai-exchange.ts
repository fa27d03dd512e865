import { registerController, resourceManager } from '../../ui/index.ts';
import { giftLook } from '../gifts.ts';
import { withTasks } from '../with-tasks.ts';

/** What an activity sells besides. */
registerController(
  'BIZFanpaiExchange',
  withTasks({
    name: 'UIActFanpaiExchange',
    load: () => resourceManager.resPrefabHome.loadUIFanpaiExchange(),
    layer: 2,
    pop: 'content',
    back: ['mask', 'content/boarder/btnClose'],
    activity: (actId) => actId,
    look: giftLook,
  }),
);
