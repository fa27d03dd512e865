/*
 * Plays gacha draws in a simulated game and checks what the result view has on screen at chosen
 * moments. Most tests open the view directly with made-up awards, while the first makes a real
 * draw that also spends tickets. Time only moves on through `pass` and the game's own helpers, so
 * the seconds here are tied to the timing of the reveal and need adjusting along with it. The last
 * test follows the chain from this view to a held level-up and then a bought card.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { diamonds, item, things } from '../../../content/tables/ids.ts';
import { items } from '../../../server/features/bag.ts';
import { HomeGame, POPPED } from '../../../test/game/home-game.ts';

import { textsOf, within } from '../../../test/game/on-screen.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { GachaType } from '../../core/enums/game.ts';
import { pass, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { celebrateCard } from './bought-cards.ts';
import { ShowLevelUpWhenFree, TryRecordLevelUp } from './held-level-up.ts';

const PARTNERS = 3;

const { find } = within('UIGachaAward/content');
/**
 * Cells scaled to zero are already in the layout but not yet revealed, so they don't count. The
 * list is read anew on each call.
 */
const cells = () => find('scroll/view/layout').children.filter(({ scaleX }) => scaleX > 0);

const tapBeside = () => tap(APP.GUI.Search('UIGachaAward', 'mask/Image')!);

afterEach(() => {
  vi.restoreAllMocks();
});

it('shows ten prizes one by one, and then offers ten more draws', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  await game.popUp('BIZFunctionDesc');
  // Tops the bag up to exactly 20 tickets whatever the saved game holds: with 3 there, it gives
  // 17. Two draws at 10 tickets each then leave 0, as checked at the end.
  game.give(things(item.partnerTicket, 20 - APP.DATA.ItemBag.GetCount(item.partnerTicket)));
  const again = vi.fn();
  const pool = ResTablesConfig.Ins.getTableByName('TableDrawCard')[PARTNERS]!;
  await pass(0.1);
  APP.DATA.DrawCard.Gacha(pool, GachaType.Ten, again);
  await game.until(() => APP.GUI.Search('UIGachaAward'));
  await pass(0.9);
  expect([cells().length < 10, find('btnOneMore').active]).toEqual([true, false]);
  // The first tap may lead from a new partner to the list.
  for (let i = 0; i < 2; i++) {
    await tapBeside();
    await pass(0.3);
  }
  // `again` has run once for the first draw. A second call after the button shows that the view
  // hands the callback on.
  expect([cells().length, find('btnOneMore').active, again.mock.calls.length]).toEqual([10, true, 1]);
  expect(textsOf(find('btnOneMore'))).toEqual(['再抽10次', '10']);
  await tap(find('btnOneMore'));
  await game.until(() => again.mock.calls.length === 2);
  // Nobody taps this time, so the wait must cover the whole reveal.
  await pass(7);
  expect([cells().length, APP.DATA.ItemBag.GetCount(item.partnerTicket)]).toEqual([10, 0]);
  await tap(find('btnConfirm'));
  expect(APP.GUI.Search('UIGachaAward')).toBeNull();
});

it('offers tickets if there are none for another draw', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  game.give(diamonds(100));
  const pool = ResTablesConfig.Ins.getTableByName('TableDrawCard')[PARTNERS]!;
  const { ItemBag } = APP.DATA;
  // Takes the tickets away on the server's side. The client's count of 0 is checked below, before
  // the tap that depends on it.
  game.world.act(() => {
    delete items.of(game.player)[item.partnerTicket];
  });
  await game.popUp('BIZGachaGetNewItem', [{ award: { value: 101051, size: 1 } }], pool, GachaType.One);
  await pass(2);
  expect(ItemBag.GetCount(item.partnerTicket)).toBe(0);
  await tap(find('btnOneMore'));
  await pass(POPPED);
  // The result has closed before the offer opens, so the search for it gives null.
  expect([APP.GUI.Search('UIGachaAward'), APP.GUI.Search('UIConfirmBuy')?.active]).toEqual([null, true]);
});

const SHARDS = 101051;
const award = (value: number) => ({ award: { value, size: 1 } });
/**
 * Undefined as soon as the stage or the whole view is gone, which is how the tests notice that the
 * list has taken over.
 */
const onStage = () =>
  APP.GUI.Search('UIGachaAward', 'PartnerStage/theatre/plate/heroName')?.getComponent(Label)?.text;

it('brings new partners to the stage before the list', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  // The two partners come last among the ten awards but are shown first, in their own order. The
  // eight others never take the stage.
  await game.popUp('BIZGachaGetNewItem', [...Array(8).fill(award(SHARDS)), award(101050), award(101060)]);
  await pass(0.9);
  expect([onStage(), cells().length]).toEqual(['蘑菇大夫', 0]);
  await pass(1.2);
  expect([onStage(), cells().length]).toEqual(['赤尾小狐', 0]);
  await pass(1.2);
  expect([onStage(), cells().length]).toEqual([undefined, 4]);
  await pass(1);
  expect([cells().length, find('btnConfirm').active]).toEqual([10, true]);
});

it('leads to the partner, the list and its end with quick taps', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  await game.popUp('BIZGachaGetNewItem', [...Array(8).fill(award(SHARDS)), award(101060)]);
  const seen: unknown[] = [];
  for (let i = 0; i < 3; i++) {
    await tapBeside();
    await pass(0.2);
    seen.push([onStage(), cells().length]);
  }
  // The first tap leads to the partner, the second starts the list and the third places all nine
  // cells. The buttons follow a moment later.
  expect(seen).toEqual([
    ['赤尾小狐', 0],
    [undefined, 1],
    [undefined, 9],
  ]);
  await pass(0.1);
  expect(find('btnConfirm').active).toBe(true);
});

it('is followed by a new level and a bought month card, one after the other', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  await game.popUp('BIZGachaGetNewItem', [award(SHARDS)]);
  // Lists the names in this fixed order, not in the order of opening. A single name in a result
  // proves that the other two views are waiting.
  const open = () =>
    ['UIGachaAward', 'UILevelUp', 'UIMonthCard'].filter((name) => APP.GUI.Search(name)?.active);
  // The card is bought first but shows last: this view is among the `MOMENTS` that hold it back,
  // and the level-up asks for it again when it closes.
  celebrateCard(1);
  TryRecordLevelUp(APP.DATA.Role.level - 1);
  ShowLevelUpWhenFree();
  await pass(3);
  expect(open()).toEqual(['UIGachaAward']);
  await tap(find('btnConfirm'));
  await pass(1.5);
  expect(open()).toEqual(['UILevelUp']);
  APP.BIZ.GetBranch('BIZLevelUp')!.Leave();
  await pass(1);
  expect(open()).toEqual(['UIMonthCard']);
});
