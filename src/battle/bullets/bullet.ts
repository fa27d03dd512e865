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

/** Value of `ignoreReduceDamage` for bullets whose chance for it succeeds. */
const IGNORED_REDUCTION = 600;

const DEGREES = 180 / Math.PI;
/** `bulletPosition` of bullets that choose their own start point. */
const SELF_PLACING = 6;
const PERMANENT = 1;

/** Where the direction of a new bullet comes from. */
export enum BulletMark {
  none = 0,
  target = 1,
  given = 2,
}

/**
 * One bullet of the player's side. It is created in one frame and starts in the next: only then does it move, hit and
 * appear in the reports. The flight of its collision type moves it. How fast it flies (`moveSpeed`) and how many
 * enemies it hits (`hitCounts`): `content/tables/battle/skills`; its damage: `src/battle/referee/damage.ts`.
 */
export class Bullet extends BulletBody {
  readonly serverId = DataHandle.serverId('bullet');
  petAttriStru!: PetAttriStru;
  petReleaseBulletPosition: Point = { x: 0, y: 0 };

  // The reason for firing, for the server
  triggerType = '';
  triggerValue = 0;
  triggerContent = '';
  /** The shooter fires 1 for the whole battle, 2 until its shots are spent, 0 only once. */
  petLifeType = 0;
  petIsFirstAttack = false;

  isPlaySound = false;
  private sound: FiringSound | null = null;

  bulletActive = true;
  /** The bullet has started. Before that its position and size are undefined. */
  isLoadOver = false;

  initBulletMark = BulletMark.none;
  targetAnimal: Animal | null = null;
  /** The enemy at which this flash of a lightning chain starts. */
  startAnimal: Animal | null = null;
  startPosX = 0;
  startPosY = 0;
  endPosX = 0;
  endPosY = 0;
  /** Units per frame. */
  speedX = 0;
  speedY = 0;
  /** Direction of flight: 0 is to the right, counter-clockwise. */
  bulletRadian = 0;
  bulletAngle = 0;

  /** Hits left, for bullets with a limited number of hits. They end at 0. */
  leftHitCounts = 0;
  /** Frames left, for bullets that last for a time. They end at 0. */
  leftFrames = 0;
  frames = 0;
  isArrive = false;
  /** Does damage in this frame's hit check. */
  isActivation = false;
  /** The last hit check has found an enemy. */
  isContainCollision = false;
  isFirstHit = true;
  ignoreReduceDamage = 0;
  private readonly collisionAnimalArr: Animal[] = [];

  /** Small fires of the fire dragon: whether one is due, and the heights at which others follow. */
  subsidiaryBulletActive = false;
  subsidiaryBulletAttackPositionArr: number[] = [];
  /** Frames until a flamethrower looks for another target. */
  changeTargeLeftFrames = 0;
  /** Position of the focus beam's end. */
  curPosX = 0;
  curPoxY = 0;
  /** Frames of a shell's flight: all, and those that are over. */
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

  /** The view stays hidden until the bullet starts. */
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

  /** Runs once, in the bullet's first frame. */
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

  /** Sends the bullet to its end point, at the skill's speed. */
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

  /** Turns the picture and the hit rectangle to the direction of flight. */
  turnView(): void {
    this.bulletNode.angle = this.bulletAngle;
    if (this.isTurned) this.recountLine(this.bulletRadian);
  }

  private report(): void {
    const { bulletTabel, petLifeType, triggerType, triggerValue, triggerContent } = this;
    // Fields without a value are left out of the message.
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
    // This super bullet shrinks with each enemy that it pierces.
    if (this.bulletTabel.id !== Skill.superPierce) return;
    const counts = this.bulletTabel.getHitCounts();
    this.battleScaleX = (this.leftHitCounts + counts) / (counts + counts);
    this.battleScaleY = this.battleScaleX;
    this.updateBulletScale();
  }

  /** Remembers an enemy that the bullet has touched. `once`: for bullets that hit no enemy twice. */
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
    // The server knows nothing of a bullet that hasn't started.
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
