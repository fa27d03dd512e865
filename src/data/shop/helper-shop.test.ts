/*
 * Checks what a purchase reports to its caller and whether it opens the reward screen, with the
 * server's reply faked.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { encode } from '../../../server/wire/bodies.ts';
import { APP } from '../../core/app.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';

beforeAll(startGame);
afterEach(() => {
  vi.restoreAllMocks();
});

it.each([
  ['sold', { ret: 1, item: [{ value: 999_998, size: 300 }] }, [2], 1],
  ['sold without a word of the goods', { ret: 1 }, [2], 0],
  ['not sold', { ret: 2, item: [] }, [], 0],
])('purchase: goods that the server has %s', (_, reply, told, shown) => {
  // Answers at once through the real encoding, so the results can be compared right after
  // `ConfirmBuy`, without waiting.
  vi.spyOn(GameSocket.Ins, 'send').mockImplementation((_id, _body, _reply, done) =>
    done?.(encode('S2C_BuyShopItem', reply)),
  );
  const show = vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  const bought: number[] = [];
  // Two pieces are ordered, hence the expected 2; a refusal never calls back.
  APP.Helper.ShopHelper.ConfirmBuy(1, 2, 2, (count) => bought.push(count));
  expect([bought, show.mock.calls.length]).toEqual([told, shown]);
});
