/*
 * Runs KeyboardInput between real EditBox fields and a fake messaging platform. Taps open the
 * keyboard through the engine, and the tests then call the listeners that KeyboardInput
 * registered, as the platform would. `ended` collects the text of each field whose editing ends.
 */
import { beforeEach, expect, it } from 'vitest';
import { EditBox } from '../../../engine/controls/edit-box.ts';
import { tap } from '../../../engine/input/testing.ts';
import { Node } from '../../../engine/node/node.ts';
import { stage } from '../../../engine/node/scene.ts';
import { usePlatform } from '../../../engine/platform/services.ts';
import { resetEngine } from '../../../engine/testing.ts';
import { KeyboardInput } from './keyboard-input.ts';
import { FakeMiniGame } from './testing.ts';

let fake: FakeMiniGame;
let ended: string[];

beforeEach(() => {
  const platform = resetEngine();
  fake = new FakeMiniGame();
  // Must follow resetEngine, whose platform is kept except for the text input.
  usePlatform({ ...platform, textInput: new KeyboardInput(fake.runtime) });
  ended = [];
});

function addBox(name: string): EditBox {
  const node = new Node(name);
  node.setSize(300, 60);
  stage.addChild(node);
  node.on('editing-ended', (box: EditBox) => ended.push(`${name}: ${box.text}`));
  return node.addComponent(EditBox);
}

const type = (text: string) => fake.listeners.get('onKeyboardInput')!(text as never);
const closeKeyboard = () => fake.listeners.get('onKeyboardClose')!();
const opened = () => fake.calls.filter(([name]) => name === 'showKeyboard').map(([, options]) => options);

it('passes what the player types to the tapped field, which shows it', () => {
  const name = addBox('name');
  name.suggest('小明');
  name.maxLength = 7;
  tap(name.node);
  // The keyboard starts empty although a name was suggested, because open() doesn't pass on
  // suggested text.
  expect(opened()).toEqual([{ text: '', maxLength: 7, kind: 'line' }]);
  type('小红');
  name.lateUpdate();
  expect(name.node.getChild('TEXT_LABEL')!.active).toBe(true);
  closeKeyboard();
  expect(ended).toEqual(['name: 小红']);
});

it('goes on to another field, even if the first keyboard reports its close late', () => {
  const [name, count] = [addBox('name'), addBox('count')];
  count.kind = 'number';
  count.node.setPosition(0, 500);
  tap(name.node);
  type('小红');
  // Opening the second field first finishes the one still open, so "小红" is kept for the name.
  tap(count.node);
  // Plays the late close of the first keyboard. It ends the editing of the count, but
  // KeyboardInput keeps that field, so the typing that follows still reaches it.
  closeKeyboard();
  type('12个');
  closeKeyboard();
  // The field of kind "number" has dropped "个" from "12个".
  expect([name.text, count.text, ended.at(-1)]).toEqual(['小红', '12', 'count: 12']);

  tap(name.node);
  name.node.active = false;
  // A total of 1 also shows that switching fields above didn't hide the keyboard; only
  // deactivating the edited node did.
  expect(fake.count('hideKeyboard')).toBe(1);
});
