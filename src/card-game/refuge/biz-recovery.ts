import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import { type Panel, withPanel } from '../panels/panel.ts';
import { APP, askWithRetry, C2S, ItemIDEnum, registerController } from '../toolbox/index.ts';

const MEALS = [
  ['item/steaming-bowl', '早饭', '粥还烫，先吹两口'],
  ['item/dumpling', '午饭', '吃完这顿，可以再睡一会儿'],
  ['item/bowl-with-spoon', '晚饭', '吃饱了，明天才起得来'],
] as const;

function eat(panel: Panel): void {
  askWithRetry(C2S('useract.RefugeGetStamina'), {}, ({ award }) => panel.ShowTaken(award));
}

/**
 * Three meals a day, which give stamina. Each is served for some hours. Hours and stamina: `ReceiveActionForce` in
 * `content/card-game/tables/parameters.ts`. Each can be eaten once a day; a missed meal is lost. Unlock level:
 * `Recovery` in `content/card-game/tables/functions.ts`.
 */
class BIZRecovery extends withPanel((panel) => {
  const [isServed, next] = APP.Helper.ConditionHelper.IsCanGetStamina();
  const [, most = 0] = SystemConfig.Get('PhysicalStrength') ?? [];
  const hours = SystemConfig.Get('ReceiveActionForce') ?? [];
  const stamina = APP.DATA.ItemBag.GetCount(ItemIDEnum.Stamina);
  const hour = APP.TIME.Date().getHours();
  return {
    title: '热饭间',
    line: '体力是吃出来的，不是喊出来的',
    scene: 'kitchen',
    purse: [ItemIDEnum.Stamina, ItemIDEnum.Coin],
    state: {
      text: isServed ? '开饭了' : next < 0 ? '厨房打烊' : `${next}点开饭`,
      note: isServed ? '趁热' : '先喝口水',
      progress: { now: Math.min(stamina, most), all: most, text: `体力 ${stamina}/${most}` },
      next: { text: '一顿饭', goods: [{ value: ItemIDEnum.Stamina, size: hours[2] ?? 0 }] },
    },
    rows: MEALS.map(([picture, name, text], i) => {
      const [from = 0, long = 0, size = 0] = hours.slice(3 * i, 3 * i + 3);
      const isNow = hour >= from && hour < from + long;
      return {
        picture,
        rarity: i + 1,
        name: `${name} ${from}点到${from + long}点`,
        text,
        goods: [{ value: ItemIDEnum.Stamina, size }],
        action:
          isNow && isServed
            ? { text: '吃', go: () => eat(panel) }
            : { text: isNow ? '吃过了' : hour < from ? '还没好' : '收走了' },
      };
    }),
    next: isServed ? { text: '开饭', go: () => eat(panel) } : undefined,
  };
}) {}

registerController('BIZRecovery', BIZRecovery);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRecovery: BIZRecovery;
  }
}
