import { expect, test } from 'vitest';
import { DAY_START_HOUR, lastFightTime, nextSeason } from '../../../src/card-game/rules/arena-season.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { dayStart } from '../../../src/core/time/calendar.ts';
import { pastOf } from '../../pasts/pasts.ts';
import { TestPlayer } from '../../testing.ts';
import { cards } from '../belongings.ts';
import { cast } from '../cast.ts';
import { Limited } from '../limits-testing.ts';

test('a season ends with a pause without fights, and the next one resets the score', () => {
  const one = new TestPlayer();
  const { clock } = one.world;
  pastOf('grown').cards!(one.player);
  const ask = (name: string, body: object = {}) => one.ask(name as never, body as never) as never;
  const info = (): { score: number } => ask('group_arena.C2S_GroupArenaInfo');
  for (const [i, baseid] of Object.keys(cards.of(one.player)).slice(0, 3).map(Number).entries())
    ask('cultivate.C2S_KnightOnBattle', { teamtype: 6, teamid: i + 1, tarpos: 0, baseid });
  const fight = () => {
    const { rank } = ask('group_arena.C2S_GroupArenaRankFresh') as { rank: { uid: number }[] };
    const body = { uid: rank[0]!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true };
    return ask('group_arena.C2S_GroupArenaChallenge', body) as { score: number };
  };

  const today = () => dayStart(clock.now(), DAY_START_HOUR);

  clock.set('2027-01-05T12:00');
  const { score } = fight();
  expect(score).not.toBe(1000);
  const close = lastFightTime(today());
  clock.skip(close - clock.now() - 60);
  expect(info().score).toBe(score);
  expect(fight).not.toThrow();
  clock.skip(120);
  expect(fight).toThrow('code 1024');
  const next = nextSeason(today());
  // From Sunday evening to Monday morning, in any time zone
  expect([close, next].map((time) => [clock.date(time).getDay(), clock.date(time).getHours()])).toEqual([
    [0, 22],
    [1, 4],
  ]);
  clock.skip(next - clock.now() + 60);
  expect(info().score).toBe(1000);
  expect(fight).not.toThrow();
});

test('a victory raises the score of the arena, and a defeat lowers it', () => {
  const me = Limited.begin();
  const ids = cast().map(({ ID }) => ID);
  /** Opponents have cards of about the player's level. */
  const fight = (cardLevel: number, playerLevel: number) => {
    me.reachCardLevel(playerLevel);
    me.change(() => {
      for (const card of Object.values(cards.of(me.player))) card.level = cardLevel;
    });
    const { score: before } = me.named('group_arena.C2S_GroupArenaInfo', {});
    const [first] = me.named('group_arena.C2S_GroupArenaRankFresh', {}).rank;
    const body = { uid: first!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true };
    const { is_win, score } = me.named('group_arena.C2S_GroupArenaChallenge', body);
    return [is_win, Math.sign(score - before)];
  };
  for (const teamid of [1, 2, 3]) me.team(TeamType.GROUP_ARENA_TEAM, teamid, ...ids.splice(0, 6));
  expect([fight(60, 12), fight(1, 60)]).toEqual([
    [true, 1],
    [false, -1],
  ]);
});
