/*
 * Checks that a core's wearer is derived from the cards' records, and when a free general core
 * beats the worn one. Before each test, card 11 wears core 1, while cores 2 and 3 are free.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { APP } from '../../ground/app.ts';
import { beginRecords, cardRecord } from '../testing.ts';

const core = (id: number, base_id: number, level = 1) => ({ id, base_id, level });

let end: () => void;
beforeEach(() => {
  end = beginRecords({
    ExclusiveConfig: [
      { ID: 61, CharactorID: 11, Rare: 2 },
      { ID: 62, Rare: 3 },
      { ID: 63, Rare: 4 },
    ],
  });
  APP.DATA.CardBag.SetData([cardRecord(11, { exclusiveid: 1 }), cardRecord(12)]);
  APP.DATA.ExclusiveBag.SetData([core(1, 62), core(2, 62, 5), core(3, 63)]);
});
afterEach(() => end());

test('a core goes from card to card, whichever the server tells first', () => {
  const { CardBag, ExclusiveBag } = APP.DATA;
  expect(ExclusiveBag.Get(1)!.ownerId).toBe(11);
  // The new wearer comes first; card 11 gives the core up through the default `exclusiveid` 0.
  CardBag.OpData({ update: [cardRecord(12, { exclusiveid: 1 }), cardRecord(11)] });
  expect(ExclusiveBag.Get(1)!.ownerId).toBe(12);
  expect(CardBag.Get(11)!.exclusive).toBeUndefined();
});

test.each([
  ['of more levels', [], true],
  ['that is rarer', [2], true],
  ['without any that is free', [2, 3], false],
])('a general core %s is better than the one worn', (_, gone, expected) => {
  const { ExclusiveBag } = APP.DATA;
  ExclusiveBag.OpData({ delete: gone });
  // No core of kind 61 is in the bag, so rarity decides (4 over 3), or level at equal rarity (5
  // over 1).
  expect(ExclusiveBag.BestFreeLevel(ExclusiveBag.Get(1)!, 61)).toBe(expected);
});
