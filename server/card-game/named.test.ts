/*
 * These tests check how named requests survive repetition and bad bodies. The first two send a
 * request again with the same serial, once in a running world and once after a new world has been
 * started on the same stored texts, and compare the replies. The last one passes raw bytes
 * straight to the request handler.
 */
import { expect, test } from 'vitest';
import type { BodyOf } from '../../src/card-game/wire/messages.ts';
import { handleRequest } from '../game/answers.ts';
import { pastOf } from '../pasts/pasts.ts';
import { TestPlayer } from '../testing.ts';
import { memoryStorage } from '../world/storage.ts';
import { World } from '../world/world.ts';
import { cards } from './belongings.ts';

type Fight = BodyOf<'mainchapter.S2C_ChallengeStage'>;

test('a repeated request gets the same reply and the same messages, and changes nothing', () => {
  const client = new TestPlayer();
  pastOf('grown').cards!(client.player);
  const ask = (name: string, body: object) => client.ask(name as never, body as never);
  for (const [i, baseid] of Object.keys(cards.of(client.player)).slice(0, 3).map(Number).entries())
    ask('cultivate.C2S_KnightOnBattle', { teamtype: 6, teamid: i + 1, tarpos: 0, baseid });
  const { rank } = ask('group_arena.C2S_GroupArenaRankFresh', {}) as { rank: { uid: number }[] };
  const challenge = { uid: rank[0]!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true, serial: 5 };
  const reply = ask('group_arena.C2S_GroupArenaChallenge', challenge);
  // `filter` also makes a new array, so this snapshot stays as it is when the client hears more
  // messages.
  const heard = client.heard.filter(({ name }) => !(name as string).startsWith('cultivate.'));
  expect(heard.length).toBeGreaterThan(3);
  expect(ask('group_arena.C2S_GroupArenaChallenge', challenge)).toEqual(reply);
  expect(client.heard).toEqual(heard);
});

test('after a restart the latest fight is repeated as a whole, and an earlier one without its rounds', () => {
  const texts = new Map<string, string>();
  // Both worlds share only `texts`, so whatever the second one remembers was read back from
  // storage.
  const start = () => new TestPlayer(new World(memoryStorage(texts), 1, true));
  const fight = (client: TestPlayer, serial: number) =>
    client.ask(
      'mainchapter.C2S_ChallengeStage' as never,
      { type: 1, sid: 101, serial } as never,
    ) as unknown as Fight;
  const client = start();
  pastOf('grown').cards!(client.player);
  const [first, second] = [fight(client, 5), fight(client, 6)];
  expect(first.report.rounds.length).toBeGreaterThan(0);
  const again = start();
  expect(fight(again, 6)).toEqual(second);
  // Remembering fight 6 emptied the rounds of fight 5, since only the newest fight keeps them. The
  // rest of the report must still match.
  expect(fight(again, 5)).toEqual({ ...first, report: { ...first.report, rounds: [] } });
});

// The first body is JSON that breaks off, the second is valid JSON without any fields.
test.each([
  ['cs.C2S_CommonRank', '{"type":'],
  ['cs.C2S_CommonRank', 'null'],
  ['C2S_SendChatMsg', '\x0a\x7f'],
])('%s with the body %j is refused', (name, body) => {
  const { player } = new TestPlayer();
  expect(() => handleRequest(player, name as never, new TextEncoder().encode(body))).toThrow('code 1003');
});
