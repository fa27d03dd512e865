import { C2S_Login, decodeS2C_Login, encodeC2S_Login, S2C_Login } from '../../codec/index.ts';
import { APP, type PlayerData } from '../../core/app.ts';
import { CONFIG, GAMETARGET } from '../../core/config.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { openLogin, showDialog, toast } from '../feedback.ts';
import { offerRestart } from '../restart.ts';
import { BaseSDK } from '../sdk/base-sdk.ts';
import { NormalSDK } from '../sdk/normal-sdk.ts';
import { QuenSdk } from '../sdk/quen-sdk.ts';
import type { SignIn } from '../socket/game-link.ts';
import { GameSocket } from '../socket/game-socket.ts';
import { WAITS } from '../socket/link-state.ts';
import { NO_NAME } from './account-name.ts';
import { ChannelHandle } from './channel-handle.ts';
import { askLoginServer, type LoginReply, LoginRet } from './login-server.ts';
import { type ServerData, serverVo3 } from './server-record.ts';

/** Milliseconds for which a server list can be used again without loading it anew. */
const LIST_LIFETIME = 60_000;

/** Refusals that no further attempt can change. */
const FINAL: readonly number[] = [LoginRet.BANNED, LoginRet.OUTDATED, LoginRet.EXPIRED, LoginRet.FULL];

export interface ServerListData {
  userKey: string;
  platId: string | number;
  msgs?: PlayerData['GongGao'];
  /** The server on which the player was last. */
  lastest_svr?: ServerData;
}

interface CheckedUser {
  Openid?: string;
  ChannelId?: number;
  Regtype?: number | string;
  Session_key?: string;
}

/**
 * Signs the player in: from the channel's account over the login server to the game server. How often it tries to
 * connect, and how long it waits, is decided in `src/net/socket/link-state.ts`.
 */
export class LoginHandle extends ChannelHandle implements SignIn {
  readonly baseLoginInfo = {
    /** The account's id; 0 before the sign-in. */
    openID: 0 as string | number,
    /** The channel's token at first, then the one for the game server. */
    token: '' as string | number,
    device_id: '',
    plat: '' as string | number,
    user_key: '',
    channelId: CONFIG.channelId,
    app_id: CONFIG.app_id,
    isCheckVersion: 0,
    version: '20240346',
    regType: '' as string | number,
    Session_key: '',
  };

  curSDK: BaseSDK = new BaseSDK(this);
  curServer: serverVo3 | null = null;
  /** The server list, as long as a server can be chosen from it. */
  loginData: LoginReply<ServerListData> | null = null;
  loginCode = '';
  /** The code of the player who sent the invitation. */
  fuid = '';
  /** Called with the reply to `payOrder`, or null if none arrived. Set by the code that takes payments. */
  onPayOrder: (reply: LoginReply | null) => void = () => {};
  /** Called when the channel has finished a payment, successful or not. Set by the code that takes payments. */
  onPayEnd: () => void = () => {};

  private _logData: serverVo3[][] = [];
  private _loginDataTime = 0;
  private isListLoading = false;
  /** Number of open requests that the player waits for before the server list shows. */
  private asking = 0;
  /** `Id` of the server that the connection leads to, or will lead to. */
  private wantedServer: number | undefined;

  // --- Server lists

  clearAfterLoginData(): void {
    this.loginData = null;
  }

  /** Stores a server list, newest servers first. An empty one is requested again instead, as servers may open soon. */
  setLogData(list: number, servers: ServerData[]): void {
    if (!servers.length) return;
    this._logData[list] = servers
      .map((data) => serverVo3.CreateVoByData(data))
      .sort((a, b) => b.ServerNum - a.ServerNum);
  }

  getLogData(list: number): serverVo3[] | undefined {
    return this._logData[list];
  }

  clearLogData(): void {
    this._logData = [];
  }

  /** Loads the list of all servers, then calls `open`, which shows it by default. */
  async GetALLServerList(open: () => void = pickServer): Promise<void> {
    if (this.isListLoading) return;
    this.isListLoading = true;
    const { channelId, app_id, openID, isCheckVersion, version } = this.baseLoginInfo;
    const values = { channelId, app_id, uuId: openID, isCheckVersion, version };
    const reply = await askLoginServer<{ rec?: ServerData[] }>('getServerList', values).catch(() => null);
    this.isListLoading = false;
    if (reply?.ret === LoginRet.SUCCESS) {
      const servers = reply.data?.rec ?? [];
      this.setLogData(0, servers);
      if (servers.length) open();
      else toast(10735, 2); // 服务器列表为空
    } else if (reply?.ret === LoginRet.OUTDATED) {
      this.leaveOldVersion();
    } else {
      toast(10719, 2); // 服务器列表获取失败
    }
  }

