/*
 * Plays through the gem screens with taps on the nodes of a running game, and checks what the
 * screen shows, what the data hold and which requests went out. Each test gets a new game, and
 * select brings it to a bag with one gem chosen and an empty request log. Tests then set delay,
 * refusing or losesReplies on the game to control the server's reply, and let time run with pass.
 */
import { beforeEach, expect, it } from 'vitest';
import { gemOf, item } from '../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { touches } from '../engine/input/touches.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap, tapTwice, until } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { ImageChange } from '../ui/index.ts';

const [ATTACK, LIFE, CRIT, RAGE, BOSS, LUCK] = [1, 2, 3, 4, 5, 6];
/**
 * A gem for the hat: the second argument counts parts from 1, while worn() asks for the same part
 * as 0.
 */
const gem = (kind: number, quality = 3) => gemOf(kind, 1, quality);
/**
 * Fills all five places without an ATTACK gem, so a chosen ATTACK finds neither an empty place nor
 * one of its type.
 */
const FULL = [LIFE, CRIT, RAGE, BOSS, LUCK].map((kind) => gem(kind));
const DETAIL = 'down/Items/RootDetailInfo/UIGemDetail';

let game: HomeGame;

const find = (path: string, view = 'UIBag'): Node => APP.GUI.Search(view, path)!;
const textOf = (path: string, view?: string) => find(path, view).getComponent(Label)!.text;
const worn = () => [...APP.Helper.GemHelper.GetInlayDetailByPart(0)];
/**
 * Leaves out C2S_WashJewell, which has another prefix; the washing test reads game.sent itself.
 */
const asked = () => game.sent.map(({ name }) => name).filter((name) => name.startsWith('C2S_Jewell'));

beforeEach(async () => {
  game = await HomeGame.start();
  await until(resourceManager.loadPrefabsInLogin());
});

/** Opens the bag with a gem selected, after inlaying others in the hat. */
async function select(chosen: number, inHat: number[] = []): Promise<void> {
  APP.BIZ.Active('BIZHome');
  game.give(...[chosen, ...inHat].map((id): [number, number, number] => [0, id, 1]));
  // The index is the place, and an id of 0 leaves that place empty. Each reply is awaited before
  // the next gem is sent, so the plan is complete when the bag opens.
  for (const [place, id] of inHat.entries())
    if (id) await game.done((done) => APP.Helper.GemHelper.SendGemOn(id, place, done));
  APP.BIZ.Active('BIZBag');
  await pass(POPPED);
  const ids = APP.DATA.GemsBag.GetDisplayGemList().sort((a, b) => b.cfg.quality - a.cfg.quality);
  await tap(find('down/Items/itemList/view/items').children[ids.findIndex(({ id }) => id === chosen)]!);
  await pass(POPPED);
  // From here on, asked() holds only what the test itself causes.
  game.sent.length = 0;
}

// In the third row, RAGE is at index 2 of FULL, so quality 4 takes the place of quality 3 there.
// In the last, the worn LIFE of quality 3 beats the chosen 2, and nothing is sent.
it.each<[string, inHat: number[], chosen: number, after: number[]]>([
  ['the first place of a part without gems', [], gem(LIFE), [gem(LIFE), 0, 0, 0, 0]],
  ['the first empty place', [gem(LIFE), gem(CRIT)], gem(RAGE), [gem(LIFE), gem(CRIT), gem(RAGE), 0, 0]],
  ['the place of a worse one of its type', FULL, gem(RAGE, 4), FULL.with(2, gem(RAGE, 4))],
  ['no place beside a better one of its type', [gem(LIFE)], gem(LIFE, 2), [gem(LIFE), 0, 0, 0, 0]],
])('a gem goes into %s', async (_, inHat, chosen, after) => {
  await select(chosen, inHat);
  await tap(find(`${DETAIL}/left/down/btnRoot/btnInlay`));
  await pass(0.1);
  expect(worn()).toEqual(after);
  expect(find(DETAIL).active).toBe(asked().length === 0);
});

it('selects the right gem when the bag changes during the touch', async () => {
  const [first, next] = [gem(ATTACK, 4), gem(RAGE)];
  await select(first);
  game.give([0, first, 1], [0, next, 1]);
  await pass(0.1);
  game.delay = 0.3;
  await tap(find(`${DETAIL}/left/down/btnRoot/btnInlay`));
  // The reply is due after 0.3 s. The touch starts after 0.22 and is still held at 0.32, so the
  // bag changes between touch and release.
  await pass(0.22);
  const { x, y } = find('down/Items/itemList/view/items').children[1]!.worldPosition;
  touches.start(1, x, y);
  await pass(0.1);
  expect(worn()[0]).toBe(first);
  touches.end(1, x, y);
  await pass(0.1);
  expect(textOf(`${DETAIL}/left/down/desc`)).toBe(APP.Helper.GemHelper.GetGemDesc(next));
  expect(find(DETAIL).active).toBe(true);
});

