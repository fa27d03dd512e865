/*
 * Checks toggles alone and in a group, by taps and from code. Three of them stand 100 units apart,
 * so that each tap hits just one.
 */
import { afterEach, expect, it } from 'vitest';
import { tap } from '../input/testing.ts';
import { Node } from '../node/node.ts';
import { clearStage, stage } from '../node/scene.ts';
import { Toggle, ToggleGroup } from './toggle.ts';

afterEach(clearStage);

function toggles(parent: Node): Toggle[] {
  stage.addChild(parent);
  return [0, 1, 2].map((index) => {
    const node = new Node();
    node.setPosition(index * 100, 0);
    node.setSize(100, 100);
    const mark = new Node();
    node.addChild(mark);
    parent.addChild(node);
    const toggle = node.addComponent(Toggle);
    toggle.mark = mark;
    return toggle;
  });
}

it('changes before its click, and emits no click when code sets it', () => {
  const [toggle] = toggles(new Node()) as [Toggle];
  const told: boolean[] = [];
  // Records the state at the moment of the click, which proves that the switch comes first.
  toggle.node.on('click', () => told.push(toggle.isChecked));
  tap(toggle.node);
  expect([told, toggle.mark!.active]).toEqual([[true], true]);
  toggle.isChecked = false;
  expect([told, toggle.mark!.active]).toEqual([[true], false]);
});

it("is the only one in its group that is on, and can't be switched off", () => {
  const parent = new Node();
  parent.addComponent(ToggleGroup);
  const [first, second, third] = toggles(parent) as [Toggle, Toggle, Toggle];
  const states = () => [first, second, third].map((toggle) => toggle.isChecked);
  first.isChecked = true;
  tap(second.node);
  expect(states()).toEqual([false, true, false]);
  // A tap on the toggle that is on returns before it changes anything. Setting `false` from code
  // leaves the others alone, so the second one stays on.
  tap(second.node);
  third.isChecked = false;
  expect(states()).toEqual([false, true, false]);
});
