import type { Plain, Request, Sendable } from '../../codec/index.ts';
import { clock } from '../../engine/clock/clock.ts';
import { repeatAfterLoss } from '../../net/repeat-after-loss.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { HANDLED } from '../../net/socket/pending-requests.ts';
import { APP } from './app.ts';
import { noteReply, noteRequest } from './first-data.ts';
import { makeStayCheck } from './stay-check.ts';
import { toast } from './toast.ts';
import { word } from './words.ts';

/** Number of the latest request. It starts at the time, so that it exceeds the numbers of earlier visits. */
let serial = Date.now();

/**
 * Seconds during which a lost request is repeated. After a longer absence the player may have played on another
 * device; the server only remembers its latest replies, and would carry out the request a second time.
 */
const LONGEST_ABSENCE = 120;

type Done<Reply> = (reply: Plain<Reply>) => void;
type AtEnd = (isAnswered: boolean, refusal?: number) => unknown;

interface Pending {
  isStaying(): boolean;
  readonly callbacks: ((reply: never) => void)[];
}
/** The requests that wait for their reply, by their ids. */
const pending = new Map<number, Pending>();

/**
 * For requests that change something: after a lost reply it sends the same request again over the next link, and the
 * server repeats its first reply, so nothing is paid or given twice. The delays are `WAITS.repeat` in
 * `src/net/socket/link-state.ts`. When it gives up, a toast tells the player. While it waits, a second request of the
 * same type is ignored; the live game's `askOnce` (`src/net/messages.ts`) does only that. `atEnd` also gets the return
 * code of a refusal; if it returns `HANDLED`, the player sees no message about it. `end` runs before all other callbacks,
 * also after the player has left.
 */
export function askWithRetry<T, Reply>(
  request: Request<T, Reply>,
  message: Sendable<T>,
  done?: Done<Reply>,
  atEnd?: AtEnd,
  end?: () => void,
): void {
  const { id } = request;
  noteRequest(id);
  if (pending.get(id)?.isStaying()) return;
  const own: Pending = { isStaying: makeStayCheck(), callbacks: done ? [done] : [] };
  pending.set(id, own);
  askEachWithRetry(
    request,
    message,
    (reply) => {
      for (const callback of own.callbacks) callback(reply as never);
    },
    atEnd,
    () => {
      if (pending.get(id) === own) pending.delete(id);
      end?.();
    },
  );
}

/** Sends a request that starts a fight, like `askWithRetry`, and shows the spinner while the reply takes long. */
export function askForFight<T, Reply>(
  request: Request<T, Reply>,
  message: Sendable<T>,
  done: Done<Reply>,
  atEnd?: AtEnd,
): void {
  APP.ShowSmallLoading();
  askWithRetry(request, message, done, atEnd, APP.HideSmallLoading);
}

/**
 * Like `askWithRetry`, but isn't ignored while other requests of its type wait: for several that belong to one tap. At
 * most `REQUESTS_AT_ONCE` may wait at the same time.
 */
export function askEachWithRetry<T, Reply>(
  { id, encode, reply }: Request<T, Reply>,
  message: Sendable<T>,
  done: Done<Reply>,
  atEnd?: AtEnd,
  end?: () => void,
): void {
  const isStaying = makeStayCheck();
  const body = encode({ ...message, serial: ++serial });
  noteRequest(id);
  const begin = clock.time;
  const take = (bytes: Uint8Array, isRepeat: boolean) => {
    end?.();
    if (!isStaying()) return;
    noteReply(id, true);
    try {
      done(reply.decode(bytes) as Plain<Reply>);
    } finally {
      atEnd?.(true);
      if (isRepeat) APP.DATA.Periods.Reload();
    }
  };
  // The server may have carried it out, so the screen must show what is true now
  const onGiveUp = () => {
    end?.();
    if (!isStaying()) return;
    noteReply(id, false);
    atEnd?.(false);
    APP.BIZ.Focus?.Refresh();
    toast(word('reply_is_lost'));
  };
  repeatAfterLoss({
    send(onFail, isRepeat) {
      const isTooLate = clock.time - begin >= LONGEST_ABSENCE;
      if (!isStaying() || isTooLate) onGiveUp();
      else GameSocket.Ins.send(id, body, reply.id, (bytes) => take(bytes, isRepeat), false, onFail);
    },
    onRefusal(code) {
      end?.();
      if (!isStaying()) return HANDLED;
      noteReply(id, false);
      return atEnd?.(false, code);
    },
    onGiveUp,
  });
}

/**
 * Loads data by a request without fields. Unlike with `askWithRetry`, a second call while the first one waits isn't
 * ignored, as a screen may be closed and opened again meanwhile: both get the reply.
 *
 *     load(C2S('useract.ShelterInfo'), (info) => this.SetData(info));
 *
 * A record that subscribes to the reply by `hear` needs no `done`.
 */
export function load<T, Reply>(request: Request<T, Reply>, done?: (reply: Plain<Reply>) => void): void {
  const open = pending.get(request.id);
  noteRequest(request.id);
  if (open?.isStaying()) open.callbacks.push(...(done ? [done] : []));
  else askWithRetry(request, {} as Sendable<T>, done);
}
