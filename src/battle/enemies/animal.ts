import { BattleType } from '../../core/enums/game.ts';
import { WHITE } from '../../engine/look/color.ts';
import type { SkillSelectTabel } from '../cards/skill-select-tabel.ts';
import { BloodCause, type BloodChange, BloodMode } from '../core/blood-change.ts';
import { DataHandle } from '../core/data-handle.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { AbyssTraits } from './abyss-traits.ts';
import { AnimalBody, FloatingStyle } from './animal-body.ts';
import { FLIES } from './animal-tabel.ts';
import type { AnimalUps, BattleAnimalStru } from './battle-animal-stru.ts';
import { ControlStates } from './control-states.ts';
import { shareOfAttack } from './damage.ts';
import { MutationTraits } from './mutation-traits.ts';
import { Traits } from './traits.ts';
import { Walk } from './walk.ts';

const RED = 0xff0000;

/** The first waves, against which the character has bonuses. */
const EARLY_WAVES = 5;

/** An enemy with this much blood left is dead. */
const NO_BLOOD = 0.1;

/** Frames after which the character looks for another target than a world boss. */
const WORLD_BOSS_TARGET_FRAMES = 600;

/**
 * One enemy on the field. When it is dead, the object is used again for a new enemy of the same kind (`born`). Its
 * life, damage and armour are those of its kind (`content/tables/battle/enemies`) times its wave's factors, which
 * grow with the stage (`content/tables/battle/balance.ts`).
 */
export class Animal extends AnimalBody {
  private readonly traits = traitsOf(this);
  private readonly states = new ControlStates(this);
  private readonly walk = new Walk(this);

  // State of the current enemy
  serverId = 0;
  levAnimalId = 0;
  ups!: AnimalUps;
  isLive = false;
  /** The death animation is over, and the enemy has left the field. */
  isDieComplete = false;
  /** By some rules of the abyss, the enemy revives or splits when it dies. */
  isDieAddAnimal = false;
  totalBlood = 0;
  leftBlood = 0;
  animalDamage = 0;
  animalArmor = 0;
  animalReduceDamage = 0;
  animalDodge = 0;
  /** Bonuses against early waves: thousandths added to each hit, and damage added to it. */
  fearDamagePre = 0;
  fearDamageValue = 0;

  private skillSelectTabel: SkillSelectTabel | null = null;
  private isBottleKilled = false;
  private lightFrames = 0;
  private isTarget = false;
  private targetFrames = 0;

  // --- From birth to death

  born(spawn: BattleAnimalStru, x: number, y: number, isDieAddAnimal: boolean): void {
    const { animalTabel: kind, figure } = this;
    this.levAnimalId = spawn.levAnimalId;
    this.skillSelectTabel = spawn.skillSelectTabel;
    this.isDieAddAnimal = isDieAddAnimal;
    this.isLive = true;
    this.isDieComplete = false;
    this.lightFrames = 0;
    this.ups = this.traits.born(spawn.ups);
    this.states.reset();
    this.walk.reset();
    figure.reset();
    this.setStats();
    if (kind.isBottle()) figure.showBottle(spawn.skillSelectTabel, this.leftBlood);

    this.setScale(kind.animalScale * this.traits.scale);
    this.setPosition(x, y);
    // Drawn behind the other enemies
    (kind.positionType === FLIES ? MyTS.animalSceneFly : MyTS.animalSceneGround).insertChild(this, 0);
    this.serverId = DataHandle.serverId('animal');
    DataHandle.addAnimal(this.serverId, spawn.levAnimalId, kind.id, x, y);
  }

  private setStats(): void {
    const { animalTabel: kind, ups } = this;
    const bloodUp = ups.bloodUp * (MyTS.isDebug ? MyTS.bloodUp : 1);
    this.totalBlood = kind.isBottle() ? kind.blood : Math.floor(kind.blood * bloodUp);
    this.leftBlood = this.totalBlood;
    this.animalDamage = kind.damage * ups.damageUp;
    this.animalArmor = kind.armor * ups.armorUp;
    this.animalReduceDamage = kind.reduceDamage * ups.reduceDamageUp;
    this.animalDodge = kind.dodge * ups.dodgeUp;
    const isEarly = MyTS.curBattleWave <= EARLY_WAVES;
    this.fearDamagePre = isEarly ? MyTS.battleDamageUpPreWave5 : 0;
    this.fearDamageValue = isEarly ? shareOfAttack(MyTS.damageWhenAnimalAttackPreWave5) : 0;
  }

