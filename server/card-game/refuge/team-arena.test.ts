/*
 * Tests the group arena through the same requests that a client sends. The first test moves the
 * clock across the end of a season; the second plays many days of fights to check that the
 * opponents on offer suit players of different growth. Both set up three teams, then ask for
 * opponents before each challenge.
 */
import { expect, test } from 'vitest';
import {
  DAY_START_HOUR,
  FREE_FIGHTS,
  lastFightTime,
  nextSeason,
} from '../../../src/card-game/rules/arena-season.ts';
import { coreCap } from '../../../src/card-game/rules/cores.ts';
import { fillPlaces } from '../../../src/card-game/rules/formation.ts';
import { maxHeartLevel } from '../../../src/card-game/rules/hearts.ts';
import { dealTeams } from '../../../src/card-game/rules/rounds.ts';
import { talentsOf } from '../../../src/card-game/rules/talents.ts';
import { CharacterConfig, GirlHeartConfig } from '../../../src/card-game/tables/cards.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { dayStart } from '../../../src/core/time/calendar.ts';
import { pastOf } from '../../pasts/pasts.ts';
import { TestPlayer } from '../../testing.ts';
import { DAY } from '../../world/clock.ts';
import { cards, exclusives, PLACES } from '../belongings.ts';
import { playerLineUp } from '../fights.ts';
import { cardsByStrength } from '../first-team.ts';
import { Limited } from '../limits-testing.ts';

test('a season ends with a pause without fights, and the next one resets the score', () => {
  const one = new TestPlayer();
  const { clock } = one.world;
  pastOf('grown').cards!(one.player);
  const ask = (name: string, body: object = {}) => one.ask(name as never, body as never) as never;
  const info = (): { score: number } => ask('group_arena.C2S_GroupArenaInfo');
  // A challenge names teams 1 to 3, so each of them gets one card first.
  for (const [i, baseid] of Object.keys(cards.of(one.player)).slice(0, 3).map(Number).entries())
    ask('cultivate.C2S_KnightOnBattle', { teamtype: 6, teamid: i + 1, tarpos: 0, baseid });
  const fight = () => {
    const { rank } = ask('group_arena.C2S_GroupArenaRankFresh') as { rank: { uid: number }[] };
    const body = { uid: rank[0]!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true };
    return ask('group_arena.C2S_GroupArenaChallenge', body) as { score: number };
  };

  // A function, because the clock moves during the test and the day must be worked out again.
  const today = () => dayStart(clock.now(), DAY_START_HOUR);

  clock.set('2027-01-05T12:00');
  const { score } = fight();
  // The score has to leave 1000 here, or the reset at the end would prove nothing.
  expect(score).not.toBe(1000);
  // Only the offered opponents show their teams.
  expect(() => ask('group_arena.C2S_GroupArenaLineup', { uid: one.player.id })).toThrow('code 1028');
  const close = lastFightTime(today());
  // Stops 60 seconds before the last fight time. The score is read before the next fight, which
  // may change it.
  clock.skip(close - clock.now() - 60);
  expect(info().score).toBe(score);
  expect(fight).not.toThrow();
  // From 60 seconds before the close to 60 seconds after it, so fights must now be refused.
  clock.skip(120);
  expect(fight).toThrow('code 1024');
  const next = nextSeason(today());
  // From Sunday evening to Monday morning, in any time zone
  expect([close, next].map((time) => [clock.date(time).getDay(), clock.date(time).getHours()])).toEqual([
    [0, 22],
    [1, 4],
  ]);
  // One minute into the new season the score is back at 1000 and fights are open again.
  clock.skip(next - clock.now() + 60);
  expect(info().score).toBe(1000);
  expect(fight).not.toThrow();
});

