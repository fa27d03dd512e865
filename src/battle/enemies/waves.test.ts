/*
 * Plays small levels on a test field and checks when and where enemies appear, and what begins the
 * next wave or ends the battle. Tests open a field with a few waves and kinds, run it by frames,
 * and read the outcome from sent messages, collected events and `MyTS`. They share the variable
 * `field`, which is closed after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { until } from '../../engine/testing.ts';
import { MyTS } from '../core/my-ts.ts';
import { vipStream } from '../core/random-stream.ts';
import { RandomStru } from '../core/random-stru.ts';
import { BOTTLE } from './animal-tabel.ts';
import { killsForPicks, readWaves } from './level.ts';
import { type Field, openField } from './testing.ts';

let field: Field;

afterEach(() => field.close());

/** The enemies that appear in the next frames: when, of which kind and where. */
function arrivals(frames: number): { frame: number; animalId: number; posX: number }[] {
  // Frames count from this call, not from the start of the level. Messages sent before a run are
  // cut off, so an enemy is reported once.
  return Array.from({ length: frames }, (_, frame) => {
    const before = field.sentMessages('C2S_AddAnimal').length;
    field.run();
    const come = field.sentMessages('C2S_AddAnimal').slice(before);
    return come.map(({ data }) => ({ ...(data as { animalId: number; posX: number }[])[0]!, frame }));
  }).flat();
}

test('enemies appear at random times of their wave, over the whole width of the field', async () => {
  field = await openField({
    waves: [{ animals: '1:200_2:100', startFrame: 20, endFrame: 29 }],
    kinds: [{}, { id: 2 }],
  });
  const come = arrivals(40);
  expect(come).toHaveLength(300);
  expect(new Set(come.map(({ frame }) => frame))).toEqual(new Set([20, 21, 22, 23, 24, 25, 26, 27, 28, 29]));
  const places = come.map(({ posX }) => posX);
  expect(Math.min(...places)).toBeGreaterThanOrEqual(-310);
  expect(Math.max(...places)).toBeLessThanOrEqual(310);
  expect(Math.max(...places) - Math.min(...places)).toBeGreaterThan(550);
});

test('enemies appear together, or one after the other along a line', async () => {
  // The first entry is a group of three that appears at one moment, in the second half of the
  // wave. The second spreads three over the first half, at frames 0, 25 and 50, from the left edge
  // (-1, x = -310) to the right one (1, x = 310).
  field = await openField({
    waves: [{ animals: '1:3:0.5,0.9_1:3:0,0.5,-1,1', startFrame: 0, endFrame: 100 }],
  });
  const come = arrivals(101);
  const line = come.filter(({ frame }) => frame <= 50 && frame % 25 === 0);
  expect(line.map(({ frame, posX }) => [frame, posX])).toEqual([
    [0, -310],
    [25, 0],
    [50, 310],
  ]);
  const [first, ...others] = come.filter((each) => !line.includes(each));
  expect(first!.frame).toBeGreaterThanOrEqual(50);
  expect(others.map(({ frame }) => frame)).toEqual([first!.frame, first!.frame]);
});

// Kind 1 is filed under frame 3 before kind 2, but `Waves.run` reverses the list of a frame.
test('enemies of the same frame appear in reverse order of the table', async () => {
  field = await openField({
    waves: [{ animals: '1:1_2:1', startFrame: 3, endFrame: 3 }],
    kinds: [{}, { id: 2 }],
  });
  expect(arrivals(5).map(({ frame, animalId }) => [frame, animalId])).toEqual([
    [3, 2],
    [3, 1],
  ]);
});

test('a random number of the server chooses the kind, and invalid kinds are ignored', async () => {
  field = await openField({ kinds: [{}, { id: 2 }, { id: 3 }, { id: BOTTLE }] });
  // The draws are used in order: 6667 picks the second of `1|2|3`, and 1 picks the first of `2|3`,
  // so both entries become kind 2.
  vipStream.queue = [new RandomStru(71, 6667), new RandomStru(72, 1)];
  const animals = '1|2|3:1_9:4_2|3:1_50:3_1:5';
  MyTS.stageAnimalArr = [
    { id: 8, wave: 2, animals: '1:1' },
    { id: 7, wave: 1, animals },
  ];
  MyTS.isPVP = true;
  const waves = readWaves();
  expect(waves.map(({ id }) => id)).toEqual([7, 8]);
  expect(waves[0]!.entries.map(({ animalId, counts }) => [animalId, counts])).toEqual([
    [2, 1],
    [2, 1],
  ]);
  // `id2` is the position of the entry in its wave, counted from 1, and `compareValue1` the number
  // of kinds to choose from.
  expect(field.sentMessages('C2S_UseRandom').map(({ data }) => (data as object[])[0])).toMatchObject([
    { tp: 2, useTo: 'animal id', id1: 7, id2: 1, randomStruId: 71, randomStruValue: 6667, compareValue1: 3 },
    { tp: 2, useTo: 'animal id', id1: 7, id2: 3, randomStruId: 72, randomStruValue: 1, compareValue1: 2 },
  ]);
});

