import {
  C2S_Flush,
  C2S_KeepAlive,
  C2S_Login,
  decodeID,
  type MessageId,
  S2C_KeepAlive,
  S2C_UpdateChatMsg,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { signing } from '../../core/settings.ts';
import { clock } from '../../engine/clock/clock.ts';
import { toast } from '../feedback.ts';
import { nextSendKey, type Reply, SAME_KEY, writeRequest } from '../frame.ts';
import { GameLink } from './game-link.ts';
import { KeepAlive } from './keep-alive.ts';
import { WAITS } from './link-state.ts';
import { type NamedCallback, namedRequests } from './named-requests.ts';
import { type FailCallback, HANDLED, type PendingRequest, PendingRequests } from './pending-requests.ts';
import { KICKED_OUT, SUCCESS, showReturnCode } from './return-codes.ts';

/** Longest time in seconds that one frame adds to the timeouts. */
const LONGEST_FRAME_SECONDS = 1;
/** Seconds without a frame after which the connection is tested, as the device may have slept. */
const SLEEP_SECONDS = 10;

const NO_REPLY = '服务器没有回应，请重试';
/** Added to the ids of messages that the server marks as compressed. */
const COMPRESSED_ID = 100000000;
/** Messages whose time is their own, not the server's present one. */
const WITH_OWN_TIME = new Set<number>([S2C_KeepAlive.id, S2C_UpdateChatMsg.id]);

/** Requests that each connection sends anew. They aren't stored for the next one. */
const NOT_STORED = new Set<number>([C2S_Login.id, C2S_Flush.id, C2S_KeepAlive.id]);

const EMPTY = new Uint8Array(0);

type BodyCallback = (body: Uint8Array) => void;

interface Package {
  cmd: number;
  ret: number;
  buffer: Uint8Array;
}

/**
 * Requests to the game server and messages from it. Screens use `ask` and `hear` from `../messages.ts`. How long a
 * request waits for its reply: `WAITS` in `link-state.ts`.
 */
export class GameSocket extends GameLink {
  private static ins: GameSocket | null = null;

  /** Created at the first use, which also subscribes it to the game's frames. */
  static get Ins(): GameSocket {
    if (!GameSocket.ins) {
      const socket = new GameSocket();
      // Real time, not the frame's: slow motion must not delay the keep-alive.
      let last = clock.time;
      clock.on('packets', () => {
        const passed = clock.time - last;
        last = clock.time;
        // After the device has slept, the silence isn't the server's fault.
        socket.update(Math.min(passed, LONGEST_FRAME_SECONDS));
        if (passed > SLEEP_SECONDS) socket.testConnection();
      });
      GameSocket.ins = socket;
    }
    return GameSocket.ins;
  }

  /** Received messages. They are delivered in the next frame. */
  private readonly _packages: Package[] = [];
  private readonly listeners = new Map<number, BodyCallback>();
  private readonly pending = new PendingRequests();
  /** The latest request made without a connection. It is sent by the next one. */
  private storedRequest: { frame: Uint8Array; request: PendingRequest | null } | null = null;

  private sendKey = signing.initialSendKey;
  private sign = 0;
  private serverTime = 0;

  private allowAlive = false;
  private readonly keepAlive = new KeepAlive();
  /** Seconds during which connections have been open. */
  private time = 0;

  /**
   * Sends a request. `callback` gets the body of the next reply with the id `replyId` (0 if none is expected).
   * `onFail` is called once with the return code of a refusal, or with nothing if the connection is lost before the
   * reply.
   */
  send(
    id: MessageId,
    body?: Uint8Array | null,
    replyId?: MessageId,
    callback?: BodyCallback | null,
    isLogged?: boolean,
    onFail?: FailCallback | null,
  ): void;
  /** Sends a message of the card game, by name: `done` gets the reply, `onFail` a refusal. */
  send(
    name: string,
    body?: object | null,
    callback?: NamedCallback | null,
    onFail?: NamedCallback | null,
  ): void;
  send(
    id: MessageId | string,
    body: Uint8Array | object | null = null,
    reply: number | NamedCallback | null = 0,
    callback: BodyCallback | NamedCallback | null = null,
    isLogged = false,
    onFail: FailCallback | null = null,
  ): void {
    if (typeof id === 'string') {
      namedRequests().ask(id, body, reply as NamedCallback | null, callback as NamedCallback | null);
      return;
    }
    const bytes = (body as Uint8Array | null) ?? EMPTY;
    const frame = writeRequest(id, this.signIn?.curServer?.serverId ?? 0, bytes, this.sendKey);
    if (isLogged) console.log('发送消息 ', id, body, frame);
    let request: PendingRequest | null = null;
    if (reply !== 0) {
      request = {
        id: reply as number,
        callback: callback as BodyCallback | null,
        onFail,
        askedAt: this.time,
      };
      this.pending.add(request);
    }
    const socket = this.getSocket();
    if (socket?.connected) socket.writeBytes(frame);
    else if (!NOT_STORED.has(id)) this.storeRequest(frame, request);
    else if (request) this.failRequest(request);
  }

  /** Whether a request is still waiting for this reply. */
  isWaitingFor(replyId: MessageId): boolean {
    return this.pending.has(replyId);
  }

  /** Sets the one listener of an id. It gets every message with it, before the callback of the request. */
  setAlwaysListener(id: MessageId, listener: BodyCallback): void;
  setAlwaysListener(name: string, listener: NamedCallback): void;
  setAlwaysListener(id: MessageId | string, listener: BodyCallback | NamedCallback): void {
    if (typeof id === 'string') namedRequests().hear(id, listener as NamedCallback);
    else this.listeners.set(id, listener as BodyCallback);
  }

  removeAlwaysListener(id: MessageId | string): void {
    if (typeof id === 'string') namedRequests().forget(id);
    else this.listeners.delete(id);
  }

  /** Sends the request that was stored without a connection, if there is one. */
  handWaitingProto(): void {
    const socket = this.getSocket();
    if (!this.storedRequest || !socket?.connected) return;
    const { frame, request } = this.storedRequest;
    if (request) request.askedAt = this.time;
    socket.writeBytes(frame);
    this.storedRequest = null;
  }

  ErrorHandler(code: number): void {
    showReturnCode(code);
  }

  sendKeepAlive(patience?: number): void {
    this.allowAlive = true;
    this.keepAlive.begin(true, patience);
    if (!this.signIn?.curServer) return;
    const body = C2S_KeepAlive.encode({});
    this.send(
      C2S_KeepAlive.id,
      body,
      S2C_KeepAlive.id,
      () => {},
      false,
      () => HANDLED,
    );
  }

  /** Tests the connection: it counts as broken if nothing arrives within `WAITS.life` seconds. */
  testConnection(): void {
    if (this.getSocket()?.connected) this.sendKeepAlive(WAITS.life);
  }

  override closeSocket(): void {
    // Another player may sign in next: the stored request isn't theirs.
    this.storedRequest = null;
    super.closeSocket();
    this.allowAlive = false;
  }

  /** Called in each frame. */
  update(seconds: number): void {
    this.deliverAll();
    this.passTime(seconds);
    if (!this.allowAlive || !this.getSocket()?.connected) return;
    this.time += seconds;
    const status = this.keepAlive.pass(seconds);
    if (status === 'silent') this.breakLink();
    else if (status === 'due') this.sendKeepAlive();
    else if (this.state === 'live' && !this.keepAlive.isPending && this.isLate(this.pending.oldest))
      this.testConnection();
  }

  private isLate(request?: PendingRequest): boolean {
    return request !== undefined && this.time - request.askedAt >= WAITS.reply;
  }

  /** Fails all requests that have waited too long. A keep-alive was answered, so their replies are lost. */
  private failLateRequests(): void {
    const late = this.pending.removeAll((request) => this.isLate(request));
    const missed = late.filter((request) => this.callOnFail(request) !== HANDLED);
    if (missed.length > 0) toast(NO_REPLY, 2);
  }

  protected override onOpened(): void {
    this.keepAlive.begin(false);
    this.allowAlive = true;
  }

  protected override onReply(reply: Reply): void {
    this.keepAlive.onMessage();
    let { id, ret } = reply;
    if (this.sid === 0) {
      console.log('sid == 0');
      // The first frame may still report the end of an older session.
      if (ret === KICKED_OUT) {
        console.log('ret == 4');
        ret = 0;
      }
    }
    this.sid = reply.sid;
    if (reply.time !== 0 && !WITH_OWN_TIME.has(id)) {
      this.serverTime = reply.time;
      APP.TIME.startTime = reply.time;
      APP.TIME.correct = clock.time;
    }
    if (reply.sign !== SAME_KEY && reply.sign !== this.sign) {
      this.sign = reply.sign;
      this.sendKey = nextSendKey(signing.baseKey, this.serverTime, reply.sign) ?? this.sendKey;
    }
    if (id >= COMPRESSED_ID) {
      id -= COMPRESSED_ID;
      console.log('需要解压的协议 ----> ', id);
    }
    this._packages.push({ cmd: id, ret, buffer: reply.body });
  }

  protected override deliverAll(): void {
    if (this._packages.length === 0) return;
    while (this._packages.length > 0) this.deliver(this._packages.shift()!);
    EventManager.TriggerListener(EventType.OnServerTold);
  }

  protected override onDisconnected(): void {
    this._packages.length = 0;
    // The stored request hasn't been sent yet, so it can't have failed.
    for (const request of this.pending.removeAll((request) => request !== this.storedRequest?.request))
      this.callOnFail(request);
  }

  private storeRequest(frame: Uint8Array, request: PendingRequest | null): void {
    const replaced = this.storedRequest?.request;
    this.storedRequest = { frame, request };
    if (replaced) this.failRequest(replaced);
  }

  private failRequest(request: PendingRequest): void {
    this.pending.removeAll((other) => other === request);
    this.callOnFail(request);
  }

  private deliver({ cmd, ret, buffer }: Package): void {
    if (cmd === S2C_KeepAlive.id) {
      this.keepAlive.isPending = false;
      this.failLateRequests();
    }
    const listener = this.listeners.get(cmd);
    if (ret !== SUCCESS) {
      this.showRefusal(cmd, ret, listener !== undefined);
      return;
    }
    if (listener) this.run(cmd, () => listener(buffer));
    const callback = this.pending.remove(cmd)?.callback;
    if (callback) this.run(cmd, () => callback(buffer));
  }

  /** Shows a refusal once, even if both a listener and a callback wait for the message. */
  private showRefusal(cmd: number, ret: number, isHeard: boolean): void {
    const request = this.pending.remove(cmd);
    const isAwaited = request && this.callOnFail(request, ret) !== HANDLED && request.callback;
    if (isHeard || isAwaited) this.run(cmd, () => this.ErrorHandler(ret));
  }

  private callOnFail({ id, onFail }: PendingRequest, ret?: number): unknown {
    let answer: unknown;
    if (onFail) {
      this.run(id, () => {
        answer = onFail(ret);
      });
    }
    return answer;
  }

  /** An error in one callback must not keep the others from their messages. */
  private run(cmd: number, call: () => void): void {
    try {
      call();
    } catch (error) {
      // Releases don't contain the message names.
      const name = process.env.NODE_ENV === 'production' ? null : decodeID[cmd];
      console.error(name ?? cmd, error);
    }
  }

  // Not called in this client

  setAllowAlive(): void {
    this.allowAlive = true;
  }
}
