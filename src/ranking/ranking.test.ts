/*
 * Runs the ranking screens against a server within the test: each test starts a fresh `HomeGame`,
 * opens a controller or presses buttons, and reads the result from the nodes on screen. Server
 * state is changed through `game.world.act`, replies are refused or delayed through `game`, and
 * `pass` gives them time to arrive.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { arenaRecords } from '../../server/features/arena/record.ts';
import { count } from '../../server/features/goods.ts';
import { addDamage } from '../../server/features/people/boss-damage.ts';
import { users } from '../../server/features/user.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { find, press, pressText, textOf, textsOf } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { BattleType } from '../core/enums/game.ts';
import { RankType } from '../core/enums/social.ts';
import { pass } from '../engine/testing.ts';
import { ShowOtherPlayerInfo } from '../ui/index.ts';

let game: HomeGame;

/**
 * Counts only ranking requests, so a ranking shown again from a kept reply leaves the number as it
 * was.
 */
const requests = () => game.sent.filter(({ name }) => name === 'C2S_GetEleRank').length;

beforeEach(async () => {
  game = await HomeGame.start({ level: 30 });
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('requests each ranking once, and shows an empty one if there is none', async () => {
  const first = () => textOf('UIRank/up/roleDisplay1/nameBg/roleName');
  const isMedalShown = () => find('UIRank/up/roleDisplay1/medal').active;
  const show = async (type: RankType) => {
    APP.BIZ.GetBranch('BIZRank')!.TryShowRank(type);
    await pass(0.1);
  };
  // The arena isn't unlocked yet.
  await game.popUp('BIZRank', RankType.Arena);
  expect([textOf('UIRank/top/rankType/button/Label'), first(), requests()]).toEqual([
    '主线关卡',
    '城头看日落',
    1,
  ]);
  // From here ranking requests are refused, so Mutation ends up empty, while Main can only come
  // from the reply kept earlier. The count below is therefore 2: the first request and the refused
  // one.
  game.refusing.set('C2S_GetEleRank', 1003);
  await show(RankType.Mutation);
  expect([first(), find('UIRank/down/noData').active]).toEqual(['虚位以待', true]);
  expect(isMedalShown()).toBe(false);
  await show(RankType.Main);
  expect(isMedalShown()).toBe(true);
  expect([first(), find('UIRank/down/noData').active, requests()]).toEqual(['城头看日落', false, 2]);
  await show(RankType.Arena);
  expect(find('UIRank/down/btnRankAward').active).toBe(true);
});

it("shows the rewards for the server's progress when the player has claimed them", async () => {
  await game.popUp('BIZProgressAwards');
  // Counted on the server before the claim, so that the screen is compared with what the player
  // really received.
  const before = count(game.player, item.diamonds);
  await pressText('btnGet');
  await pass(1.5);
  const gained = count(game.player, item.diamonds) - before;
  expect(gained).toBeGreaterThan(0);
  expect(textsOf(find('UIGetItemNew'))).toContain(String(gained));
});

it('shows no ranking before its reply', async () => {
  const shown = () =>
    ['down/noData', 'down/myCard', 'down/bg/list', 'up/roleDisplay1'].map(
      (path) => find(`UIRank/${path}`).active,
    );
  // The reply now takes a second. Until then even `noData` stays hidden, because an unanswered
  // ranking isn't an empty one.
  game.delay = 1;
  await game.popUp('BIZRank');
  expect(shown()).toEqual([false, false, false, false]);
  await pass(1);
  expect(shown()).toEqual([false, true, true, true]);
  APP.BIZ.GetBranch('BIZRank')!.TryShowRank(RankType.Mutation);
  expect(shown()).toEqual([false, false, false, false]);
});

it("replaces the day's ranking at midnight", async () => {
  game.world.act(() => {
    users.of(game.player).level = 60;
    addDamage(game.player, BattleType.WorldBoss, 123);
  });
  const { clock } = game.world;
  // Three seconds before midnight. The six that pass below lead into the next day, where the
  // damage of 123 no longer counts and the own value is '0'.
  clock.set('2027-01-05T23:59:57');
  await game.ask('C2S_KeepAlive', {});
  await game.popUp('BIZRank', RankType.WorldBoss);
  const ownDamage = () => textOf('UIRank/down/myCard/buttons/rankValue');
  expect(ownDamage()).toBe('123');
  await pass(6);
  expect([textOf('UIRank/top/rankType/button/Label'), ownDamage()]).toEqual(['世界BOSS', '0']);
});

it("shows the season's reward for the player's own place in the arena", async () => {
  // Sets the place only in the client's data. Place 7 falls into the row for 4 to 10, while the
  // server's record stays at 0.
  APP.DATA.Arena.Info!.InitByServer({ rankId: 7 });
  await game.popUp('BIZRankAward');
  expect(textOf('UIRankAward/content/selfRank/rankText')).toBe('4名-10名');
  expect(arenaRecords.of(game.player).rankId).toBe(0);
});

it('shows another player, who can be blocked and unblocked', async () => {
  const fox = 900_002;
  game.world.act(() => Object.assign(users.of(game.world.player(fox)), { name: '<size=99>狐' }));
  await game.popUp('BIZRank');
  ShowOtherPlayerInfo(fox);
  await pass(1);
  const shown = () =>
    ['btnBlock', 'btnAddFriend', 'btnRemoveBlock', 'btnRemoveFriend'].filter(
      (name) => find(`UIOtherPlayerInfo/content/${name}`).active,
    );
  expect([textOf('UIOtherPlayerInfo/content/info/roleName'), shown()]).toEqual([
    '<size=99>狐',
    ['btnBlock', 'btnAddFriend'],
  ]);
  // Blocking has to be confirmed in a dialog, unblocking doesn't. While a player is blocked, the
  // friend button is hidden too.
  await press('UIOtherPlayerInfo/content/btnBlock');
  await press('UIDialog/Content/btnEnsure');
  expect(shown()).toEqual(['btnRemoveBlock']);
  await press('UIOtherPlayerInfo/content/btnRemoveBlock');
  expect(shown()).toEqual(['btnBlock', 'btnAddFriend']);
});
