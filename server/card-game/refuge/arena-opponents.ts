import { powerOf as cardPower } from '../../../src/card-game/rules/attributes.ts';
import { dealTeams, roundTeams } from '../../../src/card-game/rules/rounds.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { AttibuteName as A } from '../../../src/core/enums/game.ts';
import { rankOf } from '../../features/people/made-up.ts';
import type { Player } from '../../world/player.ts';
import { cards, PLACES } from '../belongings.ts';
import { cast } from '../cast.ts';
import { playerLineUp } from '../fights.ts';
import { cardsByStrength } from '../first-team.ts';
import type { LineUp } from '../report/fight.ts';
import { madeUpLineUp } from '../report/line-up.ts';
import { grownAs } from '../resonance.ts';

// The teams of the computer players in the team arena. Their strength follows from all cards that the player owns, so
// it is no use to set weak teams. Who is offered as an opponent: `team-arena.ts`.

/**
 * Points of score that make an opponent one percent stronger, and the most percents that they make. With the same score,
 * his power is the player's. Players then win about two of three fights; ten percent more, and they win one of four.
 */
const [PERCENT, MOST_PERCENTS] = [100, 3];

const type = TeamType.GROUP_ARENA_TEAM;
const TEAMS = roundTeams(type);

export interface OpponentTeam {
  id: number;
  lineUp: LineUp;
  power: number;
  /** The level of all its cards. */
  level: number;
}

const powerOf = ({ fighters }: LineUp): number =>
  fighters.reduce((sum, { attributes }) => sum + cardPower(attributes), 0);

/** A computer player's three teams against a player. `lead` is how much more score he has. */
export function teamsAgainst(player: Player, other: Player, lead: number): OpponentTeam[] {
  const best = cardsByStrength(player).slice(0, TEAMS.length * PLACES.length);
  const levels = best.map((id) => grownAs(player, cards.of(player)[id]!).level);
  const level = Math.max(1, Math.round(levels.reduce((sum, one) => sum + one, 0) / levels.length) || 0);
  const size = Math.max(1, Math.ceil(best.length / TEAMS.length));
  const percents = Math.max(-MOST_PERCENTS, Math.min(MOST_PERCENTS, lead / PERCENT));
  const power = (1 + percents / 100) * averagePower(player, best);
  const all = cast();
  return TEAMS.map((id) => {
    const first = rankOf(other.id) * 5 + id * PLACES.length;
    const ids = Array.from({ length: size }, (_, i) => all[(first + i) % all.length]!.ID);
    return { id, level, power: Math.round(power), lineUp: withPower(madeUpLineUp(ids, level), power) };
  });
}

/** The power of a player's team if these cards are dealt evenly to all teams. */
function averagePower(player: Player, chosen: readonly number[]): number {
  const teams = dealTeams(chosen, TEAMS.length).map((team) => {
    const baseids = PLACES.map((place) => team[place] ?? 0);
    return playerLineUp(player, type, TEAMS[0]!, { baseids, formation: [] });
  });
  return teams.reduce((sum, team) => sum + powerOf(team), 0) / TEAMS.length;
}

/** Raises or lowers life, attack and defence of all fighters until their team has this power. */
function withPower(team: LineUp, power: number): LineUp {
  const factor = power / powerOf(team);
  const fighters = team.fighters.map((fighter) => {
    const attributes = { ...fighter.attributes };
    for (const id of [A.HP, A.ATK, A.MAT, A.DEF, A.MDF]) attributes[id]! *= factor;
    return { ...fighter, attributes };
  });
  return { ...team, fighters };
}
