/*
 * Moves the clock of a world in memory and checks which activities the client is told are open on
 * two dates.
 */
import { expect, test } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { TestPlayer } from '../testing.ts';
import { memoryStorage } from '../world/storage.ts';
import { World } from '../world/world.ts';

interface Act {
  actId: number;
  start: number;
  end: number;
  state: number;
}

test('activities open and close by the day', () => {
  const world = new World(memoryStorage(), 1, true);
  world.clock.set('2024-05-14T12:00');
  const client = new TestPlayer(world);
  // Sets the time, asks for a flush and gathers the ids with state 1 from the activity messages
  // heard, which come one per `big_type`.
  const openAt = (time: string) => {
    world.clock.set(time);
    client.ask('C2S_Flush', {});
    const acts = client.heard
      .filter(({ name }) => name === 'S2C_GetActInfo')
      .flatMap(({ body }) => (body.infos as { acts: Act[] }).acts);
    return acts.filter(({ state }) => state === 1).map(({ actId }) => actId);
  };
  const { challenge, festival, levelFund, offer } = activityId;
  const tuesday = openAt('2024-05-14T12:00');
  expect(tuesday).toEqual(expect.arrayContaining([challenge + 1, festival, levelFund]));
  expect(tuesday).not.toContain(offer);
  // Eight days later it is a Wednesday, so the next weekday's challenge has its turn.
  const nextWeek = openAt('2024-05-22T12:00');
  expect(nextWeek).toEqual(expect.arrayContaining([challenge + 2, levelFund]));
  // The filter names any activity that is wrongly still open.
  expect([challenge + 1, festival].filter((id) => nextWeek.includes(id))).toEqual([]);
});
