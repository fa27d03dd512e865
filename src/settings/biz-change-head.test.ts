/*
 * Plays through the pop-up for changing the head and its frame. Each test starts a game in which
 * the player owns one more costume and one more frame, opens the settings and from there the
 * pop-up, then taps cells and reads the marks, pictures and player data that result. Selecting and
 * using are separate steps, and the tests check what each of them changes.
 */
import { beforeEach, expect, it } from 'vitest';
import { item, things } from '../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { APP } from '../core/app.ts';
import { Sprite } from '../engine/look/sprite.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';

const [DEFAULT, STARS] = [item.frame, item.frame + 1];

const find = (path: string, view = 'UIChangeHead'): Node => APP.GUI.Search(view, `content/${path}`)!;
/**
 * Leaves out inactive children, so that an index counts visible cells only.
 */
const cells = (list: string) => find(`${list}/view/content`).children.filter(({ active }) => active);
/** The marks shown on a cell. */
const marks = (cell: Node) =>
  ['lock', 'cur', 'select', 'red'].filter((name) => cell.getChild(name)!.active).join(' ');
const preview = () =>
  ['IconHead', 'IconFrame'].map((name) => find(`head/${name}`).getComponent(Sprite)!.picture?.name);
/**
 * The pop-up's tab and the button in the settings below it both carry the mark.
 */
const isNewMarked = () => [
  find('tapGroup/tap1/red').active,
  find('watch/btnChangeHead/red', 'UISettings').active,
];

let game: HomeGame;

beforeEach(async () => {
  game = await HomeGame.start();
  // Given before the settings open, so that the frame is already new when they are shown.
  game.give(things(STARS, 1), things(905020, 1));
  await game.popUp('BIZSettings');
  await tap(find('watch/btnChangeHead', 'UISettings'));
  // The pop-up has to be fully open before the tests tap in it.
  await pass(POPPED);
});

it('changes to the face of an owned costume, and back to the default one', async () => {
  // The default face is in use and selected, the costume's face is owned, and two are locked.
  expect(cells('headList').map(marks)).toEqual(['cur select', '', 'lock', 'lock']);
  await tap(cells('headList')[2]!);
  // A locked face can be selected but not used.
  expect(find('btnUse').active).toBe(false);
  await tap(cells('headList')[1]!);
  // The picture changes on selection, before the face is used.
  expect(preview()).toEqual(['905020', String(DEFAULT)]);
  await tap(find('btnUse'));
  await pass(0.1);
  expect(cells('headList').map(marks)).toEqual(['', 'cur select', 'lock', 'lock']);
  // The button hides again because the selected face is now the current one.
  expect([APP.DATA.Role.head, find('btnUse').active]).toEqual([905020, false]);
  await tap(cells('headList')[0]!);
  expect(find('nameBg/hName').getComponent(Label)!.text).toBe('默认');
  await tap(find('btnUse'));
  await pass(0.1);
  // The default face is stored as the character's id.
  expect(APP.DATA.Role.head).toBe(item.character);
});

it('marks a new frame until the player has selected it', async () => {
  expect(isNewMarked()).toEqual([true, true]);
  await tap(find('tapGroup/tap1'));
  await pass(0.1);
  expect(cells('frameList').map(marks)).toEqual(['cur select', 'red', 'lock']);
  await tap(cells('frameList')[1]!);
  // Selecting the frame is enough to clear both marks; it needn't be used.
  expect(isNewMarked()).toEqual([false, false]);
  await tap(find('btnUse'));
  await pass(0.1);
  // The frame changes without touching the face, which is still the default one.
  expect([APP.DATA.Role.frame, preview()]).toEqual([STARS, [String(item.character), String(STARS)]]);
  await tap(cells('frameList')[0]!);
  await tap(find('btnUse'));
  await pass(0.1);
  expect(APP.DATA.Role.frame).toBe(DEFAULT);
});
