import { confirm } from '../../net/feedback.ts';
import { type FightOptions, showFight } from '../data/modes/show-fight.ts';
import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import type { Amount } from '../rules/goods.ts';
import type { BattleReport } from '../rules/report.ts';
import { watchScreen } from '../toolbox/index.ts';
import { canPay } from '../toolbox/paying.ts';
import type { Gained } from '../wire/records.ts';
import type { Rounds } from './biz-team-rounds.ts';

/** Price of a fight, checked before the request. */
type Price = Amount | undefined;

interface FightReply {
  report?: BattleReport;
  awards?: readonly Gained[];
}

/** Lets the main team fight: `ask` sends the mode's request, then the fight and its result are shown. */
export function fightFor(
  battle: number,
  shown: Omit<FightOptions, 'awards'>,
  ask: (show: (reply: FightReply) => void) => void,
  price?: Price,
): void {
  withTeam(() => {
    const isStaying = watchScreen();
    ask(({ report, awards }) => showFight(battle, report, { ...shown, awards, isStaying }));
  }, price);
}

/** Starts a fight of several rounds: opens the choice of teams, each of which needs at least one card. */
export function withTeams(rounds: Rounds, price?: Price): void {
  if (price && !canPay([price])) return;
  const count = rounds.foes.length;
  if (APP.DATA.CardBag.GetTotalCount() >= count) APP.BIZ.Active('BIZTeamRounds', rounds);
  else confirm(word('too_few_for_teams', count), () => APP.BIZ.Active('BIZGachaMain'));
}

/**
 * Calls `fight` if the main team has cards. An empty team is offered the strongest cards, and a player without cards
 * the draws.
 */
export function withTeam(fight: () => void, price?: Price): void {
  if (price && !canPay([price])) return;
  const { CardBag, Team } = APP.DATA;
  if (Team.lineupCount) fight();
  else if (CardBag.GetTotalCount()) confirm(word('team_is_empty'), () => Team.SetBestLineUp(fight));
  else confirm(word('nobody_to_fight'), () => APP.BIZ.Active('BIZGachaMain'));
}