  run(): void {
    if (this.figure.run()) this.actionPlayOver();
    if (!this.isLive) return;
    if (this.lightFrames > 0 && --this.lightFrames === 0 && !this.traits.ignoresHits)
      this.figure.color = WHITE;
    if (this.isTarget) {
      this.figure.bobMark();
      if (++this.targetFrames >= WORLD_BOSS_TARGET_FRAMES && this.animalTabel.isWordBoss())
        this.changeRoleTarget();
    }
    this.traits.run();
    this.setScale(this.animalTabel.animalScale * this.traits.scale);
    this.states.run();
    if (this.isLive) this.walk.run(this.states, this.traits);
  }

  /** Called when an attack or death animation has ended. */
  private actionPlayOver(): void {
    if (this.isLive) {
      this.walk.attackOver();
      return;
    }
    this.traits.dead();
    this.isDieComplete = true;
    this.removeFromParent();
    if (this.animalTabel.isBottle())
      GameEvent.dispathEvent(EventString.DestroyBottle, this.isBottleKilled, this.skillSelectTabel);
  }

  /** `isCounted`: adds a kill to the skill's statistics. */
  private die(skillId: number, isCounted: boolean): void {
    const { serverId, animalTabel: kind } = this;
    this.fall(true);
    GameEvent.dispathEvent(
      EventString.KillAnimal,
      serverId,
      skillId,
      kind.energy,
      kind.isBoss(),
      kind.isBottle(),
    );
    if (isCounted) GameEvent.dispathEvent(EventString.UpdateSelfBulletTabelBattleInfoStru, skillId, 1, 1);
  }

  /** An unbroken bottle that reaches the wall is lost. */
  escape(): void {
    this.fall(false);
  }

  private fall(isKilled: boolean): void {
    this.isBottleKilled = isKilled;
    this.isLive = false;
    this.traits.dying();
    this.setSkeScale(MyTS.getTimeScale());
    this.figure.play('dead', false);
    DataHandle.animalDie(this.serverId);
    this.changeRoleTarget();
    GameEvent.dispathEvent(EventString.AnimalDestroy, this);
  }

  // --- The character's target

  setTarget(): void {
    this.isTarget = true;
    this.targetFrames = 0;
    this.figure.showMark(true);
    GameEvent.dispathEvent(EventString.RoleLockTarget, this);
  }

  /** If this is the character's target, another one is chosen. */
  changeRoleTarget(): void {
    if (!this.isTarget) return;
    this.removeTarget();
    GameEvent.dispathEvent(EventString.SetRoleTarget);
  }

  removeTarget(): void {
    this.isTarget = false;
    this.figure.showMark(false);
  }

  // --- Damage

  getBloodProportion(): number {
    return this.leftBlood / this.totalBlood;
  }

  get missingBlood(): number {
    return Math.max(0, this.totalBlood - this.leftBlood);
  }

  /** Chance to dodge, in thousandths. */
  getDodge(): number {
    return this.animalDodge + this.traits.dodge;
  }

  getArmor(): number {
    return this.animalArmor * this.traits.armor;
  }

  isInvincible(): boolean {
    return this.traits.isInvincible;
  }

  /** Share of each hit that the enemy takes. */
  getDamageCoefficient(): number {
    return this.traits.damageTaken;
  }

  /**
   * Changes the enemy's blood; a negative `change` is damage. `type`: one of `BloodCause`. `skillId`,
   * `skillName` and `bulletId` name the skill and bullet that did it, `belongBulletId` the skill whose statistics
   * count it.
   */
  attacked(
    type: number,
    change: number,
    totalCollisionCount: number,
    isSeckill: boolean,
    isCritical: boolean,
    bulletId: number | undefined,
    skillId: number,
    skillName: string,
    belongBulletId: number,
    bulletPosX?: number,
    bulletPosY?: number,
  ): void {
    if (!this.isLive || this.isInvincible() || change === 0) return;
    if (Number.isNaN(change)) {
      MyTS.error('attacked存在错误：', change);
      return;
    }
    const isBottle = this.animalTabel.isBottle();
    const value = isBottle ? change : Math.floor(change * this.shareOf(change, isSeckill));
    if (MyTS.isShowDamage) MyTS.trace('id->', skillId, '(', skillName, ')：造成的最终伤害为', value);
    this.report({ type, damage: value, totalCollisionCount, bulletId, bulletPosX, bulletPosY });
    this.leftBlood += value;
    if (!isBottle) {
      this.showChange(change, value, isSeckill, isCritical);
      if (change < 0) this.traits.hit(-value);
      if (value < 0) {
        GameEvent.dispathEvent(EventString.UpdateSelfBulletTabelBattleInfoStru, belongBulletId, 2, -value);
        if (this.animalTabel.isWordBoss()) GameEvent.dispathEvent(EventString.WorldBossHurt, -value);
      }
      this.figure.showBlood(this.getBloodProportion());
      this.traits.bloodChanged(belongBulletId);
    }
    if (this.leftBlood <= NO_BLOOD) this.die(belongBulletId, true);
    else if (isBottle) this.figure.showCounts(this.leftBlood);
  }

