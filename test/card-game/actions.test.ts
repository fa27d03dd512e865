/*
 * Goes through a table of buttons of the card game and compares what the player owns before and
 * after the taps. One grown player serves the whole table: `beforeAll` starts the game and writes
 * the goods and progress that the rows need straight into the server's state. `tryActions` gets
 * the rows together with functions that open a screen, end a fight, reload and list the goods.
 * Since the state is shared, the order of the rows matters.
 */
import { beforeAll, vi } from 'vitest';
import { chipOf, item } from '../../content/card-game/tables/ids.ts';
import { items } from '../../server/card-game/belongings.ts';
import { festivals } from '../../server/card-game/draws/season.ts';
import { gain } from '../../server/card-game/goods.ts';
import { outings } from '../../server/card-game/modes/coop.ts';
import { runOf } from '../../server/card-game/modes/runs.ts';
import { profiles } from '../../server/card-game/player.ts';
import { climbs } from '../../server/card-game/refuge/tower.ts';
import { handleRequest } from '../../server/game/answers.ts';
import { dailyPart, type Part, part } from '../../server/world/part.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { FIRST_TOWER, towerStages } from '../../src/card-game/rules/tower.ts';
import { AbyssLayerConfig } from '../../src/card-game/tables/camp.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import { ShelterStageConfig } from '../../src/card-game/tables/modes.ts';
import { encode } from '../../src/card-game/wire/messages.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { type Action, tryActions } from '../game/try-actions.ts';
import { CardGame, endFight } from './card-game.ts';

/**
 * The rows use the card FOX for its own screens. Of ABSENT the player gets only pieces, which a
 * row puts together.
 */
const [FOX, ABSENT] = [91001, 91006];
/**
 * The entries after the name are passed to the screen as its arguments: here nothing, the card,
 * and the tab.
 */
const card = (tab: number) => ['BIZCardHome', undefined, FOX, tab] as const;
const shop = (id: number) => ['BIZCardShop', id] as const;
const event = (name: string) => ['BIZEvent', name] as const;

/**
 * A row holds the screen, the taps separated by `>`, the expected change in goods and, if needed,
 * a text to find. An empty change means that the taps cost and bring nothing. Later rows can build
 * on earlier ones: in the tower, 加一次 leaves 2 tries, and 扫荡 then leaves 1.
 */
