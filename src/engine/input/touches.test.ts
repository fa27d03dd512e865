/*
 * Puts fingers on boxes of 100 by 100 through the shared `touches` and compares which listeners
 * ran, and in what order. `box` builds nodes whose listeners write to `heard`, and `press` makes a
 * short touch and reduces that record to node names. The stage and the record are emptied after
 * each test, but `touches` outlives them, so the tests end or cancel their own fingers.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { Mask } from '../look/mask.ts';
import { Node } from '../node/node.ts';
import { clearStage, stage } from '../node/scene.ts';
import type { Touch } from './touch.ts';
import { TouchBlocker } from './touch-blocker.ts';
import { touches } from './touches.ts';

let heard: string[] = [];

/** A node of 100 by 100 that records the touch events it receives. */
function box(name: string, parent: Node, x: number, y: number, ...events: string[]): Node {
  const node = new Node(name);
  node.setPosition(x, y);
  node.setSize(100, 100);
  // A listener also makes the node take touches, so a box without events is passed over in the
  // search for a target.
  for (const event of events) node.on(event, () => heard.push(`${name} ${event}`));
  parent.addChild(node);
  return node;
}

/** Touches a point of the stage and returns the nodes that received the touch. */
function press(x: number, y: number): string[] {
  heard = [];
  touches.start(9, x, y);
  const first = heard;
  // Without this, finger 9 would stay down after the press. The boxes pressed this way don't
  // listen for "touch-cancel", so nothing is added to `first`, which is the same array as `heard`.
  touches.cancel(9);
  return first.map((line) => line.split(' ')[0]!);
}

afterEach(() => {
  clearStage();
  heard = [];
});

describe('the target of a touch', () => {
  it('is the topmost node with a listener, by its box on the screen', () => {
    const low = box('low', stage, 100, 100, 'touch-start');
    const high = box('high', stage, 150, 100, 'touch-end', 'touch-start');
    box('deaf', stage, 150, 100);
    expect([press(120, 100), press(90, 100), press(300, 100)]).toEqual([['high'], ['low'], []]);
    high.setAnchor(0, 0);
    expect(press(120, 100)).toEqual(['low']);
    // Turned about its lower left corner at (150, 100), the box now covers x from 50 to 150 and y
    // from 100 to 200.
    high.angle = 90;
    expect(press(120, 110)).toEqual(['high']);
    high.setScale(0);
    // `low` ends at x = 150, and the right edge doesn't belong to a box, so it can't receive this
    // touch in place of the scaled `high`.
    expect(press(150, 100)).toEqual([]);
    low.setScale(-3, 3);
    // Mirrored and three times as large, `low` reaches from -50 to 250. The point is at about
    // (-46.7, 46.7) in its own coordinates.
    expect(press(240, 240)).toEqual(['low']);
  });

  it('is never a clipped, inactive or destroyed node', () => {
    const frame = box('frame', stage, 100, 100);
    const mask = frame.addComponent(Mask);
    const inner = box('inner', frame, 45, 45, 'touch-start');
    const corner = () => press(145, 145);
    // `inner` covers 95 to 195 but its frame ends at 150, so 160 is inside the node and still cut
    // off by the mask.
    expect([corner(), press(160, 160)]).toEqual([['inner'], []]);
    mask.shape = 'ellipse';
    // Measured from the frame's middle in shares of its size, the corner is at 0.45 each way:
    // 0.2025 + 0.2025 = 0.405, above the limit of 0.25. The point (110, 110) gives only 0.02.
    expect([corner(), press(110, 110)]).toEqual([[], ['inner']]);
    mask.enabled = false;
    expect(corner()).toEqual(['inner']);
    frame.active = false;
    expect(corner()).toEqual([]);
    frame.active = true;
    inner.destroy();
    expect(corner()).toEqual([]);
  });

  it('is no node behind a blocker', () => {
    box('low', stage, 100, 100, 'touch-start');
    const blocker = box('blocker', stage, 100, 100).addComponent(TouchBlocker);
    // The blocker is the target through its own "touch-start" listener, which writes nothing to
    // `heard`. Disabling it removes that listener, and the search goes on to `low`.
    expect(press(100, 100)).toEqual([]);
    blocker.enabled = false;
    expect(press(100, 100)).toEqual(['low']);
  });
});

