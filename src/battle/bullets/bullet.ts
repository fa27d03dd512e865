import type { Point } from '../../engine/node/matrix.ts';
import { atan2, cos, sin } from '../core/angles.ts';
import { rollChance } from '../core/chance.ts';
import { DataHandle } from '../core/data-handle.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import type { PetAttriStru } from '../core/pet-attri-stru.ts';
import { SpineMovie } from '../core/spine-movie.ts';
import type { Animal } from '../enemies/animal.ts';
import { BulletBody } from './bullet-body.ts';
import { FiringSound } from './firing-sound.ts';
import { flights } from './flights/index.ts';
import { Outline } from './outline.ts';

/** What the enemy's damage reduction is lowered by when a bullet is lucky. */
const IGNORED_REDUCTION = 600;

const DEGREES = 180 / Math.PI;
/** `bulletPosition` of those that find their own place. */
const SELF_PLACING = 6;
const PERMANENT = 1;

/** Where its direction comes from. */
export enum BulletMark {
  none = 0,
  target = 1,
  given = 2,
}

/**
 * One bullet of the player's side. It is made in one frame and starts with the next: only then it moves, hits and is
 * reported. How it flies is told by the flight of its collision type.
 */
export class Bullet extends BulletBody {
  readonly serverId = DataHandle.serverId('bullet');
  petAttriStru!: PetAttriStru;
  petReleaseBulletPosition: Point = { x: 0, y: 0 };

  // Why it was let off, for the server
  triggerType = '';
  triggerValue = 0;
  triggerContent = '';
  /** 1 a permanent shooter, 2 one that goes when its shots are spent, 0 one with a single attack. */
  petLifeType = 0;
  petIsFirstAttack = false;

  isPlaySound = false;
  private sound: FiringSound | null = null;

  bulletActive = true;
  /** In flight; before that nothing may be asked of its place and size. */
  isLoadOver = false;

  initBulletMark = BulletMark.none;
  targetAnimal: Animal | null = null;
  /** The enemy from which a link of the lightning chain starts. */
  startAnimal: Animal | null = null;
  startPosX = 0;
  startPosY = 0;
  endPosX = 0;
  endPosY = 0;
  /** Units per frame. */
  speedX = 0;
  speedY = 0;
  /** 0 is to the right, counter-clockwise. */
  bulletRadian = 0;
  bulletAngle = 0;

  /** For bullets that are spent by hits; these end at 0. */
  leftHitCounts = 0;
  /** For bullets that last; these end at 0. */
  leftFrames = 0;
  frames = 0;
  isArrive = false;
  /** Hurts in this frame's check. */
  isActivation = false;
  /** The last check has hit somebody. */
  isContainCollision = false;
  isFirstHit = true;
  ignoreReduceDamage = 0;
  private readonly collisionAnimalArr: Animal[] = [];

  /** The fire dragon's small fires: one is due, and the heights of those to come. */
  subsidiaryBulletActive = false;
  subsidiaryBulletAttackPositionArr: number[] = [];
  /** Frames until a flamethrower looks for another target. */
  changeTargeLeftFrames = 0;
  /** Where the head of a focus beam is. */
  curPosX = 0;
  curPoxY = 0;
  /** Of a shell's flight. */
  totalMoveFrames = 0;
  pastMoveFrames = 0;

  private outline: Outline | null = null;
  private readonly flight = flights[this.bulletTabel.collisionType]!;

  // --- Before it starts

  init(petAttriStru: PetAttriStru, petReleaseBulletPosition?: Point | null): void {
    this.petAttriStru = petAttriStru;
    if (petReleaseBulletPosition) this.petReleaseBulletPosition = { ...petReleaseBulletPosition };
    const chance = MyTS.ignoreReduceDamage / 1000;
    if (chance && rollChance('ignore reduce damage', this.serverId, this.bulletTabel.id, chance)) {
      this.ignoreReduceDamage = IGNORED_REDUCTION;
    }
  }

  giveUploadServerData(
    triggerType: string,
    triggerValue: number,
    triggerContent: string,
    petLifeType: number,
    petIsFirstAttack: boolean,
    isPlaySound: boolean,
  ): void {
    this.triggerType = triggerType;
    this.triggerValue = triggerValue;
    this.triggerContent = triggerContent;
    this.petLifeType = petLifeType;
    this.petIsFirstAttack = petIsFirstAttack;
    this.isPlaySound = isPlaySound;
  }

  /** Hidden until it starts. */
  setBulletView(): void {
    this.createView();
    this.active = false;
  }

  reset(): void {
    this.flight.reset?.(this);
  }

  isPlayAudio(): void {
    if (!this.isPlaySound) return;
    const { bulletSound, otherSetting } = this.bulletTabel;
    const sound = bulletSound.getSoundStru();
    if (sound) this.sound = new FiringSound(sound, !!otherSetting.isSoundSustain);
  }

  giveStartPosition(x: number, y: number): void {
    this.startPosX = x;
    this.startPosY = y;
  }

  giveBulletMark(mark: BulletMark): void {
    this.initBulletMark = mark;
  }

  giveMoveAttri(speedX: number, speedY: number, radian: number, angle: number): void {
    if (Math.abs(radian * DEGREES - angle) > 0.1) MyTS.error('giveMoveAttri，数据有误');
    this.speedX = speedX;
    this.speedY = speedY;
    this.bulletRadian = radian;
    this.bulletAngle = angle;
  }

