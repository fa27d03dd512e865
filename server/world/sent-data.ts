import { Message, message } from '../wire/message.ts';
import { type Change, type Copied, copies, type Objects, type SendTime } from './copies.ts';
import type { Player } from './player.ts';

type Pieces = Map<number, string>;

/** Remembers what was sent to a client, to find out what has changed since. */
export class SentData {
  /** Empty until everything was sent. */
  private readonly sent = new Map<Copied, Pieces>();
  /** Replaces `sent` for its entries once the current act has succeeded. */
  private readonly next = new Map<Copied, Pieces>();

  constructor(private readonly player: Player) {}

  parts(): string[] {
    return copies.flatMap(({ parts }) => parts.map(({ name }) => name));
  }

  /** Messages with all data that is sent at this time. */
  everything(telling: SendTime): Message[] {
    const wanted = copies.filter(({ when = 'first' }) => when === telling);
    return wanted.map((copied) => {
      this.next.set(copied, this.piecesOf(copied));
      return copied.atSignIn(this.player);
    });
  }

  /**
   * Messages with the changes of some parts: first one for all changed records, then the others. Data that also
   * consists of parts in `later` is left out.
   */
  changes(touched: ReadonlySet<string>, later?: ReadonlySet<string>): Message[] {
    const messages: Message[] = [];
    let objects: Objects = {};
    for (const copied of copies) {
      const before = this.next.get(copied) ?? this.sent.get(copied);
      const isAmong = (names?: ReadonlySet<string>) => copied.parts.some(({ name }) => names?.has(name));
      if (!before || !isAmong(touched) || isAmong(later)) continue;
      const change = this.compare(copied, before);
      if (!change) continue;
      const told = copied.change(change, this.player);
      if (told instanceof Message) messages.push(told);
      else objects = { ...objects, ...told };
    }
    if (Object.keys(objects).length > 0) messages.unshift(message('S2C_OpObject', objects));
    return messages;
  }

  confirm(): void {
    for (const [copied, pieces] of this.next) this.sent.set(copied, pieces);
    this.next.clear();
  }

  takeBack(): void {
    this.next.clear();
  }

  forget(): void {
    this.sent.clear();
  }

  private compare(copied: Copied, before: Pieces): Change<unknown> | null {
    const now = this.piecesOf(copied);
    const pieces = copied.pieces(this.player);
    const added = [...now.keys()].filter((id) => !before.has(id));
    const changed = [...now.keys()].filter((id) => before.has(id) && before.get(id) !== now.get(id));
    const gone = [...before.keys()].filter((id) => !now.has(id));
    if (added.length + changed.length + gone.length === 0) return null;
    this.next.set(copied, now);
    return { added: added.map((id) => pieces[id]), changed: changed.map((id) => pieces[id]), gone };
  }

  private piecesOf(copied: Copied): Pieces {
    const pieces = Object.entries(copied.pieces(this.player));
    return new Map(pieces.map(([id, piece]) => [Number(id), JSON.stringify(piece)]));
  }
}
