/*
 * Checks `leastGain` on a real pool whose `chances` are replaced by known ones.
 */
import { expect, test } from 'vitest';
import '../../server/card-game/tables.ts';
import { poolOf, wishRuleOf } from '../../src/card-game/rules/draws.ts';
import { DrawCardType, DrawType } from '../../src/card-game/tables/enums/cards.ts';
import { leastGain } from './check-wishes.ts';

// Three wishes sharing 40 % get 0.4 / 3 each, against 1 / 4 without wishes: a factor of about
// 0.53.
test.each([
  ['three wishes among four cards share 40 %', 40, (4 / 3) * 0.4],
  ['and 90 %', 90, (4 / 3) * 0.9],
])('%s of the golden chance', (_, wished, gain) => {
  const pool = poolOf(DrawType.card, DrawCardType.Normal, 1)!;
  const chances = new Map([
    [3, wished],
    [4, 100 - wished],
  ]);
  expect(leastGain({ ...pool, chances }, wishRuleOf(DrawType.card, DrawCardType.Normal, pool))).toBeCloseTo(
    gain,
  );
});
