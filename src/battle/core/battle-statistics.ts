import { EventString, GameEvent } from './game-event.ts';
import { MyTS } from './my-ts.ts';

/** Kills and damage of one skill in this battle. */
export interface SelfSkillBattleInfoStru {
  id: number;
  killCounts: number;
  totalDamage: number;
}

const KILLS = 1;
const DAMAGE = 2;
const SLOWED = 6;

/**
 * Kills, damage and control times of each skill, for the result screen. Skills are listed in the order of their first
 * entry.
 */
export class BattleStatistics {
  readonly skills = new Map<number, SelfSkillBattleInfoStru>();
  /**
   * Frames that enemies spent in each state, summed over all enemies. The first key is the state (1 frozen, 2
   * stunned, 3 paralysed, 4 burning, 6 slowed), the second the skill that caused it.
   */
  readonly states = new Map([1, 2, 3, 4, SLOWED].map((state) => [state, new Map<number, number>()]));

  constructor() {
    GameEvent.addEventListener(EventString.UpdateSelfBulletTabelBattleInfoStru, this.countSkill, this);
    GameEvent.addEventListener(EventString.AddControlState, this.countState, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
  }

  private countSkill(id: number, kind: number, value: number): void {
    let skill = this.skills.get(id);
    if (!skill) {
      skill = { id, killCounts: 0, totalDamage: 0 };
      this.skills.set(id, skill);
    }
    if (kind === KILLS) skill.killCounts += value;
    if (kind === DAMAGE) skill.totalDamage += value;
  }

  private countState(skillId: number, state: number, scale: number): void {
    const frames = this.states.get(state);
    if (!frames) {
      MyTS.error('未知的编号：', state);
      return;
    }
    if (MyTS.isDebug && state === SLOWED && scale > 1) {
      MyTS.error('减速效果还有大于1的？id', skillId, '，减速效果：', scale);
    }
    frames.set(skillId, (frames.get(skillId) ?? 0) + 1);
  }
}
