/*
 * Sends one request through the socket and through `APP.NET`, and notes in one list who is told
 * what and in which order: the constant listener, the reply or the refusal.
 */
import { expect, test } from 'vitest';
import { APP } from '../../src/card-game/ground/app.ts';
import { leave } from '../../src/card-game/ground/main-layer.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { CardGame } from './card-game.ts';

test('messages are sent and received by name, with or without their package, while the card game is open', async () => {
  const game = await CardGame.start();
  const told: unknown[] = [];
  const note = (what: string) => (message: object) => void told.push([what, message]);
  const socket = GameSocket.Ins;
  socket.setAlwaysListener('cs.S2C_ClientGetData', note('heard'));
  socket.send('cs.C2S_ClientGetData', null, note('reply'), note('refusal'));
  await game.until(() => told.length === 2);
  // From here on the server refuses this message. Only the refusal is called, so the list grows by
  // one and not by two.
  game.refusing.set('cs.C2S_ClientGetData', 1005);
  APP.NET.SendMsg('C2S_ClientGetData', null, note('reply'), note('refusal'));
  await game.until(() => told.length === 3);
  const answer = { ret: 1, data: expect.any(String) };
  expect(told).toEqual([
    ['heard', answer],
    ['reply', answer],
    ['refusal', { ret: 1005 }],
  ]);

  leave();
  // There is no wait after this call: once the card game is left, the refusal with 0 comes at
  // once.
  socket.send('cs.C2S_ClientGetData', null, note('reply'), note('refusal'));
  expect(told.at(-1)).toEqual(['refusal', { ret: 0 }]);
});
