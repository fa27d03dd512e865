/*
 * Works through a table of purchases, draws and claims, all in one shared game. A row names a
 * screen, the buttons to press in order, separated by `>`, and the expected change in goods.
 * `beforeAll` provides the guild, letters, diamonds and tickets that rows rely on, and
 * `tryActions` gets callbacks to open a screen, to reconnect and to list what the player owns.
 */
import { beforeAll, vi } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { diamonds, item, things } from '../../content/tables/ids.ts';
import { gems, items } from '../../server/features/bag.ts';
import { gain } from '../../server/features/goods.ts';
import { sendMail } from '../../server/features/mail.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { WAITS } from '../../src/net/socket/link-state.ts';
import { GetItemName } from '../../src/ui/index.ts';
import { HomeGame, POPPED } from './home-game.ts';
import { type Action, tryActions } from './try-actions.ts';

const LETTER = 1003;
const [DRAWS, ITEMS] = [0, 1];
const shop = (tab: number) => ['BIZShop', null, tab] as const;

/**
 * Shows prices as well as results. In `90 > btnAddOne > 180`, adding one more raises the price on
 * the button from 90 to 180, and the row then expects 180 diamonds to be gone.
 */
const ACTIONS: readonly Action[] = [
  [shop(ITEMS), '免费', '金币+300', '已售罄'],
  [shop(ITEMS), '90 > btnAddOne > 180', '金币+2000 钻石-180'],
  [shop(DRAWS), '抽10次', '力语石+9 力语石+1 宝石钥匙-10'],
  ['BIZEnergyQuickBuy', '60 > btnAddOne > 120', '体力+30 钻石-120'],
  ['BIZMail', '一键领取', '钻石+10 变异晶体+9 城砖+7'],
  ['BIZMission', '领 取', '钻石+20'],
  ['BIZCanteen', '全部领取', '体力+45'],
  ['BIZChapterAfk', '扫荡', '体力-5 金币+1740 铁鞋掌+30 旋风镖卷轴+138'],
  ['BIZChapterAfk', '领取', '金币+6960 铁鞋掌+64'],
  ['BIZEquipDecompose', '3阶 > 分解', '变异晶体+12'],
  [['BIZZhuanPan', activityId.wheel], '免费', '变异晶体+15'],
  [['BIZZhuanPan', activityId.wheel], '探宝5次', '钻石-270 变异晶体+75'],
  [['BIZFanpai', activityId.cardFlip], 'card0', '钻石-40 伙伴招募券+1'],
  ['BIZSevenDayLoginAward', '领取', '金币+1000 宝石钥匙+3'],
  ['BIZSevenDay', '领 取', '钻石+100 高级宝石钥匙+3'],
  ['BIZActPerfectClear', '领 取', '钻石+30'],
  ['BIZLevelFund', '一键领取', '金币+2250 宝石钥匙+8'],
  ['BIZGangJx', '10', '金币+500 钻石-10 公会币+200'],
];

let game: HomeGame;
beforeAll(async () => {
  game = await HomeGame.start({ past: 'week' });
  await until(resourceManager.loadPrefabsInLogin());
  const { player, world } = game;
  await game.ask('C2S_CreateGuild', { guild_name: '早睡公会', icon: 1 });
  // Claims the letters that the account already has, so that the mail row gets only the two sent
  // below: 5 + 5 diamonds, 9 crystals and 7 bricks.
  await game.ask('C2S_OneKeyMail', {});
  // Goods that come by chance would differ after each new row
  vi.spyOn(world.random, 'next').mockReturnValue(0.999);
  world.act(() => {
    gain(player, [diamonds(5000), things(item.gemTicket, 10)]);
    sendMail(player, LETTER, {}, [diamonds(5), things(item.brick, 7)]);
    sendMail(player, LETTER, {}, [diamonds(5), things(item.crystal, 9)]);
  });
  // Shows all rows of a list
  screen.resize({ width: screen.width, height: 2 * screen.height });
});

tryActions(ACTIONS, {
  async open(name, ...args) {
    await game.popUp(name, ...args);
    await pass(2 * POPPED);
  },
  reload() {
    game.loseLink();
    game.connect();
    // The client gives up a link that breaks too often
    GameSocket.Ins.update(WAITS.logins);
  },
  // Joins items and gems in one list, as both kinds of records have `id` and `num`. The names are
  // those used in the table's texts.
  owned: () =>
    [items, gems].flatMap((piles) =>
      Object.values(piles.of(game.player)).map(({ id, num }) => [id, GetItemName(id), num] as const),
    ),
});
