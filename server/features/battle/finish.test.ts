/*
 * Plays battles against the server's request handlers and checks what each ending brings: rewards,
 * unlocked stages, energy spent, task counts and refusals. Each test has its own TestPlayer. A
 * FakeBattle starts its stage when it is created, is steered by calls such as clearField and
 * hitWall, and finish sends the result. The checks read the reply, the messages in `heard` or the
 * player's state, and a refusal shows up as a thrown error with its code.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { TestPlayer } from '../../testing.ts';
import type { Body } from '../../wire/bodies.ts';
import { count } from '../goods.ts';
import { battlesTodayIn, progressOf } from '../stages.ts';
import { taskTeam } from '../tasks.ts';
import { users } from '../user.ts';
import { FakeBattle } from './testing.ts';
import { wavesOf } from './waves.ts';

const FIRST = 1010;
const CARD = 10110001;

// Vitest takes a function returned by beforeAll for a cleanup step. The spy is itself a function,
// so `void` keeps it from being called when the tests end.
beforeAll(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));

function playerOfLevel(level: number): TestPlayer {
  const client = new TestPlayer();
  client.world.act(() => {
    users.of(client.player).level = level;
  });
  return client;
}

test("a victory unlocks the next stage, gives the table's rewards, and unlocks chests", () => {
  const client = new TestPlayer();
  expect(() => client.ask('C2S_StageStartFight', { stageId: 1020 })).toThrow('code 1004');
  const battle = new FakeBattle(client, FIRST);
  battle.clearField();
  // A new player has 30 energy and a battle costs 5. The cost is already taken here, before the
  // result is sent.
  expect(count(client.player, item.energy)).toBe(25);
  // The wall has 1000 points, so 600 are left and the victory is stored as floor(100 * 0.6) = 60,
  // the hpRate expected below.
  battle.hitWall(400);
  const reply = battle.finish(true);
  expect(reply).toMatchObject({ ret: 1, lastStage: FIRST, maxStage: 1020 });
  expect(reply.awards).toContainEqual({ type: 15, value: item.coins, size: 360 });
  const told = client.heard.map(({ name }) => name);
  expect(told.at(-1)).toBe('S2C_StageFinished');
  // Sorted, because only the reply's place at the end matters, not the order of the updates before
  // it.
  expect(told.toSorted()).toEqual([
    'S2C_GetStage',
    'S2C_GetUser',
    'S2C_OpObject',
    'S2C_StageFinished',
    'S2C_UpdateAchTaskInfo',
  ]);
  // The home screen opens at this stage after the next sign-in.
  expect(progressOf(client.player, BattleType.Main)!.lst_stage).toBe(1020);

  expect(client.ask('C2S_GetStageInfo', { stage_id: FIRST })).toMatchObject({ hpRate: 60 });
  expect(client.ask('C2S_StageBoxAward', { stage_id: FIRST }).idx).toEqual([0, 1]);
  expect(() => client.ask('C2S_StageBoxAward', { stage_id: FIRST })).toThrow('code 1013');
  const boxes = [0, 1].map((k) => ({ k, v: 1 }));
  expect(client.ask('C2S_GetAllPassedStage', {}).data).toEqual([{ stage_id: FIRST, hpRate: 60, rd: boxes }]);
});

test('a defeat gives rewards for the cards picked, and counts for the help in the next try', () => {
  const client = new TestPlayer();
  const battle = new FakeBattle(client, FIRST);
  for (let i = 0; i < 6; i++) battle.pick(CARD);
  battle.hitWall(1000);
  const { maxStage, awards } = battle.finish(false) as Body<'S2C_StageFinished'>;
  // Six picked cards pay half a victory twice: coins, and materials for random parts.
  const [coins, ...materials] = awards!;
  expect([maxStage, coins]).toEqual([FIRST, { type: 15, value: item.coins, size: 180 }]);
  expect(materials.reduce((sum, { size = 0 }) => sum + size, 0)).toBe(4);
  expect(client.ask('C2S_StageStartFight', { stageId: FIRST })).toMatchObject({ lostCount: 1, pass: false });
});

test('a battle without enough energy is refused with a reason', () => {
  const client = new TestPlayer();
  for (let fights = 0; fights < 6; fights++) new FakeBattle(client, FIRST).clearField();
  expect(() => client.ask('C2S_StageStartFight', { stageId: FIRST })).toThrow('code 1007');
  expect(count(client.player, item.energy)).toBe(0);
});

test('a battle costs energy when it has begun, not when its start has failed', () => {
  const client = new TestPlayer();
  const energy = () => count(client.player, item.energy);
  const first = new FakeBattle(client, FIRST);
  first.clearField();
  first.finish(true);
  const before = energy();
  // Starting alone is free, even three times over: each of these battles is replaced by the next
  // start before it has sent a report.
  for (const stage of [1020, 1020, FIRST]) new FakeBattle(client, stage);
  expect(energy()).toBe(before);
  new FakeBattle(client, FIRST).clearField();
  expect(energy()).toBe(before - 5);
  // A defeat without any report
  new FakeBattle(client, FIRST).finish(false);
  expect(energy()).toBe(before - 10);
});

test('rewards can be doubled once, three times a day, and the count is sent after the reply', () => {
  const client = new TestPlayer();
  const coins = () => count(client.player, item.coins);
  const double = () => {
    new FakeBattle(client, FIRST).clearField();
    const before = coins();
    client.ask('C2S_StageFinished', { win: 1, tp: 1, hp: 1 });
    const won = coins() - before;
    client.ask('C2S_StageDoubleReward', { tp: 1 });
    expect(coins() - before).toBe(2 * won);
  };
  expect(() => client.ask('C2S_StageDoubleReward', { tp: 1 })).toThrow('code 1004');
  double();
  expect(client.heard.map(({ name }) => name).slice(-2)).toEqual(['S2C_StageDoubleReward', 'S2C_GetStage']);
  double();
  double();
  // The fourth battle still pays. It is the doubling request that throws, since `dbTm` has reached
  // the daily limit of three.
  expect(double).toThrow('code 1005');
});

test('a client that repeats requests after lost replies gets the same replies, without paying or earning twice', () => {
  const client = new TestPlayer();
  // The reply to the first request for a battle was lost.
  new FakeBattle(client, FIRST);
  const battle = new FakeBattle(client, FIRST);
  battle.clearField();
  const paid = battle.finish(true);
  const doubled = client.ask('C2S_StageDoubleReward', { tp: 1 });
  const coins = count(client.player, item.coins);
  // The repeats come from a new client on the same world, so equal replies must stem from what the
  // server keeps, not from the first connection.
  battle.client = new TestPlayer(client.world);
  expect(battle.finish(true)).toEqual(paid);
  expect(battle.client.ask('C2S_StageDoubleReward', { tp: 1 })).toEqual(doubled);
  expect(count(client.player, item.coins)).toBe(coins);
  // Once a new battle has begun, the old doubling is no longer repeated. The request is handled
  // afresh and fails, because the doubling emptied the stored goods.
  new FakeBattle(battle.client, FIRST);
  expect(() => battle.client.ask('C2S_StageDoubleReward', { tp: 1 })).toThrow('code 1004');
});

test("another battle's result is refused, before and after the running one has ended", () => {
  const client = new TestPlayer();
  const { Main, Mutation } = BattleType;
  const end = (stage: number, tp = Main) => client.ask('C2S_StageFinished', { win: 1, hp: 1, tp, stage });
  const expectOthersRefused = () => {
    expect(() => end(1020)).toThrow('code 1029');
    expect(() => end(0, Mutation)).toThrow('code 1029');
  };
  new FakeBattle(client, FIRST).clearField();
  expectOthersRefused();
  expect(() => client.ask('C2S_ArenaFightEnd', {})).toThrow('code 1003');
  // The refused results must not have ended the battle, or this one would find none running.
  const reply = end(FIRST);
  expect(reply.maxStage).toBe(1020);
  expectOthersRefused();
  expect(end(FIRST)).toEqual(reply);
});

test('an abyss run rewards each level passed, and records the last one', () => {
  const client = playerOfLevel(25);
  expect(() => client.ask('C2S_StageStartFight', { stageId: 10001 })).toThrow('code 1023');
  // Level 25 alone does not open the abyss. The clock has to move on as well, here by four days in
  // seconds.
  client.world.clock.skip(4 * 86_400);
  const run = new FakeBattle(client, 10001);
  for (let level = 0; level < 3; level++) run.nextLevel();
  run.hitWall(1000);
  // The run passes 10001 to 10003 and ends on the fourth level. Each passed level pays 5 more than
  // the one before, 90 in all.
  expect(run.finish(false).awards).toContainEqual({ type: 15, value: item.abyssCoin, size: 25 + 30 + 35 });
  // Progress goes to the level before the one that ended the run: 4 - 1 = 3.
  expect(progressOf(client.player, BattleType.Abyss)!.stage_id).toBe(10003);
  expect(battlesTodayIn(client.player, BattleType.Abyss).num).toBe(1);
});

test('a level counts even if the report about the next one was lost', () => {
  const client = playerOfLevel(25);
  client.world.clock.skip(4 * 86_400);
  const run = new FakeBattle(client, 10001);
  run.clearField();
  run.client = new TestPlayer(client.world);
  run.waves = wavesOf(10002);
  run.clearField();
  // The report about the third level was lost, too: only the result names it.
  client.world.clock.skip(3600);
  run.client = new TestPlayer(client.world);
  // Without `win` this counts as a defeat on the third level. `catchUp` runs before
  // `checkSameBattle`, so the unreported step from 10002 to 10003 is made up first, and two levels
  // pay: 25 + 30 = 55.
  const { awards } = run.client.ask('C2S_StageFinished', { tp: BattleType.Abyss, stage: 10003 });
  expect(awards).toContainEqual({ type: 15, value: item.abyssCoin, size: 25 + 30 });
  // A repeat may name the level where the run began or the one where it ended: both belong to the
  // same run and get the same rewards.
  for (const stage of [10001, 10003]) {
    expect(run.client.ask('C2S_StageFinished', { tp: BattleType.Abyss, stage }).awards).toEqual(awards);
  }
});

test('battles and killed monsters count for tasks', () => {
  const client = new TestPlayer();
  for (const stage of [FIRST, 1020]) {
    const battle = new FakeBattle(client, stage);
    battle.clearField();
    battle.finish(true);
  }
  const FIGHTS = 1010;
  const HANDBOOK = 4001;
  const ZOMBIE = 201010;
  /** Only the first stage has sheep, of a weaker kind. */
  const SHEEP = 201020;
  expect(taskTeam(client.player, FIGHTS).counts).toEqual({ [BattleType.Main]: 2 });
  const { counts } = taskTeam(client.player, HANDBOOK);
  expect(counts[ZOMBIE]).toBeGreaterThan(5);
  // Kills are looked up by the monster's figure, so the weaker sheep land on this handbook page
  // although they are another kind of enemy.
  expect(counts[SHEEP]).toBeGreaterThan(5);
});
