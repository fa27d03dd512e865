/*
 * Tries the helpers that many screens share: tips, dialogs, ways to get an item, using items, and
 * the pictures and figures looked up by number. One game at level 20 serves all tests, so the bag
 * and the open screen pass from one to the next. Tests that open a screen or a sheet therefore end
 * by going back to BIZCardGame, and the order matters: coins can be without a box to open because
 * an earlier test used up all the bags.
 */
import { beforeAll, expect, it } from 'vitest';
import { chipOf, item } from '../../content/card-game/tables/ids.ts';
import { type Amount, gain } from '../../server/card-game/goods.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { NewBuffConfig } from '../../src/card-game/tables/stages.ts';
import { Figures } from '../../src/card-game/toolbox/figures-uncalled.ts';
import {
  APP,
  ask,
  C2S,
  DialogCanSkip,
  FastGet,
  GetMilitaryName,
  offerRank,
  Pictures,
  ShowItemDetails,
  toast,
} from '../../src/card-game/toolbox/index.ts';
import { EditBox } from '../../src/engine/controls/edit-box.ts';
import { Toggle } from '../../src/engine/controls/toggle.ts';
import { Sprite } from '../../src/engine/look/sprite.ts';
import { Node } from '../../src/engine/node/node.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

let game: HomeGame;
beforeAll(async () => {
  game = await CardGame.start({ level: 20 });
});

it.each([
  ['门关着', 1],
  ['你升到8级后开启共鸣', 1.5],
  ['拖一拖换位置，点一下看看是谁，搭档挨着站', 2],
])('shows %s for as long as it takes to read', async (text, seconds) => {
  toast(text);
  // Checks a tenth of a second before the end and another after it. The ten characters of the
  // second text stay for 1.5 seconds: still there at 1.4, gone at 1.6.
  await pass(seconds - 0.1);
  expect(APP.GUI.Search('UITips')).not.toBeNull();
  await pass(0.2);
  expect(APP.GUI.Search('UITips')).toBeNull();
});

it('shows what is in a box, the sure things and what may be', async () => {
  APP.BIZ.Additive('BIZGetItem', 902)!.SetTitle('早餐盒');
  await game.until(() => APP.GUI.Search('UIGetItem'));
  await pass(POPPED);
  expect(textOf('UIGetItem/content/title')).toBe('早餐盒');
  const cells = find('UIGetItem/content/goods/view/content').children.filter(({ active }) => active);
  // A cell without a visible mark counts as sure and gives an empty string. The set asks for both
  // kinds, whatever their numbers.
  const marks = cells.map((cell) => (cell.find('mark')!.active ? textOf(cell.find('mark/text')!) : ''));
  expect(new Set(marks)).toEqual(new Set(['', '可能有']));
  await press('UIGetItem/content/btnConfirm');
  expect(APP.GUI.Search('UIGetItem')).toBeNull();
});

it('gives back the name that was typed, and none when the player thinks better of it', async () => {
  const names: string[] = [];
  for (const button of ['btnCancel', 'btnOK']) {
    APP.BIZ.Additive('BIZCommonRename', '改名', '', '早起队', 5, (name) => names.push(name));
    await game.until(() => APP.GUI.Search('UICommonRename'));
    await pass(POPPED);
    // Six characters, one more than the limit of 5 passed above, so the name comes back without
    // its last one. Cancelling runs first and must add nothing to the list.
    find('UICommonRename/content/inputName').getComponent(EditBox)!.text = '再睡五分钟吧';
    await press(`UICommonRename/content/${button}`);
  }
  expect(names).toEqual(['再睡五分钟']);
});

it('asks once a day when the player wants it so, and again after the mark is gone', async () => {
  let done = 0;
  // Hides the imported ask within this test. The counter rises when the action runs, whether after
  // OK or straight away.
  const ask = () => DialogCanSkip.ShowMsg('test', '真的？', () => done++);
  ask();
  await game.until(() => APP.GUI.Search('UIDialogCanSkip'));
  await pass(POPPED);
  find('UIDialogCanSkip/content/notToday').getComponent(Toggle)!.isChecked = true;
  await press('UIDialogCanSkip/content/btnOK');
  expect(done).toBe(1);
  // With the mark set, the action runs within the call itself and no dialog is awaited. After
  // Remove the same call has to ask again, so the counter stays at 2 even when the player cancels.
  ask();
  expect(done).toBe(2);
  DialogCanSkip.Remove('test');
  ask();
  expect(done).toBe(2);
  await game.until(() => APP.GUI.Search('UIDialogCanSkip'));
  await pass(POPPED);
  await press('UIDialogCanSkip/content/btnCancel');
  expect(done).toBe(2);
});