const ACTIONS: readonly Action[] = [
  // Offers
  ['BIZOneWeekFund', '存300钻石 > 确定', '钻石-300', '1/7'],
  ['BIZOneWeekFund', '领取', '钻石+80', '领过了，继续睡'],
  ['BIZThirtyCards', '领取', '早餐券+10', '已领'],
  ['BIZRechargeAward', '领取', '金币+2000'],
  ['BIZRecharge', '兑换 > 就它了', '钻石+120 礼包券-6'],
  ['BIZMonthShop', '买 > + > 购买', '钻石-90 早餐券+2', '还剩1份'],
  ['BIZChangeTicket', '换', '豪华早餐券+1 印花-10'],
  [shop(1), '换装 > 新人价 > 购买 > 确定', '钻石-196'],
  [shop(27), '购买 > 购买 > 确定', '钻石-60'],
  ['BIZAcitivityExchange', '兑换 > 购买', '印花-4 近视狮王碎片+1', '还剩4份'],
  [shop(99), '起床套餐 > 购买 > + > 购买 > 确定', '钻石-360 早餐券+6 松饼+20'],
  [shop(98), '领取', '钻石+10'],
  [shop(98), '购买 > 确定', '钻石-20 松饼+4'],
  [shop(98), '周礼 > 购买 > 确定', '钻石-30 白面包+20 松饼+10'],
  [shop(98), '月礼 > 购买 > 确定', '钻石-200 早餐券+5 煎蛋+10'],

  // Events
  ['BIZDrawActivity', '领取', '同乡会请柬+5'],
  ['BIZFirstDays', '领取', '早餐券+2'],
  ['BIZWarToken', '领取', '金币+1000'],
  [event('envelopes'), '领取', '早餐券+1', '已领1/4'],
  [event('fund'), '换 > 确定', '钻石+100 礼包券-98', '卖完了'],
  [event('wardrobe'), '买 > 确定', '钻石-60 衣柜券+1', '还剩9份'],

  // Map
  ['BIZDestinyAward', '打开', '钻石+50 早餐券+3', '1/6'],
  ['BIZDungeon', '再想想 > ★5', '金币+2500 钻石+30 旧牙刷+3'],
  ['BIZDungeon', '扫荡 > 来1次', '金币+1400 体力-6 四叶草+1 松饼+2 旧牙刷+5'],

  // Refuge
  ['BIZRecovery', '吃', '体力+40'],
  ['BIZShelter', '打开', '钻石+30 煎蛋+2', '拿过了'],
  ['BIZTeamArenaMain', '领取', '奖牌+10'],
  ['BIZTeamArenaMain', '加一场 > 确定', '钻石-30'],
  ['BIZSanctuaryInvade', '领取', '金币+1000 白面包+3'],
  ['BIZWorkshop', '做几个 > + > 做', '金币-4000 小螺丝-20 磁铁+2'],
  ['BIZHotSpring', '都下水 > 加热水 > 确定', '钻石-10', '泡好了，一起上来'],
  ['BIZTower', '领取', '钻石+10'],
  ['BIZTower', '购买 > 确定', '钻石-300', '领取'],
  ['BIZTower', '加一次 > 确定', '钻石-50', '剩2次'],
  ['BIZTower', '扫荡 > 确定', '金币+9000 钻石-20 松饼+9', '剩1次'],
  ['BIZTower', '打开楼层宝箱', '钻石+30 煎蛋+2'],
  ['BIZTower', '挑战第4层', '金币+3000 松饼+3', '今天还剩5次'],
  ['BIZTraining', '上课', '体力-10 松饼+3'],
  ['BIZTraining', '一键上完 > 就这么办', '体力-20 松饼+6'],
  ['BIZMemories', '听它说 > 想起来', '金币+4000 钻石+30 松饼+3 煎蛋+2 法棍骑士阿狐碎片+1'],
  ['BIZMemories', '再想想', '金币+1000 法棍骑士阿狐碎片+1'],

  // Outings
  ['BIZMagicCubeWorld', '请帮手 > 请它来 > 就这样', '', '换帮手'],
  ['BIZLimitCopyShop', '领赏', '钻石+20 夜宵饼干+10'],
  ['BIZLimitCopyShop', '换', '早餐券+1 夜宵饼干-30', '还剩4份'],
  ['BIZCoopTasks', '同行', '', '法棍骑士阿狐同行，箱子里多它的东西'],
  ['BIZCoopTasks', '打开', '金币+3000 松饼+3 法棍骑士阿狐碎片+1', '吃过了'],
  ['BIZCoopTasks', '领升级礼', '金币+3000 松饼+3'],
  ['BIZCoopTasks', '铺上 > 就它了', '礼包券-30', '领升级礼'],

  // Camp
  ['BIZAuction', '举手', '早餐券+2'],
  ['BIZCampFire', '领取', '营地币+40 白面包+3', '已领'],
  ['BIZCampFire', '请客 > 确定', '钻石-100'],
  ['BIZCampFire', '拆开', '钻石+13', '看手气'],
  ['BIZCampFire', '开口 > 煎蛋大厨', '', '都睡着'],
  ['BIZCampFire', '送一片', '营地币+15 早退海獭碎片-1'],

  // Cards
  [card(0), '卡面', '', '真身'],
  [card(5), '一起升 > 确定', '金币-14400', '翻新'],
  [card(8), '好感+20 ♥', '郁金香-1'],
  ['BIZGirlResonance', '搭一个 > 确定', '钻石-200', '400'],
  ['BIZTeam', '点一下，结成搭档：攻击+ 10%', '', '攻击+ 10%已生效，同队还能一起上'],
  ['BIZCardBag', '碎片 > 61 > 拼起来', '怕冷企鹅碎片-10'],
  ['BIZResolve', '核心 > 蓝色的 > 紫色的 > 分解 > 拆', '小螺丝+110'],
  ['BIZCardBag', '宝石 > 细看 > 上锁 > 确定', '', '解锁'],
  ['BIZCardBag', '宝石 > 升级 > 200 > 刚好升级 > 喂 > 喂', '金币-2000 糖霜-2'],
];

