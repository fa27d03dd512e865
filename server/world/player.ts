import type { MessageName } from '../../src/codec/index.ts';
import type { Body } from '../wire/bodies.ts';
import { type Message, message } from '../wire/message.ts';
import { updateDerived } from './derived.ts';
import type { Part } from './part.ts';
import { Save } from './save.ts';
import { SentData } from './sent-data.ts';
import type { Storage } from './storage.ts';
import type { World } from './world.ts';

/** The player's connection. */
export interface Line {
  send(message: Message): void;
  /** Another client has signed in as this player. */
  kickOut(): void;
}

/** One player on one server, with all his data. */
export class Player extends Save {
  /** Number of connections so far. Reports may get lost between two. */
  links = 0;
  private line: Line | null = null;
  /** What the client has received. */
  private readonly known = new SentData(this);
  private queue: Message[] = [];
  private late: Message[] = [];
  /** Parts whose changes are sent after the reply. */
  private readonly last = new Set<string>();

  constructor(
    readonly id: number,
    readonly world: World,
    storage: Storage,
  ) {
    super(`player-${id}`, storage);
  }

  /** Takes over from an older connection, if there is one. A new client has received nothing yet. */
  connect(line: Line): void {
    if (this.line !== line) this.line?.kickOut();
    this.line = line;
    this.links++;
    this.known.forget();
  }

  disconnect(line: Line): void {
    if (this.line === line) this.line = null;
  }

  get isOnline(): boolean {
    return this.line !== null;
  }

  /** Sends a message before the reply, if the request succeeds. */
  push<Name extends MessageName>(name: Name, body: Body<Name>): void {
    this.world.touch(this);
    this.queue.push(message(name, body));
  }

  /** Sends a message after the reply, if the request succeeds. */
  pushLater<Name extends MessageName>(name: Name, body: Body<Name>): void {
    this.world.touch(this);
    this.late.push(message(name, body));
  }

  /** Sends all data that clients keep copies of. */
  pushEverything(): void {
    this.world.touch(this);
    updateDerived(this);
    this.queue.push(...this.known.everything('first'));
    this.late.push(...this.known.everything('late'));
  }

  /** Sends the card game's data when it opens. From then on its changes are sent, too. */
  pushCards(): void {
    this.world.touch(this);
    updateDerived(this);
    this.queue.push(...this.known.everything('cards'));
  }

  /** Also sends changes that came with the time alone. */
  checkEverything(): void {
    this.world.touch(this);
    for (const part of this.known.parts()) this.touched.add(part);
  }

  /**
   * Sends this part's changes after the reply instead of before it, for replies that the client applies to its old
   * copy.
   */
  tellLast({ name }: Part<unknown>): void {
    this.last.add(name);
  }

  override prepare(): void {
    updateDerived(this, this.touched);
    this.queue.unshift(...this.known.changes(this.touched, this.last));
    this.queue.push(...this.late, ...this.known.changes(this.last));
  }

  override tell(): void {
    for (const message of this.queue) this.line?.send(message);
    this.known.confirm();
    this.clear();
    super.tell();
  }

  override restore(): void {
    this.known.takeBack();
    this.clear();
    super.restore();
  }

  private clear(): void {
    this.queue = [];
    this.late = [];
    this.last.clear();
  }
}
