/*
 * Plays the arena through a test client and checks the answers, pushed records, fight logs and
 * mails that come back. `fight` starts a battle, `win` also clears the field and asks for the
 * result. These helpers act for whichever player `client` holds at that moment, so tests with
 * several players point it at the next one and keep the earlier one in a variable of their own.
 * Tests of seasons and idle rewards set the world's clock, then send a request that makes the
 * server settle what is due.
 */
import { beforeEach, expect, test } from 'vitest';
import { diamonds, item } from '../../../content/tables/ids.ts';
import type { Arena, ArenaTeam, FightLog } from '../../../src/codec/index.ts';
import { Parameter, parameter } from '../../tables.ts';
import { TestPlayer } from '../../testing.ts';
import type { Plain } from '../../wire/bodies.ts';
import { FakeBattle } from '../battle/testing.ts';
import { count } from '../goods.ts';
import { LAST_PLACE } from './places.ts';
import { arenaRecords } from './record.ts';

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
  // A Tuesday
  client.world.clock.set('2024-05-14T12:00');
  // Level 40 opens the arena; the first test shows that 39 is still refused.
  client.reachLevel(40);
});

/**
 * `uid` is who the client believes holds the place, and 0 means a robot. The server refuses a
 * start if that differs from the actual holder.
 */
const fight = (place: number, uid = 0) =>
  new FakeBattle(client, 90000, 'C2S_ArenaFight', { rank: place, uid, tp: 1 });

/**
 * The final request is empty because the server decides the result from the battle's reports.
 * `clearField` must therefore come first.
 */
function win(place: number, uid = 0): Record<string, unknown> {
  fight(place, uid).clearField();
  return client.ask('C2S_ArenaFightEnd', {});
}

const logs = (one: TestPlayer) => one.ask('C2S_ArenaFightLog', {}).logs as Plain<FightLog>[];
/**
 * The record is pushed with `tell` instead of being an answer, so it's looked up among the
 * messages heard.
 */
const told = () => {
  client.ask('C2S_Flush', {});
  return client.heard.find(({ name }) => name === 'S2C_GetArenaInfo')!.body as { info: Plain<Arena> };
};

test('a victory wins a better place, and both players get a log entry', () => {
  client.reachLevel(39);
  expect(() => fight(100)).toThrow('code 1023');
  client.reachLevel(40);
  expect(() => fight(5000)).toThrow('code 1003');
  // A robot holds place 100, so naming player 3 as its holder counts as an outdated list.
  expect(() => fight(100, 3)).toThrow('code 1028');
  const lost = fight(100);
  lost.hitWall(1000);
  expect(client.ask('C2S_ArenaFightEnd', {})).toMatchObject({ arena: { num: 1, dayNum: 1, rankId: 0 } });
  expect(win(100)).toMatchObject({
    arena: { num: 2, rankId: 100 },
    awards: [{ value: item.arenaCoin, size: 300 }],
  });
  expect(logs(client).map(({ tp, result }) => [tp, result])).toEqual([
    [1, 1],
    [1, 0],
  ]);

  const first = client;
  client = new TestPlayer(first.world, 2);
  client.reachLevel(40);
  expect(win(100, first.player.id)).toMatchObject({ arena: { rankId: 100 } });
  // The winner had no place to hand over, so the loser gets the next free one below: 100 + 1 =
  // 101. His log shows 100 - 101 = -1.
  expect(arenaRecords.of(first.player).rankId).toBe(101);
  expect(logs(first)[0]).toMatchObject({ tp: 2, result: 0, change: -1, name: '守卫2' });
});

test('two players who attack the same place at once read the name of whom they fought', () => {
  const holder = client;
  win(100);
  const second = new TestPlayer(holder.world, 2);
  const third = new TestPlayer(holder.world, 3);
  // Both fights must start before either ends. `fight` uses the shared `client`, while each battle
  // keeps its own for the reports and the end.
  const battles = [second, third].map((one) => {
    one.reachLevel(40);
    client = one;
    return fight(100, holder.player.id);
  });
  for (const battle of battles) {
    battle.clearField();
    battle.client.ask('C2S_ArenaFightEnd', {});
  }
  // The first victory takes place 100 from the holder. By the second one he no longer has it, so
  // no places change, but the log still names him: the battle remembers its opponent's id.
  expect([second, third].map((one) => logs(one)[0])).toMatchObject([
    { name: '守卫1', result: 1, change: expect.any(Number) },
    { name: '守卫1', result: 1, change: 0 },
  ]);
});

test("a victory after more than 15 minutes doesn't win the place", () => {
  const long = fight(100);
  long.frame = 36_001;
  long.clearField();
  // The late victory still counts as a challenge (`num`), but `takePlace` isn't called.
  expect(client.ask('C2S_ArenaFightEnd', {})).toMatchObject({ arena: { num: 1, rankId: 0 } });
});

