import { item } from '../../../content/tables/ids.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { DAY } from '../../world/clock.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import type { World } from '../../world/world.ts';
import { cores } from '../core.ts';
import { character } from '../pets.ts';
import { checkName, readAs } from '../texts.ts';
import { defaultName, isDefaultName, users } from '../user.ts';
import { isMadeUp, offlineSince, updateMadeUpPlayers } from './made-up.ts';

/** Ids of all players, by server. */
const numbers = part<Record<number, number[]>, World>('people', () => ({}));
/** The latest day on which somebody played, by server. */
const latestDays = part<Record<number, number>, World>('latestDays', () => ({}));
const seen = part('seen', () => ({ at: 0 }));

keepInPast(seen, (kept, latest) => {
  kept.at = latest(kept.at);
});

/** Seconds between two updates of the time last seen. A more exact time would only cost storage. */
const SEEN_INTERVAL = 300;

asTimePasses((player) => {
  const now = player.world.clock.now();
  if (now - seen.of(player).at > SEEN_INTERVAL) seen.of(player).at = now;
  const { sid } = users.of(player);
  const all = numbers.of(player.world);
  all[sid] ??= [];
  if (!all[sid].includes(player.id)) all[sid].push(player.id);
});

/** All players on the same server, including the player himself and the made-up ones. */
export function neighbours(player: Player): Player[] {
  const { sid } = users.of(player);
  numbers.of(player.world)[sid] ??= [player.id];
  return playersOfServer(player.world, sid);
}

/** The made-up players on the same server. */
export const madeUpNeighbours = (player: Player): Player[] =>
  neighbours(player).filter(({ id }) => isMadeUp(id));

/** Refuses a name that is forbidden, or taken on this server, or the default name of another player, even a future one. */
export function checkPlayerName(player: Player, name: string): void {
  checkName(
    name,
    neighbours(player).map((other) => users.of(other).name),
  );
  if (isDefaultName(readAs(name)) && name !== defaultName(player.id)) refuse(Code.NAME_TAKEN);
}

type DayEnd = (players: readonly Player[], day: number) => void;
const dayEnds: DayEnd[] = [];

/**
 * Calls `work` for each server once a day on which somebody played there is over, with all its players. The made-up
 * ones are still as strong as on that day.
 *
 *     onDayEnd((players, day) => storePlaces(players, day));
 */
export function onDayEnd(work: DayEnd): void {
  dayEnds.push(work);
}

/** Ends the latest day on the player's server, if it is over and nobody else has done so. */
export const endLatestDay = (player: Player): void => void neighbours(player);

export function playersOfServer(world: World, sid: number): Player[] {
  const all = numbers.of(world);
  all[sid] ??= [];
  const today = world.clock.day();
  const days = latestDays.of(world);
  const latest = days[sid] ?? today - 1;
  if (latest !== today) {
    days[sid] = today;
    if (latest < today) for (const work of dayEnds) work(world.readable(all[sid]), latest);
    all[sid] = [...new Set([...all[sid], ...updateMadeUpPlayers(world, sid)])];
  }
  return world.readable(all[sid]);
}

/** A player on any server, or null. */
export function findPerson(world: World, id: number): Player | null {
  const isKnown = Object.values(numbers.of(world)).some((ids) => ids.includes(id));
  return (isKnown && world.readable([id])[0]) || null;
}

/** A player's name, or '' if his file can't be read. */
export function nameOf(world: World, id: number): string {
  const [player] = world.readable([id]);
  return player ? users.of(player).name : '';
}

export function personOf(world: World, id: number): Player {
  return findPerson(world, id) ?? refuse(Code.NOBODY);
}

export function powerOf(player: Player): number {
  return character(player).power;
}

/** The public fields of a player that all messages share. */
export function publicProfile(player: Player) {
  const { name, level, head, frame } = users.of(player);
  return { name, level, head, frame, power: powerOf(player), offline: absentSince(player) };
}

/** The skins that a player wears. */
export function wornSkins(player: Player) {
  const { skinId, wpSkinId } = character(player);
  return {
    skinId: skinId || item.character,
    weaponSkinId: wpSkinId || item.weapon,
    coreSkinId: cores.of(player).skinId || item.core,
  };
}

/** When a player was last online; 0 while he is. */
export function absentSince(player: Player): number {
  if (isMadeUp(player.id)) return offlineSince(player);
  return player.isOnline ? 0 : seen.of(player).at;
}

/** Seconds for which a player whose file is damaged counts as away: he can't sign in either. */
const LOST_ABSENCE = 30 * DAY;

/** Like `absentSince`, also for players whose files can't be read. They are away only if the file is damaged. */
export function awaySince(world: World, id: number): number {
  const [player] = world.readable([id]);
  if (player) return absentSince(player);
  return world.isLost(id) ? world.clock.now() - LOST_ABSENCE : 0;
}

/** The public fields of a player whose file can't be read. */
export const lostProfile = (world: World, id: number) => ({
  name: defaultName(id),
  level: 1,
  head: item.character,
  frame: item.frame,
  power: 0,
  offline: awaySince(world, id),
});
