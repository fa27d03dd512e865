/*
 * Signs in to servers that are started for the test, through the same steps as a real client: log
 * in, choose a server, take its token, connect, and create a role if there is none. LoginFlow
 * takes no token as an argument; it is handed over in SDKHandle.baseLoginInfo, which has to be
 * filled before connectLogin. The table before it checks the helpers for signing and for messages
 * on their own.
 */
import { expect, test, vi } from 'vitest';
import { users } from '../../server/features/user.ts';
import { startServers } from '../../server/index.ts';
import LoginFlow, { LoginStatus } from '../../src/card-game/trials/login-flow.ts';
import {
  base64ToBinaryStr,
  binaryStrToBase64,
  decoder,
  encoder,
} from '../../src/card-game/trials/pb-utils.ts';
import { sortTableAndGetString } from '../../src/card-game/wire/signing-text.ts';
import { APP } from '../../src/core/app.ts';
import { Platform } from '../../src/core/platform/platform.ts';
import { SDKHandle } from '../../src/net/login/sdk-handle.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { Client } from '../net/client.ts';

const LOGIN = { token: 'a token', sid: 5003, channel_id: '100', device_id: 'phone', version: 1000 };

// In the signing text the keys are sorted with capitals first, so Z comes before a, and classname
// is left out. The Base64 case has four bytes: three fill one group, and the single one left over
// is padded with two equals signs.
test.each([
  ['a signing text', sortTableAndGetString({ b: 2, a: 'x', classname: 'y', Z: true }), 'Z=true&a=x&b=2'],
  ['an empty signing text', sortTableAndGetString({}), ''],
  ['bytes as Base64', binaryStrToBase64('\u00ff\u0000a!'), '/wBhIQ=='],
  ['Base64 as bytes', base64ToBinaryStr('/wBhIQ=='), '\u00ff\u0000a!'],
  ['a login there and back', decoder.decodeLogin(encoder.encodeLogin(LOGIN)), LOGIN],
])('%s', (_, made, expected) => {
  expect(made).toEqual(expected);
});

test('a new player creates a role and signs in with it afterwards; forged tokens are refused', async () => {
  // Port 0 lets the system pick free ports, so the real ones are read from servers afterwards.
  const servers = await startServers({ loginPort: 0, gamePort: 0 });
  const client = await Client.open(servers.loginApi);
  const toast = vi.spyOn(Platform.platform, 'showToast').mockImplementation(() => {});
  const flow = new LoginFlow(servers.gamePort);
  // Turns the promise into a variable that client.until can watch. The comparison is with
  // undefined, so a status that counts as false would still end the wait.
  const end = async (coming: Promise<LoginStatus>) => {
    let status: LoginStatus | undefined;
    void coming.then((known) => (status = known));
    await client.until(() => status !== undefined);
    return status;
  };
  try {
    await SDKHandle.loginAndForServerList('anna', 0);
    const { lastest_svr: server, userKey } = SDKHandle.loginData!.data as never as {
      lastest_svr: { Id: number; ServerId: number };
      userKey: string;
    };
    // The key goes into a query string, so it has to be encoded. The reply carries the token for
    // the chosen server.
    const chosen = await fetch(
      `${servers.loginApi}?action=chooseServer&serverId=${server.Id}&userKey=${encodeURIComponent(userKey)}`,
    );
    const { token } = ((await chosen.json()) as { data: { token: string } }).data;
    SDKHandle.baseLoginInfo.token = token;
    APP.DATA.sid = server.ServerId;

    // The order matters: the first connection finds no role, createRole makes one and signs in
    // with it, and a further connectLogin then succeeds directly.
    expect(await end(flow.connectLogin())).toBe(LoginStatus.TO_CREATE_ROLE);
    expect(await end(flow.createRole('小安'))).toBe(LoginStatus.SUCCESS);
    expect([users.of(servers.world.player(100_001)).name, GameSocket.Ins.state]).toEqual(['小安', 'live']);

    expect(await end(flow.connectLogin())).toBe(LoginStatus.SUCCESS);
    // No toast so far, which makes the ones below the work of the forged tokens.
    expect(toast).not.toHaveBeenCalled();

    // One is the real token with a letter added, the other is no token at all and not even ASCII.
    for (const forged of [`${token}x`, '令牌']) {
      SDKHandle.baseLoginInfo.token = forged;
      expect(await end(flow.connectLogin())).toBe(LoginStatus.FAIL);
      expect(toast).toHaveBeenLastCalledWith('[登录异常]error code:', 3000, 'error');
    }
    // No server listens at this address.
    expect(await end(new LoginFlow(1).connectLogin())).toBe(LoginStatus.FAIL);
    // After a failed connection there is nothing to create a role on, so this fails too, and the
    // socket is offline.
    expect([await end(flow.createRole()), GameSocket.Ins.state]).toEqual([LoginStatus.FAIL, 'offline']);
  } finally {
    // Runs after a failure as well, so that no server outlives the test.
    client.close();
    await servers.close();
  }
});
