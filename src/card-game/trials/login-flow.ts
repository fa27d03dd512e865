import type { Request, Sendable } from '../../codec/index.ts';
import { Platform } from '../../core/platform/platform.ts';
import { settings, signing } from '../../core/settings.ts';
import { md5 } from '../../core/utils/md5.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';
import { serverVo3 } from '../../net/login/server-record.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { WAITS } from '../../net/socket/link-state.ts';
import { HANDLED } from '../../net/socket/pending-requests.ts';
import { SUCCESS } from '../../net/socket/return-codes.ts';
import { APP } from '../ground/app.ts';
import { C2S } from '../ground/requests.ts';
import { sortTableAndGetString } from '../wire/signing-text.ts';
import apiManager from './api-manager.ts';
import { binaryStrToBase64 } from './pb-utils.ts';

export enum LoginStatus {
  SUCCESS = 0,
  TO_CREATE_ROLE = 1,
  FAIL = 2,
}

/** Return code for an account without a role on this server. */
const NO_ROLE = 3;
const GATEWAY_PORT = 8088;

/** The parts of the player's data that `cs.Flush` requests. */
const ALL_PARTS = Object.fromEntries(
  `user equipment knight gem item red_point resarms exclusive fightknight history camp activity recharge gmnotify mark
   awakeitem skinshop recvskin pet girlroom resonance`
    .split(/\s+/)
    .map((part) => [part, true]),
);

/** Signs in over the game socket alone, with a token that the client signs itself. Only developers' trials use it. */
export default class LoginFlow {
  constructor(private readonly port = GATEWAY_PORT) {}

  connectLogin(): Promise<LoginStatus> {
    const socket = GameSocket.Ins;
    const { sid = 0 } = APP.DATA;
    const { cardGateway: GwIp } = settings;
    const curServer = serverVo3.CreateVoByData({ GwIp, GwPort: this.port, ServerName: '', ServerId: sid });
    // Closes the socket, unless a running game is restoring its link.
    const leave = () => {
      if (!socket.isRestoring) socket.closeSocket();
    };
    leave();
    return new Promise((resolve) => {
      const end = (status: LoginStatus) => {
        if (status === LoginStatus.FAIL) leave();
        resolve(status);
      };
      const signInAgain = () => {
        if (socket.isRestoring) void this.connectLogin();
        else end(LoginStatus.FAIL);
      };
      socket.signIn = { curServer, signInAgain };
      socket.checkCanConnect(() => void this.login(sid).then(end));
    });
  }

  async createRole(name = settings.cardRoleName, type = 1): Promise<LoginStatus> {
    console.log('创建角色', name);
    console.log('| ', type);
    const code = await returnCodeOf(C2S('cs.Create'), { name: String(name), type });
    if (code === SUCCESS) return flush();
    console.error('[创建角色异常]error code:', code);
    Platform.platform.showToast('errcode', 2000, 'error');
    return LoginStatus.FAIL;
  }

  private async login(sid: number): Promise<LoginStatus> {
    await returnCodeOf(C2S('cs.GetEncodeKey'), {});
    const token = signedToken(String(apiManager.basicAppInfoData.token));
    const device_id = String(SDKHandle.baseLoginInfo.device_id);
    const code = token && (await returnCodeOf(C2S('cs.Login'), { token, sid, channel_id: '100', device_id }));
    if (code === SUCCESS) return flush();
    if (code === NO_ROLE) {
      // Keeps the link while the player chooses a name.
      GameSocket.Ins.enterState('loading', WAITS.screens);
      return LoginStatus.TO_CREATE_ROLE;
    }
    Platform.platform.showToast('[登录异常]error code:', 3000, 'error');
    return LoginStatus.FAIL;
  }
}

/** The signed login token. Empty if it can't be encoded, as it holds characters above one byte. */
function signedToken(token: string): string {
  const time = Math.floor(Date.now() / 1000);
  const record = { osdk_user_id: token, user_id: token, extend: '0||', time };
  const sign = md5(sortTableAndGetString(record) + signing.cardLoginSalt);
  try {
    return binaryStrToBase64(JSON.stringify({ ...record, sign }));
  } catch {
    return '';
  }
}

async function flush(): Promise<LoginStatus> {
  if ((await returnCodeOf(C2S('cs.Flush'), ALL_PARTS)) !== SUCCESS) return LoginStatus.FAIL;
  GameSocket.Ins.enterState('live');
  return LoginStatus.SUCCESS;
}

/** Sends a request and resolves with its return code, or with 0 if the link is lost first. It shows no message. */
function returnCodeOf<T, Reply>(
  { id, encode, reply }: Request<T, Reply>,
  body: Sendable<T>,
): Promise<number> {
  return new Promise((resolve) => {
    // Fails at once without a link: the request mustn't wait for the next one, which begins with a login.
    if (!GameSocket.Ins.getSocket()?.connected) return resolve(0);
    const refused = (code = 0) => {
      resolve(code);
      return HANDLED;
    };
    GameSocket.Ins.send(id, encode(body), reply.id, () => resolve(SUCCESS), false, refused);
  });
}
