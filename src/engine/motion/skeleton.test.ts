/*
 * Plays a small two-part figure in frames of 0.1 seconds and checks what completes, when, and
 * which pose remains. `onComplete` logs each end as name and milliseconds since setup, and `head`
 * reads the pose that the tracks produce together. Every test starts with a new skeleton on the
 * stage, but the record of warnings already given lasts for the whole run of the module.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { Figure, FigurePart, Picture } from '../assets/asset.ts';
import { clock } from '../clock/clock.ts';
import { Node } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import { resetEngine } from '../testing.ts';
import { createPose, POSE_STRIDE } from './pose.ts';
import { Skeleton } from './skeleton.ts';

const picture = (name: string) => ({ type: 'picture', name }) as Picture;
const part = (name: string): FigurePart => ({
  name,
  picture: picture(name),
  x: 1,
  y: 2,
  scaleX: 1,
  scaleY: 1,
  angle: 0,
  alpha: 1,
});

const FIGURE: Figure = {
  type: 'figure',
  name: 'sheep',
  address: 'resources:sheep',
  width: 10,
  height: 10,
  parts: [part('body'), part('head')],
  animations: {
    idle: {
      length: 1,
      tracks: [
        {
          part: 'head',
          motion: 'angle',
          keys: [
            [0, 0],
            [0.5, 10],
            [1, 0],
          ],
        },
      ],
    },
    atk: {
      length: 0.5,
      tracks: [
        {
          part: 'head',
          motion: 'x',
          keys: [
            [0, 1],
            [0.5, 9],
          ],
        },
      ],
    },
    still: { length: 0, tracks: [] },
  },
  points: {},
  skins: { red: { head: picture('red head') } },
};

let skeleton: Skeleton;
let ended: string[];

beforeEach(() => {
  resetEngine();
  const node = new Node('sheep');
  skeleton = node.addComponent(Skeleton);
  skeleton.figure = FIGURE;
  ended = [];
  // `start` is declared further down, which works because nothing completes before the first
  // frame.
  skeleton.onComplete = (entry) => ended.push(`${entry.name}@${Math.round(clock.time * 1000) - start}`);
  stage.addChild(node);
  const start = Math.round(clock.time * 1000);
});

/** x and angle of the part "head". */
function head(): number[] {
  // A new array suffices, as `writePose` fills in the rest pose before the tracks.
  const pose = createPose(FIGURE);
  skeleton.writePose(pose);
  // "head" is part 1, so its fields begin at one stride: x first, angle at offset 4. Rounding
  // hides the limited precision of the 32-bit pose.
  return [pose[POSE_STRIDE]!, pose[POSE_STRIDE + 4]!].map((value) => Math.round(value * 10) / 10);
}

function frames(count: number): void {
  for (let i = 0; i < count; i++) clock.step(0.1);
}

describe('a skeleton', () => {
  it('reports the end of an animation once, and of each round of a loop', () => {
    skeleton.setAnimation(0, 'atk');
    skeleton.setAnimation(1, 'idle', true);
    frames(21);
    // "atk" holds its end without completing again, so x stays 9. "idle" on track 1 only writes
    // the angle.
    expect(ended).toEqual(['atk@500', 'idle@1000', 'idle@2000']);
    expect(head()).toEqual([9, expect.any(Number)]);
  });

  it('continues with queued animations, after the current round and the delay', () => {
    skeleton.setAnimation(0, 'idle', true);
    skeleton.addAnimation(0, 'atk', false, 0.2);
    skeleton.addAnimation(0, 'idle', true);
    frames(28);
    // The queue makes "idle" stop after one round, at 1000. The delay moves the start of "atk" to
    // 1200, and its 0.5 seconds end at 1700; the last "idle" then needs a full second.
    expect(ended).toEqual(['idle@1000', 'atk@1700', 'idle@2700']);
    expect(skeleton.current()).toMatchObject({ name: 'idle', loop: true });
    expect(skeleton.current()!.time).toBeCloseTo(0.1);
  });

  it('can start in the middle, at its own speed, and pauses at speed 0', () => {
    // This leaves 0.2 seconds, which one frame at double speed covers: five paused frames and that
    // one make 600.
    skeleton.setAnimation(0, 'atk').time = 0.3;
    skeleton.timeScale = 0;
    frames(5);
    expect(ended).toEqual([]);
    skeleton.timeScale = 2;
    frames(1);
    expect(ended).toEqual(['atk@600']);
  });

  it('keeps the pose of a cleared track until the setup pose is restored', () => {
    skeleton.setAnimation(0, 'atk');
    frames(9);
    // The cleared entry still supplies its last pose, x 9, although `current` is already null.
    skeleton.clearTrack(0);
    expect([skeleton.current(), head()]).toEqual([null, [9, 0]]);
    skeleton.setToSetupPose();
    expect(head()).toEqual([1, 0]);
  });

  it("completes an animation that doesn't exist", () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    skeleton.onComplete = (entry) => {
      ended.push(entry.name);
      // This loop has no length, so it warns but never calls `onComplete`, which would otherwise
      // happen in every frame.
      if (entry.name === 'gone') skeleton.setAnimation(0, 'lost loop', true);
    };
    skeleton.setAnimation(0, 'gone');
    frames(4);
    // Completes again but doesn't warn again, since each message is given once. Other tests must
    // not use these missing names first.
    skeleton.setAnimation(0, 'gone');
    frames(4);
    expect(ended).toEqual(['gone', 'gone']);
    skeleton.figure = null;
    skeleton.setAnimation(0, 'atk');
    frames(2);
    expect(ended).toEqual(['gone', 'gone', 'atk']);
    expect(warn.mock.calls.flat()).toEqual([
      'figure resources:sheep has no animation "gone"',
      'figure resources:sheep has no animation "lost loop"',
      'skeleton on "sheep" has no figure for "atk"',
    ]);
    warn.mockRestore();
  });

  it('continues with another figure, and shows its skins', () => {
    skeleton.setAnimation(0, 'idle', true);
    frames(2);
    // The entry keeps its time of 0.2, so ten more frames pass the end of the round just once.
    skeleton.figure = { ...FIGURE, address: 'resources:lamb' };
    skeleton.skin = 'red';
    frames(10);
    expect(ended).toHaveLength(1);
    // The skin "red" has a picture for the head only; the body falls back to its own.
    expect([skeleton.pictureOf(0).name, skeleton.pictureOf(1).name]).toEqual(['body', 'red head']);
  });

  it('reports nothing after its node was destroyed', () => {
    // With a length of 0 it would complete in the next frame if the node were still valid.
    skeleton.setAnimation(0, 'still');
    skeleton.node.destroy();
    frames(2);
    expect(ended).toEqual([]);
  });
});
