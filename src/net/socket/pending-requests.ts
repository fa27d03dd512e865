/**
 * Gets the return code of a refusal, or nothing if no reply can arrive any more. The player sees a message about it
 * unless the callback returns `HANDLED`.
 */
export type FailCallback = (ret?: number) => unknown;

/** Returned by a `FailCallback` that has dealt with the failure: no message is shown. */
export const HANDLED = Symbol('no matter');

/** A request that waits for its reply. */
export interface PendingRequest {
  /** The id of the reply. */
  id: number;
  callback: ((body: Uint8Array) => void) | null;
  onFail: FailCallback | null;
  /** When the request was sent, on `GameSocket`'s clock of open connections. */
  askedAt: number;
}

/**
 * Requests that wait for their replies, as long as `WAITS.reply` says (`link-state.ts`). Replies carry no request
 * number: those with the same id arrive in order.
 */
export class PendingRequests {
  /** Oldest first. */
  private all: PendingRequest[] = [];

  get oldest(): PendingRequest | undefined {
    return this.all[0];
  }

  add(request: PendingRequest): void {
    this.all.push(request);
  }

  has(id: number): boolean {
    return this.all.some((request) => request.id === id);
  }

  /** Removes and returns the oldest request for this reply. */
  remove(id: number): PendingRequest | undefined {
    const at = this.all.findIndex((request) => request.id === id);
    return at < 0 ? undefined : this.all.splice(at, 1)[0];
  }

  /** Removes and returns all requests that match. */
  removeAll(isSo: (request: PendingRequest) => boolean): PendingRequest[] {
    const taken = this.all.filter(isSo);
    this.all = this.all.filter((request) => !taken.includes(request));
    return taken;
  }
}
