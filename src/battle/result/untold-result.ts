import {
  type Award,
  C2S_ArenaFightEnd,
  C2S_StageFinished,
  longToNumber,
  plain,
  type Request,
  type S2C_Login,
  type Sendable,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { HANDLED } from '../../net/socket/waiting-replies.ts';
import { holdAwards } from '../../ui/rewards/held-awards.ts';

interface Kept {
  id: number;
  body: number[];
}

const ends: readonly Request<never, { awards?: Award[] }>[] = [C2S_StageFinished, C2S_ArenaFightEnd];

const keyOf = (player: number) => `untoldResult.${player}`;

/** The result that this game has kept last. */
let latest: object | null = null;

/**
 * Keeps a battle's result on the device until the server has answered it: the player may close the game before that,
 * and pays for the battle with energy. Returns whether it still waits: the next battle ends that.
 */
export function keepResult<T>({ id, encode }: Request<T, unknown>, result: Sendable<T>): () => boolean {
  const kept: Kept = { id, body: [...encode(result)] };
  latest = kept;
  Platform.storage.setItem(keyOf(APP.DATA.Role.id), kept);
  return () => latest === kept;
}

export function forgetResult(player = APP.DATA.Role.id): void {
  latest = null;
  Platform.storage.removeItem(keyOf(player));
}

/** The server takes whatever result comes for that of the latest battle: the one before it is told now or never. */
export function closeLastBattle(): void {
  const player = APP.DATA.Role.id;
  tellKept(player, () => {});
  forgetResult(player);
}

function tellKept(player: number, onPaid: typeof holdAwards): void {
  const kept: Kept | null = Platform.storage.getItem(keyOf(player));
  const end = ends.find(({ id }) => id === kept?.id);
  if (!kept || !end) return;
  const take = (bytes: Uint8Array) => {
    forgetResult(player);
    onPaid(plain(end.reply.decode(bytes)).awards ?? []);
  };
  GameSocket.Ins.send(end.id, Uint8Array.from(kept.body), end.reply.id, take, false, (code) => {
    if (code !== undefined) forgetResult(player);
    return HANDLED;
  });
}

// What the result changes comes with the account.
EventManager.AddListener(EventType.OnBeforeAccount, ([login]: S2C_Login[]) => {
  holdAwards([]);
  if (login?.uid) tellKept(longToNumber(login.uid), holdAwards);
});
