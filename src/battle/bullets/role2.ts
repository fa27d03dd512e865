import { BattleType } from '../../core/enums/game.ts';
import type { Touch } from '../../engine/input/touch.ts';
import type { Node } from '../../engine/node/node.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import type { Animal } from '../enemies/animal.ts';
import type { BulletTabel } from './bullet-tabel.ts';
import { Pet2 } from './pet2.ts';
import { RoleFigure } from './role-figure.ts';
import { type Facing, muzzleX, walkAlong, walkUnder } from './role-walk.ts';

/** In free mode, where the player moves the character, it walks faster. */
const FREE_PACE = { forward: 4, backward: 8 };
const USUAL_PACE = { forward: 2, backward: 0.8 };
const ARRIVED = 0.01;

/**
 * The character. It walks under its target, or after the player's finger in free mode, and shoots straight up. Enemies
 * can't hurt it: they attack only the wall. Time between its shots: `content/tables/battle/skills/hero.ts`.
 */
export class Role2 extends Pet2 {
  bulletTabelArr: BulletTabel[] = [];
  /** The skill that it fires: the usual shot or a super bullet. */
  pastBulletId = 0;
  /** The character neither walks nor fires before its first target. */
  isReleaseBullet = false;
  targetAnimal: Animal | null = null;

  private figure: RoleFigure | null = null;
  private aimLine: Node | null = null;
  private pace = USUAL_PACE;
  private facing: Facing = 1;
  private initScaleX = 1;
  private isArrive = true;

  /** Rapid fire: usual shots until it begins, and fast shots left. */
  private roleAccelerateNeedBulletCoutns = 0;
  private roleAccelerateReleaseBulletCounts = 0;

  /** Positions of the character and the finger when the finger went down. */
  private isClick = false;
  private startRolePosX = 0;
  private startMousePosX = 0;
  private curMousePosX = 0;

  // --- Before the battle

  initRoleData(touchNode: Node, aimLine: Node): void {
    if (MyTS.battleType !== BattleType.FreeMode) {
      aimLine.destroy();
      return;
    }
    this.pace = FREE_PACE;
    this.isReleaseBullet = true;
    this.aimLine = aimLine;
    aimLine.active = true;
    touchNode.on('touch-start', this.touchStart, this);
    touchNode.on('touch-move', this.touchMove, this);
    touchNode.on('touch-end', this.touchEnd, this);
    touchNode.on('touch-cancel', this.touchEnd, this);
  }

  initRoleSke(weapon: Node | null): void {
    this.figure = new RoleFigure(this.petNode!, weapon);
  }

  override initAttackData(): void {
    this.initScaleX = this.petNode!.scaleX;
    this.roleAccelerateNeedBulletCoutns = this.getBulletTabelById(Skill.shot)?.attackTriggerCounts ?? 0;
    GameEvent.addEventListener(EventString.RoleLockTarget, this.roleLockTarget, this);
    GameEvent.addEventListener(EventString.ResetSkeTimeScale, this.resetSkeTimeScale, this);
    this.releaseRoleBulletById(Skill.shot, true);
  }

  private roleLockTarget(animal: Animal): void {
    this.targetAnimal = animal;
    this.isReleaseBullet = true;
  }

  private resetSkeTimeScale(): void {
    this.figure?.setTimeScale();
  }

  // --- Shots

  getBulletTabelById(id: number): BulletTabel | null {
    const found = this.bulletTabelArr.find((bulletTabel) => bulletTabel.id === id);
    if (!found) MyTS.error('getBulletTabelById，找不到BulletTabel：', id);
    return found ?? null;
  }

  /** Changes the character's bullet. `isAtOnce`: the first one is fired now, not after a full wait. */
  releaseRoleBulletById(id: number, isAtOnce: boolean): void {
    this.attackIng = false;
    if (id === this.pastBulletId) return;
    const bulletTabel = this.getBulletTabelById(id);
    if (!bulletTabel) return;
    this.bulletTabel = bulletTabel;
    // `run` adds this frame, too.
    this.totalFrames = isAtOnce ? -1 : 0;
    this.pastBulletId = id;
  }

  /** Counts the usual shots. After `attackTriggerCounts` of them, some come faster: the rapid fire. */
  releaseBullet(): void {
    const { bulletTabel } = this;
    if (bulletTabel.id !== Skill.shot) return;
    if (this.roleAccelerateReleaseBulletCounts > 0) {
      if (--this.roleAccelerateReleaseBulletCounts > 0) return;
      this.roleAccelerateNeedBulletCoutns = bulletTabel.attackTriggerCounts;
      bulletTabel.attackFrequencyCoefficient = 1;
      return;
    }
    // A card may have lowered the number of shots meanwhile.
    const need = Math.min(this.roleAccelerateNeedBulletCoutns, bulletTabel.attackTriggerCounts) - 1;
    this.roleAccelerateNeedBulletCoutns = need;
    if (need !== 0) return;
    this.roleAccelerateReleaseBulletCounts = bulletTabel.attackTriggerBulletCounts;
    bulletTabel.attackFrequencyCoefficient = bulletTabel.attackTriggerBulletSpeed;
  }

  override palyAttackAction(): void {
    this.figure?.attack();
  }

  // --- Each frame

  getAimiPosX(): number {
    return muzzleX(this.petNode!.x, this.facing);
  }

  override run(): void {
    if (this.isReleaseBullet) {
      this.totalFrames++;
      this.leftAttackFrames++;
      this.figure?.run();
      if (!MyTS.isBattleOver) {
        this.figure?.show(this.isArrive ? 'idle' : 'walk');
        if (MyTS.battleType === BattleType.FreeMode) this.clickMove();
        else this.roleMove();
      }
    }
    this.aimLine?.setPosition(this.getAimiPosX(), this.petNode!.y);
  }

  private roleMove(): void {
    if (!this.targetAnimal) return;
    const targetX = this.targetAnimal.getCollisionPosX();
    this.isArrive = Math.abs(this.getAimiPosX() - targetX) < ARRIVED;
    if (!this.isArrive) this.goTo(walkUnder(targetX, this.petNode!.x, this.facing, this.pace));
  }

  private clickMove(): void {
    const { x } = this.petNode!;
    const way = this.isClick ? this.curMousePosX - this.startMousePosX - (x - this.startRolePosX) : 0;
    this.isArrive = Math.abs(way) < ARRIVED;
    if (!this.isArrive) this.goTo(walkAlong(way, x, this.facing, this.pace));
  }

  private goTo({ x, facing }: { x: number; facing: Facing }): void {
    const node = this.petNode!;
    node.x = x;
    this.petReleaseBulletPosition.x = x;
    if (facing === this.facing) return;
    this.facing = facing;
    node.scaleX = this.initScaleX * facing;
  }

  // --- The finger

  private touchStart(touch: Touch): void {
    this.isClick = true;
    this.startRolePosX = this.petNode!.x;
    this.startMousePosX = this.fingerX(touch);
    this.curMousePosX = this.startMousePosX;
  }

  private touchMove(touch: Touch): void {
    this.curMousePosX = this.fingerX(touch);
  }

  private touchEnd(): void {
    this.isClick = false;
  }

  private fingerX({ x, y }: Touch): number {
    return this.petNode!.parent!.toLocal(x, y).x;
  }

  // --- The end

  battleOver(result: 'win' | 'lose'): void {
    this.targetAnimal = null;
    this.figure?.battleOver(result === 'lose');
  }

  override classOver(): void {
    GameEvent.removeListenersOf(this);
  }
}
