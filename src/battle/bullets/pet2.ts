import { PetType, SkillType } from '../../config/kinds.ts';
import type { Point } from '../../engine/node/matrix.ts';
import type { Node } from '../../engine/node/node.ts';
import { DataHandle } from '../core/data-handle.ts';
import { MyTS } from '../core/my-ts.ts';
import type { PetAttriStru } from '../core/pet-attri-stru.ts';
import type { BulletTabel } from './bullet-tabel.ts';
import { PetNodeComp } from './pet-node-comp.ts';

/**
 * A shooter: one skill of the player's side, with its times of attack. A partner with several skills has several
 * shooters. Time between two attacks: `attackFrequency` in `content/tables/battle/skills`.
 */
export class Pet2 {
  bulletTabel!: BulletTabel;
  /** Shared by all shooters of one partner, of the robot, and of arcane skills. */
  petNode: Node | null = null;
  petActive = true;
  petReleaseBulletPosition: Point = { x: 0, y: 0 };
  /** Unit id in the reports; 0 for the character. */
  serverId = 0;
  /** 1 fires for the whole battle, 2 until its shots are spent, 0 only once. */
  lifeType = 0;
  petAttriStru!: PetAttriStru;

  attackIng = false;
  /** Shots left in this attack. */
  leftAttackCounts = 0;
  /** Flashes left in a shot of the lightning chain. */
  leftBulletCounts = 0;
  /** Bullets of this arcane skill that have ended. */
  deleteAttackCounts = 0;
  /** Frames since the attack began: `totalFrames` times the next attack, `leftAttackFrames` its next shot. */
  totalFrames = 0;
  leftAttackFrames = 0;
  /** Frames that a sustained attack has lasted, and frames by which kills have prolonged it lately. */
  sutianFrames = 0;
  reduceSutitanPone = 0;
  /** Attacks until this skill releases others. */
  attackTriggerCounts = 0;

  initData(): void {
    this.serverId = DataHandle.serverId('pet');
  }

  setPetAttriStru(petAttriStru: PetAttriStru): void {
    this.petAttriStru = petAttriStru;
  }

  initPet(petNode: Node | null): void {
    this.petNode = petNode;
  }

  setPetActive(petActive: boolean): void {
    this.petActive = petActive;
    if (this.petNode) this.petNode.active = petActive;
  }

  /** `kind` 1: the point is that of the node, and shots start at its muzzle; 2: shots start at the point itself. */
  initPetPosition({ x, y }: Point, kind: number): void {
    const muzzle = kind === 1 ? this.petNode?.getComponent(PetNodeComp) : null;
    this.petReleaseBulletPosition = {
      x: x + (muzzle?.releaseBulletPositionCorrectX ?? 0),
      y: y + (muzzle?.releaseBulletPositionCorrectY ?? 0),
    };
  }

  /** Makes the shooter ready to fire at once. */
  initAttackData(): void {
    this.attackTriggerCounts = this.bulletTabel.attackTriggerCounts;
    this.totalFrames = this.bulletTabel.getAttackFrequency();
    this.leftAttackCounts = this.bulletTabel.totalAttackCounts;
  }

  readyAttack(): void {
    if (this.attackIng) return;
    this.leftAttackCounts = this.bulletTabel.totalAttackCounts;
    this.deleteAttackCounts = 0;
  }

  resetLeftBulletCounts(): void {
    this.leftBulletCounts = this.bulletTabel.bulletCounts;
  }

  attackSuccess(isFirstAttack: boolean): void {
    this.leftAttackCounts--;
    if (!isFirstAttack) return;
    this.totalFrames = 0;
    this.leftAttackFrames = 0;
    this.attackIng = true;
    if (this.bulletTabel.otherSetting.isSustain) this.sutianFrames = 0;
  }

  noAttackCounts(): void {
    this.leftAttackCounts = 0;
  }

  /** Shortens the wait for the next attack by this share, in thousandths. */
  reduceFrequency(share: number): void {
    this.totalFrames += Math.floor((this.bulletTabel.getAttackFrequency() * share) / 1000);
  }

  /** Prolongs a sustained attack by up to this many frames. Returns by how many. */
  reduceSutitanFrames(frames: number): number {
    const given = Math.min(frames, this.sutianFrames, MyTS.reduceSutitanMaxPone - this.reduceSutitanPone);
    this.reduceSutitanPone += given;
    this.sutianFrames -= given;
    return given;
  }

  getTriggerRange(): number {
    return this.attackIng ? 1 : this.bulletTabel.getTrrigerRange();
  }

  getAttakRange(): number {
    return this.bulletTabel.getAttackRange();
  }

  palyAttackAction(): void {
    if (this.bulletTabel.type === SkillType.partner) this.petNode?.getComponent(PetNodeComp)?.playAttack();
  }

  /** Puts an arcane skill away once all bullets of its attack have ended. */
  addDeleteAttackCounts(): void {
    if (this.petAttriStru.petType !== PetType.arcane) return;
    this.deleteAttackCounts++;
    if (this.deleteAttackCounts === this.bulletTabel.totalAttackCounts) this.setPetActive(false);
  }

  run(): void {
    this.leftAttackFrames++;
    if (this.attackIng && this.bulletTabel.otherSetting.isSustain) {
      this.sutianFrames++;
      if (this.reduceSutitanPone > 0) this.reduceSutitanPone--;
      return;
    }
    this.totalFrames = Math.min(this.totalFrames + 1, this.bulletTabel.getAttackFrequency());
  }

  classOver(): void {}
}
