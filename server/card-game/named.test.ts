import { expect, test } from 'vitest';
import { handleRequest } from '../game/answers.ts';
import { pastOf } from '../pasts/pasts.ts';
import { TestPlayer } from '../testing.ts';
import { cards } from './belongings.ts';

test('a repeated request gets the same reply and the same messages, and changes nothing', () => {
  const client = new TestPlayer();
  pastOf('grown').cards!(client.player);
  const ask = (name: string, body: object) => client.ask(name as never, body as never);
  for (const [i, baseid] of Object.keys(cards.of(client.player)).slice(0, 3).map(Number).entries())
    ask('cultivate.C2S_KnightOnBattle', { teamtype: 6, teamid: i + 1, tarpos: 0, baseid });
  const { rank } = ask('group_arena.C2S_GroupArenaRankFresh', {}) as { rank: { uid: number }[] };
  const challenge = { uid: rank[0]!.uid, team_ids: [1, 2, 3], team_code: 0, is_ignore: true, serial: 5 };
  const reply = ask('group_arena.C2S_GroupArenaChallenge', challenge);
  const heard = client.heard.filter(({ name }) => !(name as string).startsWith('cultivate.'));
  expect(heard.length).toBeGreaterThan(3);
  expect(ask('group_arena.C2S_GroupArenaChallenge', challenge)).toEqual(reply);
  expect(client.heard).toEqual(heard);
});

test.each([
  ['cs.C2S_CommonRank', '{"type":'],
  ['cs.C2S_CommonRank', 'null'],
  ['C2S_SendChatMsg', '\x0a\x7f'],
])('%s with the body %j is refused', (name, body) => {
  const { player } = new TestPlayer();
  expect(() => handleRequest(player, name as never, new TextEncoder().encode(body))).toThrow('code 1003');
});
