import {
  type Award,
  C2S_ArenaFightEnd,
  C2S_StageFinished,
  longToNumber,
  plain,
  type Request,
  type Sendable,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Platform } from '../../core/platform/platform.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { HANDLED } from '../../net/socket/pending-requests.ts';
import { endsSession, KICKED_OUT } from '../../net/socket/return-codes.ts';
import { holdAwards } from '../../ui/rewards/held-awards.ts';
import { MyTS } from '../core/my-ts.ts';

interface StoredResult {
  id: number;
  body: number[];
  /** The player has seen the rewards already, as after giving up: the next sign-in doesn't announce them again. */
  isSeen: boolean;
}

const ends: readonly Request<never, { awards?: Award[] }>[] = [C2S_StageFinished, C2S_ArenaFightEnd];

const keyOf = (player: number) => `untoldResult.${player}`;

/** The last result that this page has stored. */
let latest: object | null = null;

/**
 * Stores a battle's result on the device until the server has answered: the player has paid energy for the battle,
 * but may close the game before that. Returns a function that tells whether the result still waits, which the next
 * battle ends.
 */
export function storeResult<T>(
  { id, encode }: Request<T, unknown>,
  result: Sendable<T>,
  isSeen = false,
): () => boolean {
  const kept: StoredResult = { id, body: [...encode(result)], isSeen };
  latest = kept;
  MyTS.isResultStored = true;
  Platform.storage.setItem(keyOf(APP.DATA.Role.id), kept);
  return () => latest === kept;
}

function removeStoredResult(player: number): void {
  latest = null;
  Platform.storage.removeItem(keyOf(player));
}

/**
 * Removes the stored result when the server has answered, with this code if it refuses. The result stays if the server
 * couldn't handle it, for the next sign-in. But if the account plays elsewhere, another battle may have begun there.
 */
export function endStoredResult(code?: number, player = APP.DATA.Role.id): void {
  if (code === undefined || code === KICKED_OUT || !endsSession(code)) removeStoredResult(player);
}

/**
 * Sends a stored result before the next battle begins: afterwards the server would refuse it, or take it for that
 * battle's if the stage is the same.
 */
export function sendLastResult(): void {
  const player = APP.DATA.Role.id;
  sendStored(player, () => {});
  removeStoredResult(player);
}

function sendStored(player: number, onPaid: typeof holdAwards): void {
  const kept: StoredResult | null = Platform.storage.getItem(keyOf(player));
  const end = ends.find(({ id }) => id === kept?.id);
  if (!kept || !end) return;
  const take = (bytes: Uint8Array) => {
    removeStoredResult(player);
    if (!kept.isSeen) onPaid(plain(end.reply.decode(bytes)).awards ?? []);
  };
  GameSocket.Ins.send(end.id, Uint8Array.from(kept.body), end.reply.id, take, false, (code) => {
    if (code !== undefined) endStoredResult(code, player);
    return HANDLED;
  });
}

// Sends a stored result during the sign-in, before the account is loaded: the account then includes the rewards.
EventManager.AddListener(EventType.OnBeforeAccount, ([login]) => {
  holdAwards([]);
  if (login?.uid) sendStored(longToNumber(login.uid), holdAwards);
});
