import type { S2C_Login } from '../../codec/index.ts';
import { APP, type PlayerData } from '../../core/app.ts';
import { CONFIG, GAMETARGET } from '../../core/config.ts';
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { closeMainLayer, LOAD_FAILED, openLogin, openMainLayer, tell, toast } from '../feedback.ts';
import { GameSocket } from '../socket/game-socket.ts';
import { type LoginReply, LoginRet } from './login-server.ts';
import { SDKHandle, type ServerListData } from './sdk-handle.ts';
import { serverVo3 } from './server-record.ts';

const AGREED_KEY = 'isGouXY';
const NOTICE_KEY = 'UILogin_GongGao_Key';

/** Nobody plays on this device who hasn't. */
export const hasAgreed = (): boolean => Platform.storage.getItem(AGREED_KEY) === '1';

/** The login screen as the road needs it. */
export interface LoginView {
  /** Both sign-in panels. */
  setLoginInfoVisible(isShown: boolean): void;
  /** The start button and its backing. */
  showOrHideStartGame(isShown: boolean): void;
  /** The start button alone. */
  showStartButton(): void;
  showOrHideServerPanel(isShown: boolean): void;
  showOrHideUserPanel(isShown: boolean): void;
  /** Highlights the button that opens the account panel. */
  highlightAccount(): void;
  showNoticeButton(): void;
  /** The chosen server's name and badge. */
  showServer(server: serverVo3): void;
  /** In place of all that the player could still choose. */
  showLoading(): void;
  showProgress(percent: number): void;
  /** Loads what the main layer is made of. */
  loadHome(onProgress: (finished: number, total: number) => void): Promise<void>;
}

/** The way from the opened login screen to the main layer, whatever the screen looks like. */
export class LoginRoad {
  private isOpen = false;
  /** The game server has let the player in. */
  private isEntering = false;
  /** The server that the player has switched to from inside the game. */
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
    // From here on the player decides who signs in, and when.
    GameSocket.Ins.closeSocket();
    APP.HideSmallLoading();
    SDKHandle.clearAfterLoginData();
    for (const [name, hear] of this.events) EventManager.AddListener(name, hear, this);
    closeMainLayer();
    if (CONFIG.GAMETARGET === GAMETARGET.WEB_SDK) this.view.setLoginInfoVisible(false);
    this.view.showOrHideServerPanel(false);
    this.view.showOrHideUserPanel(SDKHandle.curSDK.takesName);
    this.view.showOrHideStartGame(true);
    // Where nothing can be updated the check is over before this returns.
    SDKHandle.sdkHandUpdate();
  }

  close(): void {
    this.isOpen = false;
    for (const [name, hear] of this.events) EventManager.RemoveListener(name, hear, this);
  }

  // --- What the player does

  agree(isAgreed: boolean): void {
    Platform.storage.setItem(AGREED_KEY, isAgreed ? '1' : '0');
  }

  /** `mayPlay`: the player has agreed to the terms, or isn't asked to. */
  start(name: string, mayPlay: boolean): void {
    if (!mayPlay) {
      toast('请阅读并同意相关的协议和政策内容', 1);
      return;
    }
    SDKHandle.sdkHandLogin(name);
    // The home screen comes while the servers answer. If it doesn't, it is asked for again behind the sign-in.
    if (GameSocket.Ins.state === 'choosing') this.view.loadHome(() => {}).catch(() => {});
  }

  pickServer(): void {
    if (SDKHandle.getLogData(0)) APP.BIZ.Additive('BIZPickServer');
    else void SDKHandle.GetALLServerList();
  }

  showNotices(): void {
    APP.BIZ.Additive('BIZGameNotice');
  }

  // --- What happens

  private sdkCkUpdateOver(): void {
    SDKHandle.sdkInit();
    SDKHandle.sdkReady();
    if (this.switchToServer) this.UpdataView([this.switchToServer]);
  }

  private hideStartGame(): void {
    this.view.setLoginInfoVisible(false);
  }

  /** The player has to begin again, also where the channel's own sign-in had hidden the panels. */
  private showRegister(): void {
    this.view.setLoginInfoVisible(true);
    this.view.highlightAccount();
  }

  private onSocketError(): void {
    this.isEntering = false;
    this.view.showStartButton();
  }

  private onLoginSuessServerList([reply]: LoginReply<ServerListData>[]): void {
    // After a switch it may come when there is nothing to choose any more.
    if (this.isEntering) return;
    this.handServerList(reply!);
    this.view.showOrHideStartGame(true);
  }

  private handServerList({ ret, data }: LoginReply<ServerListData>): void {
    this.view.setLoginInfoVisible(true);
    if (ret !== LoginRet.SUCCESS || !data) {
      SDKHandle.clearAfterLoginData();
      if (ret === LoginRet.BANNED) {
        Platform.platform.showToast(APP.moreLanguageMgr.getMoreStr(10723), 2000);
        SDKHandle.sdkUserIsKill();
      } else {
        toast(APP.moreLanguageMgr.getMoreStr(10719) + ret, 2);
      }
      return;
    }
    APP.DATA.GongGao = data.msgs ?? [];
    SDKHandle.baseLoginInfo.plat = data.platId;
    // A switch goes on where the player wanted to, not where the list says that they were last.
    const latest = data.lastest_svr && serverVo3.CreateVoByData(data.lastest_svr);
    const server = this.switchToServer ?? latest;
    this.switchToServer = null;
    if (server) this.choose(server);
    else toast(10735, 2);
    this.view.showOrHideServerPanel(true);
    this.view.showOrHideUserPanel(false);
    this.view.showNoticeButton();
    this.checkCanShowGongGao(APP.DATA.GongGao);
  }

  /** The notices open by themselves when there is one that is newer than any shown so. */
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

  /** The player has picked a server: one without a character of theirs is entered at once. */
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
      await this.view.loadHome((finished, total) => {
        const percent = Math.round((finished / total) * 100);
        if (percent < shown) return;
        shown = percent;
        this.view.showProgress(percent);
      });
    } catch (error) {
      console.error('home', error);
      // Without its screens there is no game: the player may begin again.
      if (this.isOpen) tell(LOAD_FAILED, openLogin);
      return;
    }
    // After a lost link the player is let in once more.
    if (!this.isOpen || GameSocket.Ins.step !== step) return;
    // Whoever played before may have left by a lost link.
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
      // The server lists don't know the character yet.
      SDKHandle.clearLogData();
    }
    if (APP.OpenOtherGame) APP.OpenOtherGame(isNew);
    else openMainLayer();
  }
}
