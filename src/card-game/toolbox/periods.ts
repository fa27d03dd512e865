import { C2S_KeepAlive } from '../../codec/index.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { APP } from '../ground/app.ts';
import { registerRecord, startRecords } from '../ground/records.ts';
import { ask, C2S, hear, S2C } from '../ground/requests.ts';
import { showGain } from './gains.ts';

/** Stands for the loaded periods while their data are incomplete. */
const UNKNOWN = 'unknown';

/**
 * When a day, a season or the run of an event ends, loads all data as after a sign-in, and then refreshes the open
 * screen. The server says when: `server/card-game/periods.ts`. The same happens after a repeated request
 * (`src/card-game/ground/ask-with-retry.ts`).
 */
class Periods {
  /** The periods whose data the client has; empty until the first data have arrived. */
  private loaded = '';
  /** Whether new data are already on their way, or wait for the end of a fight. */
  private isReloading = false;

  Listen(): void {
    hear(S2C('cs.Periods'), ({ now }) => {
      const before = this.loaded;
      this.loaded = String(now);
      if (before && before !== this.loaded) this.Reload();
    });
  }

  /** Loads all data again, after a running fight: its result needs the data with which it began. */
  Reload(): void {
    if (this.isReloading) return;
    this.isReloading = true;
    showGain(() => GameSocket.Ins.whenLive(() => APP.DATA.Periods === this && this.reload()));
  }

  private reload(): void {
    const begin = () => {
      this.isReloading = false;
      startRecords();
      // The server answers in order: the records' own requests are answered before this one
      ask(C2S_KeepAlive, {}, () => APP.BIZ.Focus?.Refresh(), this.checkComplete);
    };
    ask(C2S('cs.Flush'), {}, begin, this.checkComplete);
  }

  private readonly checkComplete = (isAnswered: boolean): void => {
    if (isAnswered) return;
    this.isReloading = false;
    // The server names the periods again when the link is back
    this.loaded = UNKNOWN;
  };
}

registerRecord('Periods', Periods);

declare module '../ground/app.ts' {
  interface CardRecords {
    Periods: Periods;
  }
}
