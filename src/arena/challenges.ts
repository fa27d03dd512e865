import {
  APP,
  challengePrices,
  type Label,
  type Node,
  offerChallenge,
  onClick,
  Parameter,
  ResTablesConfig,
  textOf,
} from '../ui/index.ts';

const LEFT_TODAY = 10881;

interface Counter {
  challengeTime: Label;
  btnAdd: Node;
}

/**
 * Shows how many arena challenges are left today. More can be bought once some are used. Numbers and prices:
 * `Parameter`; they start again at midnight (`server/features/arena/challenges.ts`).
 */
export function showChallenges({ challengeTime, btnAdd }: Counter): void {
  const { Arena } = APP.DATA;
  const { left, free } = Arena.GetChallenges();
  challengeTime.text = textOf(LEFT_TODAY, left, free);
  btnAdd.active = left < free;
  onClick(btnAdd, () => {
    const prices = challengePrices(ResTablesConfig.Ins.getTableParaById(Parameter.ArenaChallengePrices));
    offerChallenge(prices, Arena.Info?.buyNum ?? 0, () => Arena.BuyCount());
  });
}
