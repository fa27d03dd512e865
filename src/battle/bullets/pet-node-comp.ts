import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Component } from '../../engine/node/component.ts';
import { MyTS } from '../core/my-ts.ts';

/** Kinds of shooters on the battle's screen. */
export enum PetKind {
  character = 1,
  /** The robot and the partners. */
  partner = 2,
  /** Arcane skills have a place but no figure. */
  arcane = 4,
}

/** On a shooter's node: finds its muzzle and plays its attack. */
export class PetNodeComp extends Component {
  releaseBulletPositionCorrectX = 0;
  releaseBulletPositionCorrectY = 0;
  private ske: Skeleton | null = null;

  initData(prefabPath: string, scale: number, kind: PetKind): void {
    if (kind !== PetKind.partner) return;
    const muzzle = this.node.getChild('attackPosition');
    if (muzzle) {
      this.releaseBulletPositionCorrectX = muzzle.x * scale;
      this.releaseBulletPositionCorrectY = muzzle.y * scale;
      muzzle.removeFromParent();
    } else {
      MyTS.error('未设置攻击点：', prefabPath);
    }
    this.ske = this.node.getComponent(Skeleton);
    this.idle();
    if (!this.ske) return;
    this.ske.onComplete = ({ loop }) => {
      if (!loop) this.idle();
    };
  }

  private idle(): void {
    this.ske?.setAnimation(0, 'idle', true);
  }

  playAttack(): void {
    this.ske?.setAnimation(0, 'atk1');
  }
}
