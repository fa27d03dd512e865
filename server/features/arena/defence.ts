// Who defends a place in the arena: its holder's team, which he may change once a day (`requests.ts`), or a robot.
// Monsters: `TableArenaFormation` in `content/tables/social/arena.ts`. The defender's level decides how strong they
// are.

import { type Cast, makeWaves, wavesOf } from '../../../content/tables/battle/stages/waves.ts';
import { item } from '../../../content/tables/ids.ts';
import type { ArenaTeam } from '../../../src/codec/index.ts';
import { tables } from '../../tables.ts';
import type { Plain } from '../../wire/bodies.ts';
import type { Player } from '../../world/player.ts';
import { bestLevel } from '../people/made-up.ts';
import { publicProfile, wornSkins } from '../people/people.ts';
import { users } from '../user.ts';
import { holderOf, LAST_PLACE } from './places.ts';
import { arenaRecords, formation, MONSTER, SLOT } from './record.ts';

// The six slots, from the boss down

const slots = formation.filter(({ majorType }) => majorType === SLOT);
/** The monsters in slots that a player leaves empty. */
const DEFAULTS = [25, 26, 24, 28, 15, 11];

/** The defence of a robot, varied by its place. */
function robotTeam(place: number): number[] {
  return slots.map(({ minorType }, i) => {
    const fitting = formation.filter((row) => row.majorType === MONSTER && row.minorType === minorType);
    return fitting[(place + i) % fitting.length]!.monsterId;
  });
}

function playerTeam(player: Player): number[] {
  const { team } = arenaRecords.of(player);
  return DEFAULTS.map((kind, i) => team.find(({ k }) => k === i + 1)?.v ?? kind);
}

/**
 * Up to this level a defence is for beginners. Each further level makes the fight as hard as `STAGES_PER_LEVEL` more
 * main stages.
 */
const BEGINNER_LEVEL = 18;
const STAGES_PER_LEVEL = 6;
const WAVES = 12;
/** How far the last place's level lies below the first's, as a share. */
const LEVEL_FALL = 0.5;

/** Robots are as strong as the made-up players at nearby places, and grow with them. */
function robotLevel(player: Player, place: number): number {
  const best = bestLevel(player.world, users.of(player).sid);
  return Math.round(best * (1 - (LEVEL_FALL * place) / LAST_PLACE));
}

/** The waves that defend a place, with the same difficulty curve as all stages. */
export function defenceOf(player: Player, stage: number, place: number, holder: number) {
  const opponent = holder ? player.world.player(holder) : null;
  const [boss, elite, second, ...cast] = opponent ? playerTeam(opponent) : robotTeam(place);
  const level = opponent ? users.of(opponent).level : robotLevel(player, place);
  const waves = makeWaves({ cast: cast as Cast, waves: WAVES, boss: boss!, elite: elite! }, place);
  waves.at(-2)!.animals = `${second}:1_${waves.at(-2)!.animals}`;
  return wavesOf(stage, Math.max(level, STAGES_PER_LEVEL * (level - BEGINNER_LEVEL)), waves);
}

// Arena teams, as clients list them

/** The power of a robot at this level. */
const powerAt = (level: number) => 500 * level;

export function arenaTeamOf(player: Player): Plain<ArenaTeam> {
  const { level: lv, name, head, frame, power } = publicProfile(player);
  const { skinId, weaponSkinId: weaponSkin } = wornSkins(player);
  const team = playerTeam(player).map((v, i) => ({ k: i + 1, v }));
  const { rankId } = arenaRecords.of(player);
  return { rankId, isRobot: false, uid: player.id, name, head, frame, lv, power, skinId, weaponSkin, team };
}

/** The team that defends a place: a player's, or a robot's if its holder is 0 or his file can't be read. */
export function teamAt(player: Player, place: number, holder = holderOf(player, place)): Plain<ArenaTeam> {
  const [found] = holder ? player.world.readable([holder]) : [];
  if (found) return arenaTeamOf(found);
  const { botName: name, botShow } = tables.TableArenaAfk[place]!;
  const lv = robotLevel(player, place);
  return {
    rankId: place,
    isRobot: true,
    uid: 0,
    name,
    head: botShow,
    frame: item.frame,
    lv,
    power: powerAt(lv),
    skinId: botShow,
    weaponSkin: item.weapon,
    team: robotTeam(place).map((v, i) => ({ k: i + 1, v })),
  };
}
