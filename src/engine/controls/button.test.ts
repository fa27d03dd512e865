/*
 * Sends touches to a real button on the stage and checks which click events reach `calls`. Each
 * test gets a new screen with a button of 100 by 100 units at (200, 200), while the clock and the
 * memory of the last tap live on between tests. Many cases change something between press and
 * release, or between two taps, because the button compares what it would do now with what it
 * would have done then. That comparison goes by the identity of the `clickEvents` array, so it
 * matters whether a test pushes to the list or assigns a new one.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from '../clock/clock.ts';
import { drag, tap } from '../input/testing.ts';
import type { Touch } from '../input/touch.ts';
import { touches } from '../input/touches.ts';
import { Component } from '../node/component.ts';
import { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { clearStage, stage } from '../node/scene.ts';
import { Button, type ClickEvent } from './button.ts';
import { setRecord } from './cell-record.ts';

const calls: unknown[] = [];

class Screen extends Component {
  buy(_touch: unknown, data?: string): void {
    calls.push(data);
  }
}
registerComponent('Screen', Screen);
// The screen node gets this subclass while the events name `Screen`, so the tests also rely on a
// component being found by its base class.
registerComponent('ShopScreen', class extends Screen {});

let button: Button;
let event: (customData?: string) => ClickEvent;

/** Seconds after which a tap no longer counts as the second half of a double tap. */
const REST = 0.3;

beforeEach(() => {
  // The last tap is kept in a module variable. Without this pause, the first tap of a test could
  // count as the second half of a double tap from the test before.
  clock.run(REST);
  const screen = new Node('screen');
  screen.addComponent('ShopScreen');
  const node = new Node('btnBuy');
  node.setPosition(200, 200);
  node.setSize(100, 100);
  screen.addChild(node);
  stage.addChild(screen);
  button = node.addComponent(Button);
  event = (customData) => ({ target: screen, component: 'Screen', method: 'buy', customData });
  calls.length = 0;
});

afterEach(clearStage);

it('calls its click events in order, then the listeners on its node', () => {
  button.clickEvents.push(event('first'), event());
  button.node.on('click', () => calls.push('listener'));
  tap(button.node);
  expect(calls).toEqual(['first', undefined, 'listener']);
});

it('allows a click to change the click events', () => {
  const [once, dropped, added] = [event('once'), event('dropped'), event('added')];
  // Replaces only the first call; the second click reaches the real method again.
  vi.spyOn(Screen.prototype, 'buy').mockImplementationOnce((_touch, data) => {
    calls.push(data);
    // `click` loops over a copy but skips events that are no longer in the list. So `dropped`
    // isn't called any more, and `added` has to wait for the next click.
    button.clickEvents = [added];
  });
  button.clickEvents = [once, dropped];
  tap(button.node);
  // The click events are new, so a second tap within 0.25 seconds would be ignored.
  clock.run(REST);
  tap(button.node);
  expect(calls).toEqual(['once', 'added']);
});

it.each<[string, string[], (node: Node) => void]>([
  ['clicks twice if the button still does the same', ['first', 'first', 'first'], () => {}],
  [
    'presses nothing behind a pop-up that its first half has closed',
    ['first', 'below'],
    (node) => {
      const below = new Node('below');
      below.setPosition(200, 200);
      below.setSize(300, 300);
      // Index 0 puts it behind the screen, so it gets touches only once the button is gone.
      stage.insertChild(below, 0);
      below.addComponent(Button).clickEvents.push(event('below'));
      node.active = false;
    },
  ],
  [
    'presses no row that has moved into the place of the first',
    ['first', 'next'],
    () => {
      // A new array counts as a new meaning, even at the same place on the same node.
      button.clickEvents = [event('next')];
    },
  ],
])('a double tap %s', (_, expected, change) => {
  button.clickEvents.push(event('first'));
  const { node } = button;
  node.on('click', () => change(node));
  tap(node);
  // Ten units from the centre is within the 40 units of a double tap, so this tap counts only if
  // the button under it has the same events array as the one clicked before.
  touches.start(1, 210, 200);
  touches.end(1, 210, 200);
  // After the pause, the same place can be clicked normally again, which gives the last expected
  // entry.
  clock.run(REST);
  touches.start(1, 200, 200);
  touches.end(1, 200, 200);
  expect(calls).toEqual(expected);
});

it.each<[string, (node: Node) => void]>([
  [
    'another node covers it',
    () => {
      const popUp = new Node('popUp');
      popUp.setPosition(200, 200);
      popUp.setSize(300, 300);
      popUp.on('touch-start', () => {});
      stage.addChild(popUp);
    },
  ],
  [
    'its click events change',
    () => {
      // No record is set around this button, so nothing shows that the new events mean the same,
      // and the press is dropped.
      button.clickEvents = [event('next')];
    },
  ],
])('does nothing if %s while the finger is down', (_, change) => {
  button.clickEvents.push(event('first'));
  touches.start(1, 151, 200);
  clock.step(0.05);
  change(button.node);
  touches.end(1, 151, 200);
  expect(calls).toEqual([]);
});

