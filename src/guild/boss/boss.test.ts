/*
 * Plays the guild boss screens in a running game: sets the clock or the damage, taps nodes and
 * compares the texts and states on screen. A new game starts before each test, with toasts caught
 * by a spy, so their text can be checked without showing them. Time moves on with `pass`, which
 * lets the tests cross an opening hour, a closing hour and midnight while a screen stays open.
 */
import { beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { addGuildDamage } from '../../../server/features/guild/damage.ts';
import { addDamage } from '../../../server/features/people/boss-damage.ts';
import { HomeGame } from '../../../test/game/home-game.ts';
import { within } from '../../../test/game/on-screen.ts';
import { BattleType } from '../../core/enums/game.ts';
import { GangManager } from '../../data/guild/gang-manager.ts';
import { pass, tap } from '../../engine/testing.ts';
import { APP, ItemIDEnum, List, Sprite } from '../../ui/index.ts';

let game: HomeGame;
let toasts: MockInstance<typeof APP.Tips.Show_AutoClose>;

const { find, textOf } = within('UIGangBoss');
const boost = () =>
  ['bonus', 'layers', 'buffTime', 'btnStrengthen/label'].map((it) => textOf(`down/boosts/${it}`));

beforeEach(async () => {
  // Removes the spy of the test before, so its calls cannot satisfy a check here.
  vi.restoreAllMocks();
  game = await HomeGame.start({ past: 'grown' });
  toasts = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});

it('strengthens all members once a day, up to the highest layer', async () => {
  const boss = GangManager.getInstance().getGuildBossInfo();
  await game.popUp('BIZGangBoss');
  expect(boost()).toEqual(['+0%', '0/20', '未激活', '强化']);
  // Changes the object the screen itself reads on a tap, so no event or redraw is needed in
  // between.
  boss.stren = 20;
  await tap(find('down/boosts/btnStrengthen'));
  expect(toasts).toHaveBeenLastCalledWith('已达最大强化等级', 1);
  expect(game.sent.map(({ name }) => name)).not.toContain('C2S_GuildBossBuyBuff');
  boss.stren = 0;
  await tap(find('down/boosts/btnStrengthen'));
  await pass(0.1);
  // The strengthening ends at midnight. Just under 14 hours left means the game's clock stands
  // shortly after 10:00; the last digit is left open because a few seconds may pass.
  expect(boost()).toEqual(['+1%', '1/20', expect.stringMatching(/^13:59:5\d$/), '已强化']);
});

// Half a minute before closing, the label starts at 29, as `countDown` takes one second off. At
// 09:00 the boss is not there yet, so the closing text shows from the start.
it.each([
  ['2027-01-05T21:59:30', '活动倒计时:00:00:29', '结算中'],
  ['2027-01-05T09:00:00', '结算中', '结算中'],
])('at %s the boss is there for: %s', async (time, begun, ended) => {
  game.world.clock.set(time);
  await game.ask('C2S_KeepAlive', {});
  await game.popUp('BIZGangBoss');
  expect(textOf('up/timeLimit')).toBe(begun);
  await pass(31);
  expect(textOf('up/timeLimit')).toBe(ended);
  await tap(find('bottom/btnChallenge'));
  // Both cases end outside the hours, at 22:00:01 and 09:00:31, so the tap brings the same toast.
  expect(toasts).toHaveBeenLastCalledWith('开启时间:10:00-22:00', 1);
});

it("opens the boss's house at its hour, also while the screen is open", async () => {
  game.world.clock.set('2027-01-05T09:59:30');
  await game.ask('C2S_KeepAlive', {});
  await game.popUp('BIZGang');
  const cave = within('UIGang').find('content/gang_boss');
  const state = () => [cave.getChild('build')!.getComponent(Sprite)!.isGrey, cave.getChild('hours')!.active];
  expect(state()).toEqual([true, true]);
  // Crosses 10:00 by a second, enough for the check that runs each second to change the house
  // without a refresh.
  await pass(31);
  expect(state()).toEqual([false, false]);
});

it("replaces the day's ranking at midnight", async () => {
  game.world.act(() => addGuildDamage(game.player, addDamage(game.player, BattleType.GuildBoss, 5000)));
  game.world.clock.set('2027-01-05T23:59:57');
  await game.ask('C2S_KeepAlive', {});
  await game.popUp('BIZGangBoss');
  await tap(find('up/btnRank'));
  await pass(1);
  const ownDamage = () => within('UIRank').textOf('down/myCard/buttons/rankValue');
  expect(ownDamage()).toBe('5000');
  // One second and then six lead from 23:59:57 to 00:00:04, with the ranking open all the time.
  await pass(6);
  expect(ownDamage()).toBe('0');
});

it('claims all damage rewards of one kind at once', async () => {
  game.world.act(() => addGuildDamage(game.player, addDamage(game.player, BattleType.GuildBoss, 120_000)));
  await game.popUp('BIZGangBossReward');
  const part = (path: string) => APP.GUI.Search('UIGangBossReward', `root/${path}`)!;
  const reds = () => [0, 1].map((i) => part(`tabs/tap${i}/redDot`).active);
  const rows = () =>
    part('list')
      .getComponent(List)!
      .content!.children.toSorted((a, b) => b.y - a.y);
  // Rows are read from top to bottom, since a higher `y` is further up.
  const taken = () => rows().map((row) => row.getChild('has_buy_btn')!.active);
  for (const row of rows()) {
    const title = textOf(row.getChild('title')!);
    const asked = Number(textOf(row.getChild('progress')!.getChild('text')!).split('/')[1]);
    // 万 is ten thousand, so a step of 50000 must read `5万`.
    expect(title).toBe(`个人今日造成${asked / 10_000}万点伤害`);
  }
  const coins = () => APP.DATA.ItemBag.GetCount(ItemIDEnum.GUILDCOIN);
  const before = coins();
  expect(reds()).toEqual([true, true]);
  await tap(rows()[0]!.getChild('get_btn')!);
  await pass(0.1);
  // The damage reaches four of the five steps. One tap claims all four, worth 170 coins together,
  // and they sink below the unfinished one. The guild's tab keeps its dot, because its rewards are
  // claimed separately.
  expect([coins() - before, reds(), taken()]).toEqual([170, [false, true], [false, true, true, true, true]]);
});
