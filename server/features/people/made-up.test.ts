/*
 * Checks through a client's requests that computer-run players get stronger as their server ages,
 * and have power from the first sign-in. The first test moves one world's clock only forward and
 * reads rankings after each jump.
 */
import { expect, test } from 'vitest';
import type { ArenaTeam, EleRank, Friend } from '../../../src/codec/index.ts';
import { RankType } from '../../../src/core/enums/social.ts';
import { areas } from '../../login/areas.ts';
import { TestPlayer } from '../../testing.ts';
import type { Plain } from '../../wire/bodies.ts';
import { users } from '../user.ts';

test("made-up players and the arena's robots grow with the age of their server", () => {
  const client = new TestPlayer();
  const { clock } = client.world;
  client.world.act(() => {
    // A server missing from the list would count as 30 days old, and its best player would start
    // at level 47.
    users.of(client.player).sid = areas.at(-1)!.ServerId;
  });
  const start = clock.now();
  const firstPlaces = (days: number) => {
    clock.set(new Date((start + days * 86_400) * 1000));
    client.ask('C2S_KeepAlive', {});
    return client.ask('C2S_ArenaRank', { page: 0 }).ranks as Plain<ArenaTeam>[];
  };
  const levels = [0, 7, 30, 90].map((days) => firstPlaces(days)[0]!.lv!);
  // Levels follow 15 times the cube root of 1 + days: after 7 days 15 * 2 = 30, after 30 days 15 *
  // 3.14 = 47.
  expect(levels).toEqual([15, 30, 47, 67]);

  const [first, robot] = firstPlaces(91);
  expect([first!.isRobot, robot!.isRobot]).toEqual([false, true]);
  // With 0 digits, the ratio may differ from 1 by less than 0.5.
  expect(first!.power! / robot!.power!).toBeCloseTo(1, 0);

  // At the highest level, the first one still leads the ranking of main stages
  firstPlaces(200);
  const [leader] = client.ask('C2S_GetEleRank', { rank_id: RankType.Main }).ranks as Plain<EleRank>[];
  expect(leader!.level).toBe(80);
});

test('the first sign-in on a server already shows how strong its made-up players are', () => {
  const { heard } = new TestPlayer();
  const { body } = heard.find(({ name }) => name === 'S2C_GetFriendList')!;
  const strangers = body.recommends as Plain<Friend>[];
  // An empty list would pass the next check without proving anything.
  expect(strangers.length).toBeGreaterThan(0);
  expect(strangers.filter(({ power }) => !power)).toEqual([]);
});
