/*
 * Checks drags, the mouse wheel, nested views and offsets of a scroll view by playing touches and
 * wheel turns on the shared stage and then running the clock by hand. `scroll` builds a window
 * with larger or smaller content and puts it at offset 0, so the expected numbers are distances
 * from the top left corner. Content moves at once while a finger drags it, but glides, springs
 * back and follows the wheel only as the clock runs. Both `touches` and the default node positions
 * centre on the stage's origin, so a touch at (0, 0) hits the views.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { clock } from '../clock/clock.ts';
import { drag, tap } from '../input/testing.ts';
import { touches } from '../input/touches.ts';
import { wheel } from '../input/wheel.ts';
import { Node } from '../node/node.ts';
import { clearStage, stage } from '../node/scene.ts';
import { Button } from './button.ts';
import { ScrollView } from './scroll-view.ts';

function box(parent: Node, width: number, height: number): Node {
  const node = new Node();
  node.setSize(width, height);
  parent.addChild(node);
  return node;
}

/** Creates a scroll view with its content at the top left. */
function scroll(
  parent: Node,
  width: number,
  height: number,
  length: number,
  isHorizontal = false,
): ScrollView {
  const view = box(parent, width, height);
  const content = isHorizontal ? box(view, length, height) : box(view, width, length);
  const scrollView = view.addComponent(ScrollView);
  scrollView.horizontal = isHorizontal;
  scrollView.vertical = !isHorizontal;
  scrollView.content = content;
  // Boxes are centred on their parent, so content of 1000 in a window of 400 starts at offset 300
  // and has to be moved to 0. The directions are set first, because `scrollToOffset` leaves one
  // that is switched off where it is.
  scrollView.scrollToOffset(0, 0);
  return scrollView;
}

/**
 * Returns the clicks as a function, since a plain number would stay at the 0 it had on return.
 */
function button(parent: Node): { node: Node; clicks: () => number } {
  const node = box(parent, 100, 100);
  let clicks = 0;
  node.addComponent(Button);
  node.on('click', () => clicks++);
  return { node, clicks: () => clicks };
}

afterEach(clearStage);

