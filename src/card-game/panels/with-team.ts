import { confirm } from '../../net/feedback.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import type { Amount } from '../rules/goods.ts';
import { canPay } from '../toolbox/paying.ts';

/** What a fight costs, for whoever can be led to what he lacks. */
type Price = Amount | undefined;

/** For fights that take several teams: each needs somebody. */
export function withTeams(count: number, fight: () => void, price?: Price): void {
  if (price && !canPay([price])) return;
  if (APP.DATA.CardBag.GetTotalCount() >= count) fight();
  else confirm(word('too_few_for_teams', count), () => APP.BIZ.Active('BIZGachaMain'));
}

/**
 * Lets the first team fight. When nobody stands in it yet, the strongest of those who are there do, or somebody has to be
 * drawn first.
 */
export function withTeam(fight: () => void, price?: Price): void {
  if (price && !canPay([price])) return;
  const { CardBag, Team } = APP.DATA;
  if (Team.lineupCount) fight();
  else if (CardBag.GetTotalCount()) confirm(word('team_is_empty'), () => Team.SetBestLineUp(fight));
  else confirm(word('nobody_to_fight'), () => APP.BIZ.Active('BIZGachaMain'));
}