  // --- The way to the game server

  /** Called once at the start of the game. */
  sdkMainInit(): void {
    GameSocket.Ins.signIn = this;
    if (CONFIG.GAMETARGET === GAMETARGET.NORMAL) this.curSDK = new NormalSDK(this);
    else if (CONFIG.GAMETARGET === GAMETARGET.QU_EN_NATIVE) this.curSDK = new QuenSdk(this);
    this.curSDK.MainInit();
  }

  sdkHandUpdate(): void {
    console.log('检测更新');
    EventManager.TriggerListener(EventType.CHECK_HOT_UPDATE);
  }

  /** The server refuses this version. The phone app updates itself; elsewhere, a restart loads the new version. */
  leaveOldVersion(): void {
    if (Platform.platform.shell?.files) this.sdkHandUpdate();
    else offerRestart(10725); // 游戏版本过旧，请重新启动游戏
  }

  /** Lets the login server verify the account that the channel has signed in. */
  async sdkCheckUser(
    appId: string,
    token: string,
    openId: string,
    timestamp: string | number = '',
  ): Promise<void> {
    const info = this.baseLoginInfo;
    const { channelId, version } = info;
    const values = { app_id: appId, token, open_id: openId, channelId, version, timestamp };
    const reply = await this.askWithLoading<CheckedUser>('checkUser', values);
    if (!reply) {
      toast(10719, 2); // 服务器列表获取失败
      showSignIn();
      return;
    }
    const { data } = reply;
    info.regType = data ? (data.Regtype ?? '') : 0;
    info.channelId = data?.ChannelId || CONFIG.channelId;
    info.Session_key = data?.Session_key ?? '';
    if (reply.ret === LoginRet.SUCCESS && data?.Openid) {
      this.curSDK.ckUserEnd();
      await this.loginAndForServerList(data.Openid, token);
      return;
    }
    showSignIn();
    if (reply.desc) toast(reply.desc, 1);
    showDialog(10721, () => this.handSDKChongQi()); // 用户检测错误, 请重启游戏!
  }

  async loginAndForServerList(account: string, token: string | number): Promise<void> {
    const info = this.baseLoginInfo;
    if (account !== info.openID) {
      // The lists name the servers on which the previous account has characters.
      this.clearLogData();
      GameSocket.Ins.closeSocket();
    } else if (this.isAsking) {
      return;
    }
    info.openID = account;
    info.token = token;
    const { device_id, channelId, app_id, isCheckVersion, version } = info;
    const values = { uuId: account, token, deviceId: device_id, channelId, app_id, isCheckVersion, version };
    const reply = await this.askWithLoading<ServerListData>('svrlist', values);
    if (info.openID !== account) return;
    if (!reply?.data) {
      this.loginData = null;
      toast(10719, 2); // 服务器列表获取失败
      showSignIn();
      return;
    }
    this.loginData = reply;
    info.user_key = reply.data.userKey;
    this._loginDataTime = Date.now();
    EventManager.TriggerListener(EventType.LOGIN_SCUESS_FORSERVERLIST, reply);
  }

  /** True while the account is verified or the server list loads: further presses of the start button are ignored. */
  get isAsking(): boolean {
    return this.asking > 0;
  }

  private async askWithLoading<Data>(
    action: string,
    values: Record<string, string | number>,
  ): Promise<LoginReply<Data> | null> {
    this.asking++;
    APP.ShowSmallLoading();
    const reply = await askLoginServer<Data>(action, values).catch(() => null);
    this.asking--;
    if (!this.isAsking) APP.HideSmallLoading();
    return reply;
  }

  /** Requests a token for the chosen server and connects. Does nothing while that is already under way. */
  async loginToLogicServer(id = this.curServer?.Id): Promise<void> {
    if (id === undefined) {
      toast(10735, 2); // 服务器列表为空
      return;
    }
    const socket = GameSocket.Ins;
    if (id !== this.wantedServer) socket.closeSocket();
    this.wantedServer = id;
    if (!socket.beginAttempt()) return;
    if (!socket.isRestoring) APP.ShowSmallLoading();
    const { user_key, channelId, version, isCheckVersion } = this.baseLoginInfo;
    const values = {
      serverId: id,
      userKey: user_key,
      channelId,
      version,
      code: this.loginCode,
      isCheckVersion,
      shareCode: this.fuid,
    };
    const { step } = socket;
    const reply = await askLoginServer<{ token?: string }>('chooseServer', values).catch(() => null);
    // The sign-in has been cancelled or has begun anew meanwhile.
    if (socket.step !== step) return;
    if (reply) this.goToLogicServer(reply);
    else socket.tryAgain();
  }

