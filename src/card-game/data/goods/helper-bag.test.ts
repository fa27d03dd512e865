/*
 * Tests `BagHelper` against a small set of config rows and a faked bag. Each test sets counts in
 * `held`, which the stubbed `GetCount` reads, and then checks either the piece rules or which
 * dialog, toast or request `UseItem` leads to.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../ground/app.ts';
import { ItemMinorType as Minor } from '../../tables/enums/cards.ts';
import { beginRecords, cardRecord } from '../testing.ts';

const held: Record<number, number> = {};
const Additive = vi.fn();
const Show_AutoClose = vi.fn();

let end: () => void;
beforeEach(() => {
  end = beginRecords({
    parameters: { AssociatedTreasureBox: [51, 52], RarityHaveAwakeSkillNum: [0, 0, 2] },
    CharacterConfig: [{ ID: 11, Rarity: 3 }],
    GiftCostConfig: [1, 2].map((GiftType) => ({ Rarity: 3, GiftType, CostNum: [0, 10 * GiftType] })),
    DebrisComposeConfig: [{ ID: 3, Rare: 3, NeedCount: 30 }],
    ItemConfig: [
      { ID: 11, MajorType: 3, Rare: 3 },
      { ID: 41, MinorType: Minor.Piece_Card, ItemEffect: 11 },
      { ID: 51, MinorType: Minor.BindItem },
      { ID: 52, name: '钥匙' },
      { ID: 53, MinorType: Minor.GIRL_Choose },
    ],
  });
  // Emptied in place, since the stub below reads this same object.
  for (const id in held) delete held[id];
  Object.assign(APP.DATA.ItemBag, { GetCount: (id: number) => held[id] ?? 0 });
  Object.assign(APP, { BIZ: { Additive }, Tips: { Show_AutoClose } });
  // The tests read `mock.calls[0]`, so calls from an earlier test must be gone.
  vi.clearAllMocks();
});
afterEach(() => end());

test('pieces make a card that the player lacks, and open talents of one that he has', () => {
  const { BagHelper } = APP.Helper;
  const can = (count: number) => {
    held[41] = count;
    return [BagHelper.IsPieceNumCansynthesis(41), BagHelper.IsPieceNumCanAwake(41)];
  };
  // The card is missing, so only the `NeedCount` of 30 matters.
  expect([can(29), can(30)]).toEqual([
    [false, false],
    [true, false],
  ]);
  APP.DATA.CardBag.SetData([cardRecord(11, { upgrade: 1 })]);
  // Now the card is owned, which rules out making it. The next talent costs 20, from the
  // `GiftType` 2 row; the other row holds 10.
  expect([can(19), can(20)]).toEqual([
    [false, false],
    [false, true],
  ]);
  APP.DATA.CardBag.SetData([cardRecord(11, { upgrade: 2 })]);
  // No further talent has a cost, so even 999 pieces open nothing.
  expect(can(999)).toEqual([false, false]);
});

test('a box with a choice opens a dialog, and a bound box needs its counterpart', () => {
  const { BagHelper } = APP.Helper;
  const send = vi.spyOn(BagHelper, 'SendUseNormalItem').mockImplementation(() => {});
  Object.assign(held, { 51: 1, 53: 2 });
  BagHelper.UseItem(53);
  expect(Additive.mock.calls[0]![0]).toBe('BIZUseSelectBox');
  // With one box held, no amount dialog opens and the check for item 52 is reached.
  BagHelper.UseItem(51);
  expect([Show_AutoClose.mock.calls[0]![0], send.mock.calls.length]).toEqual(['less_item 钥匙', 0]);
  held[52] = 1;
  BagHelper.UseItem(51);
  // The spy replaces the whole method, so the missing `done` arrives as undefined, not as the
  // default callback.
  expect(send).toHaveBeenCalledWith(51, 1, undefined);
});
