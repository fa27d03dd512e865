/*
 * Plays small hand-made timelines through a driver and compares the clips triggered in each frame,
 * and the end, with what is expected. The last test instead calls the driver again from inside its
 * own trigger callback.
 */
import { expect, test } from 'vitest';
import { BIZACDriver } from './ac-driver.ts';
import type { Clip } from './action.ts';

const at = (id: number, start: number, over: number): Clip => ({
  start,
  over,
  structure: { id, content: null },
});

/** Ids of the clips triggered in each frame, and "end". */
function play(lines: Clip[][], frames: readonly number[]): string[] {
  let now: (number | string)[] = [];
  const driver = new BIZACDriver(
    ({ id }) => now.push(id),
    () => now.push('end'),
  );
  driver.Execute({ lines });
  return frames.map((seconds) => {
    now = [];
    driver.onUpdate(seconds);
    return now.join(' ');
  });
}

// In the second case 0.25 s is played as steps of 0.1, 0.1 and 0.05, so both clips open within a
// single frame.
test.each([
  [
    'in the order of their lines',
    [[at(1, 0, 0.2), at(2, 0, 0.2)], [at(3, 0, 0.2)]],
    [0.1, 0.1],
    ['1 2 3', 'end'],
  ],
  ['a fight at a high speed skips none', [[at(1, 0.1, 0.2), at(2, 0.2, 0.3)]], [0.25, 5], ['1 2', 'end']],
  ['one that is never open', [[at(1, 0.1, 0.1), at(2, 0, 0.3)]], [0.1, 0.1, 0.1], ['2', '', 'end']],
  ['nothing at all', [], [0.1], ['end']],
])('each clip is triggered once, in its time: %s', (_, lines, frames, expected) => {
  expect(play(lines, frames)).toEqual(expected);
});

test('a timeline started by a clip replaces the current one', () => {
  const seen: number[] = [];
  const second = { lines: [[at(9, 0, 0.2)]] };
  const driver: BIZACDriver = new BIZACDriver(
    ({ id }) => {
      seen.push(id);
      if (id === 1) driver.Execute(second);
    },
    () => {},
  );
  // Clip 2 is open in the same step as clip 1, yet it is dropped because clip 1 has replaced the
  // timeline.
  driver.Execute({ lines: [[at(1, 0, 0.2), at(2, 0, 0.2)]] });
  driver.onUpdate(0.1);
  // The new timeline counts from 0, so this step brings it to 0.1, within the time of clip 9.
  driver.onUpdate(0.1);
  expect(seen).toEqual([1, 9]);
});
