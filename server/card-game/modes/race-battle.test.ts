import { expect, test } from 'vitest';
import { CHAMPION_REWARD } from '../../../src/card-game/rules/race-battle.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { DAY, HOUR } from '../../world/clock.ts';
import { cast } from '../cast.ts';
import { Limited } from '../limits-testing.ts';

const signUp = (one: Limited) => one.named('cs.C2S_RaceBattleSignup', { confirm: true });
const fetchRewards = (one: Limited) => one.named('cs.C2S_RaceBattleGetRace', {}).awards;

test('the reward of a tournament stays the same, however late it is fetched', () => {
  const [quick, late] = [Limited.begin(), Limited.begin()];
  for (const me of [quick, late]) {
    me.waitUntil(me.world.clock.midnight() + DAY + 5 * HOUR);
    signUp(me);
    me.waitUntil(me.world.clock.midnight() + DAY);
  }
  const awards = fetchRewards(quick);
  expect(awards.map(({ value }) => value)).toContain(CHAMPION_REWARD[0]![0]);

  // Meanwhile, somebody else signs up every day
  const other = new Limited(late.world, 2);
  const { ID } = cast()[0]!;
  other.named('cs.C2S_Flush', {});
  other.own([ID, 1]);
  other.reachCardLevel(60);
  other.team(TeamType.MAIN_TEAM, 1, ID);
  for (let day = 0; day < 10; day++) {
    other.waitUntil(late.world.clock.midnight() + 5 * HOUR);
    signUp(other);
    other.waitUntil(late.world.clock.midnight() + DAY);
  }
  expect(fetchRewards(late)).toEqual(awards);
  expect(fetchRewards(late)).toEqual([]);
});
