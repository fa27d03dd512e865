/*
 * Tests the helpers that bind clicks, swipes, texts and lists to nodes, mostly through simulated
 * touches on one node. `beforeEach` resets the engine and puts a fresh `btnBuy` on the stage, so
 * components and click events don't carry over between tests. The touch positions depend on where
 * that node lies.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { Button } from '../../engine/controls/button.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { touches } from '../../engine/input/touches.ts';
import { wheel } from '../../engine/input/wheel.ts';
import { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { onClick } from './clicks.ts';
import { ComponentUtils, ComponentUtils2 } from './component-utils-uncalled.ts';
import { onTapOrSwipe } from './swipes.ts';
import { fillCellsLoopScroll, GetTextComponent, IsInTable, removeItem } from './unity-same-tools-uncalled.ts';

class Shop extends Component {
  buy = vi.fn();
}
// Click events store a component's registered name, not the component itself, so `Shop` needs a
// name before `buy` can be used as a handler.
registerComponent('TestShop', Shop);

let node: Node;

beforeEach(() => {
  resetEngine();
  node = new Node('btnBuy');
  node.setSize(100, 100);
  node.setPosition(300, 300);
  stage.addChild(node);
});

it('calls the latest callback on a tap, and shrinks meanwhile', async () => {
  const [first, second] = [vi.fn(), vi.fn()];
  onClick(node, first);
  onClick(node, second);
  // The touch is at the node's own position. The callback must wait for the release, while the
  // scale reaches 0.92 during the press and returns to 1 afterwards.
  touches.start(1, 300, 300);
  await pass(0.15);
  expect(node.scaleX).toBeCloseTo(0.92);
  touches.end(1, 300, 300);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
  await pass(0.15);
  expect(node.scaleX).toBeCloseTo(1);
});

// Only a button that `onClick` has to add gets the "scale" transition. An existing one keeps
// "none", and no second button joins it.
it('keeps the settings of an existing button', () => {
  const button = node.addComponent(Button);
  onClick(button, () => {});
  expect([button.transition, node.components.filter((each) => each instanceof Button)]).toEqual([
    'none',
    [button],
  ]);
});

it('calls several handlers, but none twice', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const shop = node.addComponent(Shop);
  const click = vi.fn();
  onClick(node, click);
  // The number 7 and the text "7" are stored alike, so the second call only warns. With 8 and the
  // callback of `onClick`, three events remain, and one tap calls them all.
  ComponentUtils.addEventHandler(node, node, shop, 'buy', 7);
  ComponentUtils.addEventHandler(node, node, shop, 'buy', '7');
  ComponentUtils.addEventHandler(node, node, shop, 'buy', 8);
  await tap(node);
  expect([click.mock.calls.length, shop.buy.mock.calls.map((args) => args[1])]).toEqual([1, ['7', '8']]);
  expect(warn).toHaveBeenCalledOnce();
});

it('fills a scroll view with copies, replacing earlier ones', async () => {
  const scroll = node.addComponent(ScrollView);
  scroll.content = new Node('content');
  node.addChild(scroll.content);
  const name = (index: number, cell: Node) => {
    cell.name = `row${index}`;
  };
  fillCellsLoopScroll(scroll, 3, new Node('row'), name);
  // Two rows after three: a leftover `row2` would show that the old content had not been removed.
  fillCellsLoopScroll(scroll, 2, new Node('row'), name);
  expect(scroll.content.children.map((cell) => cell.name)).toEqual(['row0', 'row1']);
});

it('turns once for each swipe and each movement of the mouse wheel', () => {
  const [open, turn] = [vi.fn(), vi.fn()];
  onTapOrSwipe(node, open, turn);
  // A move of 40 to the right is longer than a tap's 10 and horizontal, so it turns by -1 and
  // doesn't call `open`.
  touches.start(1, 300, 300);
  touches.end(1, 340, 300);
  // The wheel's steps follow each other within a movement. The last one comes after a pause.
  for (const [dy, time] of [
    [50, 1],
    [50, 1.1],
    [-50, 2],
  ] as const)
    wheel.turn(300, 300, 0, dy, time);
  expect([open.mock.calls.length, turn.mock.calls]).toEqual([0, [[-1], [1], [-1]]]);
});

// Both buttons and their target are named `btnBuy`, so only the running number in the method name
// keeps one callback from overwriting another in `shop`.
it('keeps the callbacks of several buttons in one component', async () => {
  const shop = node.addComponent(Shop);
  const buttons = [1, 2].map(() => new Node('btnBuy'));
  const clicks = buttons.map((button) => {
    const click = vi.fn();
    node.addChild(button);
    button.setSize(10, 10);
    // This callback is replaced by the next call, which empties the button's click events first.
    ComponentUtils.addEventListener(button, node, shop, vi.fn());
    ComponentUtils.addEventListener(button, node, shop, click);
    return click;
  });
  // Moves the second button clear of the first, each being 10 wide, so that the tap hits just one.
  buttons[1]!.setPosition(50, 0);
  await tap(buttons[0]!);
  expect(clicks.map((click) => click.mock.calls.length)).toEqual([1, 0]);
});

it('collects numbered nodes up to the first missing one', () => {
  // With `star2` missing, the search stops at index 2 and never reaches `star3`. The prefix "moon"
  // is skipped, as `view` has no `moonArr`.
  for (const name of ['star0', 'star1', 'star3']) node.addChild(new Node(name));
  const view = { starArr: [] as Node[] };
  ComponentUtils2.bindChildrenArray(node, view, ['star', 'moon']);
  expect(view.starArr.map(({ name }) => name)).toEqual(['star0', 'star1']);
});

it('finds a rich text before it adds a label', () => {
  const rich = node.addComponent(RichText);
  node.addChild(new Node('title'));
  expect(GetTextComponent(node)).toBe(rich);
  // `title` has no text component, so the call adds a label, which the right side then finds. For
  // a path without a node nothing is added, and the result is null.
  expect(GetTextComponent(node, 'title')).toBe(node.getChild('title')!.getComponent(Label));
  expect(GetTextComponent(node, 'none')).toBeNull();
});

it('compares numbers with texts in tables, but not in lists', () => {
  const list = ['1', '3'];
  // `IsInTable` compares both sides as texts, so 3 matches "3". `removeItem` compares strictly,
  // finds no number 3 and leaves both entries in place.
  expect([IsInTable(3, list), IsInTable(3, { a: 1 }), removeItem<unknown>(list, 3), list.length]).toEqual([
    true,
    false,
    null,
    2,
  ]);
});
