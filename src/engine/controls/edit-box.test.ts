/*
 * Tests the text field against a platform in memory, whose `textInput.field` stands for the open
 * keyboard input and is null while none is open. Tests type through that field as a player would,
 * then compare the events in `told` with the labels that are visible.
 */
import { beforeEach, expect, it } from 'vitest';
import { clock } from '../clock/clock.ts';
import { tap } from '../input/testing.ts';
import { Node } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import type { MemoryPlatform } from '../platform/memory.ts';
import { resetEngine } from '../testing.ts';
import { Label } from '../text/label.ts';
import { EditBox } from './edit-box.ts';

let platform: MemoryPlatform;
let box: EditBox;
let told: string[];

beforeEach(() => {
  platform = resetEngine();
  const node = new Node();
  node.setSize(300, 60);
  stage.addChild(node);
  box = node.addComponent(EditBox);
  box.placeholder = '输入昵称';
  told = [];
  for (const event of ['text-changed', 'editing-ended']) {
    node.on(event, (from: EditBox) => told.push(`${event} ${from.text}`));
  }
});

function shown(): string {
  clock.step(0.02);
  // The box has more than one label, so only active ones count as visible.
  const labels = box.node.children.filter((child) => child.active);
  return labels.map((child) => child.getComponent(Label)!.text).join('');
}

it('accepts what the player types, up to its maximum length', () => {
  expect(shown()).toBe('输入昵称');
  box.maxLength = 3;
  tap(box.node);
  expect([platform.textInput.field, shown()]).toEqual([box, '']);
  platform.textInput.field!.type('小明');
  // `type` passes the whole content, not an addition. The limit of 3 counts an emoji as one
  // character, though it takes two units in a string.
  platform.textInput.field!.type('小明👍👍');
  platform.textInput.field!.finish();
  expect(told).toEqual(['text-changed 小明', 'text-changed 小明👍', 'editing-ended 小明👍']);
  expect(shown()).toBe('小明👍');
  // Setting the text from code emits no event, so `told` stays at three entries.
  box.text = '';
  expect([told.length, shown()]).toEqual([3, '输入昵称']);
});

it('selects a suggestion for replacement until the player has changed it', () => {
  box.suggest('小明');
  expect([box.text, box.isSuggested]).toEqual(['小明', true]);
  box.type('小红');
  expect(box.isSuggested).toBe(false);
  // An empty suggestion leaves nothing to replace.
  box.suggest('');
  expect(box.isSuggested).toBe(false);
});

it("closes the input when it is disabled, and opens none while it isn't interactable", () => {
  tap(box.node);
  box.node.active = false;
  // Closing this way doesn't report `editing-ended`.
  expect([platform.textInput.field, told]).toEqual([null, []]);
  box.node.active = true;
  box.interactable = false;
  tap(box.node);
  expect(platform.textInput.field).toBeNull();
});
