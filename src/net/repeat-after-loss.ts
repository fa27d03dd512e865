import { TimeUtil } from '../core/time/time-util.ts';
import { GameSocket } from './socket/game-socket.ts';
import { WAITS } from './socket/link-state.ts';
import { type FailCallback, HANDLED } from './socket/pending-requests.ts';

interface Attempts {
  /** Sends the request. `onFail` belongs to `GameSocket.send`. */
  send(onFail: FailCallback, isRepeat: boolean): void;
  /** Returns `HANDLED` if the player needs no message about the refusal. */
  onRefusal(code: number, isRepeat: boolean): unknown;
  /** Called after the last attempt. */
  onGiveUp?: () => void;
}

/**
 * Sends a request, and again if the link breaks before the answer: up to three times, each as soon as the player is back
 * (`WAITS.repeat`). Used by `request` (`request.ts`), and in the card game by `askWithRetry`.
 */
export function repeatAfterLoss({ send, onRefusal, onGiveUp }: Attempts): void {
  const socket = GameSocket.Ins;
  const waits = [...WAITS.repeat];
  const attempt = (isRepeat: boolean) =>
    send((code) => {
      if (code !== undefined) return onRefusal(code, isRepeat);
      const wait = waits.shift();
      if (wait === undefined) onGiveUp?.();
      else socket.whenLive(() => TimeUtil.setTimeout(wait, () => socket.whenLive(() => attempt(true))));
      return HANDLED;
    }, isRepeat);
  attempt(false);
}