it('offers the next rank that has more, or says that none has', async () => {
  const none = '没有了';
  // The same number at every rank means that a higher one brings nothing, so the player is told so
  // and no dialog opens.
  offerRank(() => 3, { none });
  expect(APP.GUI.Search('UIDialog')).toBeNull();
  // More of it is available only from the third rank on
  offerRank((vip) => (vip < 3 ? 1 : 5), { none, go: () => {} });
  await game.until(() => APP.GUI.Search('UIDialog'));
  await pass(POPPED);
  const says = textOf('UIDialog/Content/txtContent');
  // The offer names the difference, 5 - 1 = 4 more times. The rank passed as vip 3 bears the name
  // that GetMilitaryName gives for 4.
  expect([says.includes(GetMilitaryName(4)), says.includes('再来4次')]).toEqual([true, true]);
  await press('UIDialog/Content/btnEnsure');
});

/**
 * Reads the client's bag, while give changes the server's. The two agree only after a moment, so
 * tests wait for held to change before they go on.
 */
const held = (id: number) => APP.DATA.ItemBag.GetCount(id);
const give = (...goods: Amount[]) => game.world.act(() => gain(game.player, goods));

it('leads to what holds the missing coins, and opens as many of it as the player likes', async () => {
  give([item.coinBag, 12]);
  await game.until(() => held(item.coinBag));
  const before = held(item.coin);
  FastGet(item.coin);
  await game.until(() => APP.GUI.Search('UIHowMany'));
  await pass(POPPED);
  // With 12 bags the amount goes to 12, down to 2 and up to 12 again, which the label then
  // confirms.
  for (const button of ['btnMost', 'btnLess10', 'btnMore10'])
    await press(`UIHowMany/content/amount/${button}`);
  expect(textOf('UIHowMany/content/btnOK/label')).toBe('用12个');
  await press('UIHowMany/content/btnOK');
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  // All 12 bags are gone, and 96,000 coins have come out of them, 8,000 for each.
  expect([held(item.coin) - before, held(item.coinBag)]).toEqual([96_000, 0]);
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
});

it('tells where something comes from that nothing holds', async () => {
  FastGet(item.toothbrush);
  await pass(POPPED);
  expect(APP.BIZ.Focus!.activeBranches().map(({ Name }) => Name)).toContain('BIZDialogItemDetail');
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
});

it('tells where coins come from when there is no money box to open', async () => {
  // States what the test depends on: with a bag left, FastGet would ask how many to open instead
  // of telling where coins come from.
  expect(held(item.coinBag)).toBe(0);
  FastGet(item.coin);
  await pass(POPPED);
  expect(textOf('UIWearSheet/content/head/name')).toContain('金币');
  const lines = find('UIWearSheet/content/facts').children.filter(({ active }) => active);
  expect(lines.map((line) => textOf(line.find('way/wayText')!))).toContain('训练室');
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
});

it('offers to sweep for what is missing, and for as many again when nothing is', async () => {
  game.world.act(() => gain(game.player, [[item.alarmClock, 5]]));
  await game.until(() => held(item.alarmClock) >= 5);
  // Both amounts are worked out before the loop starts, with 5 clocks in the bag. Needing 6 gives
  // a sweep up to a total of 6; needing 5 is already met, so the offer is for 5 more.
  for (const [needed, text] of [
    [held(item.alarmClock) + 1, '扫到6个为止'],
    [held(item.alarmClock), '再扫5个'],
  ] as const) {
    ShowItemDetails(item.alarmClock, true, needed);
    await pass(POPPED);
    expect(textOf('UIWearSheet/content/actions/action/lines/text')).toBe(text);
    APP.BIZ.Active('BIZCardGame');
    await pass(POPPED);
  }
});

