/*
 * Tests chat through its requests: two players share a world, one speaks, and the tests look at
 * what was pushed to the other or at the stored messages. The casts to `never` let requests be
 * asked by names outside the typed ones.
 */
import { beforeEach, expect, test } from 'vitest';
import type { ChatMessage } from '../../src/card-game/wire/talk.ts';
import { users } from '../features/user.ts';
import { TestPlayer } from '../testing.ts';

const WORLD = 1;
const CAMP = 2;

let one: TestPlayer;
let other: TestPlayer;
const say = (channel: number, content: string) =>
  one.ask('cs.C2S_ChatRequest' as never, { channel, content, position: 0 } as never);
const heardBy = ({ heard }: TestPlayer) =>
  heard
    .filter(({ name }) => String(name) === 'cs.S2C_Chat')
    .map(({ body }) => body as unknown as ChatMessage);

beforeEach(() => {
  one = new TestPlayer();
  other = new TestPlayer(one.world, 2);
  // Messages are pushed only to online players who have opened the card game, so both ask for
  // their data first.
  for (const player of [one, other]) player.ask('cs.C2S_Flush' as never, {} as never);
});

test('messages in the world channel reach all players, also those who sign in later', () => {
  say(WORLD, '早安');
  expect(heardBy(other)).toMatchObject([{ content: '早安', sender_id: 1, channel: WORLD }]);
  const { world_msg } = other.ask('cs.C2S_GetLocalMsg' as never, {} as never) as { world_msg: ChatMessage[] };
  expect(world_msg.at(-1)!.content).toBe('早安');
});

test("computer players' messages show their present levels", () => {
  const first = () => {
    const { world_msg } = one.ask('cs.C2S_GetLocalMsg' as never, {} as never) as { world_msg: ChatMessage[] };
    return world_msg[0]!;
  };
  const { sender_id, level } = first();
  // Changes the speaker's level after the line was stored, so a level copied from the stored
  // message would fail the test.
  one.world.act(() => Object.assign(users.of(one.world.player(sender_id)), { level: level + 1 }));
  expect([level > 1, first().level]).toEqual([true, level + 1]);
});

test.each([
  ['an empty text', WORLD, '  '],
  ['a text that is too long', WORLD, '困'.repeat(41)],
  ['a camp message without a camp', CAMP, '早安'],
  ['an unknown channel', 3, '早安'],
  ['an emoji that the player lacks', WORLD, 'emoji_97001'],
])('refuses %s', (_, channel, text) => {
  // Matches any refusal, whatever its code.
  expect(() => say(channel, text)).toThrow('code');
  expect(heardBy(other)).toEqual([]);
});

test('messages need a pause between them', () => {
  say(WORLD, '早安');
  expect(() => say(WORLD, '早安早安')).toThrow('code 1027');
  // The refused attempt started no new pause, so the same text now goes through.
  one.world.clock.skip(5);
  say(WORLD, '早安早安');
});
