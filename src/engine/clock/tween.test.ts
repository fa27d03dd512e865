/*
 * Drives tweens through the shared clock in fixed frames and compares the values after a known
 * number of them. Tweens start outside a frame unless a test says otherwise, so the first frame
 * already changes values. The running tweens are global, so each test has to end or stop its own,
 * which is checked after every test.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { Node } from '../node/node.ts';
import { clearStage } from '../node/scene.ts';
import { clock } from './clock.ts';
import { type EasingName, easings } from './easing.ts';
import { countTweens, stopTweens, tween } from './tween.ts';

const FRAME = 0.1;

function frames(count: number): void {
  for (let i = 0; i < count; i++) clock.step(FRAME);
}

afterEach(() => {
  clearStage();
  // A tween notices a destroyed node only when it runs, so a step without time lets such tweens
  // end before they are counted.
  clock.step(0);
  expect(countTweens()).toBe(0);
});

describe('a tween', () => {
  it('runs its steps in sequence and passes left-over time on', () => {
    const calls: number[] = [];
    const thing = { size: 10 };
    tween(thing)
      .to(0.25, { size: 20 })
      .by(0.25, { size: 10 })
      .delay(0.1)
      .call(() => calls.push(thing.size))
      .start();
    // One frame is 0.1 of 0.25 seconds, a share of 0.4: 10 + 10 * 0.4 = 14.
    frames(1);
    expect(thing.size).toBeCloseTo(14);
    // The first change ends 0.05 seconds before the end of the third frame. The second one uses
    // them at once: 20 + 10 * 0.2 = 22.
    frames(2);
    expect(thing.size).toBeCloseTo(22);
    frames(2);
    expect([thing.size, calls]).toEqual([30, []]);
    frames(1);
    expect(calls).toEqual([30]);
  });

  it('started during a frame, changes values from the next one on', () => {
    const thing = { size: 0 };
    const stop = clock.on('update', () => {
      stop();
      tween(thing).to(0.2, { size: 2 }).start();
    });
    // The tween is created within this frame, and a run in the frame of its creation is skipped.
    frames(1);
    expect(thing.size).toBe(0);
    frames(2);
    expect(thing.size).toBe(2);
  });

  it('runs on an inactive node and ends with a destroyed one', () => {
    const done = vi.fn();
    const hidden = new Node();
    hidden.active = false;
    tween(hidden).to(0.2, { scaleX: 0 }).call(done).start();
    const gone = new Node();
    tween(gone).to(0.2, { x: 8 }).call(done).start();
    frames(1);
    // Halfway, so `x` stays at 4. The next run ends this tween before its steps, and only the
    // hidden node's tween calls `done`.
    gone.destroy();
    frames(3);
    expect([hidden.scaleX, gone.x, done.mock.calls.length]).toEqual([0, 4, 1]);
  });

  it('waits for the longest of parallel tweens', () => {
    const [a, b] = [{ n: 0 }, { n: 0 }];
    const done = vi.fn();
    tween(a)
      .parallel(tween(a).to(0.1, { n: 1 }), tween(b).delay(0.1).to(0.2, { n: 1 }))
      .call(done)
      .start();
    frames(2);
    expect([a.n, b.n, done.mock.calls.length]).toEqual([1, 0.5, 0]);
    frames(1);
    expect([b.n, done.mock.calls.length]).toEqual([1, 1]);
  });

  it('repeats, also endlessly and without duration', () => {
    const thing = { n: 0 };
    tween(thing)
      .by(0.1, { n: 1 })
      .delay(0.1)
      .repeat(3)
      .call(() => (thing.n += 100))
      .start();
    // A round takes two frames, so three rounds fill all six, and the call follows in the last of
    // them.
    frames(6);
    expect(thing.n).toBe(103);
    const endless = tween(thing)
      .call(() => thing.n++)
      .repeat()
      .start();
    // A round that takes no time runs once per frame, hence five more.
    frames(5);
    expect(thing.n).toBe(108);
    endless.stop();
  });

  it('can be stopped and restarted from inside its own steps', () => {
    const after = vi.fn();
    const stopped = tween({})
      .parallel(
        tween({})
          .call(() => stopped.stop())
          .call(after),
      )
      .call(after);
    stopped.start();
    let rounds = 0;
    // Restarting ends the current run and begins the same step objects again, which resets the
    // delay.
    const again = tween({})
      .delay(0.1)
      .call(() => ++rounds < 3 && again.start());
    again.start();
    frames(10);
    expect([after.mock.calls.length, rounds]).toEqual([0, 3]);
  });

  it('stops by its target, and an error stops only its own tween', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const [a, b] = [{ n: 0 }, { n: 0 }];
    tween(a).to(1, { n: 1 }).start();
    tween(a)
      .call(() => {
        throw new Error('no');
      })
      .start();
    tween(b).to(0.2, { n: 1 }).start();
    frames(1);
    // The tween that threw has already ended itself in the first frame, so the second one logs no
    // further error.
    stopTweens(a);
    frames(1);
    expect(a.n).toBeCloseTo(0.1);
    expect([b.n, error.mock.calls.length]).toEqual([1, 1]);
    error.mockRestore();
  });
});

it('every easing goes from 0 to 1 without a jump', () => {
  for (const name of Object.keys(easings) as EasingName[]) {
    const easing = easings[name];
    // Adding 0 turns a rounded -0 into 0, since `toEqual` tells them apart.
    expect(
      [easing(0), easing(1)].map((value) => Math.round(value * 1e3) / 1e3 + 0),
      name,
    ).toEqual([0, 1]);
    for (let i = 0; i < 1000; i++) {
      expect(Math.abs(easing((i + 1) / 1000) - easing(i / 1000)), `${name} at ${i}`).toBeLessThan(0.05);
    }
  }
  // This easing overshoots its goal on the way, so values between 0 and 1 can't be taken for
  // granted.
  expect(easings.backOut(0.6)).toBeGreaterThan(1);
});
