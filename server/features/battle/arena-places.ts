import { type Cast, march, wavesOf } from '../../../content/tables/battle/stages/waves.ts';
import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { arenas } from '../arena.ts';
import { users } from '../user.ts';

/** The players who hold a place, by server. All other places belong to robots. */
const places = part<Record<number, Record<number, number>>, World>('arenaPlaces', () => ({}));

function placesFor(player: Player): Record<number, number> {
  const all = places.of(player.world);
  const { sid } = users.of(player);
  all[sid] ??= {};
  return all[sid];
}

const LAST = Math.max(...Object.values(tables.TableArenaAfk).map(({ id }) => id));

/** The player at a place; 0 for a robot, null where nobody is. */
export function holderOf(player: Player, place: number): number | null {
  if (place < 1 || place > LAST) return null;
  return placesFor(player)[place] ?? 0;
}

/** Whoever beats somebody above takes the place, and leaves the own one. */
export function takePlace(player: Player, place: number): void {
  const all = placesFor(player);
  const own = arenas.of(player).rankId;
  if (own && own <= place) return;
  const loser = all[place];
  delete all[own];
  seat(player, place, all);
  if (!loser) return;
  let next = own || place + 1;
  while (all[next]) next++;
  seat(player.world.player(loser), next, all);
}

function seat(player: Player, place: number, all: Record<number, number>): void {
  all[place] = player.id;
  arenas.of(player).rankId = place;
}

// The defence: six monsters, from the boss down

const MONSTER = 1;
const SLOT = 2;
const rows = Object.values(tables.TableArenaFormation);
const slots = rows.filter(({ majorType }) => majorType === SLOT);
/** Who stands in the slots that a player leaves empty. */
const DEFAULTS = [25, 26, 24, 28, 15, 11];

/** Robots differ by their places. */
function robotTeam(place: number): number[] {
  return slots.map(({ minorType }, i) => {
    const fitting = rows.filter((row) => row.majorType === MONSTER && row.minorType === minorType);
    return fitting[(place + i) % fitting.length]!.monsterId;
  });
}

function playerTeam(player: Player): number[] {
  const { team } = arenas.of(player);
  return DEFAULTS.map((kind, i) => team.find(({ k }) => k === i + 1)?.v ?? kind);
}

/** The main stages that the first and the last robot are as hard as. */
const FIRST_ROBOT = 250;
const LAST_ROBOT = 60;
/** The same for players: as many for each level of theirs. */
const PLAYER = 3;
const WAVES = 12;

/** The waves of a fight against a place, by the curve that all stages follow. */
export function defenceOf(player: Player, stage: number, place: number, holder: number) {
  const opponent = holder ? player.world.player(holder) : null;
  const [boss, elite, second, ...cast] = opponent ? playerTeam(opponent) : robotTeam(place);
  const like = opponent
    ? PLAYER * users.of(opponent).level
    : Math.round(FIRST_ROBOT - ((FIRST_ROBOT - LAST_ROBOT) * place) / LAST);
  const waves = march({ cast: cast as Cast, waves: WAVES, boss: boss!, elite: elite! }, place);
  waves.at(-2)!.animals = `${second}:1_${waves.at(-2)!.animals}`;
  return wavesOf(stage, like, waves);
}
