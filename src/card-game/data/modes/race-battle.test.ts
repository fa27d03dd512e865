/*
 * Feeds server messages straight into the tournament's record and reads back what it derives: the
 * match to show first, the flags for staying or dropping out, and the ranks. Opening hours are
 * checked by moving the clock. Each test starts from fresh records, since the flags depend on the
 * steps received before.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../ground/app.ts';
import { type RaceMatch, Race_Step as Step } from '../../rules/race-battle.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { beginRecords, setNow } from '../testing.ts';
import './race-battle.ts';

const ME = 7;
const match = (id: number, more: Partial<RaceMatch> = {}): RaceMatch => ({
  ...{ id, uid: 100 + id, match_uid: 200 + id, win_num: 0, match_win_num: 0, fv: 1, match_fv: 1 },
  ...more,
});

let end: () => void;
beforeEach(() => {
  end = beginRecords({
    FunctionOpenConfig: [{ ID: FunctionType.RaceBattle }],
    parameters: { RaceSportsOpenWeekDay: [3] },
  });
  // The knock-out finds the player's match by id, but the ranking finds his row by name, so both
  // are needed.
  Object.assign(APP.DATA.Role, { id: ME, name: 'me' });
});
afterEach(() => {
  vi.restoreAllMocks();
  end();
});

// A match counts with the stronger of its two teams. In the first case, match 1 is already decided
// by its two wins, so its 999 is passed over and 900 beats 700.
test.each([
  [
    'the strongest open match',
    [match(1, { win_num: 2, fv: 999 }), match(2, { fv: 700 }), match(3, { fv: 900 })],
    3,
  ],
  ['the first of equals', [match(2, { fv: 700 }), match(3, { match_fv: 700 })], 2],
  ['the own one, however weak', [match(2, { match_uid: ME }), match(3, { fv: 900 })], 2],
])('shows %s first', (_, matches, first) => {
  const { RaceBattle } = APP.DATA;
  RaceBattle.OnRaceBattleActState({ state_id: Step.Eight2Four, match: matches });
  expect(RaceBattle.pre_id).toBe(first);
});

test('sets the flags for staying in the knock-out and for dropping out of it', () => {
  const { RaceBattle } = APP.DATA;
  const flags = (state_id: Step, uid: number) => {
    RaceBattle.OnRaceBattleActState({ state_id, match: [match(5, { uid })] });
    return [RaceBattle.need_show_rise_up, RaceBattle.need_show_rise_down];
  };
  // No earlier step had the player in it, so there is nothing yet to stay in or drop out of.
  expect(flags(Step.Eight2Four, ME)).toEqual([false, false]);
  expect(flags(Step.Four2Two, ME)).toEqual([true, false]);
  expect(flags(Step.Final, 1)).toEqual([false, true]);
  // After a lost link, the server sends the same again
  expect(flags(Step.Final, 1)).toEqual([false, true]);
  // The final is shown as match 7 whatever id was sent, here 5.
  expect(RaceBattle.pre_id).toBe(7);
});

test('is open on its days from four in the morning', () => {
  const openAt = (day: number, hour: number, minute: number) => {
    setNow(APP.TIME.GetTimeManyParams(2027, 0, day, hour, minute));
    return APP.DATA.RaceBattle.IsRaceBattleOpen();
  };
  // The sixth is a Wednesday
  expect([openAt(6, 3, 59), openAt(6, 4, 0), openAt(7, 12, 0)]).toEqual([false, true, false]);
});

test('equal scores share a rank, and the next one takes the next number', () => {
  const { RaceBattle } = APP.DATA;
  const mems = [50, 50, 40].map((score, i) => ({ name: i === 2 ? 'me' : 'other', score, vip: 1 }));
  // The rank rises only when the score changes, and the player's own is that of the row with his
  // name: 40, rank 2.
  RaceBattle.OnCampActivityRank({ rank: { mems, score: 40 } });
  expect(RaceBattle.rank_info?.mems.map(({ rank }) => rank)).toEqual([1, 1, 2]);
  expect(RaceBattle.rank_info?.selfrank).toBe(2);
});
