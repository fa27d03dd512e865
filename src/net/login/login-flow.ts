import type { S2C_Login } from '../../codec/index.ts';
import { APP, type PlayerData } from '../../core/app.ts';
import { CONFIG, GAMETARGET } from '../../core/config.ts';
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { closeMainLayer, openMainLayer, toast } from '../feedback.ts';
import { offerRestart } from '../restart.ts';
import { GameSocket } from '../socket/game-socket.ts';
import { type LoginReply, LoginRet } from './login-server.ts';
import { SDKHandle, type ServerListData } from './sdk-handle.ts';
import { serverVo3 } from './server-record.ts';

const AGREED_KEY = 'isGouXY';
const NOTICE_KEY = 'UILogin_GongGao_Key';

/** Whether the terms have been accepted on this device. Nobody can sign in without that. */
export const hasAgreed = (): boolean => Platform.storage.getItem(AGREED_KEY) === '1';

/** What the login screen must be able to show. */
export interface LoginView {
  /** Shows or hides both sign-in panels. */
  setLoginInfoVisible(isShown: boolean): void;
  /** Shows or hides the start button with its background. */
  showOrHideStartGame(isShown: boolean): void;
  /** Shows the start button without its background. */
  showStartButton(): void;
  showOrHideServerPanel(isShown: boolean): void;
  showOrHideUserPanel(isShown: boolean): void;
  /** Highlights the button that opens the account panel. */
  highlightAccount(): void;
  showNoticeButton(): void;
  /** Shows the chosen server's name and badge. */
  showServer(server: serverVo3): void;
  /** Replaces the buttons by the progress bar. */
  showLoading(): void;
  showProgress(percent: number): void;
  /** Loads the views of the home screen, or what new players need instead. */
  loadHome(isNew: boolean, onProgress: (finished: number, total: number) => void): Promise<void>;
}

/**
 * The steps from the opened login screen to the home screen: update check, sign-in, server list, login, loading. How
 * often it tries to connect, and how long it waits, is decided in `src/net/socket/link-state.ts`. Who signs in on a
 * second device is signed out on the first (`server/world/player.ts`). Chosen at first is the server on which the
 * player was last, for new ones the newest (`server/login/actions.ts`). The player enters the game with the start
 * button, or by choosing a server on which he has no character yet.
 */
export class LoginFlow {
  private isOpen = false;
  /** The game server has accepted the login. */
  private isEntering = false;
  /** The server to sign in on, when the player has switched servers inside the game. */
  private switchToServer: serverVo3 | null = null;

  private readonly events: [name: string, hear: EventCallback][] = [
    [EventType.OnSocketClose, this.onSocketError],
    [EventType.OnSocketError, this.onSocketError],
    [EventType.SERVER_DATA_UPDATA, this.UpdataView],
    [EventType.LOGIN_SCUESS, this.onLoginSuess],
    [EventType.LOGIN_SCUESS_FORSERVERLIST, this.onLoginSuessServerList],
    [EventType.LOGIN_SHOWREGISTER, this.showRegister],
    [EventType.HIDE_START_GAME, this.hideStartGame],
    [EventType.HOT_UPDATE_UPDATE_OVER, this.sdkCkUpdateOver],
  ];

  constructor(private readonly view: LoginView) {}

  open(switchToServer: serverVo3 | null = null): void {
    this.isOpen = true;
    this.switchToServer = switchToServer;
    // The player decides now who signs in, and when: no automatic reconnect.
    GameSocket.Ins.closeSocket();
    APP.HideSmallLoading();
    SDKHandle.clearAfterLoginData();
    for (const [name, hear] of this.events) EventManager.AddListener(name, hear, this);
    closeMainLayer();
    if (CONFIG.GAMETARGET === GAMETARGET.WEB_SDK) this.view.setLoginInfoVisible(false);
    this.view.showOrHideServerPanel(false);
    this.view.showOrHideUserPanel(SDKHandle.curSDK.takesName);
    this.view.showOrHideStartGame(true);
    // On platforms without updates, the check ends before this call returns.
    SDKHandle.sdkHandUpdate();
  }

  close(): void {
    this.isOpen = false;
    for (const [name, hear] of this.events) EventManager.RemoveListener(name, hear, this);
  }

  // --- Calls of the login screen

  agree(isAgreed: boolean): void {
    Platform.storage.setItem(AGREED_KEY, isAgreed ? '1' : '0');
  }

  /** `mayPlay`: the player has accepted the terms, or isn't asked to. */
  start(name: string, mayPlay: boolean): void {
    if (!mayPlay) {
      toast('请阅读并同意相关的协议和政策内容', 1);
      return;
    }
    SDKHandle.sdkHandLogin(name);
    // Loads the home screen while the servers answer. After a failure, it is loaded again after the login.
    if (GameSocket.Ins.state === 'choosing') {
      const isNew = SDKHandle.curServer?.Roles?.length === 0;
      this.view.loadHome(isNew, () => {}).catch(() => {});
    }
  }

