import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { MyTS } from '../core/my-ts.ts';

const ATTACK = 'atk';
/** The attack animation starts here, in seconds: the arm is up already, so that the shot leaves without a delay. */
const RAISED = 1 / 3;

/** Child index of the weapon, between the body and the hand. */
const WEAPON_DEPTH = 1;

/** The character's figure. Hand and weapon play attacks while the body keeps standing or walking. */
export class RoleFigure {
  private readonly body: Skeleton | null;
  /** Hand and weapon. */
  private readonly arms: Skeleton[];
  private readonly weapon: Skeleton | null;
  private pose = 'idle';
  private isAttacking = false;
  /** Frames until the next attack can be shown, and frames for which one that came too early is remembered. */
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

  /** Called in each battle frame. */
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