  /** An instant kill isn't reduced, but something that blocks hits completely blocks it, too. */
  private shareOf(change: number, isSeckill: boolean): number {
    const share = change > 0 ? 1 : this.getDamageCoefficient();
    return isSeckill && share > 0 ? 1 : share;
  }

  private showChange(change: number, value: number, isSeckill: boolean, isCritical: boolean): void {
    if (change < 0 && value === 0) this.say('无伤', isCritical);
    else if (isSeckill) this.flash();
    else if (value < 0) this.showFloating(-value, FloatingStyle.damage, isCritical);
    else if (value > 0) this.showFloating(value, FloatingStyle.heal);
  }

  killAnimal(): void {
    if (!this.isLive) return;
    this.flash();
    this.report({ type: BloodCause.instantKill, damage: -this.leftBlood, totalCollisionCount: 1 });
    this.leftBlood = 0;
    this.die(0, false);
  }

  heal(type: number, value: number, isShown = false): void {
    if (value <= 0) return;
    this.leftBlood += value;
    this.report({ type, damage: value, totalCollisionCount: 1 });
    if (isShown) this.showFloating(value, FloatingStyle.heal);
  }

  private report(change: Omit<BloodChange, 'unitId' | 'animalPosX' | 'animalPosY'>): void {
    const place = { animalPosX: this.getCollisionPosX(), animalPosY: this.getCollisionPosY() };
    DataHandle.animalBloodChange({ ...change, ...place, unitId: this.serverId });
  }

  private flash(): void {
    this.say('秒杀');
    GameEvent.dispathEvent(EventString.SeckillAnimal, this.getCollisionPosX(), this.getCollisionPosY());
  }

  /** Flashes red after a hit. */
  resetLight(): void {
    if (this.traits.ignoresHits) return;
    this.lightFrames = MyTS.animalLightFrames;
    this.figure.color = RED;
    this.figure.recoil();
  }

  // --- States

  /** The enemy has been in a bad state during this frame. */
  get isHasBadState(): boolean {
    return this.states.isHasBadState;
  }

  isHasStateType(kind: number): boolean {
    return this.states.isHasStateType(kind);
  }

  isResistDebuff(): boolean {
    return this.traits.isResistDebuff();
  }

  /** `kind` is one of `State`. */
  addState(kind: number, frames: number, skillId: number): void {
    this.states.addState(kind, frames, skillId);
  }

  /** Slows the enemy down to this share of its speed; 0 stops it. */
  addSpeedScale(scale: number, frames: number, skillId: number): void {
    this.states.addSpeedScale(scale, frames, skillId);
  }

  /** Changes the enemy's blood every `interval` frames. `type` is one of `BloodCause`, `mode` one of `BloodMode`. */
  changeBlood(
    type: number,
    mode: number,
    value: number,
    frames: number,
    interval: number,
    bulletId: number,
    skillId: number,
    skillName: string,
    belongBulletId: number,
  ): void {
    this.states.changeBlood({
      type,
      bloodValue: Math.floor(mode === BloodMode.blood ? value : this.totalBlood * value),
      leftFrames: Math.floor(frames),
      bloodFrequency: interval,
      serverId: bulletId,
      id: skillId,
      name: skillName,
      belongBulletId,
    });
  }

  /** Sets the speed of the enemy's animations. */
  setSkeScale(scale: number): void {
    this.figure.speed = scale;
  }

  addRepel(distance: number): void {
    this.states.addRepel(distance);
  }

  /** Pulls the enemy toward a point, by `speed` units per frame. */
  addTraction(x: number, y: number, speed: number, frames: number): void {
    this.states.addTraction(x, y, speed, frames);
  }
}

function traitsOf(animal: Animal): Traits {
  if (MyTS.battleType === BattleType.Abyss) return new AbyssTraits(animal);
  return MyTS.battleType === BattleType.Mutation ? new MutationTraits(animal) : new Traits();
}
