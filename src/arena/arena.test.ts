/*
 * Plays the arena in a running game: its hub, the arena itself, the list of opponents and the
 * defence. Tests set up a situation in the server's records inside `game.world.act`, often send a
 * `C2S_KeepAlive` and wait a moment, then compare the screen, the client's `APP.DATA.Arena` and
 * the record. Some change the client's data directly instead, where only the display matters.
 * `game` and the `toast` spy are renewed before each test.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { takePlace } from '../../server/features/arena/places.ts';
import { arenaRecords, challengesToday } from '../../server/features/arena/record.ts';
import { neighbours } from '../../server/features/people/people.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { find, isThere, press, textOf } from '../../test/game/on-screen.ts';
import { canSweep } from '../config/arena-sweep.ts';
import { APP } from '../core/app.ts';
import { ArenaTeamInfo } from '../data/index.ts';
import { pass, tap } from '../engine/testing.ts';

let game: HomeGame;
let toast: MockInstance;
/**
 * The text for an id, so that a test names the message it expects without repeating its wording.
 */
const said = (id: number) => APP.moreLanguageMgr.getMoreStr(id);

/**
 * Cells in reading order: from top to bottom, and from left to right within a row. Hidden cells
 * are left out, so an index counts visible ones only.
 */
const cells = (list: string) =>
  find(`${list}/view/content`)
    .children.filter(({ active }) => active)
    .sort((a, b) => b.y - a.y || a.x - b.x);
/** The server's arena record of the player. */
const record = () => arenaRecords.of(game.player);

/**
 * Goes through the hub, as a player does. On a first visit, the three best cover the arena
 * afterwards.
 */
async function enterArena(): Promise<void> {
  await game.popUp('BIZCompetition');
  await press('UICompetition/actScroll/layout/arena/btnChallenge');
  await pass(POPPED);
}

beforeEach(async () => {
  game = await HomeGame.start({ past: 'grown' });
  // A toast would catch the next tap.
  toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});
// Gives `Show_AutoClose` its own behaviour back, which the spy replaced.
afterEach(() => {
  vi.restoreAllMocks();
});

it('greets a new player with the three best, once, and shows the idle reward of his place', async () => {
  await enterArena();
  expect(textOf(find('UIArenaRank/content/roleDisplay1/nameBg/roleName'))).toBe('城头看日落');
  await press('UIArenaRank/content/roleDisplay1/medal');
  expect(isThere('UIArenaRank')).toBe(false);
  // Without a place there is no idle reward, so no time is shown and the button only answers with
  // a toast.
  expect(find('UIArena/bottom/self/afkAward/time').active).toBe(false);
  await press('UIArena/bottom/self/afkAward/btnGet');
  expect(toast).toHaveBeenLastCalledWith(said(10695), 1);

  // 6000 seconds are 1 hour and 40 minutes; the label is one second further by the time it is
  // read.
  game.world.act(() => Object.assign(record(), { rankId: 4, settleTm: game.world.clock.now() - 6000 }));
  await game.ask('C2S_KeepAlive', {});
  await pass(0.1);
  expect(textOf(find('UIArena/bottom/self/afkAward/time'))).toBe('01:40:01');
  await press('UIArena/bottom/self/afkAward/btnGet');
  // The claim must empty the reward on the server and also switch it off on the client.
  expect([record().hangAward, APP.DATA.Arena.CanGetAfkAward()]).toEqual([[], false]);
  await press('UIArena/bottom/bg/CommonBack');
  await enterArena();
  expect(isThere('UIArenaRank')).toBe(false);
});

it('shows once how the player has won a better place, when the arena is free', async () => {
  // False if the climb isn't shown, otherwise the old and the new place.
  const places = () =>
    isThere('UIArenaClimb') && ['oldPlace', 'newPlace'].map((name) => textOf(`UIArenaClimb/scene/${name}`));
  // Tells whether the climb is still there after 2.5 seconds; false means that it has closed by
  // itself.
  const end = async () => {
    await pass(2.5);
    return isThere('UIArenaClimb');
  };
  await enterArena();
  expect(places()).toBe(false);
  await press('UIArenaRank/content');
  // The reply to a fight that the player has left for the arena
  APP.DATA.Arena.Opponent = ArenaTeamInfo.Create({ rankId: 300 });
  APP.DATA.Arena.EndFight({ rankId: 300 });
  await pass(0.2);
  // The array is evaluated from left to right, so the places are read before `end` lets the time
  // pass.
  expect([places(), await end()]).toEqual([['暂无排名', '第300名'], false]);
  await press('UIArena/bottom/bg/CommonBack');

  // A lost place shows nothing.
  for (const [rankId, shown] of [
    [320, false],
    [28, ['第320名', '第28名']],
    [28, false],
  ] as const) {
    // Only the client's data changes. The drop from 300 to 320 shows nothing but is remembered, as
    // the next climb starts from 320 and not from 300. The same place again shows nothing.
    APP.DATA.Arena.Info!.rankId = rankId;
    await enterArena();
    expect([places(), await end()]).toEqual([shown, false]);
    await press('UIArena/bottom/bg/CommonBack');
  }
});