test('waves begin at their time, and the battle is won when all enemies are dead', async () => {
  const at = (frame: number) => ({ startFrame: frame, endFrame: frame });
  field = await openField({
    waves: [
      { animals: '1:2', ...at(5) },
      { animals: '1:1', waveCue: 'boss', ...at(60) },
    ],
  });
  const won = field.collect('GameOver');
  const cues = field.collect('ShowWaveCue');
  // Six runs cover frames 0 to 5, so the first wave has just appeared. 54 more end with frame 59.
  // The run after them is frame 60, in which the second wave begins and its enemy appears at once.
  field.run(6);
  expect([field.animals.length, MyTS.curBattleWave, cues]).toEqual([2, 1, []]);
  field.manager.killCurBattleLevAnimal();
  field.run(54);
  expect([field.animals.length, MyTS.curBattleWave, cues]).toEqual([0, 1, []]);
  field.run();
  expect([field.animals.length, MyTS.curBattleWave, cues]).toEqual([1, 2, [['boss']]]);
  field.manager.killCurBattleLevAnimal();
  // The death animation plays first.
  field.run(20);
  expect(won).toEqual([]);
  field.run(10);
  expect(won[0]).toEqual([1]);
});

test('a fight with a world boss lasts until the time is up', async () => {
  const boss = { animalType: 15, speedY: 0 };
  field = await openField({
    battleType: 3,
    kinds: [boss],
    waves: [{ animals: '1:1', startFrame: 0, endFrame: 0 }],
  });
  const won = field.collect('GameOver');
  const time = () => field.text('battleFrame');
  expect(time()).toBe('05:00');
  field.run(30);
  field.manager.killCurBattleLevAnimal();
  field.run(100);
  // Five minutes are 12,000 frames, 40 a second. After 130 frames 296.75 seconds are left, shown
  // as 04:56. The dead boss hasn't ended the fight.
  expect([won, time()]).toEqual([[], '04:56']);
  MyTS.frame = 11_999;
  field.run();
  expect(won).toEqual([]);
  field.run();
  expect([won, time()]).toEqual([[[1]], '00:00']);
});

test('in free mode the next wave begins when all bottles are gone, which removes the other enemies', async () => {
  const now = { startFrame: 0, endFrame: 0 };
  const waves = [
    { animals: '50:2_1:1', ...now },
    { animals: '50:1', startFrame: 10, endFrame: 10 },
    { animals: '1:1', ...now },
  ];
  const kinds = [{}, { id: BOTTLE, animalType: BOTTLE, blood: 2 }];
  field = await openField({ battleType: 5, kinds, waves });
  const full = field.collect('WallBloodFull');
  expect([MyTS.skillSelectCounts, MyTS.levBottleCounts]).toEqual([2, 3]);
  field.run();
  const [sheep, first, second] = field.animals.toSorted((a, b) => a.animalTabel.id - b.animalTabel.id);
  // Takes both points of blood from one bottle. Only one of two is gone, so the wave goes on.
  first!.attacked(1, -2, 1, false, false, 1, 10010, '', 10010);
  field.run(100);
  expect([MyTS.curBattleWave, full]).toEqual([1, []]);
  second!.setPosition(0, MyTS.minPosY);
  // The wave's time begins when the last bottle is gone.
  for (let i = 0; i < 50 && MyTS.curBattleWave === 1; i++) field.run();
  expect([MyTS.curBattleWave, full, sheep!.isLive]).toEqual([2, [[1]], false]);
  // The loop stopped after frame 0 of the new wave, so the first run here is its frame 1, and the
  // bottle of frame 10 comes at index 9.
  expect(arrivals(60)).toMatchObject([{ frame: 9, animalId: BOTTLE }]);
  expect(MyTS.curBattleWave).toBe(2);
});

test('an enemy that is late appears at once', async () => {
  const waves = [
    { animals: '1:1', startFrame: 0, endFrame: 0 },
    { animals: '1:5', startFrame: 20, endFrame: 4 },
  ];
  // The second wave begins at frame 20, after its own end. `Waves` moves earlier times up to the
  // current frame; filed under a past one, the five enemies would stay pending and the level
  // couldn't end.
  field = await openField({ waves });
  expect(arrivals(21).map(({ frame }) => frame)).toEqual([0, 20, 20, 20, 20, 20]);
});

test('a level that loads after the player has left fires no event', async () => {
  field = await openField();
  const loaded = field.collect('AnimalTableLoadOver');
  const load = field.manager.loadConfig();
  field.manager.classOver();
  // Waits for the load to finish, so that an event fired at its end would be seen.
  await until(load);
  expect(loaded).toEqual([]);
});

test('each pick needs the kills of the waves since the last one; picks at the start need none', async () => {
  field = await openField({
    waves: ['1:3', '1:4', '1:5', '1:6'].map((animals, i) => ({
      animals,
      isShowSelectSkill: i === 2 ? 0 : 1,
    })),
  });
  // The third wave offers no pick, so its 5 kills are added to the 6 of the fourth: 11.
  expect(MyTS.selectSkillNeedAnimalCountsArr).toEqual([3, 4, 11]);
  MyTS.showSkillSelectCounts = 2;
  // The two picks at the start come first in the list, and the third then needs the 3 kills of the
  // first wave.
  expect(killsForPicks(readWaves())).toEqual([0, 0, 3]);
});
