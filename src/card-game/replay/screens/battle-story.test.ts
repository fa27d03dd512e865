/*
 * Runs `BattleStory` against a screen that ends each story at once, so that `seen` holds the exact
 * order of stories and callbacks. Every test gets new records and a new `BattleStory`.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { clock } from '../../../engine/clock/clock.ts';
import { beginRecords } from '../../data/testing.ts';
import { APP } from '../../ground/app.ts';
import { BattleStory } from './battle-story.ts';

let end: () => void;
let seen: string[];
let story: BattleStory;

beforeEach(() => {
  end = beginRecords({
    BattleStoryConfig: [
      {
        ...{ ID: 7, Path: 'story/', RealBefore: 's01', After: 's02', BattleOver: 's03' },
        ...{ TriggerTypes: [1, 2], Params: [5001, 3], Storys: ['a', 'b'] },
      },
      { ID: 1, After: 'always' },
    ],
    SceneConfig: ['story/s01', 'story/s02', 'story/a', 'story/b', 'always'].map((ID) => ({ ID })),
  });
  seen = [];
  // Each story ends as soon as it plays
  const screen = {
    // Does nothing until `SetPlayOver` replaces it, so the callback must be set before `Play`.
    whenOver: () => {},
    SetPlayOver(then: () => void) {
      this.whenOver = then;
    },
    Play(path: string) {
      seen.push(path);
      this.whenOver();
    },
  };
  Object.assign(APP, { BIZ: { Additive: () => screen, BranchClose() {} } });
  story = new BattleStory();
});
afterEach(() => end());

const then = () => seen.push('on');

test('a story plays once, and the callback runs in any case', () => {
  story.TryTriggerStart(7, then);
  // Half of the start's delay of 0.1 seconds has passed, so neither the story nor the callback has
  // run.
  clock.run(0.05);
  expect(seen).toEqual([]);
  clock.run(0.1);
  story.TryTriggerStart(7, then);
  clock.run(0.2);
  story.TryTriggerEnd(7, then);
  // Battle 99 has no row, which leaves only the callback.
  story.TryTriggerEnd(99, then);
  expect(seen).toEqual(['story/s01', 'on', 'on', 'story/s02', 'on', 'on']);
  // `s03` hasn't been played, so it is still due.
  expect(story.IsHaveResultEndStory(7)).toBe(true);
});

test('the story of the first battle plays every time', () => {
  story.TryTriggerEnd(1, then);
  story.TryTriggerEnd(1, then);
  expect(seen).toEqual(['always', 'on', 'always', 'on']);
});

test('stories triggered during an attack wait for its end', () => {
  story.SetBattleID(7);
  // 3 is the parameter of the round's trigger, not of a death, so this queues nothing.
  story.TryTriggerUnitDie(3);
  story.TryTriggerUnitDie(5001);
  story.TryTriggerRoundOver(3);
  expect(seen).toEqual([]);
  story.PlayDue(then);
  // Queues `a` again, but `PlayDue` skips it as already played and only calls back.
  story.TryTriggerUnitDie(5001);
  story.PlayDue(then);
  expect(seen).toEqual(['story/a', 'story/b', 'on', 'on']);
});