it('asks which of five gems to replace', async () => {
  await select(gem(ATTACK), FULL);
  const inlay = find(`${DETAIL}/left/down/btnRoot/btnInlay`);
  const { x, y } = inlay.worldPosition;
  await tap(inlay);
  await pass(0.1);
  expect(APP.GUI.Search('UIGemDetail')).not.toBeNull();
  // The panel has moved to another parent to lie above the overlay, and must not jump on the
  // screen.
  expect([inlay.worldPosition.x, inlay.worldPosition.y]).toEqual([x, y]);
  await tap(find('mask', 'UIGemConfirmInlay'));
  await pass(0.1);
  expect([find(DETAIL).active, APP.GUI.Search('UIGemConfirmInlay'), asked()]).toEqual([true, null, []]);
  await tap(inlay);
  await tap(find('right/slotRoot/3', 'UIGemDetail'));
  await pass(0.1);
  expect([find(DETAIL).active, worn()]).toEqual([false, FULL.with(3, gem(ATTACK))]);
});

// Unlike the button, a tap on a place doesn't compare qualities, so a LIFE gem of quality 2 may
// replace one of quality 3 in place 0. In place 1 it would be a second LIFE beside place 0, which
// the server refuses.
it.each<[string, inHat: number[], chosen: number, place: number, after: number[]]>([
  ['keeps out a second of its type', [gem(LIFE), gem(CRIT)], gem(LIFE, 2), 1, [gem(LIFE), gem(CRIT)]],
  ['takes a better one of its type', [gem(LIFE), gem(CRIT)], gem(LIFE, 4), 0, [gem(LIFE, 4), gem(CRIT)]],
  ['takes a worse one of its type', [gem(LIFE), gem(CRIT)], gem(LIFE, 2), 0, [gem(LIFE, 2), gem(CRIT)]],
  ['takes another type', [gem(LIFE), gem(CRIT)], gem(RAGE), 1, [gem(LIFE), gem(RAGE)]],
])('a place that is tapped %s', async (_, inHat, chosen, place, after) => {
  await select(chosen, inHat);
  await tap(find(`${DETAIL}/right/slotRoot/${place}`));
  await pass(0.1);
  expect(worn().slice(0, 2)).toEqual(after);
});

it('washes a gem as long as the player can pay, and then selects the last result', async () => {
  await select(gem(ATTACK, 5));
  game.give([0, item.washing, 12]);
  await tap(find(`${DETAIL}/left/down/btnRoot/btnWash`));
  await pass(POPPED);
  // Twelve pays for two washings but not for a third, so the last tap sends nothing.
  for (let i = 0; i < 3; i++) {
    await tap(find('content/btnWash', 'UIGemWash'));
    await pass(0.1);
  }
  expect(game.sent.map(({ name }) => name)).toEqual(['C2S_WashJewell', 'C2S_WashJewell']);
  await tap(find('content/btnClose', 'UIGemWash'));
  await pass(POPPED);
  const [left] = APP.DATA.GemsBag.GetDisplayGemList();
  expect(textOf(`${DETAIL}/left/down/desc`)).toBe(APP.Helper.GemHelper.GetGemDesc(left!.id));
  expect(APP.BIZ.GetBranch('BIZGemDetail')).not.toBeNull();
});

it('no longer offers a gem whose washing was answered while the connection was lost', async () => {
  await select(gem(ATTACK, 5));
  game.give([0, item.washing, 12]);
  await tap(find(`${DETAIL}/left/down/btnRoot/btnWash`));
  await pass(POPPED);
  // The server washes the gem but its reply is dropped, so after reconnecting the bag no longer
  // has the gem that the open views show.
  game.losesReplies = true;
  await tap(find('content/btnWash', 'UIGemWash'));
  game.loseLink();
  game.losesReplies = false;
  game.connect();
  await pass(POPPED);
  expect([APP.GUI.Search('UIGemWash'), find(DETAIL).active]).toEqual([null, false]);
  const [left] = APP.DATA.GemsBag.GetDisplayGemList();
  await tap(find('down/Items/itemList/view/items').children[0]!);
  await pass(POPPED);
  expect(textOf(`${DETAIL}/left/down/desc`)).toBe(APP.Helper.GemHelper.GetGemDesc(left!.id));
});

const isLockShown = (button = find(`${DETAIL}/left/up/btnLock`)) => {
  const { image, sprites } = button.getComponent(ImageChange)!;
  return image?.picture === sprites[1];
};
const cells = () => find('down/Items/itemList/view/items').children;

it('a late reply to locking a gem leaves the next one as it is', async () => {
  await select(gem(ATTACK), [gem(LIFE)]);
  game.give([0, gem(RAGE, 2), 1]);
  await pass(0.1);
  game.delay = 0.5;
  await tap(find(`${DETAIL}/left/up/btnLock`));
  // The second gem is selected while the first one's reply is still on its way; the callback must
  // notice that another gem shows now.
  await tap(cells()[1]!);
  await pass(1);
  expect([isLockShown(), APP.Helper.GemHelper.GetGemLockState(gem(ATTACK))]).toEqual([false, true]);
  await tap(cells()[0]!);
  expect(isLockShown()).toBe(true);
});

