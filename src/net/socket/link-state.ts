// What happens when the connection is lost: the game, also a battle, pauses under a notice while it reconnects, and
// goes on afterwards. How often it tries and how long it waits: `WAITS`. Leaving a battle meanwhile is a defeat
// (`src/battle/result/send-result.ts`). Nobody is signed out for doing nothing.

import { screen } from '../../engine/platform/screen.ts';

/**
 * States of the connection to the game server. Each waits for something that leads to the next one. A refusal, a
 * timeout or a lost connection leads back to `offline`, from where the next attempt begins:
 *
 *     offline → choosing → opening → signing in → loading → live
 *               a token    the       the login    the player's data
 *                          connection
 *
 * After the last attempt the state is `given up`: the player sees the sign-in again, and each press there starts
 * anew.
 */
export type LinkState = 'offline' | 'choosing' | 'opening' | 'signing in' | 'loading' | 'live' | 'given up';

/**
 * All delays and timeouts of the connection, in seconds. How long the spinner turns at most:
 * `src/ui/loading/biz-small-loading.ts`.
 */
export const WAITS = {
  /** Delays before the attempts to reconnect during a game, about a minute in all. The next failure gives up. */
  restore: [0, 8, 16, 24],
  /** The same for a player at the start button, who should learn soon that the server can't be reached. */
  signIn: [0, 2],
  /** Upper limit of a random extra delay: thousands of clients must not reconnect at once when a server is back. */
  spread: 5,
  /** Timeout of each state. */
  answer: 15,
  /** Timeout while the home screen's views load, on a slow network. */
  screens: 180,
  /**
   * At most two logins in this time, to spare a server that accepts players and drops them again. A connection that
   * lasts as long is stable, and resets the count of attempts.
   */
  logins: 20,
  /** Interval of the keep-alive messages. A connection without any message in between is broken. */
  keepAlive: 20,
  /** Timeout when a doubtful connection is tested. */
  life: 5,
  /** Timeout of a request on a working connection. */
  reply: 10,
  /**
   * Delays before a battle or the card game repeats a request during which the connection was lost, counted from when
   * it is live again. After the last one, the request fails.
   */
  repeat: [0, 5, 15],
};

const UNDER_WAY: readonly LinkState[] = ['choosing', 'opening', 'signing in', 'loading'];
const OPEN: readonly LinkState[] = ['signing in', 'loading', 'live'];

/** Decides when to connect, to wait and to give up. `GameLink` carries it out. */
export class LinkMachine {
  state: LinkState = 'offline';
  /** Lost connections and failed attempts since the connection was last stable. */
  tries = 0;
  /** The connection has been live: a game waits for it to return. */
  isPlaying = false;
  /** Changes with each change of state: replies to requests from before are of no use any more. */
  step = 0;
  /** Seconds until the present state times out. */
  private timeLeft = Number.POSITIVE_INFINITY;
  /** Seconds since the latest login, and since the one before it. */
  private sinceLogin = Number.POSITIVE_INFINITY;
  private sinceLoginBefore = Number.POSITIVE_INFINITY;

  get isOpen(): boolean {
    return OPEN.includes(this.state);
  }

  /** An attempt is under way, or follows by itself. */
  get isAttempting(): boolean {
    return (
      UNDER_WAY.includes(this.state) || (this.state === 'offline' && this.timeLeft < Number.POSITIVE_INFINITY)
    );
  }

  /** Starts an attempt, unless one is under way or will follow by itself. */
  beginAttempt(): boolean {
    if (this.isAttempting) return false;
    if (this.state !== 'offline') this.disconnect();
    this.enter('choosing');
    return true;
  }

  enter(state: LinkState, patience = WAITS.answer): void {
    this.state = state;
    this.step++;
    this.timeLeft = state === 'live' ? Number.POSITIVE_INFINITY : patience;
    if (state === 'signing in') {
      // A first login loads as much as two reconnects, so it counts twice.
      this.sinceLoginBefore = this.isPlaying ? this.sinceLogin : 0;
      this.sinceLogin = 0;
    }
    if (state === 'live') this.isPlaying = true;
  }

  /** The connection or an attempt has failed: schedules the next attempt, or gives up. */
  scheduleNext(): void {
    if (this.state === 'offline' || this.state === 'given up') return;
    const wait = (this.isPlaying ? WAITS.restore : WAITS.signIn)[this.tries++];
    const rest = WAITS.logins - this.sinceLoginBefore;
    // At the start button, nobody waits as long as the limit of logins would ask for.
    if (wait === undefined || (rest > 0 && !this.isPlaying)) {
      this.enter('given up', Number.POSITIVE_INFINITY);
      this.isPlaying = false;
    } else {
      this.enter('offline', Math.max(wait, rest) + WAITS.spread * Math.random());
    }
  }

  /** Disconnects without another attempt. */
  disconnect(): void {
    this.enter('offline', Number.POSITIVE_INFINITY);
    this.tries = 0;
    this.isPlaying = false;
    this.sinceLogin = this.sinceLoginBefore = Number.POSITIVE_INFINITY;
  }

  /**
   * Returns true when the present state has timed out. No attempt begins while the game is in the background, as the
   * player may be playing on another device.
   */
  passTime(seconds: number): boolean {
    this.sinceLogin += seconds;
    this.sinceLoginBefore += seconds;
    if (this.state === 'live' && this.sinceLogin >= WAITS.logins) this.tries = 0;
    if (this.state === 'offline' && !screen.isShown) return false;
    const isOver = this.timeLeft <= seconds;
    this.timeLeft = isOver ? Number.POSITIVE_INFINITY : this.timeLeft - seconds;
    return isOver;
  }
}
