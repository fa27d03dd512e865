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
import { WAITS } from './link-state.ts';
import { byName, type NamedCallback } from './named-requests.ts';
import { Pulse } from './pulse.ts';
import { KICKED_OUT, SUCCESS, showReturnCode } from './return-codes.ts';
import { type FailCallback, NO_MATTER, type Waiter, WaitingReplies } from './waiting-replies.ts';

/** Seconds. */
const LONGEST_STEP = 1;
/** Seconds without a frame after which nobody knows what has become of the link. */
const SLEEP = 10;

const NO_REPLY = '服务器没有回应，请重试';
const FLAGGED_ID = 100000000;
/** Their times are those of the message, not of its sending. */
const TELL_NO_TIME = new Set<number>([S2C_KeepAlive.id, S2C_UpdateChatMsg.id]);

/** Each link takes these steps anew: none waits for the next link. */
const OF_ONE_LINK = new Set<number>([C2S_Login.id, C2S_Flush.id, C2S_KeepAlive.id]);

const EMPTY = new Uint8Array(0);

type BodyCallback = (body: Uint8Array) => void;

interface Package {
  cmd: number;
  ret: number;
  buffer: Uint8Array;
}

/** All that the game says to its server and hears from it. */
export class GameSocket extends GameLink {
  private static ins: GameSocket | null = null;

  /** The first use starts its part in every frame. */
  static get Ins(): GameSocket {
    if (!GameSocket.ins) {
      const socket = new GameSocket();
      // The time that passed, not the frame's own: slow motion must not slow the keep-alive down.
      let last = clock.time;
      clock.on('packets', () => {
        const passed = clock.time - last;
        last = clock.time;
        // A page that slept has not listened: that is no silence of the server's.
        socket.update(Math.min(passed, LONGEST_STEP));
        if (passed > SLEEP) socket.askForLife();
      });
      GameSocket.ins = socket;
    }
    return GameSocket.ins;
  }

  /** What has come over the present link since the last frame. */
  private readonly _packages: Package[] = [];
  private readonly listeners = new Map<number, BodyCallback>();
  private readonly waiting = new WaitingReplies();
  /** The latest request made while there was no link. */
  private parked: { frame: Uint8Array; waiter: Waiter | null } | null = null;

  private sendKey = signing.initialSendKey;
  private sign = 0;
  private serverTime = 0;

  private allowAlive = false;
  private readonly pulse = new Pulse();
  /** Seconds for which links have been open. */
  private time = 0;

