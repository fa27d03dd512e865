import { BattleType } from '../../core/enums/game.ts';
import { Node } from '../../engine/node/node.ts';
import { bindParts } from '../../ui/view/parts.ts';
import type { Bullet } from '../bullets/bullet.ts';
import { TargetRequest } from '../bullets/flights/motion.ts';
import { BloodCause, BloodMode, NO_SKILL } from '../core/blood-change.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';
import type { Animal } from '../enemies/animal.ts';
import { AnimalBulletManager } from '../enemies/animal-bullet-manager.ts';
import { AnimalManager } from '../enemies/animal-manager.ts';
import { CollisionPass } from './collision-pass.ts';
import type { PetBulletManager } from './pet-bullet-manager.ts';
import { Targets } from './targets.ts';

/** Frames after which the enemies' drawing order is updated. */
const SORT_INTERVAL = 30;

/**
 * A dying enemy of the abyss heals all within this radius, twice a second for three seconds, by its own damage in
 * all.
 */
const HEAL_RADIUS = 50;
const HEAL = { frames: 3 * MyTS.normalFrame, every: 20 };

/** Runs the enemies and their projectiles, finds targets for the shooters, and lets `CollisionPass` decide the hits. */
export class BattleManager {
  readonly animalManager = new AnimalManager();
  readonly animalBulletManager = new AnimalBulletManager();
  pet_bulletManager!: PetBulletManager;
  private collisionPass!: CollisionPass;
  private readonly targets = new Targets(this.animalManager);

  /** The character's target. */
  targetAnimal: Animal | null = null;

  /** `view`: the battle's screen. */
  init(view: Node, pet_bulletManager: PetBulletManager): void {
    this.pet_bulletManager = pet_bulletManager;
    this.animalManager.init(view);
    this.animalBulletManager.init(bindParts(view, { bulletScene: Node }).bulletScene);
    this.collisionPass = new CollisionPass(pet_bulletManager, this.animalManager, new PlaySoundManager());
    GameEvent.addEventListener(EventString.SetRoleTarget, this.setRoleTarget, this);
    GameEvent.addEventListener(EventString.PetLockTarget, this.petLockTarget, this);
    GameEvent.addEventListener(EventString.GetLightningChainEndPos, this.getLightningChainEndPos, this);
    GameEvent.addEventListener(EventString.AnimalRangeRestoreBlood, this.animalRangeRestoreBlood, this);
  }

  /** Begins a level. Rejects if the level has no enemies. */
  reset(): Promise<void> {
    return this.animalManager.loadConfig();
  }

  battleOver(): void {
    this.targetAnimal?.removeTarget();
    this.targetAnimal = null;
  }

  classOver(): void {
    this.animalManager.classOver();
    this.animalBulletManager.classOver();
    GameEvent.removeListenersOf(this);
  }

  run(): void {
    if (MyTS.frame % SORT_INTERVAL === 1) this.sortAnimal();
    if (MyTS.battleType !== BattleType.FreeMode && !this.targetAnimal) this.setRoleTarget();
    this.animalManager.run();
    this.animalBulletManager.run();
    if (!MyTS.isBattleOver) this.collisionPass.collisionCheck();
  }

  /** Enemies lower on the field are drawn in front. */
  private sortAnimal(): void {
    for (const layer of [MyTS.animalSceneGround, MyTS.animalSceneFly]) {
      layer.sortChildren((a, b) => b.y - a.y);
    }
  }

  // --- Targets

  private setRoleTarget(): void {
    if (MyTS.isBattleOver) return;
    this.targetAnimal = this.targets.getTargetAnimal(1, 1, true);
    this.targetAnimal?.setTarget();
  }

  /**
   * Answers the event `PetLockTarget`: writes the target into the shooters' manager or the bullet. Range 1 is the
   * whole field.
   */
  private petLockTarget(
    triggerRange: number,
    attackRange: number,
    attackType: number,
    mode: number,
    asker?: Bullet,
  ): void {
    const isInReach = triggerRange === 1 || this.targets.isFindAnimal(triggerRange, attackType);
    const animal = isInReach ? this.targets.getTargetAnimal(attackRange, attackType) : null;
    if (mode === TargetRequest.shot) this.pet_bulletManager.targetAnimal = animal;
    else if (mode === TargetRequest.target || !animal) asker!.targetAnimal = animal;
    else if (mode === TargetRequest.place) flyOnTo(asker!, animal);
    else MyTS.error('petLockTarget找不到类型：', mode);
  }

  private getLightningChainEndPos(range: number, attackType: number, x: number, y: number): void {
    const nearest = range * MyTS.lightningChainMinRange;
    const found = this.targets.getAnimalAround(x, y, nearest, range, attackType);
    if (found) this.pet_bulletManager.targetAnimal = found;
  }

  // --- Heals

  private animalRangeRestoreBlood(amount: number, x: number, y: number): void {
    const { frames, every } = HEAL;
    for (const animal of this.targets.getAllAnimal()) {
      if (Math.hypot(animal.x - x, animal.y - y) >= HEAL_RADIUS) continue;
      const { serverId, animalTabel } = animal;
      const { id, animalName } = animalTabel;
      animal.changeBlood(
        BloodCause.healer,
        BloodMode.blood,
        amount / (frames / every),
        frames,
        every,
        serverId,
        id,
        animalName,
        NO_SKILL,
      );
    }
  }
}

/** Only tornadoes and typhoons fly on to another enemy. Others stay where they have arrived. */
function flyOnTo(bullet: Bullet, animal: Animal): void {
  const { id } = bullet.bulletTabel;
  if (id !== Skill.tornado && id !== Skill.typhoon) return;
  bullet.endPosX = animal.getCollisionPosX();
  bullet.endPosY = animal.getCollisionPosY();
  if (id === Skill.tornado) bullet.setType18MoveAttribute();
}
