/*
 * Checks what happens when one player's stored text is damaged. Anna and Ben first get tied
 * together in one world; then Ben's text is cut short, and a second world over the same storage
 * shows what Anna still sees and can do.
 */
import { expect, test, vi } from 'vitest';
import { diamonds } from '../../../content/tables/ids.ts';
import { GuildQuery, RankType } from '../../../src/core/enums/social.ts';
import { TestPlayer } from '../../testing.ts';
import { memoryStorage } from '../../world/storage.ts';
import { World } from '../../world/world.ts';
import { FakeBattle } from '../battle/testing.ts';
import { guildOf } from '../guild/guilds.ts';

test("a player whose file can't be read is missing in lists, and nobody changes him", () => {
  // Held outside the storage, so that the test can read and damage what was saved.
  const texts = new Map<string, string>();
  const files = memoryStorage(texts);
  const before = new World(files, 1, true);
  const [anna, ben] = [new TestPlayer(before), new TestPlayer(before, 2)];
  for (const one of [anna, ben]) {
    one.reachLevel(50);
    one.give(diamonds(2000));
  }
  // Ben leads the guild, holds a place in the arena, is the first to have passed a stage, and has a friend
  ben.ask('C2S_CreateGuild', { guild_name: '晨光', isCheck: true });
  anna.ask('C2S_GuildApplication', { guild_id: guildOf(ben.player)!.id, op: 1 });
  new FakeBattle(ben, 90000, 'C2S_ArenaFight', { rank: 20, uid: 0, tp: 1 }).clearField();
  ben.ask('C2S_ArenaFightEnd', {});
  const battle = new FakeBattle(ben, 1010);
  battle.clearField();
  battle.finish(true);
  anna.ask('C2S_AddFriend', { uids: [2], tp: 1 });
  ben.ask('C2S_ConfirmAddFriend', { id: 1, accept: true });

  // Counts the replies, out of four, that contain Ben's name anywhere in their text.
  const listsWithBen = (one: TestPlayer) =>
    [
      one.ask('C2S_GetFriendList', {}),
      one.ask('C2S_GetGuildMember', {}),
      one.ask('C2S_ArenaRank', { page: 0 }),
      one.ask('C2S_GetEleRank', { rank_id: RankType.Main }),
    ].filter((list) => JSON.stringify(list).includes('守卫2')).length;
  // Proves that Ben was in all four lists, so that the lower count below comes from the damage.
  expect(listsWithBen(anna)).toBe(4);

  const broken = texts.get('player-2')!.slice(0, 500);
  texts.set('player-2', broken);
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  // A new world has to load Ben from the damaged text; the old one has already worked with him.
  const client = new TestPlayer(new World(files, 1, true));
  client.ask('C2S_KeepAlive', {});
  // The guild still names its leader, so that members can replace him
  expect(listsWithBen(client)).toBe(1);
  expect(client.ask('C2S_QueryGuild', { op: GuildQuery.List, skip: 0 }).guild).toHaveLength(5);

  // Requests that would change Ben, and signing in as him, must fail instead of starting him
  // afresh.
  for (const change of [
    () => client.ask('C2S_DelFriend', { id: 2, tp: 1 }),
    () => client.ask('C2S_ArenaFight', { rank: 20, uid: 2, tp: 1 }),
    () => new TestPlayer(client.world, 2),
  ])
    expect(change).toThrow();
  client.ask('C2S_GuildLeave', {});
  // Even after Anna has left his guild, Ben's text is exactly as damaged, so it could still be
  // repaired by hand.
  expect(texts.get('player-2')).toBe(broken);
  // Many requests needed Ben, yet the error is logged a single time.
  expect(log).toHaveBeenCalledOnce();
  expect(log.mock.calls.join()).toContain('player-2');
});