  /**
   * Calls back with the body of the next answer under `replyId` (0: somebody listens for it, or nobody), or
   * `onFail` once with the return code of a refusal, or with nothing when the link was lost before.
   */
  send(
    id: MessageId,
    body?: Uint8Array | null,
    replyId?: MessageId,
    callback?: BodyCallback | null,
    isLogged?: boolean,
    onFail?: FailCallback | null,
  ): void;
  /** A message of the card game: `done` gets the reply, `onFail` a refusal. */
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
      byName().ask(id, body, reply as NamedCallback | null, callback as NamedCallback | null);
      return;
    }
    const bytes = (body as Uint8Array | null) ?? EMPTY;
    const frame = writeRequest(id, this.signIn?.curServer?.serverId ?? 0, bytes, this.sendKey);
    if (isLogged) console.log('发送消息 ', id, body, frame);
    let waiter: Waiter | null = null;
    if (reply !== 0) {
      waiter = { id: reply as number, callback: callback as BodyCallback | null, onFail, askedAt: this.time };
      this.waiting.add(waiter);
    }
    const socket = this.getSocket();
    if (socket?.connected) socket.writeBytes(frame);
    else if (!OF_ONE_LINK.has(id)) this.park(frame, waiter);
    else if (waiter) this.lose(waiter);
  }

  /** Somebody has asked, and the answer is still to come: what a double tap must not ask twice looks here. */
  isWaitingFor(replyId: MessageId): boolean {
    return this.waiting.has(replyId);
  }

  /** One for each id; it hears every message of that id before the one who asked for it. */
  setAlwaysListener(id: MessageId, listener: BodyCallback): void;
  setAlwaysListener(name: string, listener: NamedCallback): void;
  setAlwaysListener(id: MessageId | string, listener: BodyCallback | NamedCallback): void {
    if (typeof id === 'string') byName().hear(id, listener as NamedCallback);
    else this.listeners.set(id, listener as BodyCallback);
  }

  removeAlwaysListener(id: MessageId | string): void {
    if (typeof id === 'string') byName().forget(id);
    else this.listeners.delete(id);
  }

  /** Sends the parked request, if there is one. */
  handWaitingProto(): void {
    const socket = this.getSocket();
    if (!this.parked || !socket?.connected) return;
    const { frame, waiter } = this.parked;
    if (waiter) waiter.askedAt = this.time;
    socket.writeBytes(frame);
    this.parked = null;
  }

  ErrorHandler(code: number): void {
    showReturnCode(code);
  }

  setAllowAlive(): void {
    this.allowAlive = true;
  }

  sendKeepAlive(patience?: number): void {
    this.allowAlive = true;
    this.pulse.begin(true, patience);
    if (!this.signIn?.curServer) return;
    const body = C2S_KeepAlive.encode({});
    this.send(
      C2S_KeepAlive.id,
      body,
      S2C_KeepAlive.id,
      () => {},
      false,
      () => NO_MATTER,
    );
  }

  /** When there is a doubt whether the link still leads anywhere: it is broken if nothing comes soon. */
  askForLife(): void {
    if (this.getSocket()?.connected) this.sendKeepAlive(WAITS.life);
  }

  override closeSocket(): void {
    // It was meant for a player who may be another one on the next link.
    this.parked = null;
    super.closeSocket();
    this.allowAlive = false;
  }

  /** Once a frame. */
  update(seconds: number): void {
    this.handOnAll();
    this.passTime(seconds);
    if (!this.allowAlive || !this.getSocket()?.connected) return;
    this.time += seconds;
    const pulse = this.pulse.pass(seconds);
    if (pulse === 'silent') this.breakLink();
    else if (pulse === 'due') this.sendKeepAlive();
    else if (this.state === 'live' && !this.pulse.isAwaited && this.isLate(this.waiting.oldest))
      this.askForLife();
  }

  private isLate(waiter?: Waiter): boolean {
    return waiter !== undefined && this.time - waiter.askedAt >= WAITS.reply;
  }

  /** The server answers again, but not what it was asked long before: that is lost, and may be asked anew. */
  private giveUpLate(): void {
    const late = this.waiting.takeAll((waiter) => this.isLate(waiter));
    const missed = late.filter((waiter) => this.fail(waiter) !== NO_MATTER);
    if (missed.length > 0) toast(NO_REPLY, 2);
  }

  protected override onOpened(): void {
    this.pulse.begin(false);
    this.allowAlive = true;
  }

  protected override onReply(reply: Reply): void {
    this.pulse.hear();
    let { id, ret } = reply;
    if (this.sid === 0) {
      console.log('sid == 0');
      // The first frame may still tell the end of an older session.
      if (ret === KICKED_OUT) {
        console.log('ret == 4');
        ret = 0;
      }
    }
    this.sid = reply.sid;
    if (reply.time !== 0 && !TELL_NO_TIME.has(id)) {
      this.serverTime = reply.time;
      APP.TIME.startTime = reply.time;
      APP.TIME.correct = clock.time;
    }
    if (reply.sign !== SAME_KEY && reply.sign !== this.sign) {
      this.sign = reply.sign;
      this.sendKey = nextSendKey(signing.baseKey, this.serverTime, reply.sign) ?? this.sendKey;
    }
    if (id >= FLAGGED_ID) {
      id -= FLAGGED_ID;
      console.log('需要解压的协议 ----> ', id);
    }
    this._packages.push({ cmd: id, ret, buffer: reply.body });
  }

  protected override handOnAll(): void {
    if (this._packages.length === 0) return;
    while (this._packages.length > 0) this.handOn(this._packages.shift()!);
    EventManager.TriggerListener(EventType.OnServerTold);
  }

  protected override onEnded(): void {
    this._packages.length = 0;
    // What is parked has not gone out yet.
    for (const waiter of this.waiting.takeAll((waiter) => waiter !== this.parked?.waiter)) this.fail(waiter);
  }

  private park(frame: Uint8Array, waiter: Waiter | null): void {
    const replaced = this.parked?.waiter;
    this.parked = { frame, waiter };
    if (replaced) this.lose(replaced);
  }

  private lose(waiter: Waiter): void {
    this.waiting.takeAll((other) => other === waiter);
    this.fail(waiter);
  }

  private handOn({ cmd, ret, buffer }: Package): void {
    if (cmd === S2C_KeepAlive.id) {
      this.pulse.isAwaited = false;
      this.giveUpLate();
    }
    const listener = this.listeners.get(cmd);
    if (ret !== SUCCESS) {
      this.refuse(cmd, ret, listener !== undefined);
      return;
    }
    if (listener) this.run(cmd, () => listener(buffer));
    const callback = this.waiting.take(cmd)?.callback;
    if (callback) this.run(cmd, () => callback(buffer));
  }

  /** The player reads of it once, however many it concerns. */
  private refuse(cmd: number, ret: number, isHeard: boolean): void {
    const waiter = this.waiting.take(cmd);
    const isAwaited = waiter && this.fail(waiter, ret) !== NO_MATTER && waiter.callback;
    if (isHeard || isAwaited) this.run(cmd, () => this.ErrorHandler(ret));
  }

  private fail({ id, onFail }: Waiter, ret?: number): unknown {
    let answer: unknown;
    if (onFail) {
      this.run(id, () => {
        answer = onFail(ret);
      });
    }
    return answer;
  }

  /** Whoever fails over a message keeps nobody else from theirs. */
  private run(cmd: number, call: () => void): void {
    try {
      call();
    } catch (error) {
      // A release carries no list of names.
      const name = process.env.NODE_ENV === 'production' ? null : decodeID[cmd];
      console.error(name ?? cmd, error);
    }
  }
}
