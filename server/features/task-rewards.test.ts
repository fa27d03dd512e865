/*
 * Claims rewards of daily tasks, levels, the festival, paid gifts, timed offers and guild tasks,
 * and checks when a claim is refused. Progress is made with the server's own functions inside
 * `world.act`, while claims go through the client's requests, one by one with `claim` or together
 * with `claimAll`. The codes tell the reasons apart: 1004 for what can't be claimed yet, 1013 for
 * a daily task already claimed, 1025 for an activity that isn't running.
 */
import { expect, test } from 'vitest';
import { diamonds, energy, item } from '../../content/tables/ids.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { count, spend } from './goods.ts';
import { createGuild } from './guild/guilds.ts';
import { privileges } from './privileges.ts';
import { progress, reach } from './tasks.ts';
import { addExperience, users } from './user.ts';

const claim = (client: TestPlayer, id: number) => client.ask('C2S_GetAchTaskAward', { id, ach_task: 2 });
const claimAll = (client: TestPlayer, ...ids: number[]) =>
  client.ask('C2S_OneKeyGetAchTaskAward', { achs: ids.map((id) => ({ id })) });

/**
 * Makes a player whose account begins at `time`, for activities that count their days from then.
 * The flush comes last, so that time passes with the new `create_time` already in place.
 */
function openedAt(time: string): TestPlayer {
  const client = new TestPlayer();
  client.world.clock.set(time);
  client.world.act(() => Object.assign(users.of(client.player), { create_time: client.world.clock.now() }));
  client.ask('C2S_Flush', {});
  return client;
}

test('a finished daily task is rewarded once a day', () => {
  const client = new TestPlayer();
  const { player, world } = client;
  client.give(energy(100));
  // Having energy isn't enough, as the task counts energy spent. The 50 spent below finish it.
  expect(() => claim(client, 2001)).toThrow('code 1004');
  world.act(() => spend(player, [energy(50)]));
  expect(claim(client, 2001)).toMatchObject({
    ret: 1,
    id: 2001,
    awards: [{ value: item.diamonds, size: 30 }],
  });
  const names = client.heard.map(({ name }) => name);
  // The client must hear of the task's new state before the reply with the reward.
  expect(names.indexOf('S2C_UpdateAchTaskInfo')).toBeLessThan(names.indexOf('S2C_GetAchTaskAward'));
  expect(() => claim(client, 2001)).toThrow('code 1013');
  expect(() => claim(client, 1)).toThrow('code 1003');

  // One minute past a midnight, on a later day. The clock counts in seconds, `Date` in
  // milliseconds.
  world.clock.set(new Date((world.clock.midnight() + 86_460) * 1000));
  // The code is 1004 again and not 1013: both the progress and the claim of the day before are
  // gone.
  expect(() => claim(client, 2001)).toThrow('code 1004');
  // The task needs level 20.
  world.act(() => progress(player, TaskTarget.Fight, BattleType.Mutation));
  expect(() => claim(client, 2011)).toThrow('code 1022');
});

test('a level counts as soon as it is reached, and a paid track rewards only its buyers', () => {
  const client = new TestPlayer();
  const { player, world } = client;
  // Level 1 counts from the start, without any progress being reported.
  expect(claimAll(client, 100101).awards).toHaveLength(1);
  const untilNext = tables.TableExp[1]!.exp;
  world.act(() => addExperience(player, untilNext));
  expect(claimAll(client, 100102).awards).toHaveLength(1);
  expect(() => claimAll(client, 100103)).toThrow('code 1004');
  // The levels are reached, but these two rewards are on the paid track, which the player hasn't
  // bought.
  expect(() => claimAll(client, 100151, 100152)).toThrow('code 1004');
  world.act(() => {
    // Stands in for a purchase. The time matters: `boughtAt` ignores one from before the
    // activity's current run.
    privileges.of(player)[1] = { id: 1, l_buy: world.clock.now(), b_num: 1 };
  });
  // The refused request above took nothing, so both rewards are still due.
  expect(claimAll(client, 100151, 100152).awards).toHaveLength(2);
  // One task that can't be claimed refuses the whole request.
  expect(() => claimAll(client, 100153, 100101)).toThrow('code 1004');
});

