/*
 * Passes a request to the server's own code as an encoded body and reduces a refusal to a plain
 * result.
 */
import { type RequestName, work } from '../../server/game/answers.ts';
import { Refusal } from '../../server/game/refusal.ts';
import { type Body, encode } from '../../server/wire/bodies.ts';
import type { Player } from '../../server/world/player.ts';

/** False when the server refuses. */
export function ask<Name extends RequestName>(player: Player, name: Name, body: Body<Name>): boolean {
  try {
    return work(player, name, encode(name, body));
  } catch (error) {
    if (error instanceof Refusal) return false;
    // Any other error is a fault and must reach the caller.
    throw error;
  }
}