let game: HomeGame;
beforeAll(async () => {
  game = await CardGame.start({ past: 'grown' });
  const { player, world } = game;
  // Goods that come by chance would differ after each new row
  vi.spyOn(world.random, 'next').mockReturnValue(0.999);
  const none = () => ({});
  // Changes the stored object in place, so fields that aren't named keep their values. It works
  // only if the part's name is the one under which the server keeps these values.
  const set = (stored: Part<object>, values: object) => Object.assign(stored.of(player), values);
  world.act(() => {
    // The amounts must cover the rows that spend them. Two rows take 印花, 10 and 4, which uses up
    // the 14 exactly, and one exchange takes all 30 夜宵饼干. A new row that spends one of them needs
    // more here.
    gain(player, [
      [item.payTicket, 200],
      [item.diamond, 5000],
      [item.stamp, 14],
      [item.cookie, 30],
      [chipOf(ABSENT), 60],
    ]);
    // Far from the next level, which brings stamina
    profiles.of(player).exp = 0;
    // Index 2 is the third stage, so the next one is the fourth, as in the row 挑战第4层. No box is
    // open yet, which leaves one for 打开楼层宝箱.
    climbs.of(player).towers[FIRST_TOWER] = { lastsid: towerStages(FIRST_TOWER)[2]!.ID, boxes: [] };
    outings.of(player).counts = [3, 2, 1];
    // The last stage is done but no box is taken, so the row for the shelter finds something to
    // open.
    set(part('card shelter', none), { last: ShelterStageConfig.rows().at(-1)!.ID, boxes: [] });
    set(dailyPart('card arena today', none), { left: 5, bought: 0, wins: 9, claimed: [] });
    set(dailyPart('card infection', none), { hurt: 5000, counts: 0, claimed: [] });
    // Five fights are done and nothing is bought or claimed, so both the reward and the exchange
    // are still there.
    const stall = { day: 0, stages: {}, fights: 5, bought: {}, claimed: [] };
    set(part('card limited copy', none), { run: runOf(player, 7), ...stall });
    // Rewards of the second round wait
    for (const { ActivityID, DrawTimes, TimesPerTesk } of festivals.DrawActivityTesk) {
      // The rewards of the first round, as many as the first entry of `TimesPerTesk` says, count
      // as taken. 1000 draws are meant to be enough for the next ones.
      const draws = { num: 1000, taken: DrawTimes.slice(0, TimesPerTesk[0]) };
      // Each festival is stored under its own id, so the passes of the loop add to the same part
      // and don't replace each other.
      set(part('card draw festivals', none), { [ActivityID]: draws });
    }
  });
  // The camp rewards three fights
  for (const monsterid of AbyssLayerConfig.rows()[0]!.Monster.slice(0, 3))
    handleRequest(player, 'abysm.C2S_AbysmChanllengeData' as never, encode({ teamID: 1, monsterid }));
  // Shows all rows of a list
  screen.resize({ width: screen.width, height: 3 * screen.height });
});

// This call runs while the tests are being collected, before `beforeAll` has set `game`. The
// functions below therefore read `game` only when they are called; passing `game.player` directly
// would fail here.
tryActions(ACTIONS, {
  async open(name, ...args) {
    // Goes back to the home screen first, so that a row also starts afresh if the row before it
    // used the same screen.
    APP.BIZ.Active('BIZCardGame');
    await pass(POPPED);
    APP.BIZ.Active(name, ...args);
    await pass(2 * POPPED);
  },
  endFight: () => endFight(game),
  reload: () => APP.DATA.Periods.Reload(),
  // Copies the numbers out of the stored items. A list taken before the taps thus stays as it was,
  // and can be compared with one taken after them.
  owned: () =>
    Object.entries(items.of(game.player)).map(([id, { num }]) => [
      Number(id),
      ItemConfig.Get(Number(id))!.name,
      num,
    ]),
});
