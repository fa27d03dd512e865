import type { Request, Sendable } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { NO_MATTER } from '../../net/socket/waiting-replies.ts';

const KEY = 'untoldResult';

/** A result that the server couldn't take is told once more at the next sign-in, also of a page that was loaded anew. */
export function keepResult<T>({ id, encode, reply }: Request<T, unknown>, result: Sendable<T>): void {
  const body = [...encode(result)];
  Platform.storage.setItem(KEY, { player: APP.DATA.Role.id, id, replyId: reply.id, body });
}

function tellKept(): void {
  const kept = Platform.storage.getItem(KEY);
  if (kept?.player !== APP.DATA.Role.id) return;
  const forget = () => Platform.storage.removeItem(KEY);
  GameSocket.Ins.send(kept.id, Uint8Array.from(kept.body), kept.replyId, forget, false, (code) => {
    if (code !== undefined) forget();
    return NO_MATTER;
  });
}

EventManager.AddListener(EventType.LOGIN_SCUESS, () => {
  // A restored link is live by now: the player has not signed in.
  const socket = GameSocket.Ins;
  if (socket.state !== 'live') socket.whenLive(tellKept);
});
