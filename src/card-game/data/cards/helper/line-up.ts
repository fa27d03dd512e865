import { APP } from '../../../ground/app.ts';
import { TeamType } from '../../../tables/enums/cards.ts';
import type { Card } from '../card.ts';

/** The cards of the line-up, without its empty places. */
export const lineUp = (): Card[] => APP.DATA.Team.lineup.filter((card) => card !== undefined);

/** The player's cards that are not in a team yet. */
export const GetCanLineUpList = (type: number = TeamType.MAIN_TEAM, teamId?: number): Card[] =>
  APP.DATA.CardBag.Array.filter(({ id }) => !APP.DATA.Team.CardContains(id, type, teamId)[0]);

/** Whether the line-up has this card, or a clone that shows it. */
export const IsSameIdLineUp = (cardId: number): boolean => lineUp().some(({ cfg }) => cfg.ID === cardId);

/** The cards of all teams that can fight, of every type; 0 stands for an empty place. */
export function GetAllValidBattleGirls(): number[] {
  const types = Object.values(TeamType).filter((type) => typeof type === 'number');
  const teams = types.flatMap((type) => APP.DATA.Team.GetValidBattleTeams(type));
  return [...new Set(teams.flatMap(({ baseids }) => baseids))];
}
