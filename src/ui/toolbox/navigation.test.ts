/*
 * Checks what the player gets to see when a missing item or another player's profile is asked for.
 * `watch` replaces opening screens and showing toasts with one list, which each test compares as a
 * whole, so an extra screen or toast fails it too. Shop data, item counts and the socket are
 * mocked.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { encodeID, encodeS2C_GetBattleUser, type S2C_GetBattleUser } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';
import { ShowOtherPlayerInfo, ShowUIQuickGet } from './navigation.ts';

const TICKET = 3015003;
const DIAMONDS = 999999;

beforeAll(startGame);
afterEach(() => {
  vi.restoreAllMocks();
});

/** Records which screens open and which toasts show. */
function watch() {
  // Names and arguments go into one flat list, in the order of the calls.
  const seen: unknown[] = [];
  vi.spyOn(APP.BIZ, 'Additive').mockImplementation((name, ...args) => {
    seen.push(name, ...args);
    return null;
  });
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation((text) => {
    seen.push(text);
  });
  return seen;
}

// The player owns 100 of everything, so a price of 50 can be paid and 101 can't. `b` is compared
// with `buyLimit`: 2 of 2 is sold out, 1 of 2 isn't.
it.each([
  ['the shop has none', { randItemId: DIAMONDS }, 0, false],
  ['it can be paid', { buyNum: 50 }, 0, true],
  ['the price is too high', { buyNum: 101 }, 0, false],
  ['it is sold out', { buyNum: 50, buyLimit: 2 }, 2, false],
  ['some is left', { buyNum: 50, buyLimit: 2 }, 1, true],
  ['an advertisement pays', { buyType: 999, buyNum: 101 }, 0, true],
])('offers missing goods or names them, when %s', (_, changes, b, isOffered) => {
  const seen = watch();
  const pool = Object.values(ResTablesConfig.Ins.getTableByName('TableShopPool'))[0]!;
  const goods = { buyType: 15, buyId: DIAMONDS, buyNum: 0, buyLimit: 0, randItemId: TICKET };
  // `changes` comes last, so that it overrides the default goods.
  const entry = { data: { b }, table: { ...pool, ...goods, ...changes } };
  vi.spyOn(APP.DATA.ItemBag, 'GetCount').mockReturnValue(100);
  // Runs the callback at once, so the result can be checked without waiting.
  vi.spyOn(APP.DATA.Shops, 'SyncShopInfo').mockImplementation((_type, done) => done?.());
  vi.spyOn(APP.DATA.Shops, 'GetShopByType').mockReturnValue({ infos: [entry] } as never);
  ShowUIQuickGet(TICKET);
  expect(seen).toEqual(isOffered ? ['BIZConfirmBuy', 2, entry, null] : [expect.stringMatching(/不足$/)]);
});

it.each<[S2C_GetBattleUser, unknown[]]>([
  [{ simple_user: { stageId: 3 } }, ['BIZOtherPlayerInfo', { stageId: 3 }]],
  [{}, ['未找到该玩家']],
])('opens the profile of another player: %j', (reply, expected) => {
  const seen = watch();
  // Answers with an encoded message, so the decoding of the reply is tested as well.
  const send = vi.spyOn(GameSocket.Ins, 'send').mockImplementation((_id, _body, _replyId, done) => {
    done?.(encodeS2C_GetBattleUser(reply));
  });
  ShowOtherPlayerInfo(7);
  expect(send.mock.calls[0]![0]).toBe(encodeID.C2S_GetBattleUser);
  expect(seen).toEqual(expected);
});
