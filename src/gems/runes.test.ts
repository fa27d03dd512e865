import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { runeOf } from '../../content/tables/ids.ts';
import { character } from '../../server/features/pets.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap, until } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';

const rune = runeOf(1, 1, 3);
const better = runeOf(2, 1, 4);

const firstSlot = 'content/up/slots/list/view/content/slot';

let game: HomeGame;

const VIEW = 'UIWeaponSkillEquip';
const find = (path: string, view = VIEW): Node => APP.GUI.Search(view, path)!;
const textOf = (path: string, view = VIEW) => find(path, view).getComponent(Label)!.text;
const cells = () => find('content/down/Items/itemList/view/items').children.filter(({ active }) => active);

const counts = () => cells().map((cell) => Number(cell.getChild('num')!.getComponent(Label)!.text));

beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  game = await HomeGame.start();
  await until(resourceManager.loadPrefabsInLogin());
  game.give([0, rune, 2], [0, better, 1]);
  game.world.act(() => Object.assign(character(game.player), { wpStren: 5 }));
  await game.popUp('BIZWeaponSkillEquip');
});
afterEach(() => {
  vi.restoreAllMocks();
});

const detail = 'content/down/Items/RootDetailInfo/UIRuneDetail';

it('puts a rune into its slot and takes it out again', async () => {
  await tap(cells()[1]!);
  await pass(POPPED);
  expect(find(`${detail}/left`).active).toBe(false);
  await tap(find(`${detail}/right/down/btnRoot/btnInlay`));
  await pass(0.1);
  expect([find(detail).active, textOf(`${firstSlot}/btnUp/label`), counts()]).toEqual([
    false,
    '卸下',
    [1, 1],
  ]);
  await tap(find(`${firstSlot}/btnUp`));
  await pass(0.1);
  expect([textOf(`${firstSlot}/btnUp/label`), counts()]).toEqual(['装配', [1, 2]]);
});