test('a player who loses the last place is unranked', () => {
  win(LAST_PLACE);
  const first = client;
  client = new TestPlayer(first.world, 2);
  client.reachLevel(40);
  win(LAST_PLACE, first.player.id);
  expect(arenaRecords.of(first.player).rankId).toBe(0);
  client.world.clock.set('2024-05-14T14:00');
  // Two hours would be worth an idle reward, but place 0 has no row in `TableArenaAfk`. Settling
  // must stop before it looks one up, or this request would fail.
  first.ask('C2S_KeepAlive', {});
});

test("opponents are near the player's place, and new ones can be requested", () => {
  const places = (request: 'C2S_GetArenaMatchList' | 'C2S_RefreshMatchList') =>
    (client.ask(request, {}).teams as Plain<ArenaTeam>[]).map(({ rankId }) => rankId!);
  const first = places('C2S_GetArenaMatchList');
  expect(first).toHaveLength(4);
  expect(Math.min(...first)).toBeGreaterThan(400);
  expect(places('C2S_GetArenaMatchList')).toEqual(first);
  expect(places('C2S_RefreshMatchList')).not.toEqual(first);
  win(2);
  // The list follows the new place without a refresh, and leaves out the player's own place 2.
  expect(places('C2S_GetArenaMatchList')).toEqual([1, 3, 4, 5, 6]);
});

test('the ranking holds made-up players and robots', () => {
  const { ranks, me } = client.ask('C2S_ArenaRank', { page: 0 }) as Record<string, Plain<ArenaTeam>[]>;
  expect(ranks).toHaveLength(50);
  // The strongest made-up player gets place 1 + 0 = 1. The others are spread far apart, which
  // leaves place 2 to a robot.
  expect(ranks![0]).toMatchObject({ rankId: 1, uid: 900_001, isRobot: false, team: expect.any(Array) });
  expect(ranks![1]).toMatchObject({ rankId: 2, uid: 0, isRobot: true, name: expect.any(String) });
  expect(me).toMatchObject({ rankId: 0, uid: 1, lv: 40 });
});

test('a place earns an idle reward for up to twelve hours', () => {
  expect(() => client.ask('C2S_GetArenaHangAward', {})).toThrow('code 1014');
  win(2);
  client.world.clock.set('2024-05-14T12:25');
  client.ask('C2S_KeepAlive', {});
  // 25 minutes hold two full units of 600 seconds: `hangTm` is 1200 and the reward 2 * 900 = 1800.
  expect(told().info).toMatchObject({ hangTm: 1200, hangAward: [{ value: item.arenaCoin, size: 1800 }] });
  client.world.clock.set('2024-05-16T12:00');
  // Twelve hours are 43,200 / 600 = 72 units, including the two already waiting. The time beyond
  // them is lost, not saved for the next claim.
  expect(client.ask('C2S_GetArenaHangAward', {})).toMatchObject({
    awards: [{ value: item.arenaCoin, size: 72 * 900 }],
    arena: { hangTm: 0 },
  });
  expect(() => client.ask('C2S_GetArenaHangAward', {})).toThrow('code 1014');
  // Minutes that weren't enough for a unit count for the next claim.
  for (const time of ['12:19', '12:31']) {
    client.world.clock.set(`2024-05-16T${time}`);
    const { awards } = client.ask('C2S_GetArenaHangAward', {});
    // At 12:19 one unit is paid and settled up to 12:10. At 12:31, 21 minutes have passed since
    // then, which makes two units; counted from the claim itself it would be only one.
    expect(awards).toMatchObject([{ size: time === '12:19' ? 900 : 2 * 900 }]);
  }
});

test('a season ends with the week, and its reward is mailed, also after an absence', () => {
  win(2);
  client.ask('C2S_KeepAlive', {});
  const letters = () => {
    client.ask('C2S_KeepAlive', {});
    client.ask('C2S_KeepAlive', {});
    const mails = client.ask('C2S_GetMail', {}).mails as { mid: number; awards: unknown[] }[];
    return mails.filter(({ mid }) => mid === 1002);
  };
  client.world.clock.set('2024-05-20T00:01');
  expect(letters()).toMatchObject([
    { contents: [{ key: 'rank', value: '2' }], awards: [{ size: 4500 }, { size: 10_000 }] },
  ]);
  client.world.clock.set('2024-06-04T12:00');
  // Two more seasons ended, on 27 May and 3 June, so two letters join the first. Each ended season
  // is mailed separately.
  expect(letters()).toHaveLength(3);
});