it('counts spare pieces that make nothing by themselves', async () => {
  ShowItemDetails(item.anyArmsPiece);
  await pass(POPPED);
  expect(textOf('UIWearSheet/content/head/name')).toContain('现有 0');
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
});

it('leads to the machine that takes a ticket, and from there to what else brings it', async () => {
  FastGet(item.lotteryTicket);
  await game.until(() => APP.BIZ.Focus?.Name === 'BIZLotteryMachine');
  await pass(POPPED);
  // The same call as before, but now the machine itself is on the screen. It can't lead there
  // again, so it opens the details of the ticket.
  FastGet(item.lotteryTicket);
  await pass(POPPED);
  expect(APP.BIZ.Focus!.activeBranches().map(({ Name }) => Name)).toContain('BIZDialogItemDetail');
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
});

it('gives what was chosen out of a box', async () => {
  give([item.goldenPieces, 2]);
  await game.until(() => held(item.goldenPieces));
  APP.Helper.BagHelper.UseItem(item.goldenPieces);
  await game.until(() => APP.GUI.Search('UIHowMany'));
  await pass(POPPED);
  // Chooses the second option and leaves the amount alone, so one box of the two is used and
  // brings 10 pieces.
  await press(find('UIHowMany/content/options/view/content').children[1]!);
  await press('UIHowMany/content/btnOK');
  await game.until(() => held(chipOf(91003)));
  expect([held(chipOf(91003)), held(item.goldenPieces)]).toEqual([10, 1]);
});

it.each([
  ['a fraction', { id: item.coinBag, amount: 0.5 }],
  ['less than nothing', { id: item.coinBag, amount: -1 }],
  ['more than there are', { id: item.coinBag, amount: 50 }],
  ['what has no use', { id: item.toothbrush, amount: 1 }],
  ["what the box doesn't hold", { id: item.goldenPieces, amount: 1, group: 903, target: item.diamond }],
  ['what another box holds', { id: item.goldenPieces, amount: 1, group: 902, target: item.coin }],
])('refuses to use %s, and takes nothing', async (_, body) => {
  const before = held(body.id) + 1;
  // One piece is added first, so there is something to use and a refusal can't come merely from an
  // empty bag.
  give([body.id, 1]);
  await game.until(() => held(body.id) === before);
  let reply: unknown = null;
  const take = (award: unknown) => (reply = award);
  // Rows with a group go to the request for boxes with a choice, the others to the plain one. The
  // wait ends through done, which comes after a refusal too, while take runs only for an award;
  // reply therefore stays null.
  await game.done((done) =>
    'group' in body
      ? ask(C2S('cs.UseSelectBox'), body as never, take, done)
      : ask(C2S('cs.UseItem'), body, take, done),
  );
  expect([reply, held(body.id)]).toEqual([null, before]);
});

it('has a picture for everything that can be asked for by a number', async () => {
  const sprite = new Node('picture').addComponent(Sprite);
  // Numbers of several kinds, since each getter understands only some of them. One picture found
  // is enough for a getter to pass.
  const ids = [1, 11, 91001, NewBuffConfig.rows()[0]!.BuffID, FunctionType.Camp];
  const missing = await Promise.all(
    Object.entries(Pictures).map(async ([name, get]) => {
      // All lookups are started before the time passes and awaited after it, so pictures that need
      // a moment to load are counted.
      const found = Promise.all(ids.map((id) => get(id, sprite)));
      await pass(0.1);
      return (await found).some(Boolean) ? [] : name;
    }),
  );
  // Getters that found something gave an empty list, which flat removes; what remains are the
  // names of those without a picture.
  expect(missing.flat()).toEqual([]);
});

it('has somebody or something to stand there for every number', async () => {
  const parent = new Node('place');
  const standing = Object.entries(Figures).map(([name, stand]) => [name, stand(91001, parent)] as const);
  await pass(0.3);
  // Something stands there if the node has got children or a picture of its own. This is asked
  // after a short wait, as figures may fill their node later than they return it.
  const isEmpty = (node: Node) => !node.children.length && !node.getComponent(Sprite)?.picture;
  expect(standing.filter(([, node]) => isEmpty(node)).map(([name]) => name)).toEqual([]);
});
