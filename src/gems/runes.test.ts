/*
 * Plays the rune screens in a test game by tapping nodes and reading the labels that result. Each
 * test starts with a new game and the equip screen open, so none depends on what another has worn
 * or spent. The `pass` after a tap gives replies and opening screens time to arrive before
 * anything is read. Refusals are set by message name in `game.refusing` and stay until cleared.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { runeOf } from '../../content/tables/ids.ts';
import { character } from '../../server/features/pets.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap, until } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { TapGroup } from '../ui/widgets/tap-group.ts';

/**
 * The second argument is the slot, so this rune and `better` compete for slot 1.
 */
const rune = runeOf(1, 1, 3);
const better = runeOf(2, 1, 4);

/** Seconds until a refusal's toast has gone. */
const READ = 3;
const ON = '装配成功';
const REFUSED = '找不到它，可能已经不在了';

let game: HomeGame;

const VIEW = 'UIWeaponSkillEquip';
const find = (path: string, view = VIEW): Node => APP.GUI.Search(view, path)!;
const textOf = (path: string, view = VIEW) => find(path, view).getComponent(Label)!.text;
/**
 * Inactive children are skipped, so only the cells in use are counted.
 */
const cells = () => find('content/down/Items/itemList/view/items').children.filter(({ active }) => active);

/**
 * Counts come in the order of the cells, so the expectations below check the sorting as well.
 */
const counts = () => cells().map((cell) => Number(cell.getChild('num')!.getComponent(Label)!.text));

beforeEach(async () => {
  game = await HomeGame.start();
  await until(resourceManager.loadPrefabsInLogin());
  // Two copies of `rune` and one of `better`. `better` is listed first, which makes the starting
  // counts [1, 2].
  game.give([0, rune, 2], [0, better, 1]);
  game.world.act(() => Object.assign(character(game.player), { wpStren: 5 }));
  await game.popUp('BIZWeaponSkillEquip');
});
afterEach(() => {
  vi.restoreAllMocks();
});

const detail = 'content/down/Items/RootDetailInfo/UIRuneDetail';
const firstSlot = 'content/up/slots/list/view/content/slot';
const buttonOf = (path = firstSlot, view?: string) => textOf(`${path}/btnUp/label`, view);

it('puts a rune into its slot and takes it out', async () => {
  // The second cell is `rune`. Putting one of its two copies on leaves [1, 1].
  await tap(cells()[1]!);
  await pass(POPPED);
  expect([find(`${detail}/left`).active, find(`${detail}/right`).x]).toEqual([false, 0]);
  await tap(find(`${detail}/right/down/btnRoot/btnInlay`));
  await pass(0.1);
  expect([find(detail).active, buttonOf(), counts()]).toEqual([false, '卸下', [1, 1]]);
  // The first cell is `better`. Slot 1 is now taken, so the worn rune appears on the left and the
  // tapped one moves from x 0 to 185 to make room.
  await tap(cells()[0]!);
  expect([find(`${detail}/left`).active, find(`${detail}/right`).x]).toEqual([true, 185]);
  // A tap on the selected rune closes its details.
  await tap(cells()[0]!);
  await tap(find(`${firstSlot}/btnUp`));
  await pass(0.1);
  expect([find(detail).active, buttonOf(), counts()]).toEqual([false, '装配', [1, 2]]);
});

it('shows the success message only after the reply', async () => {
  const say = vi.spyOn(APP.Tips, 'Show_AutoClose');
  await tap(find(`${firstSlot}/btnUp`));
  await pass(POPPED);
  const put = find('content/scroll/view/content/rune/card/btnUp', 'UIWeaponSkillSelect');
  // The refusal has to be set before the tap that sends the request.
  game.refusing.set('C2S_WearSlotFuwen', 1003);
  await tap(put);
  await pass(0.1);
  expect([say.mock.calls.flat(), APP.DATA.PetData.GetRuneSchema().size]).toEqual([[REFUSED, 2], 0]);
  game.refusing.clear();
  // Forgets the refusal's toast, so that the last expectation sees just the calls of the second
  // attempt.
  say.mockClear();
  await pass(READ);
  await tap(put);
  await pass(0.1);
  // Exactly one toast, and slot 1 now maps to `rune`.
  expect([say.mock.calls, [...APP.DATA.PetData.GetRuneSchema()]]).toEqual([[[ON, 1]], [[1, rune]]]);
});

it("keeps the plans' runes apart, and stays with a plan when the server refuses another", async () => {
  const plans = find('content/down/SchemeTapGroup').getComponent(TapGroup)!;
  // Wears the only copy of `better`, so its cell goes and [2] remains.
  await game.done((done) => APP.Helper.GemHelper.SendRuneOn(better, 1, done));
  expect(counts()).toEqual([2]);
  game.refusing.set('C2S_SwitchFuwenSlot', 1003);
  await tap(find('content/down/SchemeTapGroup/tap1'));
  await pass(0.1);
  // After the refusal both the selected tab and the list must still belong to plan 0.
  expect([plans.selected, counts()]).toEqual([0, [2]]);
  game.refusing.clear();
  await pass(READ);
  await tap(find('content/down/SchemeTapGroup/tap1'));
  await pass(0.1);
  // Plan 1 wears nothing, so `better` is back in the list although plan 0 still uses it.
  expect([plans.selected, counts(), buttonOf()]).toEqual([1, [1, 2], '装配']);
});

it("leads from a rune's details to the weapon's upgrades, also on the weapon's own screen", async () => {
  await game.done((done) => APP.Helper.GemHelper.SendRuneOn(rune, 1, done));
  // Closes the equip screen that the setup opened, so that the one inside the weapon's screen is
  // the one under test.
  APP.BIZ.Focus!.CloseAllAddtive();
  const weapon = APP.BIZ.Additive('BIZWeapon', 2)!;
  await pass(POPPED);
  await tap(find(`${firstSlot}/rune/icon`));
  await pass(POPPED);
  const shown = () => weapon.activeBranches().map(({ Name }) => Name);
  expect(shown()).toEqual(['BIZWeaponSkillEquip']);
  await tap(find('content/getWay/ways', 'UIItemDetail').children.find(({ active }) => active)!);
  await pass(POPPED);
  // The upgrades replace the runes inside the same weapon screen, and no second weapon screen is
  // opened.
  expect([shown(), APP.BIZ.Focus!.activeBranches()]).toEqual([['BIZWeaponUpgrade'], [weapon]]);
});

it('lists the runes for one slot', async () => {
  // Three copies of a rune for slot 4, a count that no other cell has.
  game.give([0, runeOf(1, 4, 1), 3]);
  const choose = async (choice: number) => {
    await tap(find('content/down/BtnScreen'));
    await pass(0.1);
    await tap(find(`panel/content/Button${choice}`, 'UIRuneScreen'));
    await pass(0.1);
  };
  await choose(4);
  expect([counts(), textOf('content/down/BtnScreen/Label')]).toEqual([[3], '4号位']);
  // Choice 0 lifts the filter. The counts are sorted because their order doesn't matter here.
  await choose(0);
  expect([counts().sort(), textOf('content/down/BtnScreen/Label')]).toEqual([[1, 2, 3], '全部']);
});
