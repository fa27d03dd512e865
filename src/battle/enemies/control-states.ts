import { atan2, cos, sin } from '../core/angles.ts';
import { NO_HIT } from '../core/blood-change.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import type { Animal } from './animal.ts';
import type { EffectName } from './animal-figure.ts';

/** The effect of each state, from state 1 on. */
const EFFECTS: readonly EffectName[] = ['frost', 'vertigo', 'paralysis', 'combustiono'];

/** States of an enemy, as skills name them in `stateType`. */
export const State = {
  frozen: 1,
  stunned: 2,
  paralysed: 3,
  burning: 4,
  /** Takes a share of the enemy's full blood. On the enemy it is the usual burning. */
  burningByShare: 5,
} as const;

/** The state under which the statistics count slows. */
const SLOW = 6;

/** Frames that a push lasts. */
const PUSH = 2;

interface Lasting {
  leftFrames: number;
  /** The skill that caused it, for the statistics. */
  readonly skillId: number;
}

interface ControlState extends Lasting {
  readonly kind: number;
}

interface SpeedScale extends Lasting {
  readonly scale: number;
}

/** A change of blood over time: burning, bleeding or recovery. */
export interface ChangeBloodStru {
  /** One of `BloodCause`. */
  readonly type: number;
  /** Blood per change; negative for damage. */
  readonly bloodValue: number;
  leftFrames: number;
  readonly bloodFrequency: number;
  /** Unit id of the bullet. */
  readonly serverId: number;
  /** Id of the skill. */
  readonly id: number;
  readonly name: string;
  /** The skill whose statistics count it. */
  readonly belongBulletId: number;
}

interface Pull {
  leftFrames: number;
  readonly x: number;
  readonly y: number;
}

/**
 * The states of one enemy: frozen, stunned, paralysed, burning, slowed, pushed, pulled. Frames count from the one after
 * a state has begun. Chances and durations are numbers of the skills (`content/tables/battle/skills`), which
 * `src/battle/referee/states.ts` applies. A new state doesn't prolong an equal one: both run side by side, so slows
 * multiply, and each burn hurts.
 */
export class ControlStates {
  /** The enemy has been in a bad state during this frame. */
  isHasBadState = false;
  private states: ControlState[] = [];
  private speeds: SpeedScale[] = [];
  private bloods: ChangeBloodStru[] = [];
  private pulls: Pull[] = [];
  private push = { leftFrames: 0, y: 0 };

  constructor(private readonly animal: Animal) {}

  reset(): void {
    this.isHasBadState = false;
    this.states = [];
    this.speeds = [];
    this.bloods = [];
    this.pulls = [];
    this.push.leftFrames = 0;
  }

  // --- New states

  addState(kind: number, frames: number, skillId: number): void {
    const leftFrames = Math.floor(frames);
    if (leftFrames <= 0) return;
    this.states.push({ kind: kind === State.burningByShare ? State.burning : kind, leftFrames, skillId });
  }

  addSpeedScale(scale: number, frames: number, skillId: number): void {
    const leftFrames = Math.floor(frames);
    if (leftFrames > 0) this.speeds.push({ scale, leftFrames, skillId });
  }

  changeBlood(change: ChangeBloodStru): void {
    if (change.leftFrames > 0) this.bloods.push(change);
  }

  addRepel(y: number): void {
    if (this.push.leftFrames === 0) this.push = { leftFrames: PUSH, y };
  }

  addTraction(x: number, y: number, speed: number, leftFrames: number): void {
    const angle = atan2(y - this.animal.getCollisionPosY(), x - this.animal.getCollisionPosX());
    this.pulls.push({ leftFrames, x: speed * cos(angle), y: speed * sin(angle) });
  }

  isHasStateType(kind: number): boolean {
    return this.states.some((state) => state.kind === kind);
  }

  // --- Each frame

  /** Runs states and changes of blood. The enemy may die. */
  run(): void {
    const { animal, states } = this;
    if (states.length > 0 || this.isHasBadState) {
      EFFECTS.forEach((effect, i) => {
        animal.figure.show(effect, this.isHasStateType(i + 1));
      });
    }
    this.isHasBadState = states.length > 0;
    for (let i = states.length - 1; i >= 0; i--) {
      const { skillId, kind } = states[i]!;
      GameEvent.dispathEvent(EventString.AddControlState, skillId, kind, 1);
      if (--states[i]!.leftFrames === 0) states.splice(i, 1);
    }
    this.runBlood();
  }

  private runBlood(): void {
    const { animal, bloods } = this;
    for (let i = bloods.length - 1; i >= 0; i--) {
      const change = bloods[i]!;
      if (--change.leftFrames === 0) bloods.splice(i, 1);
      if (change.leftFrames % change.bloodFrequency !== 0) continue;
      const { type, bloodValue, serverId, id, name, belongBulletId } = change;
      const { touched, isSeckill, isCritical } = NO_HIT;
      animal.attacked(type, bloodValue, touched, isSeckill, isCritical, serverId, id, name, belongBulletId);
      // After a heal, the other changes wait for the next frame.
      if (!animal.isLive || bloodValue >= 0) return;
      animal.resetLight();
    }
  }

  /** Moves the enemy by its pushes and pulls. */
  move(): void {
    const { animal, push, pulls } = this;
    let { x, y } = animal;
    for (let i = pulls.length - 1; i >= 0; i--) {
      const pull = pulls[i]!;
      x += pull.x;
      y += pull.y;
      if (--pull.leftFrames <= 0) pulls.splice(i, 1);
    }
    if (push.leftFrames > 0) {
      push.leftFrames--;
      y += push.y;
    }
    animal.setPosition(x, y);
  }

  /** Multiplies all slows into one speed factor, and counts down their frames. */
  takeSpeed(): number {
    const { speeds } = this;
    let speed = 1;
    for (let i = speeds.length - 1; i >= 0; i--) {
      const { scale, skillId } = speeds[i]!;
      speed *= scale;
      GameEvent.dispathEvent(EventString.AddControlState, skillId, SLOW, scale);
      if (--speeds[i]!.leftFrames === 0) speeds.splice(i, 1);
    }
    return speed;
  }
}
