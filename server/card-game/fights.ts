/*
 * Gathers what a player's cards bring to a fight and runs the fight. `playerLineUp` takes the
 * cards at the places of a team, `cardOf` joins each with its growth, equipment, gems and the like
 * from the separate stores, and the formation puts them in order. `aroundCards` adds what depends
 * on the player and the whole team. The line-up then goes into `fight` as one side of the set-up.
 */
import type { AroundCard, GrownCard } from '../../src/card-game/rules/card.ts';
import { cloneAttributes } from '../../src/card-game/rules/clones.ts';
import { areMet } from '../../src/card-game/rules/conditions.ts';
import { keyOf, PARTS } from '../../src/card-game/rules/equipment-key.ts';
import { spotsOf } from '../../src/card-game/rules/formation.ts';
import type { BattleReport } from '../../src/card-game/rules/report.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import type { CardRecord, TeamRecord } from '../../src/card-game/wire/records.ts';
import type { Player } from '../world/player.ts';
import { arms, cards, equipment, exclusives, featureGems, gems, imprints, skins } from './belongings.ts';
import { factsOf } from './conditions.ts';
import { profiles } from './player.ts';
import { type FightSetup, type LineUp, makeReport } from './report/fight.ts';
import { type TeamCard, teamLineUp } from './report/line-up.ts';
import { grownAs } from './resonance.ts';
import { teamOf, teamsOf } from './teams.ts';

// Modes fight like this and send the report with their reply:
//
//     const report = fight(player, { attack: playerLineUp(player, type, team), defense: battleLineUp(battle) });

/** Fights with a random seed, so that each fight differs. */
export function fight(player: Player, setup: Omit<FightSetup, 'seed'>): BattleReport {
  // The seed is above 0 and fits into a signed 32-bit integer.
  return makeReport({ ...setup, seed: player.world.random.from(1, 2 ** 31 - 1) });
}

/** A player's team with all its equipment. With `baseids` and `formation`, other cards fight in its places. */
export function playerLineUp(
  player: Player,
  type: number,
  teamId: number,
  { baseids, formation }: Pick<TeamRecord, 'baseids' | 'formation'> = teamOf(player, type, teamId),
): LineUp {
  // Equipment belongs to the place in the team and not to the card, so a card passed in `baseids`
  // wears what lies at its place. The formation counts places from 1: a 3 picks `team[2]`, which
  // is undefined if nobody stands there.
  const team = playerCards(player, type, teamId, baseids);
  const spots = spotsOf(formation).map((place) => team[place - 1]);
  return teamLineUp(spots, aroundCards(player, baseids));
}

/** These cards of a player at the places of a team, with all their equipment. */
export const playerCards = (
  player: Player,
  type: number,
  teamId: number,
  baseids: readonly number[],
): (TeamCard | undefined)[] =>
  baseids.map((id, place) => {
    // An id without a card gives undefined instead of being dropped. Otherwise later cards would
    // move up and wear their neighbour's equipment.
    const card = cards.of(player)[id];
    return card && cardOf(player, card, equipmentAt(player, type, teamId, place));
  });

/** What the attributes of cards depend on beside themselves: the player, and the others in their team. */
export function aroundCards(player: Player, baseids: readonly number[]): AroundCard {
  const races = baseids.map((id) => CharacterConfig.Get(id)?.Race);
  return {
    playerLevel: profiles.of(player).level,
    // The card that asks is counted too: with races 1, 1 and 2, race 1 gives 2.
    sameRace: (race) => races.filter((one) => one === race).length,
    lent: [cloneAttributes(profiles.of(player).cloneconnects)],
    // Conditions are checked when asked, while the level and the races are read at once.
    holds: (...condition) => areMet(factsOf(player), ...condition),
  };
}

function equipmentAt(player: Player, type: number, teamId: number, position: number): GrownCard['equipment'] {
  const { equipment_team } = teamsOf(player, type);
  return PARTS.flatMap((part) => {
    const key = keyOf({ teamId, position, part });
    // The team stores the id of a piece under a key made of team, place and part. A part without
    // an entry looks for piece 0, and parts without a piece are left out, so the list can be
    // shorter than `PARTS`.
    const piece = equipment.of(player)[equipment_team.find(({ Key }) => Key === key)?.Value ?? 0];
    if (!piece) return [];
    const { baseid, level, refinelevel, refineawake } = piece;
    return [{ id: baseid, level, refineLevel: refinelevel, refineAwake: refineawake }];
  });
}

function cardOf(player: Player, card: CardRecord, worn: GrownCard['equipment']): TeamCard {
  const exclusive = exclusives.of(player)[card.exclusiveid];
  // Level and awakening come from `grownAs`, which includes levels lent by resonance, and not from
  // the card's own record.
  return {
    id: card.id,
    ...grownAs(player, card),
    talent: card.upgrade,
    rareUp: card.limitlevel,
    fetters: card.fetters,
    hearts: card.heartlevel,
    honor: { level: card.honorlevel, items: card.honoritems },
    equipment: worn,
    exclusive: exclusive && { id: exclusive.base_id, level: exclusive.level },
    gems: card.gems.map((id) => {
      // An empty socket stays in the list as undefined, so the other gems keep their positions.
      // Arms and imprints that aren't found are dropped instead.
      const gem = gems.of(player)[id];
      return gem && { id: gem.baseid, level: gem.level, entries: gem.prob };
    }),
    featureGem: featureGems.of(player)[card.gemfeature]?.baseid,
    arms: card.resarms.flatMap((id) => {
      const one = arms.of(player)[id];
      return one ? [{ id, slots: one.setitems.map((slot) => ({ id: slot.id, items: slot.ids })) }] : [];
    }),
    imprints: card.markids.flatMap((id) => imprints.of(player)[id]?.baseid ?? []),
    skin: skins.of(player).skin_ids.find(({ knight_baseid }) => knight_baseid === card.id)?.skin_id,
  };
}