test('a day of the festival unlocks with its sign-in, and each reward counts for the chests', () => {
  const client = openedAt('2024-05-14T12:00');
  const { player, world } = client;
  // Passes enough stages at once that the refusals below are due to the day or the number of
  // claims, not to the stage.
  world.act(() => reach(player, TaskTarget.PassStage, 0, 1180));
  claimAll(client, 100611, 100613);
  // A task of the second day, which stays locked until the player signs in on that day.
  expect(() => claim(client, 100622)).toThrow('code 1004');
  // A chest. Two claimed rewards aren't enough for it; it opens below, after the fifth.
  expect(() => claim(client, 100601)).toThrow('code 1004');
  world.clock.set('2024-05-15T08:00');
  client.ask('C2S_KeepAlive', {});
  claimAll(client, 100621, 100622);
  world.clock.set('2024-05-16T08:00');
  client.ask('C2S_KeepAlive', {});
  // A second request on the same day isn't another sign-in: the fourth day's task 100641 stays
  // locked.
  client.ask('C2S_KeepAlive', {});
  claim(client, 100631);
  expect(claim(client, 100601).awards).toMatchObject([{ value: item.gemTicket, size: 5 }]);
  expect(() => claim(client, 100641)).toThrow('code 1004');
  // The activity ends after a week.
  world.clock.set('2024-05-21T00:01');
  expect(() => claim(client, 100632)).toThrow('code 1025');
});

test('gifts of activities are paid for, one after the other', () => {
  const client = new TestPlayer();
  const gift = (id: number) => claim(client, 100000 + id);
  client.give(diamonds(300));
  gift(1001);
  // Each of these gifts is sold once, and a second try is refused as used up.
  expect(() => gift(1001)).toThrow('code 1005');
  // This gift waits for 1003, and can be bought right after it.
  expect(() => gift(1004)).toThrow('code 1004');
  gift(1003);
  gift(1004);
  // The gifts cost 210 together, which leaves 90. Refused claims cost nothing.
  expect(count(client.player, item.diamonds)).toBe(300 - 60 - 150);
  // Sold for money only
  expect(() => gift(1005)).toThrow('code 1004');
});

test('an offer starts with the task that it waits for, and lasts one day', () => {
  const client = new TestPlayer();
  const { player, world } = client;
  const offer = 104011;
  client.give(diamonds(200));
  // The offer hasn't started, so the claim fails because of its activity and not because of the
  // task.
  expect(() => claim(client, offer)).toThrow('code 1025');
  world.act(() => reach(player, TaskTarget.PassStage, 0, 1030));
  const [message] = client.heard.filter(({ body }) => body.big_type === 12);
  // Reaching stage 1030 starts only the first offer, and the client is told at once, without
  // asking.
  expect(message!.body.infos).toMatchObject({ acts: [{ actId: 50001, state: 1 }, { state: 0 }, {}, {}] });
  claim(client, offer);
  // Exactly one day later, when the first offer is over. Reaching stage 1040 then doesn't make
  // 105001 claimable.
  world.clock.set(new Date((world.clock.now() + 86_400) * 1000));
  world.act(() => reach(player, TaskTarget.PassStage, 0, 1040));
  expect(() => claim(client, 105001)).toThrow('code 1004');
});

test('guild tasks and guild goods are for members only', () => {
  const client = new TestPlayer();
  const { player, world } = client;
  client.give(diamonds(1000), [15, item.guildCoin, 400]);
  world.act(() => spend(player, [diamonds(100)]));
  const buy = () => client.ask('C2S_BuyShopItem', { shop_type: 13, pid: 1, num: 1 });
  // Guild tasks are refused for lack of a guild, with a code of their own.
  expect(() => claim(client, 3001)).toThrow('code 14');
  // The shop asks for the guild before it looks at the offer or the price, so no guild coins are
  // lost.
  expect(buy).toThrow('code 14');
  world.act(() => createGuild(player, { name: '晨光' }));
  // Nothing but founding the guild lies between the refusal and this claim.
  expect(claim(client, 3001).awards).toHaveLength(2);
  buy();
  // The single purchase above finishes this task, since buying reports the shop's type as
  // progress.
  expect(claim(client, 3007).awards).toHaveLength(2);
  // Membership alone isn't enough for this one.
  expect(() => claim(client, 5001)).toThrow('code 1004');
});
