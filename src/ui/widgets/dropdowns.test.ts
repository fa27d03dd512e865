/*
 * Plays through two dropdowns with taps: one whose options are part of its view, and one that gets
 * its options from `Init`. `open` puts a view on the stage and lets the engine run once before it
 * hands over the component. The tests then compare the text of the button, the marked options and
 * the calls of the callbacks. The engine is reset before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { dropdown, dynamicDropdown } from '../../../content/views/kit/dropdowns.ts';
import type { ViewNode } from '../../../content/views/kit/view-node.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { touches } from '../../engine/input/touches.ts';
import type { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import '../components.ts';
import { Dropdown } from './dropdown.ts';
import { RankTypeDropdown } from './rank-type-dropdown.ts';

beforeEach(() => resetEngine());

async function open<T extends Component>(view: ViewNode, type: new () => T): Promise<T> {
  const node = instantiate(placeChildren(view, () => undefined));
  node.setPosition(300, 900);
  stage.addChild(node);
  await pass(0);
  return node.getComponent(type)!;
}

const textOf = (node: Node | null) => node!.getComponentInChildren(Label)!.text;
/** Indexes of the options that are marked as selected. */
const marked = (options: Node) =>
  options.children.flatMap((option, i) => (option.getChild('select')!.active ? [i] : []));

it('offers the options in its view, and shows the selected one', async () => {
  const choice = await open(dropdown('quality', ['全部', '绿色', '蓝色']), Dropdown);
  const [onOption, onToggle] = [vi.fn(), vi.fn()];
  choice.Bind(onOption, onToggle);
  const list = choice.dropdownContent!;
  const options = list.getChild('options')!;
  expect([textOf(choice.node), choice.CurSelect, list.active]).toEqual(['全部', 0, false]);
  await tap(choice);
  // The first option is marked although nobody chose it, as the selection starts at 0.
  expect([list.active, marked(options)]).toEqual([true, [0]]);
  await tap(options.children[2]!);
  expect([textOf(choice.node), choice.CurSelect, list.active]).toEqual(['蓝色', 2, false]);
  await tap(choice);
  // Two taps on the button opened the list, and both count for `onToggle`. The tap on the option
  // closed the list in between and counts only for `onOption`, which got index 2.
  expect([marked(options), onOption.mock.calls, onToggle.mock.calls.length]).toEqual([[2], [[2]], 2]);
});

it('offers the options set by code, until the player touches something else', async () => {
  const choice = await open(dynamicDropdown('rank'), RankTypeDropdown);
  const chosen = vi.fn();
  // Starts with the second option. `chosen` must not be called for this: below, the player's
  // choice of 2 is its only call.
  choice.Init(chosen, ['战力', '关卡', '公会'], 1);
  const list = choice.dropdownContent!.node;
  const button = choice.btnDropdown!;
  expect([textOf(button.node), marked(list), list.active]).toEqual(['关卡', [1], false]);
  await tap(button);
  await tap(list.children[2]!);
  expect([textOf(button.node), marked(list), chosen.mock.calls]).toEqual(['公会', [2], [[2]]]);
  // This tap opens the list again, which shows that choosing an option had closed it.
  await tap(button);
  expect(list.active).toBe(true);
  // The touch begins far from the dropdown at 300, 900. It isn't released, so its start alone must
  // close both the list and the mask.
  touches.start(1, 700, 100);
  expect([list.active, choice.btnMask!.node.active]).toEqual([false, false]);
});
