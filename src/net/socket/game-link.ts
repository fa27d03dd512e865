import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { closeMainLayer, openLogin, tell } from '../feedback.ts';
import { type Reply, replyReader } from '../frame.ts';
import type { serverVo3 } from '../login/server-record.ts';
import { EgretWebSocket } from './egret-web-socket.ts';
import { NO_CONNECTION, showReturnCode } from './return-codes.ts';

/** The fifth try to restore a link gives up. */
const LAST_TRY = 5;
/** Seconds from a failed try to the next: a phone that changes its network needs a moment. */
const RETRY_WAIT = 3;

function dashed(text: string): string {
  return `-----------${text}--------------`;
}

/** What the link needs from the sign-in. */
export interface SignIn {
  readonly curServer: serverVo3 | null;
  /** Gets a new token and connects again. */
  signInAgain(): void;
}

/** The one connection to the game server: how it opens, is lost and comes back. */
export abstract class GameLink {
  /** Set by the start-up. */
  signIn: SignIn | null = null;
  /** The link is lost or being restored: nothing is handed on. */
  isSocketClose = false;
  /** Tries to restore the link since it was last open. */
  reconnectTimes = 0;
  /** The link that opened last is a restored one: the player's data are fetched before the game goes on. */
  ReloginFlush = false;
  /** What the last frame called the connection; 0 before the first one. */
  sid = -1;
  /** The last steps, for the battle's debug log. */
  otherTraceLog = '';

  private socket: EgretWebSocket | null = null;
  private reader = replyReader();
  private onSocketSucessFun: (() => void) | null = null;
  /** Seconds until the next try; 0 when none is planned. */
  private wait = 0;

  protected abstract onOpened(): void;
  protected abstract onReply(reply: Reply): void;
  /** No answer to what went out on this link can come any more. */
  protected abstract onEnded(): void;

  constructor() {
    this.initSocket();
  }

  getSocket(): EgretWebSocket | null {
    return this.socket;
  }

  get isConnecting(): boolean {
    return this.socket?.connecting ?? false;
  }

  /** True when the link can NOT be used. */
  isSocketValid(): boolean {
    return this.isSocketClose || (this.socket !== null && !this.socket.connected && this.reconnectTimes > 0);
  }

  /** Whether a failed try will be followed by another. */
  get isRestoring(): boolean {
    return this.isSocketClose && this.reconnectTimes > 0 && this.reconnectTimes < LAST_TRY;
  }

  /** Calls back on an open link to the chosen server: at once, answering true, or when it has opened. */
  checkCanConnect(callback: (() => void) | null = null): boolean {
    console.log('检查重连');
    this.otherTraceLog = dashed('检查重连') + this.otherTraceLog;
    const server = this.signIn?.curServer;
    if (!server) return false;
    if (this.socket && !this.canServe(this.socket, server.address)) {
      console.log('关闭老的socket');
      this.otherTraceLog = dashed('关闭老的socket');
      this.clearSocketModule();
    }
    if (!this.socket) {
      console.log('初始化新的socket');
      this.otherTraceLog = dashed('初始化新的socket');
      this.initSocket();
    }
    if (this.socket!.connected) {
      callback?.();
      return true;
    }
    this.onSocketSucessFun = callback;
    this.sid = 0;
    this.toConnectVo(server);
    return false;
  }

  /** One more try to restore the link, unless one is planned anyway. */
  reconnect(_reason?: number): void {
    if (this.wait > 0) return;
    console.log('开始重连____________', this.reconnectTimes);
    if (this.reconnectTimes >= LAST_TRY) {
      tell('抱歉,网络出现异常', () => {
        closeMainLayer();
        openLogin();
      });
      return;
    }
    this.isSocketClose = true;
    this.reconnectTimes++;
    if (this.reconnectTimes === LAST_TRY) {
      showReturnCode(NO_CONNECTION);
      return;
    }
    APP.HideSmallLoading();
    this.connect();
  }

  /** Asks the login server, which decides where to connect. */
  connect(): void {
    this.signIn?.signInAgain();
  }

  /** A try to restore the link has failed: the next one follows by itself. */
  tryAgainSoon(): void {
    if (this.isRestoring && this.wait === 0) this.wait = RETRY_WAIT;
  }

  /** Leaves the server for good. */
  closeSocket(): void {
    this.wait = 0;
    this.clearSocketModule();
  }

  clearSocketModule(): void {
    console.log('清理socket');
    this.socket?.close();
    this.socket = null;
    this.onEnded();
  }

  /** The link is of no use, though nobody has closed it. */
  protected breakLink(): void {
    this.socket?.close();
    this.onLost(EventType.OnSocketClose, 5);
  }

  protected countDown(seconds: number): void {
    if (this.wait === 0) return;
    this.wait = Math.max(0, this.wait - seconds);
    if (this.wait === 0) this.reconnect();
  }

  private canServe(socket: EgretWebSocket, address: string): boolean {
    if (socket.address && socket.address !== address) return false;
    return socket.connecting || !this.isSocketValid();
  }

  private initSocket(): void {
    console.log('初始化socket。。。。。');
    this.reader = replyReader();
    this.socket = new EgretWebSocket({
      open: () => this.onSocketOpen(),
      close: () => this.onLost(EventType.OnSocketClose, 5),
      error: () => this.onLost(EventType.OnSocketError, 6),
      data: (bytes) => this.onReceiveMessage(bytes),
    });
  }

  private toConnectVo(server: serverVo3): void {
    if (this.isConnecting) return;
    server.log();
    this.otherTraceLog = dashed(server.ip);
    console.log(server.address, server.ip);
    this.socket!.connectByUrl(server.address);
  }

  private onSocketOpen(): void {
    console.log(dashed('onSocketOpen'));
    this.wait = 0;
    this.onOpened();
    this.announce(EventType.OnSocketOpen);
    if (this.isSocketClose) {
      this.isSocketClose = false;
      if (this.reconnectTimes > 0) this.ReloginFlush = true;
      this.reconnectTimes = 0;
    }
    const callback = this.onSocketSucessFun;
    this.onSocketSucessFun = null;
    callback?.();
  }

  private onLost(event: 'onSocketClose' | 'onSocketError', reason: number): void {
    this.otherTraceLog = dashed(event);
    console.log(this.otherTraceLog);
    this.onEnded();
    this.announce(event);
    if (this.reconnectTimes > 0) {
      this.tryAgainSoon();
      return;
    }
    this.isSocketClose = true;
    this.reconnect(reason);
  }

  private onReceiveMessage(bytes: Uint8Array): void {
    try {
      for (const reply of this.reader.read(bytes)) this.onReply(reply);
    } catch (error) {
      console.error('the stream from the game server is damaged:', error);
      this.breakLink();
    }
  }

  /** A screen that fails over the news must not keep the link from its work. */
  private announce(event: string): void {
    try {
      EventManager.TriggerListener(event);
    } catch (error) {
      console.error(event, error);
    }
  }
}
