import type { BattleHandler } from './battle-handler.ts';
import {
  BuffSettlement_RoundAfter,
  BuffSettlement_RoundBefore,
  settleWithoutAttacks,
} from './steps/around-round.ts';
import { BuffSettlement_AttackAfter } from './steps/attack-after.ts';
import { BuffSettlement_AttackBefore } from './steps/attack-before.ts';
import { DeathCheck_AttackAfter } from './steps/death-check.ts';
import { DotSettlement_AttackBefore } from './steps/lasting-effects.ts';
import { PlaySkillTimeline } from './steps/skill.ts';

/** Shows one part of the current attack, and calls `done` when the next step may begin. */
type Step = (battle: BattleHandler, done: () => void) => void;

const RoundLoops: readonly Step[] = [
  BuffSettlement_RoundBefore,
  BuffSettlement_AttackBefore,
  DotSettlement_AttackBefore,
  PlaySkillTimeline,
  BuffSettlement_AttackAfter,
  DeathCheck_AttackAfter,
  BuffSettlement_RoundAfter,
];

/** The main loop of a replay: runs all steps for each attack of each round. */
export function AC003(battle: BattleHandler, onComplete: () => void): void {
  const { Director, Hud } = battle;
  let slot = 0;
  let isDue = false;
  let isRunning = false;

  // A loop instead of recursion, as steps without a delay call `done` at once
  const goOn = () => {
    isDue = true;
    if (isRunning) return;
    isRunning = true;
    while (isDue) {
      isDue = false;
      next();
    }
    isRunning = false;
  };

  const next = () => {
    const round = Director.GetCurrentRound();
    if (!round) {
      onComplete();
      return;
    }
    Hud.SetRoundShowNumber(Director.RoundIndex + 1);
    if (!round.attacks.length) {
      settleWithoutAttacks(battle, round);
      battle.between(goOn, Director.DynamicChangeIndexInAttackContent());
      return;
    }
    const step = RoundLoops[slot]!;
    const done = onlyOnce(() => {
      slot = (slot + 1) % RoundLoops.length;
      if (slot) {
        goOn();
        return;
      }
      battle.between(goOn, Director.DynamicChangeIndexInAttackContent());
    });
    try {
      step(battle, done);
    } catch (error) {
      // Skips a step that throws, so that the replay always reaches its end
      console.error('replay', error);
      done();
    }
  };

  goOn();
}

function onlyOnce(callback: () => void): () => void {
  let isDone = false;
  return () => {
    if (isDone) return;
    isDone = true;
    callback();
  };
}
