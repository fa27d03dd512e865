/*
 * Tests the rewards of the tournament by moving the clock of a world through sign-up, matches and
 * the end of the day. They cover rewards fetched late, rewards replaced by a new sign-up, and
 * cheers for winners and losers.
 */
import { expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import { CHAMPION_REWARD, winnerOf } from '../../../src/card-game/rules/race-battle.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { DAY, HOUR } from '../../world/clock.ts';
import { cast } from '../cast.ts';
import { Limited } from '../limits-testing.ts';

/**
 * `confirm` lets a team with empty places sign up.
 */
const signUp = (one: Limited) => one.named('cs.C2S_RaceBattleSignup', { confirm: true });
const fetchRewards = (one: Limited) => one.named('cs.C2S_RaceBattleGetRace', {}).awards;

test('the reward of a tournament stays the same, however late it is fetched', () => {
  const [quick, late] = [Limited.begin(), Limited.begin()];
  for (const me of [quick, late]) {
    me.waitUntil(me.world.clock.midnight() + DAY + 5 * HOUR);
    signUp(me);
    me.waitUntil(me.world.clock.midnight() + DAY);
  }
  // The champion's item must be among the rewards, so the comparison further down can't pass with
  // two empty lists.
  const awards = fetchRewards(quick);
  expect(awards.map(({ value }) => value)).toContain(CHAMPION_REWARD[0]![0]);

  // Meanwhile, somebody else signs up every day
  const other = new Limited(late.world, 2);
  const { ID } = cast()[0]!;
  other.named('cs.C2S_Flush', {});
  other.own([ID, 1]);
  other.reachCardLevel(60);
  other.team(TeamType.MAIN_TEAM, 1, ID);
  // Each sign-up drops old entries from the list that results are worked out from. Ten days go
  // past the limit of seven, so the entry of `late` survives only because its reward is still
  // awaited.
  for (let day = 0; day < 10; day++) {
    other.waitUntil(late.world.clock.midnight() + 5 * HOUR);
    signUp(other);
    other.waitUntil(late.world.clock.midnight() + DAY);
  }
  expect(fetchRewards(late)).toEqual(awards);
  expect(fetchRewards(late)).toEqual([]);
});

test('a reward that a new sign-up replaces shows at home', () => {
  const me = Limited.begin();
  const waitForSignUp = () => me.waitUntil(me.world.clock.midnight() + DAY + 5 * HOUR);
  waitForSignUp();
  signUp(me);
  waitForSignUp();
  me.named('cs.C2S_NotifyReadedMail', {});
  signUp(me);
  expect(fetchRewards(me)).toEqual([]);
  me.named('cs.C2S_Flush', {});
  const { body } = me.heard.find(({ name }) => String(name) === 'cs.S2C_NotifyNewMail')!;
  expect(body.from).toEqual([FunctionType.RaceBattle]);
});

test('only those who cheered for the winner of a match are rewarded', () => {
  const rewardsAfter = (side: 'uid' | 'match_uid') => {
    const me = Limited.begin();
    // `race` is read only when this is called, by which time the next request has set it.
    const history = () => me.named('cs.C2S_RaceBattleMatchHistory', { race }).history;
    me.waitUntil(me.world.clock.midnight() + 18 * HOUR);
    const { race } = me.named('cs.C2S_RaceBattleGetRace', {});
    me.named('cs.C2S_RaceBattleSupport', { uid: history()[0]![side] });
    me.waitUntil(me.world.clock.midnight() + DAY);
    const hasWon = winnerOf(history()[0]!) === history()[0]![side];
    return [hasWon, fetchRewards(me)] as const;
  };
  const results = [rewardsAfter('uid'), rewardsAfter('match_uid')];
  // Exactly one side wins, so the map must have both keys. If both cheers had the same outcome,
  // one entry would overwrite the other and the test would fail.
  expect(new Map(results)).toEqual(
    new Map([
      [true, [{ value: item.diamond, size: 10 }]],
      [false, []],
    ]),
  );
});
