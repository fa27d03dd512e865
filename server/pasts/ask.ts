import { handleRequest, type RequestName } from '../game/answers.ts';
import { Refusal } from '../game/refusal.ts';
import { type Body, encode } from '../wire/bodies.ts';
import type { Player } from '../world/player.ts';

/** Sends a request as the player. Returns false if the server refuses. */
export function ask<Name extends RequestName>(player: Player, name: Name, body: Body<Name>): boolean {
  try {
    return handleRequest(player, name, encode(name, body));
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}
