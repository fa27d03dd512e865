/*
 * Exercises the dialog in which a player picks a name, by pressing its buttons and comparing the
 * server's user record with the client's role data. Before each test a new game starts, the dialog
 * is opened and the tips are put under watch, in that order, so tips shown on the way there don't
 * count towards the one that a refusal must bring.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { forbidden } from '../../content/words.ts';
import { users } from '../../server/features/user.ts';
import { enter } from '../../src/card-game/entry.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import type { EditBox } from '../../src/engine/controls/edit-box.ts';
import { pass } from '../../src/engine/testing.ts';
import { closeMainLayer } from '../../src/net/feedback.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { press } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

let game: HomeGame;
let told: ReturnType<typeof vi.spyOn>;

beforeEach(async () => {
  game = await CardGame.start();
  closeMainLayer();
  void enter(true);
  await game.until(() => APP.GUI.Search('UISetName'));
  await pass(POPPED);
  told = vi.spyOn(APP.Tips, 'Show_AutoClose');
});
afterEach(() => {
  vi.restoreAllMocks();
});

const field = () => (APP.GUI.Search('UISetName')!.ui as unknown as { inputName: EditBox }).inputName;
const confirm = () => press('UISetName/content/btnOK');

test('a new player can take a random name', async () => {
  const names = new Set<string>();
  for (let i = 0; i < 8; i++) {
    // Reads before it presses, so the set holds the opening name and seven drawn ones. Two
    // different ones are enough, as chance may repeat a name.
    names.add(field().text);
    await press('UISetName/content/btnRandom');
  }
  expect(names.size).toBeGreaterThan(1);
  const name = field().text;
  expect(name.length).toBeGreaterThan(2);
  await confirm();
  await pass(1);
  expect([users.of(game.player).name, APP.DATA.Role.name]).toEqual([name, name]);
  expect(APP.GUI.Search('UISetName')).toBeNull();
  expect(APP.GUI.Search('UICardGame')).not.toBeNull();
});

test.each([
  ['  ', '请输入昵称!'],
  ['a@b', null],
  [`好${forbidden[0]}`, '这个名字叫不出口，换一个'],
])('the name "%s" is refused', async (name, text) => {
  const before = users.of(game.player).name;
  field().text = name;
  await confirm();
  await pass(1);
  expect(told).toHaveBeenCalledTimes(1);
  // A null in the table leaves the wording open; the count above still demands one tip.
  if (text) expect(told.mock.calls[0]![0]).toBe(text);
  expect([users.of(game.player).name, field().text]).toEqual([before, name]);
});

test('the dialog closes after the reply to a name was lost for good', async () => {
  const name = field().text;
  // Only the reply to this press is lost, so the server has the name while the client hasn't heard
  // of it.
  game.losesReplies = true;
  await confirm();
  game.losesReplies = false;
  game.loseLink();
  await pass(600);
  game.connect();
  await game.until(() => !APP.GUI.Search('UISetName'), 600);
  expect([users.of(game.player).name, APP.DATA.Role.name]).toEqual([name, name]);
});
