import type { MessageId } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';

/**
 * A link that breaks before the answer has come doesn't swallow the request: it is made again, for as long as it is
 * wanted.
 */
export function request(
  id: MessageId,
  body: Uint8Array | null,
  replyId: MessageId,
  onReply: (bytes: Uint8Array) => void,
  isWanted = () => true,
): void {
  const again = () => request(id, body, replyId, onReply, isWanted);
  // Only in the next frame does the socket know that its link is lost.
  const fail = (code?: number) => {
    if (code === undefined) TimeUtil.setTimeout(0, again);
  };
  whenSignedIn(() => {
    if (isWanted()) GameSocket.Ins.send(id, body, replyId, onReply, false, fail);
  });
}

/** At once, or when a lost link is there again. Whoever signs in as somebody else hears nothing of it. */
function whenSignedIn(work: () => void): void {
  const { isSocketClose, ReloginFlush } = GameSocket.Ins;
  if (!isSocketClose && !ReloginFlush) {
    work();
    return;
  }
  const { id } = APP.DATA.Role;
  const signedIn = () => {
    EventManager.RemoveListener(EventType.LOGIN_SCUESS, signedIn);
    if (APP.DATA.Role.id === id) work();
  };
  EventManager.AddListener(EventType.LOGIN_SCUESS, signedIn);
}