  goToLogicServer(reply: LoginReply<{ token?: string }>): void {
    if (reply.ret === LoginRet.SUCCESS && reply.data?.token) {
      this.baseLoginInfo.token = reply.data.token;
      this.connectOrLogin();
      this.loginCode = '';
      return;
    }
    const socket = GameSocket.Ins;
    const { isRestoring } = socket;
    if (isRestoring && !FINAL.includes(reply.ret)) {
      this.showRefusal(reply, toast);
      socket.tryAgain();
      return;
    }
    if (isRestoring) openLogin();
    socket.closeSocket();
    APP.HideSmallLoading();
    // A toast would be gone before the sign-in has opened.
    this.showRefusal(reply, isRestoring ? (text) => showDialog(text) : toast);
  }

  connectOrLogin(): void {
    // Keeps the token: the channel may replace it by its own before the connection opens, as it signs in again when
    // the player switches servers.
    const token = String(this.baseLoginInfo.token);
    GameSocket.Ins.checkCanConnect(() => this.Login(token));
  }

  Login(token: string): void {
    console.log('登陆');
    const body = encodeC2S_Login({
      token,
      sid: this.curServer?.serverId ?? 12345,
      channel_id: 'channel_id',
      device_id: this.baseLoginInfo.device_id,
      version: 1000,
    });
    const socket = GameSocket.Ins;
    const enter = (bytes: Uint8Array) => {
      APP.HideSmallLoading();
      const reply = decodeS2C_Login(bytes);
      const announce = () => EventManager.TriggerListener(EventType.LOGIN_SCUESS, reply);
      socket.handWaitingProto();
      if (socket.isRestoring) {
        APP.DATA.GetPlayerInfo(announce);
      } else {
        // At the first login, the home screen's views load before the player's data.
        socket.enterState('loading', WAITS.screens);
        announce();
      }
    };
    socket.send(C2S_Login.id, body, S2C_Login.id, enter, false, (ret) => {
      if (ret !== undefined) socket.tryAgain();
    });
  }

  /** Called by the socket after it has lost its connection. */
  signInAgain(): void {
    const { openID } = this.baseLoginInfo;
    if (!openID || openID === NO_NAME) {
      APP.HideSmallLoading();
      toast('请输入用户名', 1);
      return;
    }
    if (this.ckLogTImeChaoShi()) return;
    console.log('开始重连____________拉取服务器列表', GameSocket.Ins.reconnectTimes);
    void this.loginToLogicServer();
  }

  /** Signs in again with a server list that is still fresh. Returns false if it is too old. */
  ckLogTImeChaoShi(): boolean {
    // The device's clock may have been set back
    if (Math.abs(Date.now() - this._loginDataTime) > LIST_LIFETIME) return false;
    this.sdkHandLogin();
    return true;
  }

  private showRefusal({ ret, desc }: LoginReply, tell: typeof toast): void {
    switch (ret) {
      case 29:
      case 30:
      case 31:
        return;
      case LoginRet.EXPIRED:
        this.sdkRelogin();
        showDialog(10120); // 登录超时
        return;
      case LoginRet.OUTDATED:
        this.leaveOldVersion();
        return;
      case LoginRet.FULL:
        tell(10127, 2); // 服务器关闭注册 请选择其他服务器进行游戏
        return;
      case LoginRet.DOWN:
        // While a connection is being restored, the next try follows without a message.
        if (!GameSocket.Ins.isRestoring) toast(10722, 1); // 系统正在维护，请耐心等待
        return;
      case LoginRet.MAINTENANCE:
        toast(desc || 10722, 1); // 系统正在维护，请耐心等待
        return;
      case LoginRet.BANNED:
        tell(10723, 1); // 账户被封
        return;
      default:
        toast(10724, 1); // 未知错误，请联系服务器
    }
  }
}

function pickServer(): void {
  APP.BIZ.Additive('BIZPickServer');
}

/** Shows the start button again, after a step has failed that had hidden it. */
function showSignIn(): void {
  EventManager.TriggerListener(EventType.LOGIN_SHOWREGISTER);
}

export const SDKHandle = new LoginHandle();

declare module '../../core/events/event-values.ts' {
  interface EventValues {
    LOGIN_SCUESS_FORSERVERLIST: [reply: LoginReply<ServerListData>];
    /** The player has chosen this server. */
    SERVER_DATA_UPDATA: [server: serverVo3];
  }
}
