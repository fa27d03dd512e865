import { WAITS } from './link-state.ts';

const NEVER = Number.POSITIVE_INFINITY;

/** Finds connections that a vanished network has left open: they show only by their silence. */
export class Pulse {
  /** A keep-alive message waits for its reply. */
  isAwaited = false;
  /** Seconds until the next keep-alive message. */
  private next = WAITS.keepAlive;
  /** Seconds without any message after which the connection counts as broken. */
  private patience = NEVER;

  /** Restarts the times, for a new connection or (`isAsked`) after a keep-alive message was sent. */
  begin(isAsked: boolean, patience = WAITS.keepAlive): void {
    this.next = WAITS.keepAlive;
    this.patience = isAsked ? patience : NEVER;
    this.isAwaited = isAsked;
  }

  /** Called for any received message: each proves that the connection works. */
  hear(): void {
    this.patience = NEVER;
  }

  pass(seconds: number): 'well' | 'silent' | 'due' {
    this.next -= seconds;
    this.patience -= seconds;
    if (this.patience <= 0) return 'silent';
    return this.next <= 0 ? 'due' : 'well';
  }
}
