/**
 * Told the return code of a refusal, or nothing when no answer can come any more. The player reads why a request was
 * refused, or that it was not answered, unless this answers `NO_MATTER`.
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
  /** Seconds of the links' time. */
  askedAt: number;
}

/** Answers carry no number of their own: those to one id come in the order of the requests. */
export class WaitingReplies {
  /** The one that waits longest comes first. */
  private all: Waiter[] = [];

  get oldest(): Waiter | undefined {
    return this.all[0];
  }

  add(waiter: Waiter): void {
    this.all.push(waiter);
  }

  has(id: number): boolean {
    return this.all.some((waiter) => waiter.id === id);
  }

  /** The one that has waited longest for this id. */
  take(id: number): Waiter | undefined {
    const at = this.all.findIndex((waiter) => waiter.id === id);
    return at < 0 ? undefined : this.all.splice(at, 1)[0];
  }

  /** Takes out all that are so. */
  takeAll(isSo: (waiter: Waiter) => boolean): Waiter[] {
    const taken = this.all.filter(isSo);
    this.all = this.all.filter((waiter) => !taken.includes(waiter));
    return taken;
  }
}
