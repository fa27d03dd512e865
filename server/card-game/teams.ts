import { keyOf, PARTS, placeOf } from '../../src/card-game/rules/equipment-key.ts';
import { spotsOf } from '../../src/card-game/rules/formation.ts';
import { SquadUnlockConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import type { TeamRecord, TeamTypeRecord } from '../../src/card-game/wire/records.ts';
import { Code, refuse } from '../game/refusal.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { cards, PLACES, pieceAt } from './belongings.ts';
import { addFacts, holds } from './conditions.ts';
import { tellNamed } from './named.ts';
import { grownAs } from './resonance.ts';

// The player's teams. Their number, levels and prices: `content/card-game/tables/teams.ts`; changing them:
// `cultivate.ts`.

type Teams = Required<TeamTypeRecord>;

const types = Object.values(TeamType).filter((type) => typeof type === 'number');

/** A new team. All teams wear the same equipment, which each can arrange differently. */
const newTeam = (teamid: number): Pick<Teams, 'teams' | 'equipment_team'> => ({
  teams: [
    {
      teamid,
      name: SquadUnlockConfig.Get(teamid)?.name ?? '',
      baseids: PLACES.map(() => 0),
      formation: spotsOf([]),
    },
  ],
  equipment_team: PLACES.flatMap((position) =>
    PARTS.map((part) => ({ Key: keyOf({ teamId: teamid, position, part }), Value: pieceAt(position, part) })),
  ),
});

/** Teams by type. */
export const teams = part<Record<number, Teams>>('card teams', () =>
  Object.fromEntries(types.map((teamtype) => [teamtype, { teamtype, teamidonbattle: 1, ...newTeam(1) }])),
);

export const teamsOf = (player: Player, type: number): Teams =>
  teams.of(player)[type] ?? refuse(Code.NOT_FOUND);

/** Kinds of fights for which the main team stands in until the player changes it there. */
const FOLLOWERS: readonly number[] = [TeamType.ABYSM_TEAM, TeamType.RAILWAY_TEAM];

const followsMain = (player: Player, type: number): boolean =>
  FOLLOWERS.includes(type) && !teamsOf(player, type).teams.some(({ baseids }) => baseids.some(Boolean));

/** The teams of this type with the main team, and what it wears, in place of the one that fights. */
function withMainTeam(player: Player, type: number): Teams {
  const own = teamsOf(player, type);
  const { teamidonbattle: mainId, equipment_team: worn } = teamsOf(player, TeamType.MAIN_TEAM);
  const { baseids, formation } = teamOf(player, TeamType.MAIN_TEAM, mainId);
  const isFighting = (teamId?: number) => teamId === own.teamidonbattle;
  return {
    ...own,
    teams: own.teams.map((team) =>
      isFighting(team.teamid) ? { ...team, baseids: [...baseids], formation: [...formation] } : team,
    ),
    equipment_team: own.equipment_team.map((entry) => {
      const place = placeOf(entry.Key);
      const same = place && isFighting(place.teamId) && keyOf({ ...place, teamId: mainId });
      return { ...entry, Value: worn.find(({ Key }) => Key === same)?.Value ?? entry.Value };
    }),
  };
}

/** Copies the main team, which may then change without it. */
export function copyMainTeam(player: Player, type: number): void {
  Object.assign(teamsOf(player, type), withMainTeam(player, type));
}

/** The teams of a type before the player changes them: if the main team stood in, the change begins with its copy. */
export function changedTeams(player: Player, type: number): Teams {
  if (followsMain(player, type)) copyMainTeam(player, type);
  return teamsOf(player, type);
}

for (const type of types) {
  tellNamed([teams], 'cultivate.S2C_FightKnight', (player) =>
    followsMain(player, type) ? withMainTeam(player, type) : teamsOf(player, type),
  );
}

/** A team by its id. One that costs nothing is created as soon as its condition is met. */
export function teamOf(player: Player, type: number, teamid: number): TeamRecord {
  const known = teamsOf(player, type).teams.find((team) => team.teamid === teamid);
  if (known) return known;
  const { CostType } = lockOf(player, teamid);
  return CostType ? refuse(Code.NOT_YET) : addTeam(player, type, teamid);
}

/**
 * The price of a further team, which stays for ever: `SquadUnlockConfig` in `content/card-game/tables/teams.ts`.
 * Refuses the request if the player's level is too low.
 */
export function lockOf(player: Player, teamid: number): InstanceType<typeof SquadUnlockConfig> {
  const row = SquadUnlockConfig.Get(teamid) ?? refuse(Code.NOT_FOUND);
  if (!holds(player, row.UnlockCondition, row.UnlockParam1, row.UnlockParam2)) refuse(Code.NOT_YET);
  return row;
}

export function addTeam(player: Player, type: number, teamid: number): TeamRecord {
  const known = teamsOf(player, type);
  const { teams: added, equipment_team } = newTeam(teamid);
  known.teams.push(...added);
  known.equipment_team.push(...equipment_team);
  return known.teams.at(-1)!;
}

/** The cards of the active main team by place; 0 for an empty one. */
export function lineup(player: Player): number[] {
  const { teamidonbattle } = teamsOf(player, TeamType.MAIN_TEAM);
  return teamOf(player, TeamType.MAIN_TEAM, teamidonbattle).baseids;
}

addFacts((player) => ({
  hasAwakened(level, count) {
    const awake = lineup(player)
      .flatMap((id) => cards.of(player)[id] ?? [])
      .map((card) => grownAs(player, card).awake);
    return awake.filter((reached) => reached >= level).length >= (count || awake.length);
  },
}));
