/*
 * Settles the buffs that a round's record lists around its attacks. Both steps take a callback
 * that leads on to whatever follows, and both use the same two helpers. A round without attacks
 * runs the helpers back to back, with no wait.
 */
import type { RoundRecord } from '../../../rules/report.ts';
import type { BattleHandler } from '../battle-handler.ts';
import { ExcutionTimeSpacingTime } from '../step-delays.ts';
import { addBuffs, removeBuffs } from './buffs.ts';

/** Adds and removes the buffs that apply before the first attack of a round. */
export function BuffSettlement_RoundBefore(battle: BattleHandler, done: () => void): void {
  const { Director } = battle;
  const round = Director.GetCurrentRound()!;
  // Without this check, later attacks would show the labels of the round's opening buffs again.
  if (!Director.isFirstAttack) {
    done();
    return;
  }
  before(battle, round);
  // Removals alone cause no pause: with no additions and three removals, the delay is 0.
  battle.wait(round.add_before_round.length ? ExcutionTimeSpacingTime.Buff_RoundBeforeShowTime : 0, done);
}

export function BuffSettlement_RoundAfter(battle: BattleHandler, done: () => void): void {
  const { Director } = battle;
  const { isLastAttack } = Director;
  if (isLastAttack) after(battle, Director.GetCurrentRound()!);
  battle.wait(isLastAttack ? 0 : ExcutionTimeSpacingTime.Buff_RoundAfterShowTime, done);
}

/** Shows the buffs of a round without attacks. */
export function settleWithoutAttacks(battle: BattleHandler, round: RoundRecord): void {
  before(battle, round);
  after(battle, round);
}

/**
 * Additions come first, so an id in both lists ends up removed.
 */
function before(battle: BattleHandler, { add_before_round, del_before_round }: RoundRecord): void {
  addBuffs(battle, add_before_round);
  removeBuffs(battle, del_before_round);
}

function after(battle: BattleHandler, { add_after_round, del_after_round }: RoundRecord): void {
  addBuffs(battle, add_after_round);
  removeBuffs(battle, del_after_round);
}