describe('a drag', () => {
  it('moves the content and takes the touch from a button, but a tap does not', () => {
    const view = scroll(stage, 300, 400, 1000);
    const { node, clicks } = button(view.node);
    // The finger moves by hypot(3, 5), about 5.8 units. That is below the 7 that start a drag, so
    // the button keeps the touch.
    drag(node, 3, 5);
    expect([view.offsetY, clicks()]).toEqual([0, 1]);
    touches.start(1, 0, 0);
    // The first step of 10 already exceeds the 7 units, and the move that claims the touch is
    // followed in full. The offset therefore ends at 100, without losing the starting distance.
    for (let y = 10; y <= 100; y += 10) touches.move(1, 0, y);
    touches.end(1, 0, 100);
    expect([view.offsetY, clicks()]).toEqual([100, 1]);
  });

  it('continues with momentum after the release, and stops at the next touch', () => {
    const view = scroll(stage, 300, 400, 5000);
    drag(view.node, 0, 300);
    const atRelease = view.offsetY;
    clock.run(0.3);
    const flown = view.offsetY;
    expect(flown).toBeGreaterThan(atRelease + 100);
    touches.start(1, 0, 0);
    // While the finger rests, the speed is averaged with zero movement and stays 0, so nothing
    // glides on after the release either.
    clock.run(0.3);
    expect(view.offsetY).toBe(flown);
    touches.end(1, 0, 0);
    clock.run(0.3);
    expect(view.offsetY).toBe(flown);
  });

  it('presses nothing with the touch that stops it, unless it is almost at rest', () => {
    const view = scroll(stage, 300, 400, 5000);
    const { node, clicks } = button(view.node);
    drag(node, 0, 300);
    clock.run(0.1);
    // The content is still flying here, so the view claims this touch on its start. The claim also
    // sets the speed to 0, which is why the second tap reaches the button.
    tap(node);
    expect([view.offsetY > 300, clicks()]).toEqual([true, 0]);
    const rest = view.offsetY;
    tap(node);
    clock.run(0.3);
    expect([view.offsetY, clicks()]).toEqual([rest, 1]);
    drag(node, 0, 300);
    // After 1.5 seconds the speed has decayed to about 1% (exp(-4.5)). Less than 20 units are left
    // to glide, so the touch counts as a tap although the content may still creep.
    clock.run(1.5);
    tap(node);
    expect(clicks()).toBe(2);
  });

  it.each([
    ['top', -150, 0],
    ['bottom', 900, 600],
  ])('extends a little beyond the %s and springs back', (_end, way, rest) => {
    const view = scroll(stage, 300, 400, 1000);
    // Beyond an end the content follows only half of the movement, so it passes the end by less
    // than the finger's way.
    drag(view.node, 0, way, 30);
    const beyond = Math.abs(view.offsetY - rest);
    expect(beyond).toBeGreaterThan(20);
    expect(beyond).toBeLessThan(Math.abs(way));
    clock.run(3);
    // An exact comparison works because the last step of the glide sets the offset to the end
    // itself once it is within 0.5 units.
    expect(view.offsetY).toBe(rest);
  });

  it("doesn't move content that fits, wherever it is", () => {
    // Content of 100 in a window of 400 has a range of 0. The view then never claims the touch,
    // and the button gets its click even after 40 units.
    const view = scroll(stage, 300, 400, 100);
    const { node, clicks } = button(view.content!);
    view.content!.y = 33;
    drag(node, 0, 40);
    clock.run(0.5);
    expect([view.content!.y, clicks()]).toEqual([33, 1]);
  });

  it('works again after the button under the finger was destroyed', () => {
    const view = scroll(stage, 300, 400, 1000);
    const { node } = button(view.content!);
    touches.start(1, 0, 0);
    node.destroy();
    clock.step(0.02);
    // The view must still hear of this release: it ignores new touches while it holds one, and the
    // next drag would do nothing.
    touches.end(1, 0, 0);
    drag(view.node, 0, 100, 1);
    expect(view.offsetY).toBe(100);
  });

  it("isn't handled while the view is disabled", () => {
    const view = scroll(stage, 300, 400, 1000);
    view.enabled = false;
    drag(view.node, 0, 100);
    expect(view.offsetY).toBe(0);
    // Disabling only removes the listeners, so code can still scroll. The infinite goal is limited
    // to 1000 - 400 = 600.
    view.scrollToBottom();
    expect(view.offsetY).toBe(600);
  });
});

describe('the mouse wheel', () => {
  /** Turns the wheel over the middle of the stage's origin, where the views are. */
  const turn = (dx: number, dy: number) => wheel.turn(0, 0, dx, dy);

  it('scrolls in both directions, adds up quick steps, and stops at the ends', () => {
    const view = scroll(stage, 300, 400, 1000);
    // All three turns come before the first frame, while the offset is still 0. Only the
    // remembered goal makes them add up to 300.
    for (const dy of [100, 100, 100]) turn(0, dy);
    clock.run(0.2);
    expect(view.offsetY).toBe(300);
    turn(0, -120);
    clock.run(0.2);
    expect(view.offsetY).toBe(180);
    turn(0, 5000);
    clock.run(0.2);
    // Scrolling back gives 600 - 50 = 550, so what the previous turn had beyond the end isn't
    // saved up.
    turn(0, -50);
    clock.run(0.2);
    expect(view.offsetY).toBe(550);
  });

  it.each([
    ['down, over a row that scrolls sideways', [0, 100], [100, 0]],
    ['sideways', [100, 0], [0, 100]],
  ])('moves the view that scrolls in its direction: %s', (_, [dx, dy], offsets) => {
    const outer = scroll(stage, 300, 400, 1000);
    const inner = scroll(outer.content!, 300, 200, 900, true);
    // With the outer content at y = -300, this puts the inner view at 100 on the stage. It covers
    // 0 to 200, and so the origin, where the wheel turns.
    inner.node.y = 400;
    turn(dx!, dy!);
    clock.run(0.2);
    expect([outer.offsetY, inner.offsetX]).toEqual(offsets);
  });

  it('scrolls sideways where nothing scrolls up and down, but never what is covered', () => {
    const view = scroll(stage, 300, 400, 1000, true);
    turn(0, 70);
    clock.run(0.2);
    expect(view.offsetX).toBe(70);
    // The button is added to the stage after the view and lies over the origin, so the wheel meets
    // it instead of the view.
    button(stage);
    turn(0, 70);
    clock.run(0.2);
    expect(view.offsetX).toBe(70);
  });
});

