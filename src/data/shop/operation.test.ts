/*
 * Feeds month card messages to a fresh `Operation` and checks which privileges result, on the real
 * tables that `startGame` loads.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { PrivilegeSubType } from '../../core/enums/game.ts';
import { startGame } from '../../start/testing.ts';
import { Operation } from './operation.ts';

const { NoAd, AutoSelect, AFKMaxTime, AbyssAdditionalBuyCount } = PrivilegeSubType;
const VALUE = 1;
const PRIVILEGE = 2;

beforeAll(startGame);

/**
 * Lists the kinds granted; 99 has no table row and must never appear.
 */
const granted = (operation: Operation) =>
  [NoAd, AutoSelect, AFKMaxTime, AbyssAdditionalBuyCount, 99].filter((kind) =>
    operation.CheckPrivilege(kind),
  );

test('each month card grants its own privileges while it is valid', () => {
  const operation = new Operation();
  expect(granted(operation)).toEqual([]);
  operation.OnWeekMonth({ cards: [{ recharge_id: VALUE, state: 1 }] });
  expect(granted(operation)).toEqual([AFKMaxTime, AbyssAdditionalBuyCount]);
  // The message names the card by id 1, but it is stored under product id 1001, with defaults for
  // absent fields.
  expect(operation.week_month[1001]).toMatchObject({ awarded: false, nextreward_time: 0, awarded_times: 0 });

  // The update carries no `state`, which counts as 0, so the first card's privileges end while the
  // second card's begin.
  operation.OpWeekMonth({ insert: [{ recharge_id: PRIVILEGE, state: 1 }], update: [{ recharge_id: VALUE }] });
  expect(granted(operation)).toEqual([NoAd, AutoSelect]);
  operation.OpWeekMonth({ delete: [PRIVILEGE] });
  expect(Object.keys(operation.week_month)).toEqual(['1001']);
  operation.Clear();
  expect(operation.GetWeekMonthData()).toEqual({});
});

test('an unknown card is skipped, others are kept', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const operation = new Operation();
  operation.OnWeekMonth({ cards: [{ recharge_id: 9 }, { recharge_id: PRIVILEGE, state: 1 }] });
  // Id 9 has no row: one logged error, and the loop goes on to the valid card.
  expect(error).toHaveBeenCalledOnce();
  expect(operation.IsMonthCardActive(1002)).toBe(true);
});
