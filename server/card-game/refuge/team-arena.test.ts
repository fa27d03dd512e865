import { expect, test } from 'vitest';
import { DAY_START_HOUR, lastFightTime, nextSeason } from '../../../src/card-game/rules/arena-season.ts';
import { fillPlaces } from '../../../src/card-game/rules/formation.ts';
import { dealTeams } from '../../../src/card-game/rules/rounds.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { dayStart } from '../../../src/core/time/calendar.ts';
import { pastOf } from '../../pasts/pasts.ts';
import { TestPlayer } from '../../testing.ts';
import { cards, PLACES } from '../belongings.ts';
import { cardsByStrength } from '../first-team.ts';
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
  // Only the offered opponents show their teams.
  expect(() => ask('group_arena.C2S_GroupArenaLineup', { uid: one.player.id })).toThrow('code 1028');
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

test('opponents in the arena match all cards of a player: he wins two of three fights, but none with weak teams', () => {
  const me = Limited.begin();
  const setTeams = (teams: number[][]) => {
    for (const [i, ids] of teams.entries()) {
      const all = fillPlaces(
        PLACES.map(() => 0),
        [],
        ids,
        PLACES.length,
      );
      const team = { teamtype: TeamType.GROUP_ARENA_TEAM, teamid: i + 1, tarpos: 0, baseid: 0 };
      me.named('cultivate.C2S_KnightOnBattle', { ...team, all });
    }
  };
  /** Share of fights won. */
  const fight = (times: number): number => {
    me.named('group_arena.C2S_GroupArenaInfo', {});
    me.set('card arena today', { left: times });
    const won = Array.from({ length: times }, () => {
      const { score: before } = me.named('group_arena.C2S_GroupArenaInfo', {});
      const [first] = me.named('group_arena.C2S_GroupArenaRankFresh', {}).rank;
      const body = { uid: first!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true };
      const { is_win, score } = me.named('group_arena.C2S_GroupArenaChallenge', body);
      expect(score > before).toBe(is_win);
      return is_win;
    });
    return won.filter(Boolean).length / times;
  };
  const best = cardsByStrength(me.player);
  setTeams(dealTeams(best.slice(0, 18), 3));
  const share = fight(240);
  expect(share).toBeGreaterThan(0.5);
  expect(share).toBeLessThan(0.85);
  setTeams(best.slice(-3).map((id) => [id]));
  expect(fight(5)).toBe(0);
});
