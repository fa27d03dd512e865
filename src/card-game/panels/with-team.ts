import { confirm } from '../../net/feedback.ts';
import { type Shown, showFight } from '../data/modes/show-fight.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import type { Amount } from '../rules/goods.ts';
import type { BattleReport } from '../rules/report.ts';
import { ifStaying } from '../toolbox/index.ts';
import { canPay } from '../toolbox/paying.ts';
import type { Gained } from '../wire/records.ts';
import type { Rounds } from './biz-team-rounds.ts';

/** What a fight costs, for whoever can be led to what he lacks. */
type Price = Amount | undefined;

interface Fought {
  report?: BattleReport;
  awards?: readonly Gained[];
}

/** The first team fights for a mode, which asks the server; then the fight shows, and what it has brought. */
export function fightFor(
  battle: number,
  shown: Omit<Shown, 'awards'>,
  ask: (show: (reply: Fought) => void) => void,
  price?: Price,
): void {
  withTeam(
    () => ask(ifStaying(({ report, awards }) => showFight(battle, report, { ...shown, awards }))),
    price,
  );
}

/** For fights that take several teams: the player sees them, and can change them. Each needs somebody. */
export function withTeams(rounds: Rounds, price?: Price): void {
  if (price && !canPay([price])) return;
  const count = rounds.foes.length;
  if (APP.DATA.CardBag.GetTotalCount() >= count) APP.BIZ.Active('BIZTeamRounds', rounds);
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
