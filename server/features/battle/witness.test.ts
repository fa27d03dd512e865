/*
 * Tests how the server judges a victory by the reports that came before it. False reports must get
 * the result refused and the fault logged, while a consistent battle is accepted. When reports may
 * be missing, after a restart or a new sign-in, gaps are forgiven but the battle must have lasted
 * long enough. `FakeBattle` plays the client, and a spy on `console.log` collects the faults.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { BattleType } from '../../../src/core/enums/game.ts';
import { TestPlayer } from '../../testing.ts';
import { memoryStorage } from '../../world/storage.ts';
import { World } from '../../world/world.ts';
import { progressOf } from '../stages.ts';
import { FakeBattle } from './testing.ts';
import { enemiesIn } from './waves.ts';

const FIRST = 1010;
const SHEEP = 31;

const heard: unknown[][] = [];
beforeAll(() => void vi.spyOn(console, 'log').mockImplementation((...words) => void heard.push(words)));

/** Reports that can't be true, by the fault that the server must note. */
const LIES: Record<string, (battle: FakeBattle) => void> = {
  'changed number 11': (battle) => battle.roll(1, { randomValue: 1 }),
  'used number 21 out of turn': (battle) => {
    // Number 11 is dropped unused, so `roll` reports 21 while 11 is still due.
    battle.numbers[1]!.shift();
    battle.roll();
  },
  'had numbers of stream 1 left': (battle) => battle.roll(1, { id: 0 }),
  'met enemy 88 in wave 101001': (battle) => battle.spawn(battle.waves[0]!, 88),
  'met too many enemies in wave 101001': (battle) => {
    const [wave] = battle.waves;
    // `<=` spawns one enemy more than the wave holds.
    for (let i = 0; i <= enemiesIn(wave!).count; i++) battle.spawn(wave!, SHEEP);
  },
  'met enemy 300002 twice': (battle) => {
    const { unitId } = battle.spawn(battle.waves[0]!, SHEEP);
    const again = { unitId, animalId: SHEEP, stageAniamlId: battle.waves[0]!.id };
    battle.report('C2S_AddAnimal', { data: [again] });
  },
  "hit enemy 7, who isn't there": (battle) => battle.kill({ unitId: 7, blood: 100 }),
  'with 1 blood left': (battle) => {
    // The hit takes all but one point of life, and then the death is reported anyway.
    const sheep = battle.spawn(battle.waves[0]!, SHEEP);
    battle.kill({ ...sheep, blood: sheep.blood - 1 });
  },
  'has a wall with 900': (battle) =>
    battle.report('C2S_WallBloodChange', { damage: -1, leftBlood: 900, frame: 1 }),
  'has a wall with NaN': (battle) =>
    battle.report('C2S_WallBloodChange', { damage: Number.NaN, leftBlood: Number.NaN, frame: 1 }),
  'went back from frame': (battle) => {
    // Each kill raises `frame`, so a report from frame 0 afterwards lies in the past.
    battle.clearField();
    battle.frame = 0;
    battle.roll();
  },
  'won with enemies left': () => {},
  'won without a wall': (battle) => {
    // The field is cleared first, so that the lost wall is the only fault.
    battle.clearField();
    battle.hitWall(1000);
  },
};

test.each(Object.entries(LIES))('the result of a battle that %s is refused', (fault, lie) => {
  const client = new TestPlayer();
  const battle = new FakeBattle(client, FIRST);
  lie(battle);
  // Emptied after the lie, so the fault has to be logged while `finish` is handled.
  heard.length = 0;
  expect(() => battle.finish(true)).toThrow('code 1006');
  expect(heard.join()).toContain(fault);
});

test('random numbers follow from the seed, and the client may make one up when it has none left', () => {
  const client = new TestPlayer();
  const battle = new FakeBattle(client, FIRST);
  const { numbers } = battle;
  const all = [...numbers[1]!, ...numbers[2]!];
  expect(new Set(all.map(({ id }) => id)).size).toBe(40);
  // A negative count would deal the same numbers again.
  expect(() => client.ask('C2S_GetRandom', { counts: -20, tp: 1 })).toThrow('code 1003');
  // The seed comes from the world's `random`, so this also needs two new test worlds to draw the
  // same one.
  expect(new FakeBattle(new TestPlayer(), FIRST).numbers).toEqual(numbers);
  for (let i = 0; i < 20; i++) battle.roll();
  // Id 0 marks a made-up number. It passes here because all 20 dealt ones are used; in `LIES` the
  // same id fails with numbers left.
  battle.numbers[1] = [{ id: 0, randomValue: 5 }];
  battle.roll();
  battle.clearField();
  expect(battle.finish(true)).toMatchObject({ ret: 1 });
});

test('missing reports after a broken link or a restart are no contradiction', () => {
  const files = memoryStorage();
  const client = new TestPlayer(new World(files, 1, true));
  const battle = new FakeBattle(client, FIRST);
  const sheep = battle.spawn(battle.waves[0]!, SHEEP);
  // A second world on the same storage stands for the restart: the battle is stored, but its
  // witness was only in memory, so the new one never heard of the sheep.
  battle.client = new TestPlayer(new World(files, 1, true));
  battle.kill(sheep);
  battle.roll();
  battle.hitWall(100);
  // With gaps in the reports, the time must suffice: 60 seconds are more than the 36 that this
  // stage takes in the test below.
  battle.client.world.clock.skip(60);
  expect(battle.finish(true)).toMatchObject({ ret: 1 });
  // 900 of 1000 life are left. `finish` sends an `hp` of 0 here, so the 90 comes from the wall's
  // report.
  expect(battle.client.ask('C2S_GetStageInfo', { stage_id: FIRST })).toMatchObject({ hpRate: 90 });
});

/** A battle whose player has signed in again, so that reports may be missing. */
function interruptedBattle(stage: number): FakeBattle {
  const client = new TestPlayer();
  client.world.clock.set('2030-05-14T18:00');
  client.reachLevel(60);
  client.world.act(() => Object.assign(progressOf(client.player, BattleType.Main)!, { stage_id: 1300 }));
  const battle = new FakeBattle(client, stage);
  // Must follow the start of the battle: the witness remembers the link it began with, and notes
  // gaps once the player has another.
  battle.client = new TestPlayer(client.world);
  return battle;
}

test.each([
  ['main stage', 1010, 36],
  ['free mode', 22001, 25],
  ['world boss', 20001, 186],
])('without reports, a victory in a %s takes until the last enemy has come', (_, stage, seconds) => {
  const winAfter = (wait: number) => {
    const battle = interruptedBattle(stage);
    battle.client.world.clock.skip(wait);
    return battle.finish(true);
  };
  // Two seconds short, not one, because `isLongEnough` grants a second for rounding.
  expect(() => winAfter(seconds - 2)).toThrow('code 1006');
  expect(winAfter(seconds)).toMatchObject({ ret: 1 });
});

test('without reports, each level of the abyss takes its time', () => {
  const climb = (wait: number) => {
    const battle = interruptedBattle(10001);
    for (let level = 0; level < 3; level++) {
      battle.client.world.clock.skip(wait);
      // Sent directly, since `battle.nextLevel` would also report enemies. The time needed adds up
      // over the levels: three waits of 10 seconds are too short, three of 25 are enough.
      battle.report('C2S_StageNext', {});
    }
    return battle.finish(false);
  };
  expect(() => climb(10)).toThrow('code 1006');
  expect(climb(25)).toMatchObject({ ret: 1 });
});