  pickServer(): void {
    if (SDKHandle.getLogData(0)) APP.BIZ.Additive('BIZPickServer');
    else void SDKHandle.GetALLServerList();
  }

  showNotices(): void {
    APP.BIZ.Additive('BIZGameNotice');
  }

  // --- Events

  private sdkCkUpdateOver(): void {
    SDKHandle.sdkInit();
    SDKHandle.sdkReady();
    if (this.switchToServer) this.UpdataView([this.switchToServer]);
  }

  private hideStartGame(): void {
    this.view.setLoginInfoVisible(false);
  }

  /** Offers the sign-in again, even where the channel's own sign-in had hidden the panels. */
  private showRegister(): void {
    this.view.setLoginInfoVisible(true);
    this.view.highlightAccount();
  }

  private onSocketError(): void {
    this.isEntering = false;
    this.view.showStartButton();
  }

  private onLoginSuessServerList([reply]: LoginReply<ServerListData>[]): void {
    // After a switch of servers the list may arrive when the login is already under way.
    if (this.isEntering) return;
    this.handServerList(reply!);
    this.view.showOrHideStartGame(true);
  }

  private handServerList({ ret, data }: LoginReply<ServerListData>): void {
    this.view.setLoginInfoVisible(true);
    if (ret !== LoginRet.SUCCESS || !data) {
      SDKHandle.clearAfterLoginData();
      if (ret === LoginRet.BANNED) {
        toast(10723, 2); // 账户被封
        SDKHandle.sdkUserIsKill();
      } else {
        toast(APP.moreLanguageMgr.getMoreStr(10719) + ret, 2); // 服务器列表获取失败
      }
      return;
    }
    APP.DATA.GongGao = data.msgs ?? [];
    SDKHandle.baseLoginInfo.plat = data.platId;
    // A chosen server takes precedence over the one that the list names as the last used.
    const latest = data.lastest_svr && serverVo3.CreateVoByData(data.lastest_svr);
    const server = this.switchToServer ?? latest;
    this.switchToServer = null;
    this.view.showNoticeButton();
    this.checkCanShowGongGao(APP.DATA.GongGao);
    if (!server) {
      toast(10735, 2); // 服务器列表为空
      // The start button then loads the list again.
      SDKHandle.clearAfterLoginData();
      return;
    }
    this.choose(server);
    this.view.showOrHideServerPanel(true);
    this.view.showOrHideUserPanel(false);
  }

  /** Opens the notices by itself if one is newer than all that were opened like this before. */
  private checkCanShowGongGao(notices: PlayerData['GongGao']): void {
    if (notices.length === 0) return;
    const times = notices.map((notice) => Date.parse(notice.Date)).filter((time) => !Number.isNaN(time));
    const newest = Math.max(0, ...times);
    const shown = Platform.storage.getItem(NOTICE_KEY) ?? '';
    if (shown !== '' && newest <= Number(shown)) return;
    Platform.storage.setItem(NOTICE_KEY, String(newest));
    this.showNotices();
  }

  private choose(server: serverVo3): void {
    SDKHandle.curServer = server;
    this.view.showServer(server);
  }

  /** The player has picked a server. One without a character is entered at once. */
  private UpdataView([server]: serverVo3[]): void {
    this.choose(server!);
    if (server!.Roles?.length === 0) void SDKHandle.loginToLogicServer(server!.Id);
  }

  private async onLoginSuess([reply]: S2C_Login[]): Promise<void> {
    this.isEntering = true;
    this.view.showLoading();
    const { step } = GameSocket.Ins;
    let shown = 0;
    try {
      await this.view.loadHome(Boolean(reply!.isnew), (finished, total) => {
        const percent = Math.round((finished / total) * 100);
        if (percent < shown) return;
        shown = percent;
        this.view.showProgress(percent);
      });
    } catch (error) {
      console.error('home', error);
      // The game can't run without these screens. If a new release has replaced their files, only a restart finds them.
      if (this.isOpen) offerRestart();
      return;
    }
    // The connection was lost while the screens loaded: the next login enters the game.
    if (!this.isOpen || GameSocket.Ins.step !== step) return;
    // After a lost connection, the data of the previous player may still be there.
    APP.DATA.Clear();
    EventManager.TriggerListener(EventType.OnBeforeAccount, reply);
    APP.DATA.GetPlayerInfo(() => this.enter(Boolean(reply!.isnew)));
    APP.DATA.SetSever(SDKHandle.curServer!);
  }

  private enter(isNew: boolean): void {
    if (!this.isOpen) return;
    SDKHandle.sdkReportRoleInfo(0);
    if (isNew) {
      SDKHandle.sdkReportRoleInfo(1);
      // The stored server lists don't contain the new character yet.
      SDKHandle.clearLogData();
    }
    if (APP.OpenOtherGame) APP.OpenOtherGame(isNew);
    else openMainLayer();
  }
}
