import { WAITS } from './link-state.ts';

const NEVER = Number.POSITIVE_INFINITY;

/** Tells a link that lives from one whose network has gone away, which closes nothing: only its silence shows it. */
export class Pulse {
  /** A keep-alive waits for its answer. */
  isAwaited = false;
  /** Seconds until the next keep-alive. */
  private next = WAITS.keepAlive;
  /** Seconds for which the link may still be silent. */
  private patience = NEVER;

  /** A new link, or a keep-alive that has gone out on one. */
  begin(isAsked: boolean, patience = WAITS.keepAlive): void {
    this.next = WAITS.keepAlive;
    this.patience = isAsked ? patience : NEVER;
    this.isAwaited = isAsked;
  }

  /** Whatever comes is a sign of life. */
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
