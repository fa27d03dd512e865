/*
 * Checks that calendar days, and not blocks of 24 hours, decide when daily things begin and end
 * while a time zone changes its offset. A `Date` subclass computes the zone from UTC alone, so the
 * zone of the machine doesn't matter. The world's clock hands out these dates, and is set once
 * before the change and once after it.
 */
import { expect, test } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { activityState } from '../features/activities.ts';
import { energy } from '../features/energy.ts';
import { cards } from '../features/month-cards.ts';
import { deliver } from '../login/orders.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { HOUR } from './clock.ts';
import { memoryStorage } from './storage.ts';
import { World } from './world.ts';

const MONTH_CARD = 1001;
const CHANGE = Date.parse('2027-03-28T02:00Z');

/** Dates in a time zone that is UTC until `CHANGE`, and `hours` ahead from then on. */
function datesOfZone(hours: number) {
  const offset = (time: number) => (time < CHANGE ? 0 : hours * HOUR * 1000);
  return class extends Date {
    /**
     * A shifted copy whose UTC fields read as the zone's local time: with 1 hour forward, 02:00Z
     * gives 03:00. Setters may change it freely, as each access creates a new one.
     */
    private get local(): Date {
      return new Date(this.getTime() + offset(this.getTime()));
    }
    override getFullYear = () => this.local.getUTCFullYear();
    override getMonth = () => this.local.getUTCMonth();
    override getDate = () => this.local.getUTCDate();
    override getDay = () => this.local.getUTCDay();
    override getHours = () => this.local.getUTCHours();
    override setHours = (...time: [number]) => this.setLocal(this.local.setUTCHours(...time));
    override setDate = (day: number) => this.setLocal(this.local.setUTCDate(day));
    /**
     * The offset depends on the UTC time that is sought, so a first guess takes the offset at the
     * local number itself, and the guess then decides. With 1 hour forward, 03:30 guesses 02:30Z,
     * which is after the change, so the hour stays subtracted.
     */
    private setLocal(local: number): number {
      return this.setTime(local - offset(local - offset(local)));
    }
  };
}

test.each([
  ['forward', 1],
  ['back', -1],
])('after the clocks have gone %s, days still begin at midnight', (_, hours) => {
  const world = new World(memoryStorage(), 1, true);
  const { clock } = world;
  const ZoneDate = datesOfZone(hours);
  clock.date = (time = clock.now()) => new ZoneDate(time * 1000);
  clock.set('2027-03-26T23:30Z');
  const client = new TestPlayer(world);
  const { player } = client;
  const hoursOf = (...times: number[]) => times.map((time) => clock.date(time).getHours());
  const mealHours = () => new Set(hoursOf(...energy.of(player).meals.map(({ id }) => Number(id))));
  const usual = mealHours();
  world.act(() => deliver(player, MONTH_CARD));
  const bought = clock.day();
  clock.set('2027-03-29T20:00Z');
  client.ask('C2S_KeepAlive', {});

  for (const id of [activityId.dayGifts, activityId.weekGifts]) {
    const { start, end } = activityState(player, tables.TableActivity[id]!);
    expect(hoursOf(start, end)).toEqual([0, 0]);
  }
  expect(mealHours()).toEqual(usual);
  const [card] = Object.values(cards.of(player));
  // Adding 30 times 24 hours to a midnight before the change would give 23:00 of the day before
  // when the clocks go back, and so 29 here.
  expect(clock.day(card!.expired_time) - bought).toBe(30);
});
