/*
 * Plays the elite mode through the requests a client would send, mostly against one fresh player
 * whose progress is written straight into its records. `beforeEach` builds that player anew, so
 * teams and victories don't leak from one test into the next. The tests cover the daily limit on a
 * boss, the exchange of cards between the two teams, and a ranking that must hold steady over
 * thirty days. Days pass only when a test moves the world's clock.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import type { RankEntry } from '../../../src/card-game/rules/refuge-replies.ts';
import { EliteBossConfig } from '../../../src/card-game/tables/camp.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { RankTypeMAP } from '../../../src/card-game/tables/enums/modes.ts';
import { users } from '../../features/user.ts';
import { areas } from '../../login/areas.ts';
import { TestPlayer } from '../../testing.ts';
import { DAY } from '../../world/clock.ts';
import { cards } from '../belongings.ts';
import { cast } from '../cast.ts';
import { gain } from '../goods.ts';
import { profiles } from '../player.ts';
import { teamsOf } from '../teams.ts';
import { elites } from './elite.ts';

const teamtype = TeamType.ELITECOPY_TEAM;
const [a, b, c, d, e, f] = cast().map(({ ID }) => ID) as [number, number, number, number, number, number];

let one: TestPlayer;
const ask = (name: string, body: object) => one.ask(name as never, body as never) as never;
const join = (teamid: number, tarpos: number, baseid: number) =>
  ask('cultivate.C2S_KnightOnBattle', { teamtype, teamid, tarpos, baseid });
const teams = () => teamsOf(one.player, teamtype).teams.map(({ baseids }) => baseids.slice(0, 3));

beforeEach(() => {
  one = new TestPlayer();
  one.world.act(() => {
    gain(one.player, [...cast().map((card) => [card.ID, 1] as const), [item.stamina, 1000]]);
    for (const card of Object.values(cards.of(one.player))) card.level = 60;
    profiles.of(one.player).level = 20;
    // Boss stages compare their `OpenParam1` with this number, so a high one opens them without
    // playing the stages before.
    elites.of(one.player).last_sid = 999;
  });
});

test('victories over a boss are limited per day', () => {
  const [{ ID, MaxTimes }] = EliteBossConfig.rows() as [EliteBossConfig];
  const fight = () =>
    ask('mainchapter.C2S_EliteCopyBossChallenge', { sid: ID, team_ids: [1, 2] }) as { is_win: boolean };
  const wins = () => {
    const { boss_wins } = ask('mainchapter.C2S_EliteCopyInfo', {}) as { boss_wins: { value: number }[] };
    return boss_wins[0]?.value ?? 0;
  };
  for (const [place, card] of [a, b, c].entries()) join(1, place, card);
  // The second team is empty
  expect(fight).toThrow('code 1026');
  for (const [place, card] of [d, e, f].entries()) join(2, place, card);
  // The count is read back after each victory, so a win that isn't recorded fails here and not
  // only at the limit.
  for (let i = 1; i <= MaxTimes; i++) {
    expect(fight().is_win).toBe(true);
    expect(wins()).toBe(i);
  }
  expect(fight).toThrow('code 1005');
  one.world.clock.skip(86_400);
  expect(fight().is_win).toBe(true);
});

// After the first three calls the teams start with a and with b, c. Placing c where a stands sends
// a to c's old place, which gives c and b, a.
test('a card can be in only one of the two teams', () => {
  join(1, 0, a);
  join(2, 0, b);
  join(2, 1, c);
  // It swaps places with the card that stood there
  join(1, 0, c);
  expect(teams()).toEqual([
    [c, 0, 0],
    [b, a, 0],
  ]);
  // `all` sets both teams in one request: the first three numbers are team 1, the next three team
  // 2. Thus b leaves team 2, which ends up empty.
  ask('cultivate.C2S_KnightOnBattle', {
    ...{ teamtype, teamid: 1, tarpos: 0, baseid: 0 },
    all: [a, b, d, 0, 0, 0],
  });
  expect(teams()).toEqual([
    [a, b, d],
    [0, 0, 0],
  ]);
});

test("no computer player's best result in a ranking gets worse overnight", () => {
  elites.of(one.player).last_sid = 0;
  users.of(one.player).sid = areas.at(-1)!.ServerId;
  const ranking = () => {
    const { rank } = ask('cs.C2S_CommonRank', { type: RankTypeMAP.RANK_ELITE_COPY }) as { rank: RankEntry[] };
    return new Map(rank.map((entry) => [entry.uid, entry]));
  };
  let before = ranking();
  // With an empty ranking the loop below would compare nothing and still pass.
  expect(before.size).toBeGreaterThan(0);
  for (let day = 0; day < 30; day++) {
    one.player.world.clock.skip(DAY);
    const now = ranking();
    for (const [uid, { score, intime }] of now) {
      // Someone new in the ranking is compared with zero. An unchanged score must also keep its
      // time, because a new time would mean a new result.
      const { score: old = 0, intime: since = 0 } = before.get(uid) ?? {};
      expect(score).toBeGreaterThanOrEqual(old);
      if (score === old) expect(intime).toBe(since);
    }
    before = now;
  }
});
