import { TimeUtil } from '../../core/time/time-util.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { WAITS } from '../../net/socket/link-state.ts';
import { NO_MATTER } from '../../net/socket/waiting-replies.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../wire/messages.ts';
import { APP } from './app.ts';
import { C2S } from './requests.ts';

/** Later than those of all earlier visits. */
let serial = Date.now();

/**
 * For what costs something: when the answer is lost, the same is asked again over the next link, and the server tells
 * what it did the first time (its `answerOnce`). While such a request waits, there is no second one of its kind.
 * `refused` answers whether it deals with a return code; the player reads the others.
 */
export function askSurely<Name extends NamedRequest>(
  name: Name,
  message: Omit<BodyOf<Name>, 'serial'>,
  done: (reply: BodyOf<ReplyTo<Name>>) => void,
  refused?: (code: number) => boolean,
): void {
  const { id, encode, reply } = C2S(name.replace('C2S_', '') as never);
  const socket = GameSocket.Ins;
  if (pending.has(name)) return;
  pending.add(name);
  const body = encode({ ...message, serial: ++serial } as never);
  const player = APP.DATA.Role.id;
  const waits = [...WAITS.repeat];
  const end = () => pending.delete(name);
  const take = (bytes: Uint8Array) => {
    end();
    done(reply.decode(bytes) as BodyOf<ReplyTo<Name>>);
  };
  const fail = (refusal?: number) => {
    const wait = waits.shift();
    if (refusal !== undefined || wait === undefined) {
      end();
      return refusal !== undefined && refused?.(refusal) ? NO_MATTER : null;
    }
    socket.whenLive(() => TimeUtil.setTimeout(wait, () => socket.whenLive(send)));
    return NO_MATTER;
  };
  const send = () => {
    // The next link may be somebody else's
    if (APP.DATA.Role.id === player) socket.send(id, body, reply.id, take, false, fail);
    else end();
  };
  send();
}

const pending = new Set<string>();