describe('nested views', () => {
  it.each([
    ['across', true, -100, 0, 0, 100],
    ['along', true, 0, 100, 100, 0],
    ['along, over one that scrolls the same way', false, 0, 100, 0, 100],
  ])('a drag %s', (_name, isHorizontal, dx, dy, ofOuter, ofInner) => {
    const outer = scroll(stage, 300, 400, 1000);
    const inner = scroll(outer.content!, 300, 200, 900, isHorizontal);
    inner.node.y = 400;
    const { node, clicks } = button(inner.node);
    // The outer view leaves the touch alone if an inner one can scroll in its direction. A
    // leftward drag raises the horizontal offset, hence 100 for a `dx` of -100.
    drag(node, dx, dy, 1);
    expect([outer.offsetY, isHorizontal ? inner.offsetX : inner.offsetY]).toEqual([ofOuter, ofInner]);
    // Lets the glide end first, because a touch that stops flying content wouldn't press the
    // button.
    clock.run(3);
    tap(node);
    expect(clicks()).toBe(1);
  });
});

describe('offsets', () => {
  it('scrolls to ends and offsets, at once or over time, but never beyond', () => {
    const view = scroll(stage, 300, 400, 1000);
    view.content!.x = 7;
    view.scrollToOffset(50, 90);
    expect([view.offsetY, view.content!.x]).toEqual([90, 7]);
    view.scrollToOffset(0, 5000);
    expect(view.offsetY).toBe(600);
    view.scrollToTop(0.5);
    clock.run(0.25);
    expect(view.offsetY).toBeGreaterThan(0);
    // Halfway through, a linear movement would be at 300. `sineOut` has covered about 71% of the
    // way by then, which leaves about 176.
    expect(view.offsetY).toBeLessThan(300);
    clock.run(0.3);
    expect(view.offsetY).toBe(0);
  });

  it.each([0, 0.5, 1])('keeps its offset while content with its anchor at %d changes its size', (anchorY) => {
    const view = scroll(stage, 300, 400, 1000);
    view.content!.anchorY = anchorY;
    // Set after the anchor, which shifts the content's edges. With the anchor at 0, offset 250
    // means y = -550, and y = -1150 once the height is 1600.
    view.scrollToOffset(0, 250);
    view.content!.height = 1600;
    clock.step(0.02);
    expect(view.offsetY).toBe(250);
    // The range shrinks to 500 - 400 = 100 and pulls the offset down with it; with a height of 50
    // it is 0.
    view.content!.height = 500;
    clock.step(0.02);
    expect(view.offsetY).toBe(100);
    view.content!.height = 50;
    clock.step(0.02);
    expect(view.offsetY).toBe(0);
  });

  it('keeps short content at the top if the screen stretches the view before its first frame', () => {
    const view = box(stage, 300, 400);
    const content = box(view, 300, 100);
    content.y = 150;
    // Setting the content records the window's height of 400, at which y = 150 is offset 0. At
    // 600, the same offset needs y = 250.
    view.addComponent(ScrollView).content = content;
    view.height = 600;
    clock.step(0.02);
    expect(content.y).toBe(250);
  });
});
