/*
 * Tests the bag screen in a running game: what each tab lists, which cells are marked, and how the
 * gem plans cope with refusals and lost replies. Each test starts a new HomeGame, opens a tab and
 * reads the nodes of UIBag. The helpers return one entry per visible cell in list order, so a
 * single expectation covers both content and order.
 */
import { beforeEach, expect, it } from 'vitest';
import { diamonds, equipOf, gemOf, supplies, things } from '../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { Sprite } from '../engine/look/sprite.ts';
import { pass, tap, until } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { TapGroup } from '../ui/widgets/tap-group.ts';

const gem = gemOf(1, 1, 3);
const better = gemOf(1, 1, 4);

let game: HomeGame;

const { find } = within('UIBag');
/**
 * Leaves out inactive children, so that hidden cells add no entries to the arrays built from this.
 */
const cells = () => find('down/Items/itemList/view/items').children.filter(({ active }) => active);
const counts = () => cells().map((cell) => Number(cell.getChild('num')!.getComponent(Label)!.text));
/** For each cell, whether the mark of that name shows. */
const marked = (name: string) => cells().map((cell) => cell.getChild(name)!.getComponent(Sprite)!.enabled);

async function openBag(tab?: number): Promise<void> {
  APP.BIZ.Active('BIZBag', tab);
  await pass(POPPED);
}

beforeEach(async () => {
  game = await HomeGame.start();
  await until(resourceManager.loadPrefabsInLogin());
});

it("lists gems that the plan in use doesn't inlay", async () => {
  game.give([0, gem, 2], [0, better, 1]);
  await openBag();
  // Gems of one kind share a cell: the better gem comes first with 1, then the other kind with 2.
  expect([counts(), marked('redDot')]).toEqual([
    [1, 2],
    [true, true],
  ]);
  // Inlaying one of the two gems takes it off the list, so the second count drops from 2 to 1.
  await game.done((done) => APP.Helper.GemHelper.SendGemOn(gem, 0, done));
  // A second gem of the same kind isn't marked as a gain, a better one is.
  expect([counts(), marked('redDot'), marked('block')]).toEqual([
    [1, 1],
    [true, false],
    [false, true],
  ]);
  // Nothing is inlaid in the second plan, so both gems count as free again and no cell is blocked.
  await tap(find('down/SchemeTapGroup/tap1'));
  await pass(0.1);
  expect([counts(), marked('block')]).toEqual([
    [1, 2],
    [false, false],
  ]);
});

it('shows gem details beside the list, until another button is tapped', async () => {
  const detail = () => find('down/Items/RootDetailInfo/UIGemDetail').active;
  game.give([0, gem, 2], [0, better, 5]);
  await openBag();
  await tap(cells()[0]!);
  await pass(0.1);
  expect([detail(), marked('select')]).toEqual([true, [true, false]]);
  await tap(cells()[1]!);
  expect([detail(), marked('select')]).toEqual([true, [false, true]]);
  // The first tap on the button just drops the selection, so the synthesis screen must not open
  // yet.
  await tap(find('down/BtnSynthesis'));
  expect([detail(), marked('select'), APP.BIZ.IsAdditived('BIZSynthesis')]).toEqual([
    false,
    [false, false],
    false,
  ]);
});

it('keeps the plan in use when the server refuses another', async () => {
  game.refusing.set('C2S_UseJewellPlan', 1003);
  await openBag();
  await tap(find('down/SchemeTapGroup/tap2'));
  await pass(0.1);
  // The tap asked for index 2; the refusal must bring the tabs back to plan 0.
  expect(find('down/SchemeTapGroup').getComponent(TapGroup)!.selected).toBe(0);
});

it('shows the plan in use after its reply was lost', async () => {
  game.give([0, gem, 1]);
  await openBag();
  await game.done((done) => APP.Helper.GemHelper.SendGemOn(gem, 0, done));
  const mark = () => find('up/equipRoot/leftRoot/EquipSlot0/gemSlots/0').getComponent(Sprite)!.picture;
  // Taken while the first plan is in use: its only gem is inlaid, so the list is empty.
  const [inlaid, before] = [mark(), counts()];
  // Replies are lost just for the switch. They have to flow again before `connect`, so that the
  // new connection gets its answers.
  game.losesReplies = true;
  await tap(find('down/SchemeTapGroup/tap1'));
  game.loseLink();
  game.losesReplies = false;
  game.connect();
  await pass(POPPED);
  expect(find('down/SchemeTapGroup').getComponent(TapGroup)!.selected).toBe(1);
  // In the second plan the gem is free, which gives one cell, and the slot's picture differs from
  // before.
  expect([before, counts(), mark() === inlaid]).toEqual([[], [1], false]);
});

it('marks equipment that is better than the worn piece, like the red points', async () => {
  await openBag(1);
  expect([find('down/Items/NoData').active, APP.DATA.EquipmentBag.GetRed()]).toEqual([true, false]);
  game.give([0, equipOf(1, 1, 1), 1], [0, equipOf(1, 1, 2), 1]);
  await pass(0.1);
  expect([marked('redDot'), APP.DATA.EquipmentBag.GetRed()]).toEqual([[true, true], true]);
  // Both pieces are marked at first. Wearing the one of quality 2 takes it off the list, and the
  // piece that remains is no gain over it.
  const [best] = APP.DATA.EquipmentBag.Array.filter(({ quality }) => quality === 2);
  await game.ask('C2S_AddFightPetEquip', {
    pet_id: APP.DATA.PetData.GetCharacterId()!,
    pos: 1,
    pet_equip_id: best!.uniqueId,
  });
  await pass(0.1);
  expect([marked('redDot'), APP.DATA.EquipmentBag.GetRed()]).toEqual([[false], false]);
});

it('lists items by quality, without those that are shown elsewhere', async () => {
  game.give(diamonds(50), things(supplies(1), 2), things(supplies(3), 1));
  await openBag(2);
  // The single supplies(3) comes before the two supplies(1), and the 50 diamonds aren't among
  // them. Further items don't matter, since just two cells are compared.
  expect(counts().slice(0, 2)).toEqual([1, 2]);
});
