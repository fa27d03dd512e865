import type { MessageName } from '../../src/codec/index.ts';
import type { Body } from '../wire/bodies.ts';
import { type Message, message } from '../wire/message.ts';
import { settle } from './following.ts';
import { Known } from './known.ts';
import type { Part } from './part.ts';
import { Save } from './save.ts';
import type { Storage } from './storage.ts';
import type { World } from './world.ts';

/** A player's link, while there is one. */
export interface Line {
  send(message: Message): void;
  /** Another one takes its place. */
  kickOut(): void;
}

/** One role on one server, with everything that it owns. */
export class Player extends Save {
  /** How many links there have been: reports may be lost between two. */
  links = 0;
  private line: Line | null = null;
  /** What the client holds copies of. */
  private readonly known = new Known(this);
  private queue: Message[] = [];
  private late: Message[] = [];
  /** Parts whose changes are told after the reply. */
  private readonly last = new Set<string>();

  constructor(
    readonly id: number,
    readonly world: World,
    storage: Storage,
  ) {
    super(`player-${id}`, storage);
  }

  /** A client that has just signed in knows nothing yet. */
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

  /** Sends a message before the reply, once the whole answer has succeeded. */
  push<Name extends MessageName>(name: Name, body: Body<Name>): void {
    this.world.touch(this);
    this.queue.push(message(name, body));
  }

  /** Sends a message after the reply. */
  pushLater<Name extends MessageName>(name: Name, body: Body<Name>): void {
    this.world.touch(this);
    this.late.push(message(name, body));
  }

  /** Tells all that clients keep copies of. */
  pushEverything(): void {
    this.world.touch(this);
    settle(this);
    this.queue.push(...this.known.everything('first'));
    this.late.push(...this.known.everything('late'));
  }

  /** The same for who opens the card game. From then on its changes are told, too. */
  pushCards(): void {
    this.world.touch(this);
    settle(this);
    this.queue.push(...this.known.everything('cards'));
  }

  /** Looks for changes that came with the time, too. */
  checkEverything(): void {
    this.world.touch(this);
    for (const part of this.known.parts()) this.touched.add(part);
  }

  /** Changes usually go out before the reply: of this part the client counts on hearing after it. */
  tellLast({ name }: Part<unknown>): void {
    this.last.add(name);
  }

  override prepare(): void {
    settle(this, this.touched);
    const first = new Set([...this.touched].filter((name) => !this.last.has(name)));
    this.queue.unshift(...this.known.changes(first));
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
