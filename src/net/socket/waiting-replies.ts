/**
 * Gets the return code of a refusal, or nothing if no reply can arrive any more. The player sees a message about it
 * unless the callback returns `HANDLED`.
 */
export type FailCallback = (ret?: number) => unknown;

/** Returned by a `FailCallback` that has dealt with the failure: no message is shown. */
export const HANDLED = Symbol('no matter');

/** A request that waits for its reply. */
export interface Waiter {
  /** The id of the reply. */
  id: number;
  callback: ((body: Uint8Array) => void) | null;
  onFail: FailCallback | null;
  /** When the request was sent, on `GameSocket`'s clock of open connections. */
  askedAt: number;
}

/** Requests that wait for their replies. Replies carry no request number: those with the same id arrive in order. */
export class WaitingReplies {
  /** Oldest first. */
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

  /** Removes and returns the oldest request for this reply. */
  take(id: number): Waiter | undefined {
    const at = this.all.findIndex((waiter) => waiter.id === id);
    return at < 0 ? undefined : this.all.splice(at, 1)[0];
  }

  /** Removes and returns all requests that match. */
  takeAll(isSo: (waiter: Waiter) => boolean): Waiter[] {
    const taken = this.all.filter(isSo);
    this.all = this.all.filter((waiter) => !taken.includes(waiter));
    return taken;
  }
}