it('sweeps weak opponents, sells used challenges again, and requests new opponents after a refusal', async () => {
  // Set before entering. The test then presses the arena's own buttons, with no step that closes
  // the three best.
  APP.PlayerPrefsManager.SetInt('func_checked_arena', 1, true);
  await enterArena();
  // With no challenge used yet, there is none to buy back.
  expect(find('UIArena/bottom/self/btnAdd').active).toBe(false);
  await press('UIArena/bottom/self/btnChallenge');
  const list = 'UIArenaChallenge/content/up/bg/list';
  const names = () => cells(list).map((cell) => textOf(cell.find('roleName')!));
  const sweepable = () => cells(list).filter((cell) => cell.find('buttons/btnRaid')!.active);
  await press(sweepable()[0]!.find('buttons/btnRaid')!);
  // The sweep counts as a challenge and wins a place, both on the server.
  expect([record().rankId > 0, challengesToday.of(game.player).dayNum]).toEqual([true, 1]);
  APP.BIZ.GetBranch('BIZGetItemNew')?.Passive();
  await pass(1);

  const count = 'UIArenaChallenge/content/down/challengeTime';
  expect(textOf(find(count))).toBe('今日挑战次数:99/100');
  await press('UIArenaChallenge/content/down/btnAdd');
  await press('UIDialog/Content/btnEnsure');
  // Buying gives back the one used challenge: from 99 to 100 of 100.
  expect(textOf(find(count))).toBe('今日挑战次数:100/100');

  const refresh = 'UIArenaChallenge/content/down/btnRefresh';
  await tap(find(refresh));
  // The second tap follows with no wait between them, so it gets a toast.
  await tap(find(refresh));
  expect(toast).toHaveBeenLastCalledWith(said(10314), 1);
  await pass(1);
  // Read before the refused request. The last check fails if the refusal left the old opponents in
  // the list.
  const before = names();
  game.refusing.set('C2S_RefreshMatchList', 1003);
  await press(refresh);
  game.refusing.clear();
  await pass(3);
  await press(refresh);
  expect(names()).not.toEqual(before);
});

it('shows new challenges and the new season at midnight, without a message', async () => {
  const { clock } = game.world;
  // Monday begins a season.
  clock.set('2027-01-10T23:59:58');
  // All 100 challenges of the day are used, so 0 are left until midnight.
  game.world.act(() => Object.assign(challengesToday.of(game.player), { dayNum: 100 }));
  await game.ask('C2S_KeepAlive', {});
  await enterArena();
  const count = () => textOf(find('UIArena/bottom/self/challengeTime'));
  expect(count()).toBe('今日挑战次数:0/100');
  // Crosses midnight, two seconds after the time set above. No message is sent before the next
  // check, so the client must notice the new day by itself.
  await pass(3);
  expect([count(), APP.DATA.Arena.CanChallenge()]).toEqual(['今日挑战次数:100/100', true]);
  await game.ask('C2S_KeepAlive', {});
  await pass(1);
  // Just under seven days remain. The seconds are left out, since they depend on the waits before.
  expect(textOf(find('UIArena/top/season/seasonTime'))).toMatch(/6天23:59/);
});

it('does not count a challenge that the server refuses', async () => {
  const { Arena } = APP.DATA;
  game.world.act(() => Object.assign(record(), { rankId: 4, settleTm: game.world.clock.now() - 6000 }));
  await game.ask('C2S_KeepAlive', {});
  await enterArena();
  const before = [Arena.GetChallenges().left, Arena.CanGetAfkAward()];
  expect(before).toEqual([100, true]);
  game.refusing.set('C2S_ArenaFight', 1003);
  Arena.Challenge(2, 0);
  // The client counts the challenge at once, before the server has answered.
  expect(Arena.GetChallenges().left).toBe(99);
  await game.until(() => APP.BIZ.Focus?.Name === 'BIZArena');
  // The refusal has led back to the arena, and both the challenge and the idle reward must be as
  // before.
  expect([Arena.GetChallenges().left, Arena.CanGetAfkAward()]).toEqual(before);
});

