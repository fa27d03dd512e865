/*
 * Checks that a running client notices changes that come with time alone, without signing in
 * again. One test uses up daily offers shortly before midnight and expects them back afterwards;
 * the other lets month cards run out while a screen is open. Both move the server's clock by hand
 * and then rely on keep-alive messages to bring the client up to date.
 */
import { expect, test, vi } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { cards } from '../../server/features/month-cards.ts';
import { deliver } from '../../server/login/orders.ts';
import { APP } from '../../src/core/app.ts';
import { GachaType } from '../../src/core/enums/game.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { ActivityManager } from '../../src/data/activity/activity-manager.ts';
import { TaskKind, TaskManager } from '../../src/data/activity/task-manager.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { HomeGame } from './home-game.ts';
import { find, textsOf } from './on-screen.ts';

const CANTEEN_TASK = 2008;
const FREE_GIFT = 101001;
/** The month card that raises the limit of energy. */
const PRIVILEGE_CARD = 1002;

/** Everything in the client that a new day changes. */
function known() {
  const tasks = TaskManager.getInstance();
  const daily = tasks.getDailyTasksByParam(TaskKind.Daily).find(({ id }) => id === CANTEEN_TASK)!;
  const gift = tasks.getActTasksByParam(activityId.dayGifts).find(({ id }) => id === FREE_GIFT)!;
  return {
    bought: APP.DATA.Shops.GetShopByType(1)!.infos.find(({ data }) => data.p === 2)!.data.b,
    isWheelFree: !APP.DATA.Role.luckRickData!.turn_table![0]!.drst,
    adDraws: APP.DATA.DrawCard.cardPoolData[1]!.fAdNum,
    task: [daily.curNum, daily.isAward],
    hasGift: gift.isAward,
    giftsEnd: ActivityManager.getInstance().getActInfoByActId(activityId.dayGifts)!.end,
  };
}

test('at midnight, the client loads the new day without another sign-in', async () => {
  const game = await HomeGame.start();
  vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  const { clock } = game.world;
  // The start of the running day plus one day, in seconds. The clock is then set to 23:59:00,
  // which leaves the requests below a minute of the old day.
  const midnight = clock.midnight() + DAY;
  clock.set(new Date((midnight - 60) * 1000));
  await game.ask('C2S_KeepAlive', {});
  await game.ask('C2S_BuyShopItem', { shop_type: 1, pid: 2, num: 1 });
  await game.ask('C2S_DrawTurnTable', { t_tp: activityId.wheel, t: 0 });
  await game.ask('C2S_CardLuckDraw', { id: 1, type: GachaType.AdFree });
  await game.ask('C2S_GetAchTaskAward', { id: FREE_GIFT });
  await game.ask('C2S_AwardEnergyCollect', { tp: 1 });
  await game.ask('C2S_GetAchTaskAward', { id: CANTEEN_TASK });
  await game.ask('C2S_GetShopInfo', { shop_type: 1 });
  // The gifts end exactly at the coming midnight, so the value expected after it is one day later.
  const today = { bought: 1, isWheelFree: false, adDraws: 0, hasGift: true, giftsEnd: midnight };
  expect(known()).toMatchObject({ ...today, task: [expect.any(Number), true] });

  clock.set(new Date((midnight + 1) * 1000));
  // The test sends nothing else after midnight: this one message has to be enough for the client
  // to load the new day.
  GameSocket.Ins.sendKeepAlive();
  await game.until(() => known().isWheelFree, 100);
  expect(known()).toEqual({
    bought: 0,
    isWheelFree: true,
    adDraws: 1,
    task: [0, false],
    hasGift: false,
    giftsEnd: midnight + DAY,
  });
});

test('an open screen shows the lower limit of energy when a month card ends', async () => {
  const game = await HomeGame.start();
  const { clock } = game.world;
  game.world.act(() => deliver(game.player, PRIVILEGE_CARD));
  await until(resourceManager.loadPrefabsInLogin());
  APP.BIZ.Active('BIZBag');
  await pass(2);
  // Finds a text such as "12/50" in the open bag and returns the "50" as a string.
  const limit = () =>
    textsOf(find('UIBag'))
      .find((text) => /^\d+\/\d+$/.test(text))!
      .split('/')[1];
  const before = limit();
  // The cards end in two seconds and the clock then skips three, so they are over by one second.
  game.world.act(() => {
    for (const card of Object.values(cards.of(game.player))) card.expired_time = clock.now() + 2;
  });
  clock.skip(3);
  await game.ask('C2S_KeepAlive', {});
  await game.ask('C2S_KeepAlive', {});
  await pass(2);
  expect([before, limit()]).toEqual(['50', '30']);
});