it('a second gem waits until the first has its place', async () => {
  await select(gem(ATTACK));
  game.give([0, gem(RAGE, 2), 1]);
  await pass(0.1);
  game.delay = 0.5;
  const inlay = () => tap(find(`${DETAIL}/left/down/btnRoot/btnInlay`));
  await inlay();
  await tap(cells()[1]!);
  // This tap is ignored while the first request is open. Only the one after the reply puts RAGE in
  // place 1.
  await inlay();
  await pass(1);
  await inlay();
  await pass(1);
  expect(worn().slice(0, 2)).toEqual([gem(ATTACK), gem(RAGE, 2)]);
});

it('shows what became of a gem when the player left before its washing was answered', async () => {
  await select(gem(ATTACK, 5));
  game.give([0, item.washing, 6]);
  await tap(find(`${DETAIL}/left/down/btnRoot/btnWash`));
  await pass(POPPED);
  game.delay = 1;
  await tap(find('content/btnWash', 'UIGemWash'));
  // Closing before the reply, which takes 1 s, leads to the branch in BIZGemWash.wash that
  // refreshes the details and shows the award in a window of its own.
  await tap(find('content/btnClose', 'UIGemWash'));
  await pass(2);
  expect([find(DETAIL).active, APP.GUI.Search('UIGetItemNew') !== null]).toEqual([false, true]);
});

it("shows another plan's gems when its reply comes late", async () => {
  await select(gem(ATTACK), [gem(LIFE)]);
  game.delay = 0.5;
  await tap(find('down/SchemeTapGroup/tap1'));
  await tap(cells()[0]!);
  const first = () => textOf(`${DETAIL}/right/slotRoot/0/desc`);
  expect(first()).not.toBe('');
  await pass(1);
  expect(first()).toBe('');
});

it("shows a part's gems, which can be locked and taken out", async () => {
  await select(gem(ATTACK), [gem(LIFE), gem(CRIT)]);
  APP.BIZ.Additive('BIZGemInlay', 0);
  await pass(POPPED);
  const place = (i: number, path: string) => find(`content/down/slotRoot/${i}/${path}`, 'UIGemInlay');
  await tap(place(1, 'btnLock'));
  await pass(0.1);
  expect(APP.Helper.GemHelper.GetGemLockState(gem(CRIT))).toBe(true);
  expect([0, 1].map((i) => isLockShown(place(i, 'btnLock')))).toEqual([false, true]);
  game.delay = 0.1;
  // The second tap comes before the first one's reply, and must not send another C2S_JewellOff.
  await tapTwice(place(0, 'btnDemount'));
  await pass(0.1);
  expect([worn(), asked()]).toEqual([
    [0, gem(CRIT), 0, 0, 0],
    ['C2S_JewellLocker', 'C2S_JewellOff'],
  ]);
  expect([0, 1].map((i) => place(i, 'btnDemount').active)).toEqual([false, true]);
});

it('sums up the attributes of gems of one type', async () => {
  await select(gem(ATTACK), [gem(LIFE), gem(CRIT)]);
  const trousers = gemOf(LIFE, 3, 1);
  game.give([0, trousers, 1]);
  await game.done((done) => APP.Helper.GemHelper.SendGemOn(trousers, 0, done));
  APP.BIZ.Additive('BIZGemOverview');
  await pass(POPPED);
  const lines = find('content/Items/itemList/view/content', 'UIGemOverview').children;
  const { GemHelper } = APP.Helper;
  // Two lines for three worn gems: the LIFE gems of hat and trousers are summed, and CRIT stands
  // alone. ATTACK is only in the bag and adds nothing.
  expect(
    lines.filter(({ active }) => active).map((line) => line.getChild('text')!.getComponent(Label)!.text),
  ).toEqual([GemHelper.GetGemDescByArr([gem(LIFE), trousers]), GemHelper.GetGemDesc(gem(CRIT))]);
});

it('merges the listed gems, and stays open when the server refuses', async () => {
  await select(gem(ATTACK));
  game.give([0, gem(ATTACK), 5]);
  await tap(find('down/BtnSynthesis'));
  // The first tap only ends the selection; the second opens the list.
  await tap(find('down/BtnSynthesis'));
  await pass(POPPED);
  game.refusing.set('C2S_JewellMerge', 1003);
  await tap(find('content/btnConfirm', 'UISynthesis'));
  await pass(POPPED);
  expect(find('', 'UISynthesis')).not.toBeNull();
  game.refusing.clear();
  // Wait until the refusal's toast has gone.
  await pass(3);
  game.delay = 0.1;
  await tapTwice(find('content/btnConfirm', 'UISynthesis'));
  await pass(POPPED);
  // There were 1 + 5 = 6 gems; merging takes five and leaves one.
  expect([APP.GUI.Search('UISynthesis'), APP.DATA.GemsBag.Get(gem(ATTACK))!.num]).toEqual([null, 1]);
  // One request was refused and one accepted, so the double tap sent only one.
  expect(asked()).toEqual(['C2S_JewellMerge', 'C2S_JewellMerge']);
});