// The rows are best read as contrasts. An opponent placed behind the player is beaten at any
// power. Rows 2 and 3 differ only in `isRobot`, rows 4 and 5 only in the player's place, 250 or
// 200, and the last two only in power, 30 or 29 against the fixed 100. Place 0 is a player without
// a rank.
it.each([
  [150, { rankId: 180, isRobot: false, power: 999 }, true],
  [150, { rankId: 120, isRobot: true, power: 20 }, true],
  [150, { rankId: 120, isRobot: false, power: 20 }, false],
  [250, { rankId: 150, isRobot: true, power: 10 }, false],
  [200, { rankId: 150, isRobot: true, power: 10 }, true],
  [0, { rankId: 700, isRobot: true, power: 30 }, false],
  [0, { rankId: 700, isRobot: true, power: 29 }, true],
])('from place %i, %j is beaten without a fight: %s', (place, opponent, isWeak) => {
  expect(canSweep(opponent, place, 100)).toBe(isWeak);
});

it('shows the best players also when opened without the hub', async () => {
  await game.popUp('BIZCompetition');
  // Opens the arena by name, without the hub's button, so nothing that the button does can be
  // relied on.
  APP.BIZ.Active('BIZArena');
  await pass(POPPED);
  expect(textOf(find('UIArena/main/bg/list/layout/pos1/playerName'))).toBe('城头看日落');
});

it("updates the player's place on the hub when another player wins it", async () => {
  const { player, world } = game;
  const rankId = 40;
  world.act(() => takePlace(player, rankId));
  // An unranked player, so that the winner has no place to give in exchange.
  const winner = neighbours(player).find((other) => arenaRecords.of(other).rankId === 0)!;
  await game.popUp('BIZCompetition');
  const place = () => textOf('UICompetition/actScroll/layout/arena/stage/text');
  expect(place()).toBe(`第${rankId}名`);
  world.act(() => takePlace(winner, rankId));
  // No request is sent here: the hub has to change by itself.
  await pass(0.1);
  // The exact new place isn't fixed, only that it is worse than 40. The hub must match the record.
  expect(record().rankId).toBeGreaterThan(rankId);
  expect(place()).toBe(`第${record().rankId}名`);
});

it('changes the defence once a day, and fills free slots', async () => {
  APP.PlayerPrefsManager.SetInt('func_checked_arena', 1, true);
  await enterArena();
  await press('UIArena/bottom/self/btnFormation');
  await press('UIFormation/content/down/btnEdit');
  // Slots and monsters are counted from 1 here, the cells from 0.
  const slot = (place: number) => cells('UIFormationEdit/content/down/formation/list')[place - 1]!;
  const monster = (place: number) => cells('UIFormationEdit/content/up/list')[place - 1]!;
  const save = async () => {
    await press('UIFormationEdit/content/down/btnSave');
    // The question appears only for some saves, so it is confirmed only if it is there.
    if (isThere('UIDialogBig/Content')) await press('UIDialogBig/Content/btnEnsure');
  };
  await save();
  expect(toast).toHaveBeenLastCalledWith(said(10870), 1);
  // The slot for an elite accepts no minion. The first minion moves from the last slot to this one.
  await press(slot(3));
  await press(monster(1));
  expect(toast).toHaveBeenLastCalledWith(said(10871), 1);
  await press(slot(3));
  await press(slot(4));
  await press(monster(1));
  await save();
  // The team holds slot 4 alone, with `k` as the slot and `v` as the monster; the refused try at
  // slot 3 left nothing behind.
  expect([record().team, toast.mock.lastCall]).toEqual([[{ k: 4, v: 11 }], [said(10874), 1]]);
  await press(slot(4));
  await press(monster(2));
  await save();
  // The same day's second change is turned down, although the team differs from the saved one.
  expect(toast).toHaveBeenLastCalledWith(said(10869), 1);
});

it('sells a slot before its condition is met', async () => {
  await game.popUp('BIZFormationEdit');
  // A function, as the lock is read both before and after the purchase. Index 4 is the fifth slot.
  const lock = () => cells('UIFormationEdit/content/down/formation/list')[4]!.find('lock')!.active;
  await press(cells('UIFormationEdit/content/down/formation/list')[4]!);
  expect(textOf(find('UIDialogBig/Content/txtContent'))).toMatch(
    /挑战竞技场.*25次,免费解锁此槽位，或花费.*100钻石立即解锁/,
  );
  // The question alone unlocks nothing; only the confirmation does.
  expect(lock()).toBe(true);
  await press('UIDialogBig/Content/btnEnsure');
  // The purchase is checked on both sides: the lock is gone from the screen, and the server has
  // noted the slot.
  expect([lock(), record().book]).toEqual([false, [{ k: 101005, v: 1 }]]);
});