/** Raises what gives cards percentages and rates, by a share of its highest level. */
function grow(me: Limited, share: number): void {
  const { player } = me;
  // Rounds down to whole levels: half of 5 is 2, a share of 0 gives 0 and a share of 1 the full
  // level.
  const part = (most: number) => Math.floor(share * most);
  const own = Object.values(cards.of(player));
  // The exclusives must be there before the change below, which raises their levels and looks up
  // one for each card.
  me.own(...own.map(({ id }) => [CharacterConfig.Get(id)!.Exclusive, 1] as const));
  me.change(() => {
    for (const core of Object.values(exclusives.of(player))) core.level = part(coreCap(core.base_id, true));
    for (const card of own) {
      const { Rarity, Rarity2, Exclusive } = CharacterConfig.Get(card.id)!;
      card.upgrade = part(talentsOf(Rarity));
      card.exclusiveid = Object.values(exclusives.of(player)).find(
        ({ base_id }) => base_id === Exclusive,
      )!.id;
      // Cards below this rarity get no heart levels.
      if (Rarity < settingOf('HeartGirlRareLimit')) continue;
      card.heartlevel = GirlHeartConfig.rows().map(({ Entry: key }) => ({
        key,
        value: part(maxHeartLevel(key, Rarity2)),
      }));
    }
  });
}

// The share goes to `grow`. The same limits hold for all three players, so growth alone must not
// make the arena easier or harder.
test.each([
  ['has no gear', 0],
  ['is half grown', 0.5],
  ['is at his maximum', 1],
])('a player who %s wins two of three arena fights, but none with weak teams', (_, share) => {
  const me = Limited.begin();
  grow(me, share);
  const type = TeamType.GROUP_ARENA_TEAM;
  const setTeams = (teams: number[][]) => {
    for (const [i, ids] of teams.entries()) {
      const all = fillPlaces(
        PLACES.map(() => 0),
        [],
        ids,
        PLACES.length,
      );
      me.named('cultivate.C2S_KnightOnBattle', { teamtype: type, teamid: i + 1, tarpos: 0, baseid: 0, all });
    }
  };
  // Sorted from the lowest score up, so the first one is the weakest opponent.
  const offered = () =>
    me.named('group_arena.C2S_GroupArenaRankFresh', {}).rank.toSorted((a, b) => a.score - b.score);
  /** Share of fights won against the weakest opponents on offer. */
  const fight = (days: number): number => {
    const won = Array.from({ length: days * FREE_FIGHTS }, (_, i) => {
      // Waits a day before each group of `FREE_FIGHTS` fights. If that were 5, two days would give
      // 10 fights, with waits before numbers 0 and 5.
      if (i % FREE_FIGHTS === 0) me.wait(DAY);
      const { score: before } = me.named('group_arena.C2S_GroupArenaInfo', {});
      const body = { uid: offered()[0]!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true };
      const { is_win, score } = me.named('group_arena.C2S_GroupArenaChallenge', body);
      // The score must rise with a victory, and must not rise with a defeat.
      expect(score > before).toBe(is_win);
      return is_win;
    });
    return won.filter(Boolean).length / won.length;
  };
  const best = cardsByStrength(me.player);
  // 18 cards are enough for three teams of six.
  setTeams(dealTeams(best.slice(0, 18), 3));
  // Powers are shown in the same measure
  const ownPower = [1, 2, 3].reduce((sum, id) => sum + playerLineUp(me.player, type, id).power!, 0);
  // One decimal place allows a difference below 0.05, so the average power of an opponent's three
  // teams together must lie within about 5% of the player's own.
  for (const { teams } of offered())
    expect(teams.reduce((sum, { power }) => sum + power, 0) / ownPower).toBeCloseTo(1, 1);
  const won = fight(24);
  // Two of three is about 0.67; the bounds leave room for chance over 24 days of fights.
  expect(won).toBeGreaterThan(0.55);
  expect(won).toBeLessThan(0.85);
  // The list runs from strong to weak, so these are the three weakest cards, each alone in a team.
  // Not one fight of a whole day may be won with them.
  setTeams(best.slice(-3).map((id) => [id]));
  expect(fight(1)).toBe(0);
});
