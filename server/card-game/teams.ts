import { keyOf, PARTS } from '../../src/card-game/rules/equipment-key.ts';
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

for (const type of types) {
  tellNamed([teams], 'cultivate.S2C_FightKnight', (player) => teams.of(player)[type]!);
}

export const teamsOf = (player: Player, type: number): Teams =>
  teams.of(player)[type] ?? refuse(Code.NOT_FOUND);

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