test("a season is paid by the place at its end, even if the player has lost it before he's back", () => {
  win(2);
  const first = client;
  client = new TestPlayer(first.world, 2);
  client.reachLevel(40);
  const ranks = () => {
    first.ask('C2S_KeepAlive', {});
    const mails = first.ask('C2S_GetMail', {}).mails as { mid: number; contents: { value: string }[] }[];
    return mails.filter(({ mid }) => mid === 1002).map(({ contents }) => contents[0]!.value);
  };
  // Two seasons later, in the middle of the third
  client.world.clock.set('2024-05-29T12:00');
  // Losing the place settles the two ended seasons first, while the record still says 2. Only then
  // does the loser move to 3, which the third season pays.
  win(2, first.player.id);
  client.world.clock.set('2024-06-04T12:00');
  expect(ranks()).toEqual(['2', '2', '3']);
});

test('only weaker opponents can be beaten without a fight', () => {
  const sweep = (rankId: number) => client.ask('C2S_ArenaSweep', { rankId });
  expect(() => sweep(100)).toThrow('code 1028');
  win(102);
  expect(() => sweep(101)).toThrow('code 1028');
  expect(() => sweep(102)).toThrow('code 1028');
  // Place 150 is worse than the player's own, so he stays at 102, though the sweep counts as a
  // challenge and pays.
  expect(sweep(150)).toMatchObject({ arena: { num: 2, rankId: 102 }, awards: [{ value: item.arenaCoin }] });
});

test("challenges are limited to the day's number, and one more costs diamonds", () => {
  const buy = () => client.ask('C2S_ArenaBuyNum', {});
  client.give(diamonds(500));
  expect(buy).toThrow('code 1021');
  win(102);
  const before = count(client.player, item.diamonds);
  expect(buy()).toMatchObject({ arena: { buyNum: 1 } });
  expect(count(client.player, item.diamonds)).toBe(before - 100);
  win(101);
  expect(buy).toThrow('code 1005');
  // Two victories and 99 sweeps make 101 challenges: 100 free ones and the one bought.
  for (let i = 0; i < 99; i++) client.ask('C2S_ArenaSweep', { rankId: 200 });
  expect(() => client.ask('C2S_ArenaSweep', { rankId: 200 })).toThrow('code 1005');
});

test('a fight counts with its first report, and a start needs a challenge that is left', () => {
  const used = () => told().info.dayNum;
  fight(100);
  const begun = fight(100);
  // Two starts without a report have used up nothing.
  expect(used()).toBe(0);
  begun.frame = 1;
  begun.hitWall(1);
  begun.hitWall(1);
  expect(used()).toBe(1);
  client.ask('C2S_ArenaFightEnd', {});
  expect(used()).toBe(1);
  // Sweeps need a place of one's own, so one is won first. The loop then leaves exactly one
  // challenge.
  win(102);
  for (let i = used()!; i < parameter(Parameter.ArenaChallengesPerDay) - 1; i++)
    client.ask('C2S_ArenaSweep', { rankId: 200 });
  fight(100);
  client.ask('C2S_ArenaSweep', { rankId: 200 });
  // The sweep took the last challenge after the fight had started. With no report sent yet, the
  // fight tries to use one at its end and is refused.
  expect(() => client.ask('C2S_ArenaFightEnd', {})).toThrow('code 1005');
  expect(() => fight(100)).toThrow('code 1005');
});

test('the defence consists of unlocked monsters, and changes once a day', () => {
  const choose = (...team: [slot: number, monster: number][]) =>
    client.ask('C2S_SetArenaDefTeam', { team: team.map(([k, v]) => ({ k, v })) });
  expect(() => choose([3, 11])).toThrow('code 1003');
  // Slot 4 is named twice. A refused team doesn't use up the day's change, as the next choice is
  // accepted.
  expect(() => choose([4, 11], [4, 20])).toThrow('code 1003');
  // The third slot is open from the start. The second one with its monster and the fifth one are still locked.
  expect(choose([2, 26], [4, 11], [5, 11])).toMatchObject({ arena: { team: [{ k: 4, v: 11 }] } });
  expect(() => choose([4, 20])).toThrow('code 1005');

  const unlock = (id: number) => client.ask('C2S_ArenaBookUnlock', { id });
  expect(() => unlock(201050)).toThrow('code 1004');
  expect(() => unlock(201010)).toThrow('code 1016');
  expect(() => unlock(101005)).toThrow('code 1002');
  client.give(diamonds(200));
  // The same id was refused before the diamonds were given. `arrayContaining` is needed because
  // the answer's book also lists what stages and challenges have unlocked.
  expect(unlock(101005)).toMatchObject({ arena: { book: expect.arrayContaining([{ k: 101005, v: 1 }]) } });
  expect(unlock(201100)).toMatchObject({ arena: { book: expect.arrayContaining([{ k: 201100, v: 1 }]) } });
});
