import { item } from '../../../content/tables/ids.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { neverAhead } from '../../world/moments.ts';
import { dailyPart, part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { cores } from '../core.ts';
import { character } from '../pets.ts';
import { checkName } from '../texts.ts';
import { users } from '../user.ts';
import { isMadeUp, makeUp, offlineSince } from './made-up.ts';

/** Everybody's number, by server. */
const numbers = part<Record<number, number[]>, World>('people', () => ({}));
/** The servers whose made-up players have grown today. */
const grown = dailyPart<number[], World>('grownToday', () => []);
const seen = part('seen', () => ({ at: 0 }));

neverAhead(seen, (kept, latest) => {
  kept.at = latest(kept.at);
});

/** How long it may take until somebody's absence is known exactly, in seconds: noting it more often would only cost. */
const ROUGHLY = 300;

asTimePasses((player) => {
  const now = player.world.clock.now();
  if (now - seen.of(player).at > ROUGHLY) seen.of(player).at = now;
  const { sid } = users.of(player);
  const all = numbers.of(player.world);
  all[sid] ??= [];
  if (!all[sid].includes(player.id)) all[sid].push(player.id);
});

/** All on the player's server, himself and the made-up ones too. */
export function neighbours(player: Player): Player[] {
  const { sid } = users.of(player);
  numbers.of(player.world)[sid] ??= [player.id];
  return inhabitants(player.world, sid);
}

/** Those of them whom nobody plays. */
export const madeUpNeighbours = (player: Player): Player[] =>
  neighbours(player).filter(({ id }) => isMadeUp(id));

/** Refuses a name that nobody may have, or that a neighbour has. */
export const checkPlayerName = (player: Player, name: string): void =>
  checkName(
    name,
    neighbours(player).map((other) => users.of(other).name),
  );

export function inhabitants(world: World, sid: number): Player[] {
  const all = numbers.of(world);
  all[sid] ??= [];
  if (!grown.of(world).includes(sid)) {
    grown.of(world).push(sid);
    all[sid] = [...new Set([...all[sid], ...makeUp(world, sid)])];
  }
  return all[sid].map((id) => world.player(id));
}

/** Somebody on any server. */
export function findPerson(world: World, id: number): Player | null {
  return Object.values(numbers.of(world)).some((ids) => ids.includes(id)) ? world.player(id) : null;
}

export function personOf(world: World, id: number): Player {
  return findPerson(world, id) ?? refuse(Code.NOBODY);
}

export function powerOf(player: Player): number {
  return character(player).power;
}

/** What everybody may see of somebody, under the names that all messages have for it. */
export function cardOf(player: Player) {
  const { name, level, head, frame } = users.of(player);
  return { name, level, head, frame, power: powerOf(player), offline: absentSince(player) };
}

/** What somebody wears. */
export function looksOf(player: Player) {
  const { skinId, wpSkinId } = character(player);
  return {
    skinId: skinId || item.character,
    weaponSkinId: wpSkinId || item.weapon,
    coreSkinId: cores.of(player).skinId || item.core,
  };
}

/** When somebody was last there; 0 while he is. */
export function absentSince(player: Player): number {
  if (isMadeUp(player.id)) return offlineSince(player);
  return player.isOnline ? 0 : seen.of(player).at;
}
