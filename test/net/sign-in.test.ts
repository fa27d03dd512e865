/*
 * Checks signing in from both ends: with the real client, and with hand-made requests that can be
 * wrong on purpose. `ask` talks to the login server, `ticket` uses it to get a token for an
 * account, and `link` spends that token on a bare connection to the game server. Many tests set a
 * bare connection against the client on the same account, to see which session survives. Others
 * read the server's world directly to learn what was really stored.
 */
import { once } from 'node:events';
import { setTimeout } from 'node:timers/promises';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { item } from '../../content/tables/ids.ts';
import { count } from '../../server/features/goods.ts';
import { users } from '../../server/features/user.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { findOrCreateAccount, lookUpAccount } from '../../server/login/accounts.ts';
import { tables } from '../../server/tables.ts';
import { memoryStorage, type Storage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';
import { encodeC2S_Login, encodeID, type MessageId, numberToLong } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { settings, signing } from '../../src/core/settings.ts';
import { replyReader, writeRequest } from '../../src/net/frame.ts';
import type { ServerData } from '../../src/net/login/server-record.ts';
import { channelSign } from '../../src/net/shell/channel-sign.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { Client } from './client.ts';

let servers: Servers;
let client: Client;

beforeEach(async () => {
  vi.restoreAllMocks();
  servers = await startServers({ loginPort: 0, gamePort: 0, debug: true });
  client = await Client.open(servers.loginApi);
});

afterEach(async () => {
  client.close();
  await servers.close();
});

interface Answer {
  ret: number;
  data: {
    Openid: string;
    userKey: string;
    lastest_svr: ServerData;
    rec: ServerData[];
    token: string;
    orderId: string;
  };
}

/** Sends a request directly to the login server. */
async function ask(action: string, values: Record<string, string | number>): Promise<Answer> {
  const query = Object.entries(values).map(([key, value]) => `&${key}=${encodeURIComponent(value)}`);
  const reply = await fetch(`${servers.loginApi}?action=${action}${query.join('')}`);
  return reply.json() as Promise<Answer>;
}

/**
 * Goes through the same two steps as a player: the server list supplies the user key and the last
 * server, and choosing that server returns the token. The token is therefore tied to one server,
 * which for a new name such as 'anna' is 5003.
 */
async function ticket(name: string): Promise<string> {
  const { data } = await ask('svrlist', { uuId: name, token: 0 });
  const chosen = await ask('chooseServer', { serverId: data.lastest_svr.Id!, userKey: data.userKey });
  return chosen.data.token;
}

/** Opens a connection without the client. `login`: return code of the sign-in. */
async function link(token: string, server: number, key = signing.initialSendKey) {
  const socket = new WebSocket(`ws://127.0.0.1:${servers.gamePort}`);
  await once(socket, 'open');
  const reader = replyReader();
  // Takes the next message as the reply and returns the code of the first frame in it. Requests
  // must therefore be sent one at a time. Listening after `send` misses nothing, because no
  // message can be handled before the `await`.
  const send = async (id: MessageId, body = new Uint8Array(0)): Promise<number> => {
    socket.send(writeRequest(id, server, body, key));
    const [data] = await once(socket, 'message');
    return [...reader.read(data)][0]!.ret;
  };
  const login = await send(encodeID.C2S_Login, encodeC2S_Login({ token, sid: numberToLong(server) }));
  return { login, socket, keepAlive: () => send(encodeID.C2S_KeepAlive) };
}

/** The return codes of a sign-in and of a request after it. */
async function logIn(...how: Parameters<typeof link>): Promise<number[]> {
  const { login, socket, keepAlive } = await link(...how);
  // A second request shows whether the session is usable, not just whether the sign-in was
  // answered.
  const codes = [login, await keepAlive()];
  socket.terminate();
  return codes;
}

it('sends a new player all data, beginning with the profile and ending with the end marker', async () => {
  await client.signIn('anna');
  // On a busy machine, the first replies of the home screen have followed already
  const [first, last] = (['S2C_Login', 'S2C_Flush'] as const).map((name) => client.received.indexOf(name));
  // Cuts out what lies between the reply to the sign-in and the end marker, without either of
  // them.
  const told = client.received.slice(first! + 1, last);
  expect(told[0]).toBe('S2C_GetUser');
  expect(told).toEqual(
    expect.arrayContaining([
      'S2C_GetItem',
      'S2C_GetJewell',
      'S2C_GetFrame',
      'S2C_GetEnergy',
      'S2C_GetPet',
      'S2C_GetPetEquip',
      'S2C_GetPetJewellPlan',
      'S2C_FightResource',
      'S2C_GetWeaponSkin',
      'S2C_GetPetSkin',
      'S2C_GetWall',
      'S2C_GetWallSkin',
      'S2C_GetCore',
      'S2C_GetCoreSkin',
      'S2C_GetStage',
      'S2C_GetMonthCardInfo',
      'S2C_GetRecharge',
      'S2C_GetAchTaskInfo',
      'S2C_GetActInfo',
      'S2C_GetChargeReward',
      'S2C_LotteryGetInfo',
      'S2C_GetCardInfo',
      'S2C_GetPrerogtiveShop',
      'S2C_GetUserGuildInfo',
      'S2C_GetTeamBuyInfo',
      'S2C_GetGuildBossInfo',
      'S2C_GetArenaInfo',
      'S2C_SendGuideInfo',
    ]),
  );
  const passers = told.indexOf('S2C_UpdateStageServerInfo');
  expect(passers).toBeLessThan(told.indexOf('S2C_GetStageServerRewardInfo'));
});

it('an account has an independent role on each server', async () => {
  await client.signIn('anna');
  client.earn();
  await client.until(() => client.outcomes.length === 1);
  const coins = client.coins;
  const { rec } = (await ask('getServerList', { uuId: 'anna' })).data;
  const roles = rec.map(({ Roles }) => Roles!.length);
  // The sign-in above created a role on the third server only. Asking for the list adds none to
  // the others.
  expect(roles).toEqual([0, 0, 1]);

  // `coins` includes the one just earned. A new role on the first server starts without it, hence
  // `coins - 1`, and going back to the third server finds it again.
  for (const [server, found] of [
    [rec[0]!, coins - 1],
    [rec[2]!, coins],
  ] as const) {
    client.leave();
    client.choose(server);
    await client.start();
    expect(client.coins).toBe(found);
  }
});

it('accounts named after a past have it on servers that are old enough', async () => {
  await client.signIn('week');
  // The account already has a high level on 5002, the server it enters by default. On 5003, the
  // same account starts at level 1.
  expect(APP.DATA.Role).toMatchObject({ sid: 5002, level: expect.toSatisfy((level) => level > 15) });
  client.leave();
  client.choose((await ask('getServerList', { uuId: 'week' })).data.rec[2]!);
  await client.start();
  expect(APP.DATA.Role).toMatchObject({ sid: 5003, level: 1 });
});

it('a sign-in elsewhere ends the earlier session', async () => {
  const first = await link(await ticket('anna'), 5003);
  await client.signIn('anna');
  // The bare connection is still open, but its session is over: the next request gets code 4
  // instead of 1.
  expect(await first.keepAlive()).toBe(4);
  first.socket.terminate();

  // Now the other way round: the bare connection takes over from the client, which must go back to
  // the sign-in and drop the player's data.
  await logIn(await ticket('anna'), 5003);
  await client.until(() => client.received.includes('S2C_KickOutUser'));
  const { IsInGame, Role } = APP.DATA;
  expect([APP.BIZ.Focus?.Name, IsInGame, Role.id, client.coins]).toEqual(['BIZLogin', false, 0, 0]);
});

it("a client whose session and connection end together doesn't sign in again", async () => {
  await client.signIn('anna');
  // Cuts the connection right behind the message, so the client has to deal with the end of its
  // session and a lost link at once. If it treated this as a mere lost link, it would reconnect
  // and push out the other session.
  servers.faults.plan('S2C_KickOutUser', 'cut behind');
  const second = await link(await ticket('anna'), 5003);
  // Waits until all messages have arrived, before the client's next frame.
  await setTimeout(100);
  // Long enough for an attempt to reconnect to show.
  await client.run(60);
  expect([GameSocket.Ins.state, APP.BIZ.Focus?.Name, client.hasShown(10146)]).toEqual([
    'offline',
    'BIZLogin',
    true,
  ]);
  // Code 1 means that the client hasn't taken the session back.
  expect(await second.keepAlive()).toBe(1);
  second.socket.terminate();
});

it('the client can sign with new keys, also after reconnecting', async () => {
  await client.signIn('anna');
  // Each round changes the keys, lets the game run for a second and then needs an answered
  // request. A request signed with a key that the server doesn't accept couldn't yield outcome 1.
  for (let i = 1; i <= 3; i++) {
    servers.changeKeys();
    await client.run(1);
    client.earn();
    await client.until(() => client.outcomes.length === i);
  }
  expect(client.outcomes).toEqual([1, 1, 1]);
  client.leave();
  // Returns only once the player's data has been requested and received, so it also proves that
  // the new connection works.
  await client.start();
  // Each new page starts with the initial key.
  expect(await logIn(await ticket('anna'), 5003)).toEqual([1, 1]);
});

it('refuses unknown tokens and wrong signatures', async () => {
  const token = await ticket('anna');
  // A token is a base64url text with the account and server, a dot, and a mark that vouches for
  // the text. The forged one joins another account's text to anna's mark.
  const [text, mark] = token.split('.');
  const forged = `${Buffer.from(JSON.stringify({ account: 'bob', server: 5003 })).toString('base64url')}.${mark}`;
  expect((await logIn(forged, 5003))[0]).toBe(12);
  expect((await logIn(`${text}.`, 5003))[0]).toBe(12);
  // The token itself is genuine here, but it was issued for 5003.
  expect((await logIn(token, 5001))[0]).toBe(12);
  expect((await logIn(token, 5003, 'another key'))[0]).toBe(13);
  // The same token still works, so the refusals above were due to what was changed, and they
  // didn't use it up.
  expect(await logIn(token, 5003)).toEqual([1, 1]);
});

it('a request for the server list creates no account', async () => {
  for (const action of ['svrlist', 'getServerList', 'getUserServerList', 'getSegServerList'])
    await ask(action, { uuId: 'nobody', token: 0, segment: 0 });
  // `toBe` compares identity. A stored account is the same object at each call, while an unknown
  // name gets a new object each time, so two different objects prove that nothing was stored for
  // 'nobody'.
  expect(findOrCreateAccount(servers.world, 'anna')).toBe(findOrCreateAccount(servers.world, 'anna'));
  expect(lookUpAccount(servers.world, 'nobody')).not.toBe(lookUpAccount(servers.world, 'nobody'));
});

it("channel accounts need the channel's signature", async () => {
  const check = { app_id: settings.nativeAppId, open_id: 'bob', channelId: 50004 };
  expect((await ask('checkUser', { ...check, token: 'a guess' })).ret).toBe(12);
  expect((await ask('checkUser', { ...check, token: channelSign('bob') })).data.Openid).toBe('bob');
  // Token 0 is enough for names like 'anna' in `ticket`, but not for bob, whom the channel has
  // vouched for above.
  expect((await ask('svrlist', { uuId: 'bob', token: 0 })).ret).toBe(12);
  expect((await ask('svrlist', { uuId: 'bob', token: channelSign('bob') })).ret).toBe(1);
});

it('delivers each purchase once, also while the player is offline', async () => {
  const pack = tables.TableVipCZ[100]!;
  await client.signIn('anna');
  const player = servers.world.player(100_001);
  const order = async () => {
    const { data } = await ask('newOrder', { serverId: 13, itemId: pack.id, uId: player.id });
    return data.orderId;
  };
  // The first purchase of a pack gives twice as much.
  const first = await order();
  expect((await ask('payOrder', { orderId: first })).ret).toBe(1);
  // The data sent at the sign-in may contain this message too, so only one that arrives after the
  // end marker counts as the delivery.
  await client.until(
    () => client.received.lastIndexOf('S2C_OpObject') > client.received.indexOf('S2C_Flush'),
  );
  expect(count(player, item.diamonds)).toBe(2 * pack.czGet);
  client.leave();
  // Paying the same order again is refused with 17 and must add nothing, which the last count
  // confirms.
  expect((await ask('payOrder', { orderId: first })).ret).toBe(17);
  await ask('payOrder', { orderId: await order() });
  // Twice the pack for the first purchase and once for the second, made offline. For a pack of 60
  // diamonds that is 120, then 180.
  expect(count(player, item.diamonds)).toBe(3 * pack.czGet);
});

it('gives an account its past even if the servers stop during its first sign-in', async () => {
  const texts = new Map<string, string>();
  const stored: Map<string, string>[] = [];
  const storage = memoryStorage(texts);
  // Copies the whole storage after each write. Each copy is what the servers would find if they
  // had stopped at that moment.
  const write: Storage['write'] = (changed) => {
    storage.write(changed);
    stored.push(new Map(texts));
  };
  // The servers from `beforeEach` have a storage of their own, so they make way for ones that use
  // the recording storage. `afterEach` then closes the new ones.
  await servers.close();
  servers = await startServers({ loginPort: 0, gamePort: 0, storage: { ...storage, write } });
  const token = await ticket('grown1');
  const { socket } = await link(token, 5002);
  socket.terminate();
  // Opens a separate world on each copy and reads the level of the account's first role, or
  // undefined if it has none yet.
  const levels = stored.map((texts) => {
    const world = new World(memoryStorage(texts), 1, false);
    const [role] = lookUpAccount(world, 'grown1').roles;
    return role && users.of(world.player(role.player)).level;
  });
  expect(levels.at(-1)).toBeGreaterThan(1);
  // Allows levels such as undefined, undefined, 20, 20, but not undefined, 1, 20. The role and its
  // past must be stored together, because a stop in between would leave a level 1 player for good.
  expect(new Set(levels)).toEqual(new Set([undefined, levels.at(-1)]));
});
