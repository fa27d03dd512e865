import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { closeMainLayer, openLogin, showDialog } from '../feedback.ts';
import { type Reply, replyReader } from '../frame.ts';
import type { serverVo3 } from '../login/server-record.ts';
import { EgretWebSocket } from './egret-web-socket.ts';
import { LinkMachine, type LinkState } from './link-state.ts';
import { NO_CONNECTION, showReturnCode } from './return-codes.ts';

function dashed(text: string): string {
  return `-----------${text}--------------`;
}

/** What the connection needs from the sign-in. */
export interface SignIn {
  readonly curServer: serverVo3 | null;
  /** Requests a new token and connects again. */
  signInAgain(): void;
}

/**
 * The one connection to the game server. When to connect, to wait and to give up is decided in `link-state.ts`; this
 * class carries it out.
 */
export abstract class GameLink {
  /** Set at the start of the game. */
  signIn: SignIn | null = null;
  /** The connection's id in the latest frame; 0 before the first one. */
  sid = -1;
  /** The latest steps, shown in the battle's debug log. */
  otherTraceLog = '';

  private readonly machine = new LinkMachine();
  private socket: EgretWebSocket | null = null;
  private reader = replyReader();
  private onSocketSucessFun: (() => void) | null = null;
  private waitingWork: (() => void)[] = [];

  protected abstract onOpened(): void;
  protected abstract onReply(reply: Reply): void;
  /** Delivers all received messages. */
  protected abstract deliverAll(): void;
  /** The connection has ended: no more replies arrive over it. */
  protected abstract onDisconnected(): void;

  constructor() {
    this.initSocket();
  }

  // --- State

  get state(): LinkState {
    return this.machine.state;
  }

  /** Changes with each change of state. Compare it after a wait to see whether a reply is still of use. */
  get step(): number {
    return this.machine.step;
  }

  /** The connection of a running game is lost. The game pauses until it is live again. */
  get isRestoring(): boolean {
    return this.machine.isPlaying && this.state !== 'live';
  }

  /** The connection is lost, and a new one isn't open yet. */
  get isSocketClose(): boolean {
    return this.machine.tries > 0 && !this.machine.isOpen;
  }

  /** Number of attempts since the connection was last stable. The fifth gives up. */
  get reconnectTimes(): number {
    return this.machine.tries;
  }

  get isConnecting(): boolean {
    return this.socket?.connecting ?? false;
  }

  /** True when the link can NOT be used. */
  isSocketValid(): boolean {
    return this.isSocketClose || (this.socket !== null && !this.socket.connected && this.reconnectTimes > 0);
  }

  getSocket(): EgretWebSocket | null {
    return this.socket;
  }

  // --- Connecting

  /** Starts the choice of a server. False while a sign-in is under way. */
  beginAttempt(): boolean {
    return this.machine.beginAttempt();
  }

  /**
   * Enters the next state. `patience` is its timeout in seconds, for states in which the device has to load
   * something.
   */
  enterState(state: LinkState, patience?: number): void {
    this.machine.enter(state, patience);
    if (state !== 'live') return;
    for (const work of this.waitingWork.splice(0)) work();
  }

  /** Runs `work` now, or when the connection is live again. Another player may have signed in by then. */
  whenLive(work: () => void): void {
    if (this.state === 'live') work();
    else this.waitingWork.push(work);
  }

  /**
   * Connects to the chosen server. `callback` runs on the open connection: now, if it is open already (returns true),
   * or after it has opened.
   */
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
      this.enterState('signing in');
      callback?.();
      return true;
    }
    this.onSocketSucessFun = callback;
    this.sid = 0;
    this.toConnectVo(server);
    return false;
  }

  // --- Disconnecting

  /**
   * Reconnects for a caller that can't wait for the next automatic attempt. After the last one, it leads to the
   * sign-in.
   */
  reconnect(_reason?: number): void {
    console.log('开始重连____________', this.reconnectTimes);
    if (this.state === 'given up') {
      showDialog('抱歉,网络出现异常', () => {
        closeMainLayer();
        openLogin();
      });
    } else if (this.state === 'offline' && !this.machine.isAttempting) {
      this.connect();
    }
  }

  /** Asks the login server for a token. Its reply decides where to connect. */
  connect(): void {
    this.signIn?.signInAgain();
  }

  /** The present step was refused or has timed out. The next attempt follows by itself. */
  tryAgain(): void {
    this.machine.scheduleNext();
    this.clearSocketModule();
    if (this.isRestoring) APP.HideSmallLoading();
    if (this.state === 'given up') showReturnCode(NO_CONNECTION);
  }

  /** Ends the connection without trying again. */
  closeSocket(): void {
    this.machine.disconnect();
    this.clearSocketModule();
  }

  clearSocketModule(): void {
    console.log('清理socket');
    this.socket?.close();
    this.socket = null;
    this.onDisconnected();
  }

  /** Drops a connection that no longer works, although neither side has closed it. */
  protected breakLink(): void {
    this.onLost(EventType.OnSocketClose);
  }

  protected passTime(seconds: number): void {
    if (!this.machine.passTime(seconds)) return;
    if (this.state === 'offline') this.connect();
    else this.onLost(EventType.OnSocketError);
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
      close: () => this.onLost(EventType.OnSocketClose),
      error: () => this.onLost(EventType.OnSocketError),
      data: (bytes) => this.onReceiveMessage(bytes),
    });
  }

  private toConnectVo(server: serverVo3): void {
    if (this.isConnecting) return;
    server.log();
    this.otherTraceLog = dashed(server.ip);
    console.log(server.address, server.ip);
    this.enterState('opening');
    this.socket!.connectByUrl(server.address);
  }

  private onSocketOpen(): void {
    console.log(dashed('onSocketOpen'));
    this.enterState('signing in');
    this.onOpened();
    this.announce(EventType.OnSocketOpen);
    const callback = this.onSocketSucessFun;
    this.onSocketSucessFun = null;
    callback?.();
  }

  private onLost(event: 'onSocketClose' | 'onSocketError'): void {
    this.otherTraceLog = dashed(event);
    console.log(this.otherTraceLog);
    const { socket } = this;
    socket?.close();
    // Delivers what arrived before the end: it may say that the account has signed in elsewhere.
    this.deliverAll();
    if (this.socket !== socket) return;
    this.tryAgain();
    this.announce(event);
  }

  private onReceiveMessage(bytes: Uint8Array): void {
    try {
      for (const reply of this.reader.read(bytes)) this.onReply(reply);
    } catch (error) {
      console.error('the stream from the game server is damaged:', error);
      this.breakLink();
    }
  }

  /** Errors in listeners must not stop the reconnecting. */
  private announce(event: string): void {
    try {
      EventManager.TriggerListener(event);
    } catch (error) {
      console.error(event, error);
    }
  }

  // Not called in this client

  /** The connection is open again, and the player's data are being loaded over it. */
  get ReloginFlush(): boolean {
    return this.isRestoring && this.machine.isOpen;
  }
}
