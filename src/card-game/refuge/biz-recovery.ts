/*
 * Shows the day's meals and lets the player eat the one being served. The meal hours, the clock
 * and the stamina held are read each time the panel's content is built, and each meal becomes a
 * row whose button depends on them. Eating takes the same path from a row and from the large
 * button: one request, whose reply hands the award to the panel.
 */
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { type Panel, withPanel } from '../panels/panel.ts';
import { meals } from '../rules/meals.ts';
import { APP, askWithRetry, C2S, ItemIDEnum, registerController } from '../toolbox/index.ts';

/**
 * Paired with the served meals by position, so the order counts. A fourth served meal would find
 * no entry here and fail when it is unpacked.
 */
const MEALS = [
  ['item/steaming-bowl', '早饭', '粥还烫，先吹两口'],
  ['item/dumpling', '午饭', '吃完这顿，可以再睡一会儿'],
  ['item/bowl-with-spoon', '晚饭', '吃饱了，明天才起得来'],
] as const;

function eat(panel: Panel): void {
  // The body is empty: the request doesn't say which meal is meant.
  askWithRetry(C2S('useract.RefugeGetStamina'), {}, ({ award }) => panel.ShowTaken(award));
}

/**
 * Three meals a day, which give stamina. Each is served for some hours. Hours and stamina: `ReceiveActionForce` in
 * `content/card-game/tables/parameters.ts`. Each can be eaten once a day; a missed meal is lost. Unlock level:
 * `Recovery` in `content/card-game/tables/functions.ts`.
 */
class BIZRecovery extends withPanel((panel) => {
  // `next` is the hour of the next meal, so 18 reads as "18点开饭"; below zero there is none left and
  // the kitchen is closed.
  const [isServed, next] = APP.Helper.ConditionHelper.IsCanGetStamina();
  // The second value of the setting is the full mark of the bar. With 130 held and a mark of 120
  // the bar stops at 120, but its text still says 130/120.
  const [, most = 0] = SystemConfig.Get('PhysicalStrength') ?? [];
  const served = meals();
  const held = APP.DATA.ItemBag.GetCount(ItemIDEnum.Stamina);
  const hour = APP.TIME.Date().getHours();
  return {
    title: '热饭间',
    line: '体力是吃出来的，不是喊出来的',
    scene: 'kitchen',
    purse: [ItemIDEnum.Stamina, ItemIDEnum.Coin],
    state: {
      text: isServed ? '开饭了' : next < 0 ? '厨房打烊' : `${next}点开饭`,
      note: isServed ? '趁热' : '先喝口水',
      progress: { now: Math.min(held, most), all: most, text: `体力 ${held}/${most}` },
      next: { text: '一顿饭', goods: [{ value: ItemIDEnum.Stamina, size: served[0]?.stamina ?? 0 }] },
    },
    rows: served.map(({ start, end, stamina }, i) => {
      const [picture, name, text] = MEALS[i]!;
      // The end hour is excluded: a meal from 11 to 14 is still on at 13:59 and gone at 14:00. If
      // it is on but nothing is served, the row says it was eaten.
      const isNow = hour >= start && hour < end;
      return {
        picture,
        rarity: i + 1,
        name: `${name} ${start}点到${end}点`,
        text,
        goods: [{ value: ItemIDEnum.Stamina, size: stamina }],
        action:
          isNow && isServed
            ? { text: '吃', go: () => eat(panel) }
            : { text: isNow ? '吃过了' : hour < start ? '还没好' : '收走了' },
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
