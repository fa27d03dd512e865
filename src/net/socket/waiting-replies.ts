/**
 * Told the return code of a refusal, or nothing when the link was lost before the answer. The player reads why a
 * request was refused, unless this answers `NO_MATTER`.
 */
export type FailCallback = (ret?: number) => unknown;

/** The refusal is as good as the reply. */
export const NO_MATTER = Symbol('no matter');

/** Who waits for the answer to one request. */
export interface Waiter {
  /** The id of the answer. */
  id: number;
  callback: ((body: Uint8Array) => void) | null;
  onFail: FailCallback | null;
}

/** Answers carry no number of their own: those to one id come in the order of the requests. */
export class WaitingReplies {
  private readonly lists = new Map<number, Waiter[]>();

  add(waiter: Waiter): void {
    const list = this.lists.get(waiter.id);
    if (list) list.push(waiter);
    else this.lists.set(waiter.id, [waiter]);
  }

  has(id: number): boolean {
    return (this.lists.get(id)?.length ?? 0) > 0;
  }

  /** The one that has waited longest for this id. */
  take(id: number): Waiter | undefined {
    return this.lists.get(id)?.shift();
  }

  remove(waiter: Waiter): void {
    const list = this.lists.get(waiter.id)!;
    list.splice(list.indexOf(waiter), 1);
  }

  /** Takes out all but one, whose request has not gone out yet. */
  takeAllBut(unsent: Waiter | null): Waiter[] {
    const all = [...this.lists.values()].flat().filter((waiter) => waiter !== unsent);
    this.lists.clear();
    if (unsent) this.add(unsent);
    return all;
  }
}
