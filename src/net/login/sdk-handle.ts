import { C2S_Login, decodeS2C_Login, encodeC2S_Login, S2C_Login } from '../../codec/index.ts';
import { APP, type PlayerData } from '../../core/app.ts';
import { CONFIG, GAMETARGET } from '../../core/config.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { openLogin, tell, toast } from '../feedback.ts';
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

/** How long a server list is fresh enough to choose from again. */
const LIST_LIFETIME = 60_000;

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

/** Takes the player from the channel's sign-in to the game server. */
export class LoginHandle extends ChannelHandle implements SignIn {
  readonly baseLoginInfo = {
    /** The account; 0 before there is one. */
    openID: 0 as string | number,
    /** The channel's at first, then the game server's. */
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
  /** The server list while it may be chosen from. */
  loginData: LoginReply<ServerListData> | null = null;
  loginCode = '';
  /** Who invited the player. */
  fuid = '';
  /** Set by whoever takes payments: told the answer to `payOrder`, or null when none came. */
  onPayOrder: (reply: LoginReply | null) => void = () => {};
  /** Set likewise: the channel is done with a payment, whatever has come of it. */
  onPayEnd: () => void = () => {};

  private _logData: serverVo3[][] = [];
  private _loginDataTime = 0;
  private isListComing = false;
  /** Questions whose answers a player waits for before the servers show. */
  private asking = 0;
  /** The server, by its `Id`, that the link leads to or is to lead to. */
  private wantedServer: number | undefined;

  // --- Server lists

  clearAfterLoginData(): void {
    this.loginData = null;
  }

  /** The newest servers come first. */
  setLogData(list: number, servers: ServerData[]): void {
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

  /** `open`: for whoever may have gone elsewhere before the list comes. */
  async GetALLServerList(open: () => void = pickServer): Promise<void> {
    if (this.isListComing) return;
    this.isListComing = true;
    const { channelId, app_id, openID, isCheckVersion, version } = this.baseLoginInfo;
    const values = { channelId, app_id, uuId: openID, isCheckVersion, version };
    const reply = await askLoginServer<{ rec?: ServerData[] }>('getServerList', values).catch(() => null);
    this.isListComing = false;
    if (!reply) return;
    if (reply.ret === LoginRet.SUCCESS) {
      this.setLogData(0, reply.data?.rec ?? []);
      open();
    } else if (reply.ret === LoginRet.OUTDATED) {
      this.sdkHandUpdate();
    } else {
      platformToast(10719);
    }
  }

  // --- The road to the game server

  /** Once, by the start-up. */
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

  /** Has the login server check what the channel says of the player. */
  async sdkCheckUser(
    appId: string,
    token: string,
    openId: string,
    timestamp: string | number = '',
  ): Promise<void> {
    const info = this.baseLoginInfo;
    const { channelId, version } = info;
    const values = { app_id: appId, token, open_id: openId, channelId, version, timestamp };
    const reply = await this.askFirst<CheckedUser>('checkUser', values);
    if (!reply) {
      toast(10719, 2);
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
    tell(10721, () => this.handSDKChongQi());
  }

  async loginAndForServerList(account: string, token: string | number): Promise<void> {
    const info = this.baseLoginInfo;
    if (account !== info.openID) {
      // The lists tell where this account has characters.
      this.clearLogData();
      GameSocket.Ins.closeSocket();
    } else if (this.isAsking) {
      return;
    }
    info.openID = account;
    info.token = token;
    const { device_id, channelId, app_id, isCheckVersion, version } = info;
    const values = { uuId: account, token, deviceId: device_id, channelId, app_id, isCheckVersion, version };
    const reply = await this.askFirst<ServerListData>('svrlist', values);
    if (info.openID !== account) return;
    if (!reply?.data) {
      this.loginData = null;
      toast(10719, 2);
      showSignIn();
      return;
    }
    this.loginData = reply;
    info.user_key = reply.data.userKey;
    this._loginDataTime = Date.now();
    EventManager.TriggerListener(EventType.LOGIN_SCUESS_FORSERVERLIST, reply);
  }

  /** The servers are on their way: a player who presses again has to wait. */
  get isAsking(): boolean {
    return this.asking > 0;
  }

  private async askFirst<Data>(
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

  /** Asks for a token for the chosen server and goes there. Whoever presses again while that goes on has to wait. */
  async loginToLogicServer(id = this.curServer?.Id): Promise<void> {
    if (id === undefined) {
      toast(10735, 2);
      return;
    }
    const socket = GameSocket.Ins;
    if (id !== this.wantedServer) socket.closeSocket();
    this.wantedServer = id;
    if (!socket.choose()) return;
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
    // The player may have gone elsewhere, as somebody else.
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
    if (socket.isRestoring && reply.ret !== LoginRet.EXPIRED) {
      this.showRefusal(reply);
      socket.tryAgain();
      return;
    }
    if (socket.isRestoring) openLogin();
    socket.closeSocket();
    APP.HideSmallLoading();
    this.showRefusal(reply);
  }

  connectOrLogin(): void {
    // Until the link is open, the channel may bring a token of its own: whoever switches servers is signed in there again.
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
        // Whoever enters the game loads its screens first.
        socket.goOn('loading', WAITS.screens);
        announce();
      }
    };
    socket.send(C2S_Login.id, body, S2C_Login.id, enter, false, (ret) => {
      if (ret !== undefined) socket.tryAgain();
    });
  }

  /** The socket has lost its link. */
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

  /** Chooses the server again from a list that is still fresh, or answers false. */
  ckLogTImeChaoShi(): boolean {
    if (Date.now() - this._loginDataTime > LIST_LIFETIME) return false;
    this.sdkHandLogin();
    return true;
  }

  private showRefusal({ ret, desc }: LoginReply): void {
    switch (ret) {
      case 29:
      case 30:
      case 31:
        return;
      case LoginRet.EXPIRED:
        this.sdkRelogin();
        tell(10120);
        return;
      case LoginRet.OUTDATED:
        this.sdkHandUpdate();
        return;
      case LoginRet.FULL:
        platformToast(10127);
        return;
      case LoginRet.DOWN:
        // A link that is being restored tries again without a word.
        if (!GameSocket.Ins.isRestoring) toast(10722, 1);
        return;
      case LoginRet.MAINTENANCE:
        toast(desc || 10722, 1);
        return;
      case LoginRet.BANNED:
        toast(10723, 1);
        return;
      default:
        toast(10724, 1);
    }
  }
}

function pickServer(): void {
  APP.BIZ.Additive('BIZPickServer');
}

/** Shows on the platform of the mini-games alone. */
function platformToast(textId: number): void {
  Platform.platform.showToast(APP.moreLanguageMgr.getMoreStr(textId), 2000);
}

/** A step that nobody sees has failed: the player needs the start button to begin again. */
function showSignIn(): void {
  EventManager.TriggerListener(EventType.LOGIN_SHOWREGISTER);
}

export const SDKHandle = new LoginHandle();
Object.assign(globalThis, { sdkHandle: SDKHandle });