describe('the events of a touch', () => {
  it('go to the node that received the start: captured from the outside, then from the inside', () => {
    const parent = box('parent', stage, 100, 100, 'touch-move', 'capture-touch-move');
    const child = box('child', parent, 0, 0, 'touch-start', 'touch-move', 'touch-end');
    touches.start(1, 100, 100);
    touches.move(1, 500, 500);
    touches.end(1, 500, 500);
    // The finger has already been lifted, so this move finds no touch and must leave no trace in
    // the record.
    touches.move(1, 0, 0);
    expect(heard).toEqual([
      'child touch-start',
      'parent capture-touch-move',
      'child touch-move',
      'parent touch-move',
      'child touch-end',
    ]);
    // This listener runs after the one that records, so the child's event is still noted, while
    // the parent no longer gets its "touch-move". The parent's capture event came earlier.
    child.on('touch-move', (touch: Touch) => touch.stop());
    heard = [];
    touches.start(1, 100, 100);
    touches.move(1, 101, 100);
    expect(heard.at(-1)).toBe('child touch-move');
    touches.cancel(1);
  });

  it('contain the current, previous and first position', () => {
    const node = box('node', stage, 100, 100);
    let last: Touch | null = null;
    node.on('touch-move', (touch: Touch) => {
      last = touch;
    });
    touches.start(1, 100, 100, 50, 600);
    touches.move(1, 110, 95, 55, 602);
    touches.move(1, 130, 105, 65, 598);
    // The differences are taken from the previous move, not from the start: 130 - 110 = 20 and 105
    // - 95 = 10.
    expect(last).toMatchObject({ x: 130, y: 105, dx: 20, dy: 10, startX: 100, startY: 100, screenX: 65 });
    touches.cancel(1);
  });

  it('go to the first node around the target that claims the touch', () => {
    const outer = box('outer', stage, 100, 100, 'touch-move', 'touch-cancel');
    const claimer = box('claimer', outer, 0, 0, 'touch-end');
    const button = box('button', claimer, 0, 0, 'touch-move', 'touch-end', 'touch-cancel');
    // The claim comes in the capture phase, before the button has seen the move. It also stops the
    // current event, so `outer` hears only the second move. On that one the claim has no effect,
    // because the touch already has an owner.
    claimer.on('capture-touch-move', (touch: Touch) => touch.claim(claimer));
    touches.start(1, 100, 100);
    touches.move(1, 120, 100);
    touches.move(1, 140, 100);
    touches.end(1, 140, 100);
    expect(heard).toEqual(['button touch-cancel', 'outer touch-move', 'claimer touch-end']);
    // A target that claims its own touch cancels nobody, and the later claim by `claimer` is
    // ignored.
    button.on('touch-start', (touch: Touch) => touch.claim(button));
    heard = [];
    touches.start(1, 100, 100);
    touches.move(1, 120, 100);
    expect(heard).toEqual(['button touch-move', 'outer touch-move']);
    touches.cancel(1);
  });

  it('go to watchers first, wherever the touch is, without changing it', () => {
    box('node', stage, 100, 100, 'touch-start');
    const stop = touches.watch((event, touch) => heard.push(`watcher ${event} ${touch.x}`));
    touches.start(1, 100, 100);
    // No node lies at (700, 700), so this touch has no receivers, yet the watcher is told of it.
    touches.start(2, 700, 700);
    stop();
    touches.cancel(1);
    touches.cancel(2);
    expect(heard).toEqual(['watcher touch-start 100', 'node touch-start', 'watcher touch-start 700']);
  });

  it('end an earlier touch of the same finger whose end was missed', () => {
    box('node', stage, 100, 100, 'touch-start', 'touch-cancel');
    touches.start(1, 100, 100);
    touches.start(1, 100, 100);
    expect(heard).toEqual(['node touch-start', 'node touch-cancel', 'node touch-start']);
    touches.cancel(1);
  });
});
