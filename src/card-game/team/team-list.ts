/*
 * Walks the unlock table in its order and collects teams until the first row that is neither
 * reached nor free.
 */
import { SquadUnlockConfig } from '../tables/cards.ts';
import { APP } from '../toolbox/index.ts';
import type { TeamRecord } from '../wire/records.ts';

type Lock = InstanceType<typeof SquadUnlockConfig>;

/** The teams that the player has or can use without a price, and the first locked one. */
export function teamsToShow(type: number): [teams: TeamRecord[], next: Lock | undefined] {
  const { Team } = APP.DATA;
  const known = Team.GetTeamsInfoByType(type)?.teams ?? {};
  // The 1 keeps the first team listed even without records. Keys are strings, hence `Number`:
  // teams 1 and 3 give 3.
  const last = Math.max(1, ...Object.keys(known).map(Number));
  const teams: TeamRecord[] = [];
  for (const row of SquadUnlockConfig.rows()) {
    const { ID, CostType, UnlockCondition, UnlockParam1, UnlockParam2 } = row;
    const isFree =
      !CostType && APP.Helper.ConditionHelper.IsConditionEnough(UnlockCondition, UnlockParam1, UnlockParam2);
    if (ID > last && !isFree) return [teams, row];
    // Teams without a record yet appear as empty ones.
    teams.push(Team.GetTeamInfo(type, ID) ?? Team.GetEmptyTeam(row));
  }
  return [teams, undefined];
}
