import type { MessageId } from '../../codec/index.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { type NamedCallback, setNamedRequests } from '../../net/socket/named-requests.ts';
import { HANDLED } from '../../net/socket/pending-requests.ts';
import { decode, encode, replyId, wireIds } from '../wire/messages.ts';
import { registerService } from './records.ts';

type Done = NamedCallback | null;

/** Adds the package to a message name without one: "cs", the common package. */
const withPackage = (name: string) => (name.includes('.') ? name : `cs.${name}`);

function idOf(name: string): MessageId {
  const id = wireIds.get(withPackage(name));
  if (!id) throw new Error(`there is no message ${name}`);
  return id as MessageId;
}

/**
 * Sends and receives messages whose name is only known as a text. Typed code uses `ask` and `hear` of `requests.ts`.
 */
export const messagesByName = {
  /** A refusal is passed to `onFail`; without `onFail` the player sees it. */
  ask(name: string, body: object | null = null, done?: Done, onFail?: Done): void {
    const take = (bytes: Uint8Array) => done?.(decode(bytes));
    const refused = (ret?: number) => {
      if (ret === undefined || !onFail) return undefined;
      onFail({ ret });
      return HANDLED;
    };
    const reply = (replyId(withPackage(name)) ?? 0) as MessageId;
    GameSocket.Ins.send(idOf(name), encode(body ?? {}), reply, take, false, refused);
  },

  hear(name: string, apply: NamedCallback): void {
    GameSocket.Ins.setAlwaysListener(idOf(name), (bytes) => apply(decode(bytes)));
  },

  forget(name: string): void {
    GameSocket.Ins.removeAlwaysListener(idOf(name));
  },
};

class NET {
  readonly SendMsg = messagesByName.ask;
  readonly SendFullMsg = messagesByName.ask;

  constructor() {
    setNamedRequests(messagesByName);
  }

  Clear(): void {
    setNamedRequests(null);
  }
}

registerService('NET', NET);

declare module './app.ts' {
  interface CardServices {
    NET: NET;
  }
}