describe('a cell that is redrawn while the finger is down', () => {
  /** Redraws the cell as a list does: with new click events, and often with a new record object. */
  const draw = (record: unknown) => {
    // Set on the parent, as the button collects records from its own node outwards.
    setRecord(button.node.parent!, record);
    button.clickEvents = [event('bought')];
  };
  const press = () => touches.start(1, 200, 200);
  const lift = () => {
    clock.step(0.05);
    touches.end(1, 200, 200);
  };

  // The first field found among `uniqueId`, `id`, `uid` and `ID` decides alone, so a changed `num`
  // doesn't matter but another `uniqueId` does. The arrays have none of these and are compared by
  // content.
  it.each<[string, before: unknown, after: unknown, expected: string[]]>([
    ['keeps the tap for the same record', { id: 7, num: 5 }, { id: 7, num: 4 }, ['bought']],
    ['keeps it for one without an id', ['gold', 100], ['gold', 100], ['bought']],
    ['drops it for another record', { id: 7, num: 5 }, { id: 8, num: 5 }, []],
    ['drops it for another piece of the same item', { id: 7, uniqueId: 1 }, { id: 7, uniqueId: 2 }, []],
  ])('%s', (_, before, after, expected) => {
    draw(before);
    press();
    draw(after);
    lift();
    expect(calls).toEqual(expected);
  });

  it('ignores a tap that repeats a click whose reply has just arrived', () => {
    draw({ id: 7 });
    press();
    lift();
    // Long enough not to be a double tap, but the release comes 0.35 seconds after the click, well
    // within the 3 seconds in which a redraw counts as its reply.
    clock.run(REST);
    press();
    draw({ id: 7 });
    lift();
    expect(calls).toEqual(['bought']);
  });

  it('ignores a tap after changeMeaning', () => {
    draw({ id: 7 });
    press();
    // The record stays the same, so only the raised `meaning` tells the release that the press is
    // out of date.
    button.changeMeaning();
    draw({ id: 7 });
    lift();
    expect(calls).toEqual([]);
  });
});

it('reports a missing method and calls the others', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  button.clickEvents.push({ ...event(), method: 'sell' }, event('last'));
  tap(button.node);
  // The message has to name the node, the method and the component, in this order.
  expect([calls, error.mock.calls.join()]).toEqual([['last'], expect.stringMatching(/screen.*sell.*Screen/)]);
  error.mockRestore();
});

describe('no click', () => {
  beforeEach(() => {
    button.clickEvents.push(event('clicked'));
  });

  it('happens if the finger leaves the button by more than a few units', () => {
    // The button reaches 50 units from its centre and the slack adds 20, so a release 80 units
    // away misses and one at 55 still counts.
    drag(button.node, 80, 0);
    expect(calls).toEqual([]);
    drag(button.node, 55, 0);
    expect(calls).toEqual(['clicked']);
  });

  it("happens while it isn't interactable, and nodes behind it get no touch either", () => {
    const below = new Node('below');
    below.setPosition(200, 200);
    below.setSize(300, 300);
    stage.insertChild(below, 0);
    below.addComponent(Button).clickEvents.push(event('below'));
    // The touch listeners stay and still stop the touch. Only disabling the component, as below,
    // removes them and lets the node behind be pressed.
    button.interactable = false;
    tap(button.node);
    expect(calls).toEqual([]);
    button.enabled = false;
    tap(button.node);
    expect(calls).toEqual(['below']);
  });

  it('happens if a node inside has claimed the touch for a drag', () => {
    const inner = new Node('inner');
    inner.setSize(50, 50);
    button.node.addChild(inner);
    inner.on('touch-move', (touch: Touch) => touch.claim(inner));
    // Ten units stay well inside the button, so the claim alone prevents the click.
    drag(button.node, 10, 0);
    expect(calls).toEqual([]);
  });

  it('happens on a button around it', () => {
    const around = button.node.parent!;
    around.setSize(750, 1334);
    around.addComponent(Button).clickEvents.push(event('around'));
    tap(button.node);
    expect(calls).toEqual(['clicked']);
  });
});

it('shrinks while pressed and always returns to its original size', () => {
  const { node } = button;
  // A mirrored node must keep its sign: -2 * 0.92 = -1.84.
  node.setScale(-2, 2);
  button.transition = 'scale';
  touches.start(1, 200, 200);
  clock.run(0.2);
  expect([node.scaleX, node.scaleY]).toEqual([-1.84, 1.84]);
  touches.end(1, 200, 200);
  clock.step(0.05);
  // Half of the 0.1 seconds have passed, halfway from 1.84 back to 2.
  expect(node.scaleY).toBeCloseTo(1.92);
  // Pressed while still growing. If the button took 1.92 as its resting size here, it would shrink
  // a little more with each quick tap.
  touches.start(1, 200, 200);
  clock.step(0.05);
  touches.cancel(1);
  clock.run(0.2);
  expect(node.scaleY).toBe(2);
  touches.start(1, 200, 200);
  clock.run(0.2);
  // Disabling restores the size at once, without waiting for a frame.
  node.active = false;
  expect(node.scaleY).toBe(2);
  touches.end(1, 200, 200);
  node.active = true;
  clock.run(0.2);
  expect([node.scaleY, calls]).toEqual([2, []]);
});
