import { WAITS } from './link-state.ts';

const NEVER = Number.POSITIVE_INFINITY;

/**
 * Finds connections that a vanished network has left open: they show only by their silence. Its times: `WAITS` in
 * `link-state.ts`.
 */
export class KeepAlive {
  /** A keep-alive message waits for its reply. */
  isPending = false;
  /** Seconds until the next keep-alive message. */
  private untilNext = WAITS.keepAlive;
  /** Seconds without any message after which the connection counts as broken. */
  private timeout = NEVER;

  /** Restarts the times, for a new connection or (`isAsked`) after a keep-alive message was sent. */
  begin(isAsked: boolean, patience = WAITS.keepAlive): void {
    this.untilNext = WAITS.keepAlive;
    this.timeout = isAsked ? patience : NEVER;
    this.isPending = isAsked;
  }

  /** Called for any received message: each proves that the connection works. */
  onMessage(): void {
    this.timeout = NEVER;
  }

  pass(seconds: number): 'well' | 'silent' | 'due' {
    this.untilNext -= seconds;
    this.timeout -= seconds;
    if (this.timeout <= 0) return 'silent';
    return this.untilNext <= 0 ? 'due' : 'well';
  }
}
