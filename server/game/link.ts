import type { WebSocket } from 'ws';
import { signing } from '../../src/core/settings.ts';
import {
  nextSendKey,
  type Request,
  requestReader,
  SAME_KEY,
  signatureOf,
  writeReply,
} from '../../src/net/frame.ts';
import type { Faults } from '../faults.ts';
import { findOrCreateAccount } from '../login/accounts.ts';
import { givePast } from '../pasts/play-past.ts';
import { type Message, message } from '../wire/message.ts';
import { idOf, nameOf } from '../wire/names.ts';
import type { Line, Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { handleRequest, type RequestName, replyTo } from './answers.ts';
import { Code, Refusal, refuse } from './refusal.ts';
import { type SignedIn, signInRequests } from './sign-in.ts';

const SUCCESS = 1;
/** Any number but 0, which the client takes for a new connection. */
const SOME_SID = 1;

/** While more requests of a link wait, the server reads no further ones: they would fill its memory. */
const MOST_WAITING = 1000;

/** Bytes of unread messages above which a link is closed: they stay in memory until the client reads them. */
const MOST_UNREAD = 4 * 1024 * 1024;

/** Requests without a handler, each logged once. */
const missing = new Set<string>();

/** The connection of one client. */
export class Link implements Line {
  private readonly reader = requestReader();
  private signedIn: SignedIn | null = null;
  private isKickedOut = false;
  private isBroken = false;
  /** Keys that the next request may be signed with, the newest first. */
  private keys: string[] = [];
  /** Received requests that aren't handled yet. */
  private readonly waiting: Request[] = [];
  private isBusy = false;

  constructor(
    private readonly socket: WebSocket,
    private readonly world: World,
    private readonly faults: Faults,
  ) {
    socket.on('message', (data) => this.receive(data as Buffer));
    socket.on('close', () => this.end());
    socket.on('error', (error) => console.error('game server:', error.message));
    if (faults.take('link') !== undefined) socket.terminate();
  }

  get player(): Player | null {
    return this.signedIn?.player ?? null;
  }

  send(message: Message): void {
    this.write(message, SUCCESS, SAME_KEY);
  }

  /** Another client has signed in as this player. This one closes the link itself when the message arrives. */
  kickOut(): void {
    this.send(message('S2C_KickOutUser', { user_id: this.player!.id, reason: 1 }));
    this.signedIn = null;
    this.isKickedOut = true;
    if (this.faults.take('S2C_KickOutUser') === 'cut behind') this.socket.close();
  }

  /** Makes the client sign with a new key from now on. */
  changeKey(): void {
    const { account } = this.signedIn!;
    const time = this.world.clock.now();
    const sign = this.world.act(() => {
      const kept = findOrCreateAccount(this.world, account);
      // The client ignores a sign that it already has, so it must change.
      kept.keySign = (kept.keySign % 9) + 1;
      kept.sendKey = nextSendKey(signing.baseKey, time, kept.keySign)!;
      this.keys.unshift(kept.sendKey);
      return kept.keySign;
    });
    this.write(message('S2C_GetServerTime', { time }), SUCCESS, sign, time);
  }

  private write({ name, body }: Message, ret: number, sign: number, time = this.world.clock.now()): void {
    if (this.faults.silent || this.isBroken) return;
    if (this.socket.bufferedAmount > MOST_UNREAD) {
      console.error('game server: closes the connection of a client that reads nothing');
      this.isBroken = true;
      this.socket.terminate();
      return;
    }
    const frame = writeReply({ id: idOf(name), sid: SOME_SID, time, ret, sign, body });
    if (!this.faults.cutNextFrame) {
      if (this.faults.delay) setTimeout(() => this.socket.send(frame), 1000 * this.faults.delay);
      else this.socket.send(frame);
      return;
    }
    this.faults.cutNextFrame = false;
    this.isBroken = true;
    this.socket.send(frame.subarray(0, frame.length / 2), () => this.socket.terminate());
  }

  /** Drops the requests that still wait: the player may already send others on a new link. */
  private end(): void {
    this.waiting.length = 0;
    this.signedIn?.player.disconnect(this);
  }

  private receive(bytes: Uint8Array): void {
    if (this.faults.silent) return;
    this.closeIfItFails(() => {
      for (const request of this.reader.read(bytes)) this.waiting.push(request);
    });
    if (this.waiting.length > MOST_WAITING) this.socket.pause();
    if (!this.isBusy) this.handleNext();
  }

  /** Handles one request in each turn of the event loop, so that a burst from one client doesn't delay the others. */
  private handleNext(): void {
    const request = this.waiting.shift();
    this.isBusy = request !== undefined;
    if (!request) {
      this.socket.resume();
      return;
    }
    this.closeIfItFails(() => this.handle(request));
    setImmediate(() => this.handleNext());
  }

  private closeIfItFails(work: () => void): void {
    try {
      work();
    } catch (error) {
      console.error('game server: closes a connection with unreadable data:', (error as Error).message);
      this.socket.terminate();
    }
  }

  private handle(request: Request): void {
    const name = (nameOf(request.id) ?? `request ${request.id}`) as RequestName;
    const fault = this.faults.take(name);
    if (fault === 'cut' || fault === 'cut after') {
      this.isBroken = true;
      this.socket.terminate();
    }
    if (fault === 'cut' || fault === 'silence') return;
    try {
      if (typeof fault === 'number') refuse(fault);
      if (signInRequests.has(name)) this.signIn(name, request);
      else this.answer(name, request);
    } catch (error) {
      if (!(error instanceof Refusal)) console.error('game server:', name, error);
      const reply = replyTo(name);
      const code = error instanceof Refusal ? error.code : Code.BROKEN;
      if (reply) this.write({ name: reply, body: new Uint8Array(0) }, code, SAME_KEY);
    }
    if (fault === 'cut behind') this.socket.close();
  }

  private signIn(name: RequestName, request: Request): void {
    // One transaction: a new account stored without its past would never get it.
    const signedIn = this.world.together(() => {
      const found = this.world.act(() => {
        const found = signInRequests.get(name)!(this.world, request.body);
        if (found) this.checkSignature(request, found.keys);
        return found;
      });
      if (found?.isNew) givePast(found.player, found.account);
      return found;
    });
    const reply = replyTo(name)!;
    if (!signedIn) {
      this.send(message(reply, {}));
      return;
    }
    if (this.player !== signedIn.player) this.player?.disconnect(this);
    this.signedIn = signedIn;
    this.keys = signedIn.keys;
    this.isKickedOut = false;
    signedIn.player.connect(this);
    const { player, account, isNew, code } = signedIn;
    if (code !== undefined) refuse(code);
    const uid = player.id;
    this.send(message(reply as 'S2C_Login', { ret: 1, uid, platform_uid: account, isnew: isNew ? 1 : 0 }));
  }

  private answer(name: RequestName, request: Request): void {
    if (this.isKickedOut) refuse(Code.SIGNED_IN_ELSEWHERE);
    // After being offline, a client sends its last request before it signs in again.
    if (!this.player) refuse(Code.TOO_OFTEN);
    this.checkSignature(request, this.keys);
    if (handleRequest(this.player, name, request.body)) return;
    if (!missing.has(name)) console.log('game server: no handler for', name);
    missing.add(name);
    refuse(Code.NOT_BUILT);
  }

  private checkSignature({ body, signature }: Request, keys: string[]): void {
    const at = keys.findIndex((key) => signatureOf(body, key) === signature);
    if (at < 0) refuse(Code.WRONG_SIGNATURE);
    // Once a newer key was used, older ones are invalid.
    keys.length = at + 1;
  }
}
