/*
 * Runs a test fight between two teams that the request describes in full, with members, places and
 * attributes. Both sides pass through the same conversion, which refuses an impossible formation
 * before the fight starts, and the number of rounds is capped.
 */
import { attributesOf } from '../../src/card-game/rules/attributes.ts';
import type { PetRecord, TestMember } from '../../src/card-game/rules/report.ts';
import { AttibuteName } from '../../src/core/enums/game.ts';
import { Code, refuse } from '../game/refusal.ts';
import { PLACES } from './belongings.ts';
import { fight } from './fights.ts';
import { answerNamed } from './named.ts';
import type { LineUp } from './report/fight.ts';
import { skillsOf } from './report/line-up.ts';

/** The highest number of rounds in a test fight. */
const MOST_ROUNDS = 30;

answerNamed('cs.C2S_TestBattle', (player, { maxround, atkteam, defteam, atkPets, defPets }) => ({
  report: fight(player, {
    attack: lineUp(atkteam, atkPets),
    defense: lineUp(defteam, defPets),
    maxRounds: Math.min(maxround, MOST_ROUNDS),
  }),
}));

function lineUp(team: readonly TestMember[], pets: readonly PetRecord[]): LineUp {
  const places = new Set(team.map(({ TeamPos }) => TeamPos));
  const isFormation = [...places].every((pos) => Number.isInteger(pos) && pos >= 1 && pos <= PLACES.length);
  // A set drops repeated places, so members at 1, 1 and 2 leave a set of two for a team of three,
  // and the request is refused.
  if (!isFormation || places.size < team.length || pets.length > PLACES.length) refuse(Code.NOT_FOUND);
  return {
    pets,
    fighters: team.map(({ TeamPos, TeamMemberID, PropTypes, PropBases }) => {
      const attributes = attributesOf({ PropTypes, PropValues: PropBases });
      // The starting anger is the member's Rage attribute, not a separate value of the request.
      const anger = attributes[AttibuteName.Rage]!;
      return { id: TeamMemberID, pos: TeamPos, attributes, anger, skills: skillsOf(TeamMemberID) };
    }),
  };
}
