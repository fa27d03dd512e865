import { dealTeams, roundTeams } from '../../../src/card-game/rules/rounds.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { AttibuteName as A } from '../../../src/core/enums/game.ts';
import { rankOf } from '../../features/people/made-up.ts';
import type { Player } from '../../world/player.ts';
import { PLACES } from '../belongings.ts';
import { cast } from '../cast.ts';
import { aroundCards, playerCards } from '../fights.ts';
import { cardsByStrength } from '../first-team.ts';
import type { LineUp } from '../report/fight.ts';
import { type TeamCard, teamLineUp } from '../report/line-up.ts';
import type { Fighter } from '../report/member.ts';

// The teams of the computer players in the team arena. They have other cards than the player, but as grown and as well
// equipped as his best ones. So it is no use to set weak teams, and fights stay as hard however far he has grown. Who is
// offered as an opponent: `team-arena.ts`.

/**
 * Strength of an opponent with the player's score, as a share of the player's own. Against the weakest opponent on offer
 * players win about two of three fights, and some more with teams that are as balanced as the automatic choice.
 */
const STRENGTH = 0.98;
/** Points of score that make an opponent one percent stronger, and the most percents that they make. */
const [PERCENT, MOST_PERCENTS] = [100, 3];

const type = TeamType.GROUP_ARENA_TEAM;
const TEAMS = roundTeams(type);

export interface OpponentTeam {
  id: number;
  lineUp: LineUp;
  /** Combat power, measured like that of the player's teams. */
  power: number;
  /** The average level of its cards. */
  level: number;
}

const rowOf = (id: number) => CharacterConfig.Get(id)!;

/**
 * A computer player's three teams against a player. `lead` is how much more score he has. He has other cards each day, so
 * that nobody meets the same bad match again and again.
 */
export function teamsAgainst(player: Player, other: Player, lead: number): OpponentTeam[] {
  const best = cardsByStrength(player).slice(0, TEAMS.length * PLACES.length);
  const others = othersLike(best, rankOf(other.id) + player.world.clock.day());
  const percents = Math.max(-MOST_PERCENTS, Math.min(MOST_PERCENTS, lead / PERCENT));
  const strength = STRENGTH * (1 + percents / 100);
  return dealTeams(best, TEAMS.length).map((team, i) => {
    const own = playerCards(
      player,
      type,
      TEAMS[0]!,
      PLACES.map((place) => team[place] ?? 0),
    );
    const cards = own
      .flatMap((card) => (card ? grownLike(card, others.get(card.id)!) : []))
      // Tanks stand in front
      .sort((a, b) => rowOf(a.id).Type - rowOf(b.id).Type);
    const ids = cards.map(({ id }) => id);
    const { power = 0, fighters } = teamLineUp(cards, aroundCards(player, ids));
    return {
      id: TEAMS[i]!,
      level: Math.round(cards.reduce((sum, { level }) => sum + level, 0) / Math.max(1, cards.length)),
      power: Math.round(strength * power),
      lineUp: { fighters: fighters.map((fighter) => strengthen(fighter, strength)) },
    };
  });
}

/** Another card for each of these, of the same rarity. `turn` decides which. */
function othersLike(ids: readonly number[], turn: number): Map<number, number> {
  const otherOf = (id: number) => {
    const same = cast().filter(({ Rarity }) => Rarity === rowOf(id).Rarity);
    const own = same.findIndex(({ ID }) => ID === id);
    return same[(own + 1 + turn) % same.length]!.ID;
  };
  return new Map(ids.map((id) => [id, otherOf(id)]));
}

/** Another card with the same growth and equipment. In place of a card's own core it wears its own one. */
function grownLike({ exclusive, ...growth }: TeamCard, id: number): TeamCard {
  const isOwn = exclusive?.id === rowOf(growth.id).Exclusive;
  const core = exclusive && { ...exclusive, id: isOwn ? rowOf(id).Exclusive : exclusive.id };
  return { ...growth, id, skin: 0, clone: 0, exclusive: core };
}

/** Multiplies life, attack and defence. */
function strengthen(fighter: Fighter, times: number): Fighter {
  const attributes = { ...fighter.attributes };
  for (const id of [A.HP, A.ATK, A.MAT, A.DEF, A.MDF]) attributes[id]! *= times;
  return { ...fighter, attributes };
}