  // --- In flight

  /** Once, with its first frame. */
  private initBulletAttri(): void {
    const { startPosX, startPosY } = this;
    if (this.bulletTabel.bulletPosition !== SELF_PLACING) {
      if (this.isTurned) this.setPosition(startPosX, startPosY);
      else this.setBulletPosion(startPosX, startPosY);
    }
    if (this.initBulletMark === BulletMark.target) this.flight.start?.(this);
    else if (this.initBulletMark === BulletMark.given) this.turnView();
    this.report();
  }

  run(): void {
    if (!this.isLoadOver) {
      this.isLoadOver = true;
      this.active = true;
      this.updateBulletScale();
      this.initBulletAttri();
    }
    this.flight.run(this);
    if (MyTS.isShowMask) this.drawOutline();
  }

  /** Towards its end point, at the skill's speed. */
  setType18MoveAttribute(): void {
    const radian = atan2(this.endPosY - this.getCollisionPosY(), this.endPosX - this.getCollisionPosX());
    this.headFor(radian);
  }

  headFor(radian: number): void {
    const speed = this.bulletTabel.getMoveSpeed();
    this.turnTo(radian);
    this.speedX = speed * cos(radian);
    this.speedY = speed * sin(radian);
  }

  turnTo(radian: number): void {
    this.bulletRadian = radian;
    this.bulletAngle = radian * DEGREES;
  }

  /** Turns what is seen, and the rectangle that it covers, to its direction. */
  turnView(): void {
    this.bulletNode.angle = this.bulletAngle;
    if (this.isTurned) this.recountLine(this.bulletRadian);
  }

  private report(): void {
    const { bulletTabel, petLifeType, triggerType, triggerValue, triggerContent } = this;
    // What a bullet has never got is left out.
    DataHandle.addBullet({
      unitId: this.serverId,
      bulletId: bulletTabel.id,
      belongBulletId: bulletTabel.belongBulletId,
      skillName: bulletTabel.bulletName,
      triggerType,
      triggerValue,
      triggerConent: triggerContent,
      lifeType: petLifeType || undefined,
      isFirstAttack: this.petIsFirstAttack,
      startPosX: this.startPosX || undefined,
      startPosY: this.startPosY || undefined,
      radian: this.bulletRadian || undefined,
      speedx: this.speedX || undefined,
      speedy: this.speedY || undefined,
    });
  }

  private drawOutline(): void {
    this.outline ??= new Outline();
    this.outline.draw(this);
  }

  // --- Hits

  hitAnimal(): void {
    this.leftHitCounts--;
    // It shrinks with each enemy that it pierces.
    if (this.bulletTabel.id !== Skill.superPierce) return;
    const counts = this.bulletTabel.getHitCounts();
    this.battleScaleX = (this.leftHitCounts + counts) / (counts + counts);
    this.battleScaleY = this.battleScaleX;
    this.updateBulletScale();
  }

  /** Remembers whom it has touched: `once` for bullets that hit nobody twice. */
  collisionAnimal(once: boolean, animal: Animal): void {
    if (!once && !this.bulletTabel.isHaveHitType3()) return;
    if (!this.isCollisionAnimal(animal)) this.collisionAnimalArr.push(animal);
  }

  isCollisionAnimal(animal: Animal): boolean {
    return this.collisionAnimalArr.includes(animal);
  }

  deleteCollisionAnimal(animal: Animal): void {
    const index = this.collisionAnimalArr.indexOf(animal);
    if (index >= 0) this.collisionAnimalArr.splice(index, 1);
  }

  setIsContainCollision(isContainCollision: boolean): void {
    this.isContainCollision = isContainCollision;
  }

  isAlwaysPetFistBullet(): boolean {
    return this.petLifeType === PERMANENT && this.petIsFirstAttack;
  }

  addLeftFrame(frames: number): void {
    this.leftFrames += frames;
  }

  playHitEffect(x: number, y: number): void {
    const { hitEffectPrefab, hitEffectName, hitEffectAnimation, hitfFalseActiveArr } = this.bulletTabel;
    if (!hitEffectPrefab || !hitEffectAnimation) return;
    const effect = new SpineMovie();
    effect.setPosition(x, y);
    effect.setScale(this.bulletTabel.getHitEffectScale() * this.getBulletScaleY());
    effect.init(hitEffectPrefab, hitEffectName, hitEffectAnimation, hitfFalseActiveArr);
  }

  // --- The end

  bulletDie(): void {
    const { id, bulletName } = this.bulletTabel;
    // Of one that hasn't started, the server knows nothing.
    if (this.isLoadOver) DataHandle.bulletOver(this.serverId, id, bulletName);
    this.bulletActive = false;
    this.isActivation = false;
    this.sound?.stop();
    this.outline?.remove();
  }

  playEndEffect(): void {
    const { endEffectPrefab, endEffectName, endEffectAnimation, endfFalseActiveArr } = this.bulletTabel;
    if (!endEffectPrefab || !endEffectAnimation) return;
    const effect = new SpineMovie();
    effect.setPosition(this.getCollisionPosX(), this.getCollisionPosY());
    effect.setScale(this.bulletTabel.getEndEffectScale() * this.getBulletScaleY());
    effect.init(endEffectPrefab, endEffectName, endEffectAnimation, endfFalseActiveArr);
  }
}
