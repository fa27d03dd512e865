import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { closeMainLayer, openLogin, tell } from '../feedback.ts';
import { type Reply, replyReader } from '../frame.ts';
import type { serverVo3 } from '../login/server-record.ts';
import { EgretWebSocket } from './egret-web-socket.ts';
import { LinkMachine, type LinkState } from './link-state.ts';
import { NO_CONNECTION, showReturnCode } from './return-codes.ts';

function dashed(text: string): string {
  return `-----------${text}--------------`;
}

/** What the link needs from the sign-in. */
export interface SignIn {
  readonly curServer: serverVo3 | null;
  /** Gets a new token and connects again. */
  signInAgain(): void;
}

/** The one connection to the game server: it does what the machine decides. */
export abstract class GameLink {
  /** Set by the start-up. */
  signIn: SignIn | null = null;
  /** What the last frame called the connection; 0 before the first one. */
  sid = -1;
  /** The last steps, for the battle's debug log. */
  otherTraceLog = '';

  private readonly machine = new LinkMachine();
  private socket: EgretWebSocket | null = null;
  private reader = replyReader();
  private onSocketSucessFun: (() => void) | null = null;
  private waitingForLink: (() => void)[] = [];

  protected abstract onOpened(): void;
  protected abstract onReply(reply: Reply): void;
  /** Gives everybody what has come for them. */
  protected abstract handOnAll(): void;
  /** Nothing that is still on its way over this link will come any more. */
  protected abstract onEnded(): void;

  constructor() {
    this.initSocket();
  }

  // --- How it stands

  get state(): LinkState {
    return this.machine.state;
  }

  /** Another one whenever the state changes. */
  get step(): number {
    return this.machine.step;
  }

  /** A game stands still until the link is live again. */
  get isRestoring(): boolean {
    return this.machine.isPlaying && this.state !== 'live';
  }

  /** The link is lost or being restored: nothing is handed on. */
  get isSocketClose(): boolean {
    return this.machine.tries > 0 && !this.machine.isOpen;
  }

  /** Tries to restore the link since it was last sound. The fifth gives up. */
  get reconnectTimes(): number {
    return this.machine.tries;
  }

  /** The link that has opened is a restored one: the player's data are fetched before the game goes on. */
  get ReloginFlush(): boolean {
    return this.isRestoring && this.machine.isOpen;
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

  // --- How it comes up

  /** Whether a server may be chosen now: not while a sign-in is under way. */
  choose(): boolean {
    return this.machine.choose();
  }

  /** What the state has waited for is there. With another patience than usual, the device has to do something first. */
  goOn(state: LinkState, patience?: number): void {
    this.machine.goOn(state, patience);
    if (state !== 'live') return;
    for (const work of this.waitingForLink.splice(0)) work();
  }

  /** At once, or when the player's data have come over a new link. It may be another player by then. */
  whenLive(work: () => void): void {
    if (this.state === 'live') work();
    else this.waitingForLink.push(work);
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
      this.goOn('signing in');
      callback?.();
      return true;
    }
    this.onSocketSucessFun = callback;
    this.sid = 0;
    this.toConnectVo(server);
    return false;
  }

  // --- How it ends

  /** For whoever needs the link while it is lost: the next try follows anyway, unless there is none any more. */
  reconnect(_reason?: number): void {
    console.log('开始重连____________', this.reconnectTimes);
    if (this.state === 'given up') {
      tell('抱歉,网络出现异常', () => {
        closeMainLayer();
        openLogin();
      });
    } else if (this.state === 'offline' && !this.machine.isTrying) {
      this.connect();
    }
  }

  /** Asks the login server, which decides where to connect. */
  connect(): void {
    this.signIn?.signInAgain();
  }

  /** A step was refused or has brought nothing: the next try follows by itself. */
  tryAgain(): void {
    this.machine.fail();
    this.clearSocketModule();
    if (this.isRestoring) APP.HideSmallLoading();
    if (this.state === 'given up') showReturnCode(NO_CONNECTION);
  }

  /** Leaves the server for good. */
  closeSocket(): void {
    this.machine.leave();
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
    this.onLost(EventType.OnSocketClose);
  }

  protected passTime(seconds: number): void {
    if (!this.machine.pass(seconds)) return;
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
    this.goOn('opening');
    this.socket!.connectByUrl(server.address);
  }

  private onSocketOpen(): void {
    console.log(dashed('onSocketOpen'));
    this.goOn('signing in');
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
    // What came before the end counts: it may say that the account plays elsewhere now.
    this.handOnAll();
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

  /** A screen that fails over the news must not keep the link from its work. */
  private announce(event: string): void {
    try {
      EventManager.TriggerListener(event);
    } catch (error) {
      console.error(event, error);
    }
  }
}
