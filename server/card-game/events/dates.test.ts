/*
 * Checks, through a test player's requests, that dates govern draws, purchases and the payout of
 * unclaimed event rewards. Each test starts with a fresh player at a fixed noon, with a level and
 * funds already given. The tests share the configuration rows, so they change them through a
 * helper that notes how to restore them afterwards.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import { request } from '../../../src/card-game/rules/events/boards.ts';
import { boxOf, machines } from '../../../src/card-game/rules/events/machines.ts';
import { stepsOf } from '../../../src/card-game/rules/events/steps.ts';
import { Board, type RewardBoard } from '../../../src/card-game/tables/enums/events.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { OperationType as Kind } from '../../../src/card-game/tables/enums/shops.ts';
import { ActivityEquipmentConfig, ActivityTimeConfig } from '../../../src/card-game/tables/shops.ts';
import { serverDay } from '../../features/functions.ts';
import { TestPlayer } from '../../testing.ts';
import { gain } from '../goods.ts';
import { profiles } from '../player.ts';

let one: TestPlayer;
const ask = (name: string, body: object) => one.ask(name as never, body as never);
const take = (board: RewardBoard, id: number) => ask(...request(board, id));
const draw = () => ask(machines[Board.Pet].ask, { count: 1, awardid: boxOf(Board.Pet).id });
const pass = (to: string) => {
  one.world.clock.set(to);
  ask('C2S_KeepAlive', {});
};

const changed: (() => void)[] = [];
/** Changes a row until the end of the test. */
function change<Row extends object>(row: Row, values: Partial<Row>): void {
  const before = { ...row };
  changed.push(() => Object.assign(row, before));
  Object.assign(row, values);
}

beforeEach(() => {
  one = new TestPlayer();
  // A Tuesday
  one.world.clock.set('2027-03-02T12:00');
  ask('cs.C2S_Flush', {});
  one.world.act(() => {
    profiles.of(one.player).level = 60;
    gain(one.player, [
      [item.diamond, 10_000],
      [item.petTicket, 10],
    ]);
  });
});
afterEach(() => {
  for (const undo of changed.splice(0)) undo();
});

const pets = () => ActivityTimeConfig.Get(Kind.PetActivity)!;
// The changes are functions because this table is built on loading, before `beforeEach` has set
// `one`, whose server day some of them need. Months in these dates count from 0: at noon on 2
// March, `2027|2|2|13` is still an hour ahead, while `2027|2|2|12` has just been reached.
test.each([
  ['without a type', () => change(pets(), { StartTime: 900, RewardTime: 901 }), true],
  [
    'on its last day',
    () => change(pets(), { OpenType: 1, StartTime: 1, RewardTime: serverDay(one.player) }),
    true,
  ],
  [
    'a day later',
    () => change(pets(), { OpenType: 1, StartTime: 1, RewardTime: serverDay(one.player) - 1 }),
    false,
  ],
  [
    'before its date',
    () => change(pets(), { OpenType: 2, StartTime: '2027|2|2|13', EndTime: '2027|3|1' }),
    false,
  ],
  ['on its date', () => change(pets(), { OpenType: 2, StartTime: '2027|2|2|12', EndTime: '2027|3|1' }), true],
  ['before its round', () => change(ActivityEquipmentConfig.Get(2)!, { Round: [90_000] }), false],
])('an event %s: draws and purchases are possible: %s', (_, set, isOpen) => {
  set();
  const [offer] = stepsOf(Board.PetShop);
  for (const spend of [draw, () => take(Board.PetShop, offer!.id)])
    if (isOpen) spend();
    else expect(spend).toThrow('code 1025');
});

test('rewards that were earned before an event ended reach the player once, and later days earn nothing', () => {
  const [first] = stepsOf(Board.PetTasks);
  // These dates mean 1 to 3 March, so at 08:00 on 3 March the event is already over and its earned
  // rewards are due.
  change(pets(), { OpenType: 2, StartTime: '2027|2|1', EndTime: '2027|2|3' });
  /** Whether the home screen shows rewards from the event. */
  const isGiven = (day: string) => {
    pass(`${day}T08:00`);
    const told = one.heard.filter(({ name }) => String(name) === 'cs.S2C_NotifyNewMail');
    ask('cs.C2S_NotifyReadedMail', {});
    return told.some(({ body }) => (body as { from: number[] }).from.includes(FunctionType.PetAct));
  };
  expect(isGiven('2027-03-03')).toBe(true);
  expect(() => take(Board.PetTasks, first!.id)).toThrow('code 1025');
  // The clock only moves forward here. 8 and 15 March are Mondays, so this also covers the ends of
  // weeks.
  expect(['2027-03-04', '2027-03-08', '2027-03-15'].map(isGiven)).toEqual([false, false, false]);
});

test('the week sells one more thing each day, however often the player signs in', () => {
  const buy = (id: number) => () => take(Board.RedLimit, id);
  buy(1)();
  buy(2)();
  // Tuesday is day 2 of the week, so thing 3 is still closed. Sunday is day 7 of the same week, so
  // 3 to 7 can all be bought then, although the player missed the days between.
  expect(buy(3)).toThrow('code 1004');
  pass('2027-03-07T08:00');
  for (const id of [3, 4, 5, 6, 7]) buy(id)();
});
