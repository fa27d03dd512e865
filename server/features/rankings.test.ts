/*
 * Checks the rankings that clients ask for, and the letters that reward a day's damage to the
 * world boss. The clock starts at 23:00, so a test reaches the next day by setting it a little
 * further. Damage is booked directly by `fightWorldBoss`, `ask` reads a ranking, and
 * `rewardedPlaces` lets time pass before it reads the mail. Progress and damage are changed inside
 * `world.act`.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import type { EleRank } from '../../src/codec/index.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { RankType } from '../../src/core/enums/social.ts';
import { areas } from '../login/areas.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import type { Plain } from '../wire/bodies.ts';
import { FakeBattle } from './battle/testing.ts';
import { addDamage } from './people/boss-damage.ts';
import { progressOf } from './stages.ts';
import { users } from './user.ts';

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
  client.world.clock.set('2024-05-14T23:00');
});

const ask = (rank_id: number) =>
  client.ask('C2S_GetEleRank', { rank_id }) as { ranks: Plain<EleRank>[]; self_rank: number; val: number };

test('players are ranked by the last main stage that they have won, and their profiles show the same one', () => {
  // A new player has won no main stage, and a place of 0 means that he isn't ranked.
  const { ranks, self_rank } = ask(RankType.Main);
  expect([ranks.length, self_rank]).toEqual([24, 0]);
  expect(ranks[0]).toMatchObject({ rank: 1, name: '城头看日落', skinId: item.character });
  const stages = ranks.map(({ val }) => val!);
  expect(stages).toEqual(stages.toSorted((a, b) => b - a));

  // Shown is the last stage won, not the next one that he may fight
  const advanceTo = (stage: number) =>
    client.world.act(() => {
      progressOf(client.player, BattleType.Main)!.stage_id = stage;
    });
  // Counts only those with a higher stage than the tenth in the list. A player who draws level
  // with the tenth is expected right behind them, even if others share that stage.
  const ahead = stages.filter((stage) => stage > stages[9]!).length;
  // If the tenth were level with the first, the place expected below would be 1 and would prove
  // little.
  expect(ahead).toBeGreaterThan(0);
  // The record holds the next stage to fight, so the stage after the tenth player's makes his
  // stage the last one won.
  advanceTo(tables.battleInfoTable[stages[9]!]!.nextId);
  expect(ask(RankType.Main)).toMatchObject({ self_rank: ahead + 1, val: stages[9]! });

  const last = 1550;
  advanceTo(last);
  // Being allowed to fight 1550 counts as having won 1540. Only the victory below raises the value
  // to 1550.
  expect(ask(RankType.Main).val).toBe(1540);
  const battle = new FakeBattle(client, last);
  battle.clearField();
  battle.finish(true);
  expect(ask(RankType.Main)).toMatchObject({ self_rank: 1, val: last });
  const profile = client.ask('C2S_GetBattleUser', { target_id: client.player.id, type: 1 });
  expect(profile.simple_user).toMatchObject({ stageId: last });
});

test.each([RankType.Abyss, RankType.Mutation, RankType.FreeMode])(
  'list %i holds only those who have been there',
  (list) => {
    const { ranks, self_rank } = ask(list);
    expect(ranks.length).toBeGreaterThan(3);
    // `progressOf` gives a new player the first stage of the mode. He stays out of the ranking
    // only because `lftTm` is still 0, which makes his value 0.
    expect(self_rank).toBe(0);
  },
);

test('the arena has a ranking of its own', () => {
  // `VALUES` has no entry for the arena, so the request is refused as not found.
  expect(() => ask(RankType.Arena)).toThrow('code 1003');
});

const fightWorldBoss = ({ player, world }: TestPlayer, damage: number) =>
  world.act(() => addDamage(player, BattleType.WorldBoss, damage));
const WORLD_BOSS_MAIL = 1001;
/** The places that letters have rewarded. */
const rewardedPlaces = (player: TestPlayer) => {
  // Letters are sent while time passes, which this request brings about. The mail has to be read
  // after it.
  player.ask('C2S_KeepAlive', {});
  const mails = player.ask('C2S_GetMail', {}).mails as { mid: number; contents: { value: string }[] }[];
  // The place is the first value filled into the letter, and is sent as text.
  return mails.filter(({ mid }) => mid === WORLD_BOSS_MAIL).map(({ contents }) => Number(contents[0]!.value));
};

test("the day's damage to the world boss is ranked, and rewarded by mail on the next day", () => {
  client.reachLevel(60);
  fightWorldBoss(client, 1e8);
  expect(ask(RankType.WorldBoss)).toMatchObject({ self_rank: 1, val: 1e8 });
  // The day isn't over yet, and only days before today get their places decided.
  expect(rewardedPlaces(client)).toEqual([]);
  client.world.clock.set('2024-05-15T00:10');
  expect(rewardedPlaces(client)).toEqual([1]);
  // Asking again brings no second letter, since the day is marked with `isPaid` when its reward is
  // handled.
  expect(rewardedPlaces(client)).toEqual([1]);
  expect(client.ask('C2S_GetMail', {}).mails).toContainEqual(
    expect.objectContaining({
      mid: WORLD_BOSS_MAIL,
      awards: expect.arrayContaining([expect.objectContaining({ value: item.bossCoin, size: 300 })]),
    }),
  );
  // Damage counts for its own day, so the ranking of the new day starts without him.
  expect(ask(RankType.WorldBoss).self_rank).toBe(0);
});

test('players who return later get the reward for their place at midnight', () => {
  // Both join the first client's world, with ids 2 and 3, so that the three compete in one
  // ranking.
  const [second, third] = [new TestPlayer(client.world, 2), new TestPlayer(client.world, 3)];
  for (const one of [client, second, third]) {
    // On the newest server, whose computer players still grow every day
    client.world.act(() => Object.assign(users.of(one.player), { level: 60, sid: areas.at(-1)!.ServerId }));
    one.ask('C2S_KeepAlive', {});
  }
  // The best value before the three fight. They exceed it by 3, 2 and 1, which puts them on places
  // 1 to 3 and its owner on place 4.
  const [best] = ask(RankType.WorldBoss).ranks;
  fightWorldBoss(client, best!.val! + 3);
  fightWorldBoss(second, best!.val! + 2);
  fightWorldBoss(third, best!.val! + 1);
  expect(
    ask(RankType.WorldBoss)
      .ranks.map(({ user_id }) => user_id)
      .slice(0, 4),
  ).toEqual([client.player.id, 2, 3, best!.user_id]);
  // Meanwhile the first player's damage of that day is deleted
  for (let day = 15; day < 28; day++) {
    // Only the first player signs in on these 13 days. The other two stay away, so their places
    // must have been stored on their records when the day ended.
    client.world.clock.set(`2024-05-${day}T12:00`);
    client.ask('C2S_KeepAlive', {});
    fightWorldBoss(client, 1);
  }
  // If places were worked out only on return, the second player would now come first, as the
  // winner's damage of that day is gone.
  expect(rewardedPlaces(second)).toEqual([2]);
  expect(rewardedPlaces(third)).toEqual([3]);
});

test('a battle can only count damage that a player of this level can do', () => {
  client.reachLevel(10);
  fightWorldBoss(client, 8e15);
  // The 8e15 claimed is cut down to 4,000,000 at level 10.
  expect(ask(RankType.WorldBoss).val).toBe(100 * 40 * 10 ** 3);
});
