import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { MyTS } from '../core/my-ts.ts';

const ATTACK = 'atk';
/** The arm is at its highest here, in seconds: shots leave without a delay. */
const RAISED = 1 / 3;

/** The weapon lies between the body and the hand. */
const WEAPON_DEPTH = 1;

/** The character as one sees it: the hand and the weapon strike while the body goes on with what it does. */
export class RoleFigure {
  private readonly body: Skeleton | null;
  /** The hand and the weapon. */
  private readonly arms: Skeleton[];
  private readonly weapon: Skeleton | null;
  private pose = 'idle';
  private isAttacking = false;
  /** Frames before another attack may be shown, and frames for which one that has come too soon is still wanted. */
  private busyFrames = 0;
  private queuedFrames = 0;

  constructor(role: Node, weapon: Node | null) {
    if (weapon) role.insertChild(weapon, WEAPON_DEPTH);
    this.body = role.getChild('body')?.getComponent(Skeleton) ?? null;
    this.weapon = weapon?.getComponent(Skeleton) ?? null;
    const hand = role.getChild('hand')?.getComponent(Skeleton);
    this.arms = [hand, this.weapon].filter((part) => part instanceof Skeleton);
    if (this.weapon) {
      this.weapon.onComplete = ({ name }) => {
        if (name === ATTACK) this.attackOver();
      };
    }
    this.body?.setAnimation(0, this.pose, true);
    this.rest();
    this.setTimeScale();
  }

  setTimeScale(): void {
    const scale = MyTS.getTimeScale();
    if (this.body) this.body.timeScale = scale;
    for (const part of this.arms) part.timeScale = scale;
  }

  /** Each frame of the battle. */
  run(): void {
    this.busyFrames--;
    this.queuedFrames--;
  }

  show(pose: 'idle' | 'walk'): void {
    if (pose === this.pose) return;
    this.pose = pose;
    this.body?.setAnimation(0, pose, true);
    if (!this.isAttacking) this.rest();
  }

  attack(): void {
    if (this.busyFrames > 0) {
      this.queuedFrames = MyTS.releaseNextAttackActionLeftFrame;
      return;
    }
    this.isAttacking = true;
    this.busyFrames = MyTS.roleAttackActionMinFrame;
    for (const part of this.arms) part.setAnimation(0, ATTACK).time = RAISED;
  }

  private attackOver(): void {
    this.isAttacking = false;
    this.busyFrames = 0;
    if (this.queuedFrames > 0) {
      this.queuedFrames = 0;
      this.attack();
    } else {
      this.rest();
    }
  }

  private rest(): void {
    for (const part of this.arms) part.setAnimation(0, this.pose, true);
  }

  battleOver(isLost: boolean): void {
    if (this.weapon) this.weapon.onComplete = null;
    this.isAttacking = false;
    this.pose = 'idle';
    this.body?.setAnimation(0, this.pose, true);
    this.rest();
    if (isLost) this.weapon?.setAnimation(0, 'show', true);
  }
}
