import { screen } from '../../engine/platform/screen.ts';

/**
 * Where the link to the game server stands. What each state waits for leads to the next one; a refusal, silence or a
 * broken link leads back to the first, and from there to the next try:
 *
 *     offline → choosing → opening → signing in → loading → live
 *               a token    a link    the login    the player's data
 *
 * After the last try it is given up: the player stands before the sign-in again, where each press begins anew.
 */
export type LinkState = 'offline' | 'choosing' | 'opening' | 'signing in' | 'loading' | 'live' | 'given up';

/** All waits of the link, in seconds. */
export const WAITS = {
  /** Before each try to restore the link under a game, about a minute in all. The try after them gives up. */
  restore: [0, 8, 16, 24],
  /** The same for a player who looks at the start button, and hears sooner that there is no server. */
  signIn: [0, 2],
  /** By chance a wait is up to so much longer: ten thousand clients whose server is back must not come at once. */
  spread: 5,
  /** For what a state waits for. */
  answer: 15,
  /** For the game's first screens, on a slow line. */
  screens: 180,
  /**
   * In which a player may log in twice: a server that lets players in and drops them again must not hear from them the
   * more often for it. A link that has lasted for so long is sound, and its next loss the first one again.
   */
  logins: 20,
  /** A keep-alive follows the one before, and a link that has been silent in between is broken. */
  keepAlive: 20,
  /** For the sign of life that a link gives when there is a doubt about it. */
  life: 5,
  /** For the reply to a request, on a link that lives. */
  reply: 10,
  /**
   * Before a request at which the link broke is made again, counted from when the link is live. If it breaks after the
   * last, too, the request is to blame.
   */
  repeat: [0, 5, 15],
};

const UNDER_WAY: readonly LinkState[] = ['choosing', 'opening', 'signing in', 'loading'];
const OPEN: readonly LinkState[] = ['signing in', 'loading', 'live'];

/** Decides what becomes of the link; others connect and ask. */
export class LinkMachine {
  state: LinkState = 'offline';
  /** Losses and failed tries since the link was last sound. */
  tries = 0;
  /** The link has been live: a game waits for it. */
  isPlaying = false;
  /** Another one with every change: answers to what was asked before it are of no use any more. */
  step = 0;
  /** Seconds that the state may still last. */
  private left = Number.POSITIVE_INFINITY;
  /** Seconds since the latest login, and since the one before it. */
  private sinceLogin = Number.POSITIVE_INFINITY;
  private sinceLoginBefore = Number.POSITIVE_INFINITY;

  get isOpen(): boolean {
    return OPEN.includes(this.state);
  }

  /** A try is under way or will follow by itself. */
  get isTrying(): boolean {
    return (
      UNDER_WAY.includes(this.state) || (this.state === 'offline' && this.left < Number.POSITIVE_INFINITY)
    );
  }

  /** Whether the login server is to be asked now. A player who can't wait asks in vain. */
  choose(): boolean {
    if (this.isTrying) return false;
    if (this.state !== 'offline') this.leave();
    this.goOn('choosing');
    return true;
  }

  goOn(state: LinkState, patience = WAITS.answer): void {
    this.state = state;
    this.step++;
    this.left = state === 'live' ? Number.POSITIVE_INFINITY : patience;
    if (state === 'signing in') {
      // Whoever enters the game asks for as much as two that come back.
      this.sinceLoginBefore = this.isPlaying ? this.sinceLogin : 0;
      this.sinceLogin = 0;
    }
    if (state === 'live') this.isPlaying = true;
  }

  /** However it has failed, the next try follows, or none. */
  fail(): void {
    if (this.state === 'offline' || this.state === 'given up') return;
    const wait = (this.isPlaying ? WAITS.restore : WAITS.signIn)[this.tries++];
    const rest = WAITS.logins - this.sinceLoginBefore;
    // Nobody looks at a start button for as long as the next login has to wait.
    if (wait === undefined || (rest > 0 && !this.isPlaying)) {
      this.goOn('given up', Number.POSITIVE_INFINITY);
      this.isPlaying = false;
    } else {
      this.goOn('offline', Math.max(wait, rest) + WAITS.spread * Math.random());
    }
  }

  /** Nobody wants a link. */
  leave(): void {
    this.goOn('offline', Number.POSITIVE_INFINITY);
    this.tries = 0;
    this.isPlaying = false;
    this.sinceLogin = this.sinceLoginBefore = Number.POSITIVE_INFINITY;
  }

  /**
   * Answers true when the state has lasted long enough. While nobody looks at the game no try begins: the player may
   * play on another device by now.
   */
  pass(seconds: number): boolean {
    this.sinceLogin += seconds;
    this.sinceLoginBefore += seconds;
    if (this.state === 'live' && this.sinceLogin >= WAITS.logins) this.tries = 0;
    if (this.state === 'offline' && !screen.isShown) return false;
    const isOver = this.left <= seconds;
    this.left = isOver ? Number.POSITIVE_INFINITY : this.left - seconds;
    return isOver;
  }
}
