import { FlightType, SkillType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { Node } from '../../engine/node/node.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Bullet } from './bullet.ts';
import { BulletTabel } from './bullet-tabel.ts';
import type { Pet2 } from './pet2.ts';
import { Role2 } from './role2.ts';
import { petRow, robotShooter, setUpShooters } from './shooters.ts';

/** Types of skills that may release others, in the order in which the owner of a released skill is searched. */
export const RELEASING_TYPES = [
  SkillType.shot,
  SkillType.main,
  SkillType.partner,
  SkillType.wall,
  SkillType.arcane,
];
/** Types of skills that the player's skill levels change. */
const LEVELLED_TYPES = [
  SkillType.shot,
  SkillType.main,
  SkillType.partner,
  SkillType.wall,
  SkillType.released,
];

/** The shooters of the player's side, their skills, and their bullets in flight. */
export class PetBulletData {
  readonly role = new Role2();
  roleActive = false;
  /** The robot's node, from which main skills and wall skills are fired. */
  robotNode: Node | null = null;
  /** Shooters that fire by themselves. The character is the first, if its shot is active. */
  readonly petArr: Pet2[] = [];
  /** Arcane skills: the player casts them. */
  readonly handPetArr: Pet2[] = [];
  /** Main skills in the order in which they became active. */
  readonly mainBulletPetArr: Pet2[] = [];
  /** Level of all explosions in this battle. */
  bonmBullet_Lev = 0;
  isOver = false;

  readonly roleBulletTableArr: BulletTabel[] = [];
  readonly mainBulletTabelArr: BulletTabel[] = [];
  readonly petBulletTabelArr: BulletTabel[] = [];
  readonly wallBulletTabelArr: BulletTabel[] = [];
  readonly handBulletTabelArr: BulletTabel[] = [];
  /** Skills that only other skills release. */
  readonly triggerBulletTabelArr: BulletTabel[] = [];

  private readonly tabelsByType: Readonly<Record<number, BulletTabel[] | undefined>> = {
    [SkillType.shot]: this.roleBulletTableArr,
    [SkillType.superBullet]: this.roleBulletTableArr,
    [SkillType.main]: this.mainBulletTabelArr,
    [SkillType.partner]: this.petBulletTabelArr,
    [SkillType.wall]: this.wallBulletTabelArr,
    [SkillType.arcane]: this.handBulletTabelArr,
    [SkillType.released]: this.triggerBulletTabelArr,
  };
  /** All skills by id. */
  private readonly tabels = new Map<number, BulletTabel>();

  /** Bullets in flight by collision type, the newest last. */
  readonly bulletArrs: ReadonlyMap<FlightType, Bullet[]> = new Map(
    Object.values(FlightType).map((type) => [type, []]),
  );

  /** Reads the skills and puts all shooters on the battle's screen. */
  async initBullet(view: Node): Promise<void> {
    this.initBulletTabel();
    this.resetSkillTabel();
    await setUpShooters(this, view);
  }

  // --- Skills

  initBulletTabel(): void {
    for (const row of Object.values(ResTablesConfig.Ins.getTableByName('skillTable'))) {
      const bulletTabel = new BulletTabel();
      bulletTabel.init(row.id, row);
      const list = this.tabelsByType[bulletTabel.type];
      if (!list || bulletTabel.otherSetting.noActive) continue;
      list.push(bulletTabel);
      this.tabels.set(bulletTabel.id, bulletTabel);
      if (bulletTabel.type !== SkillType.released) bulletTabel.belongBulletId = bulletTabel.id;
    }
    for (const bulletTabel of this.triggerBulletTabelArr) {
      bulletTabel.belongBulletId = this.findBelongBulletId(bulletTabel.id);
    }
  }

  /** The skill that releases this row, itself or through others. */
  findBelongBulletId(id: number): number {
    for (const type of RELEASING_TYPES) {
      const owner = this.tabelsByType[type]!.find((bulletTabel) => this.isBelong(bulletTabel, id));
      if (owner) return owner.id;
    }
    MyTS.error('findMainBulletId找不到归属技能：', id);
    return 0;
  }

  isBelong(bulletTabel: BulletTabel, id: number, passed = new Set<BulletTabel>()): boolean {
    // Rows may release each other.
    if (passed.has(bulletTabel)) return false;
    passed.add(bulletTabel);
    return bulletTabel.triggerIds.some((triggerId) => {
      if (triggerId === id) return true;
      const next = this.getBulletTabelById(triggerId, SkillType.released);
      return !!next && this.isBelong(next, id, passed);
    });
  }

  /** Applies the player's skill levels to this battle's rows. */
  resetSkillTabel(): void {
    for (const { skillUpMark, skillTableAttri, value } of MyTS.toSkillStruArr) {
      const bulletTabel = this.getBulletTabelById(skillUpMark, ...LEVELLED_TYPES);
      if (bulletTabel) bulletTabel.upBulletTabel(skillTableAttri, value, 4);
      else MyTS.error('resetSkillTabel在skill表里找不到id：', skillUpMark);
    }
    MyTS.toSkillStruArr = [];
  }

  getBulletTableByType(type: number, id: number): BulletTabel | null {
    const list = this.tabelsByType[type];
    if (list) return this.getBulletTableByArr(list, id);
    MyTS.error('type类型不对：', type);
    return null;
  }

  getBulletTableByArr(list: readonly BulletTabel[], id: number): BulletTabel | null {
    const found = list.find((bulletTabel) => bulletTabel.id === id);
    if (!found) MyTS.error('getBulletTableByArr，找不到id：', id);
    return found ?? null;
  }

  /** The row, if it has one of these types. `SkillType.shot` includes the super bullets. */
  getBulletTabelById(id: number, ...types: number[]): BulletTabel | null {
    const found = this.tabels.get(id);
    const type = found?.type === SkillType.superBullet ? SkillType.shot : found?.type;
    return found && types.includes(type!) ? found : null;
  }

  getBulletTabelFromActive(id: number): BulletTabel | null {
    const found = this.tabels.get(id);
    return found?.isActive ? found : null;
  }

  /**
   * Views of all bullets that may be fired in this battle: those of the skills that the player has or can pick, and of
   * what they release.
   */
  get prefabNames(): string[] {
    const ofPets = new Set(MyTS.petAttriStruArr.flatMap((attri) => petRow(attri)?.skill ?? []));
    const mayFire = ({ id, type, roleLevel, isActive }: BulletTabel) => {
      const isUnlocked = roleLevel <= MyTS.myLev || MyTS.isSkillLocalConfig;
      if (type === SkillType.superBullet) return isUnlocked;
      if (type === SkillType.main) return isUnlocked || isActive;
      if (type === SkillType.partner || type === SkillType.arcane) return ofPets.has(id);
      return type !== SkillType.released && isActive;
    };
    const fired = new Set([...this.tabels.values()].filter(mayFire));
    // The loop also visits the rows that it adds.
    for (const { triggerIds } of fired) {
      for (const id of triggerIds) {
        const released = this.tabels.get(id);
        if (released) fired.add(released);
      }
    }
    return [...fired].map(({ prefabName }) => prefabName);
  }

  // --- Shooters

  getPetById(id: number): Pet2 | null {
    if (this.getBulletTabelById(id, SkillType.shot)) return this.role;
    const isFor = (pet: Pet2) => pet !== this.role && pet.bulletTabel.id === id;
    const found = this.petArr.find(isFor) ?? this.handPetArr.find(isFor);
    if (!found) MyTS.error('getPetById找不到id：', id);
    return found ?? null;
  }

  /** `order`: 1 for the first main skill. */
  getMainBulletPetByOrder(order: number): Pet2 | undefined {
    return this.mainBulletPetArr[order - 1];
  }

  addMainBulletByBulletTabel(bulletTabel: BulletTabel): void {
    if (!bulletTabel.isActive) return;
    this.addMainPet(bulletTabel);
    bulletTabel.skillUpCounts++;
  }

  /** For a card that has made the skill active. The card raises the skill's level itself. */
  addMainBulletById(id: number): void {
    if (this.mainBulletPetArr.some((pet) => pet.bulletTabel.id === id)) return;
    const bulletTabel = this.getBulletTableByType(SkillType.main, id);
    if (bulletTabel?.isActive) this.addMainPet(bulletTabel);
  }

  private addMainPet(bulletTabel: BulletTabel): void {
    const pet = robotShooter(this, bulletTabel);
    this.petArr.push(pet);
    this.mainBulletPetArr.push(pet);
    MyTS.activeMainSkillCounts++;
  }

  addWallBulletByBulletTabel(bulletTabel: BulletTabel): void {
    if (bulletTabel.isActive) this.petArr.push(robotShooter(this, bulletTabel));
  }

  // --- Bullets

  getBulletArrByCollisionType(collisionType: FlightType): Bullet[] | null {
    const bullets = this.bulletArrs.get(collisionType);
    if (!bullets) MyTS.trace('collisionType类型错误：', collisionType);
    return bullets ?? null;
  }

  classOver(): void {
    this.isOver = true;
    for (const pet of [this.role, ...this.petArr, ...this.handPetArr]) pet.classOver();
    this.petArr.length = 0;
    this.handPetArr.length = 0;
    this.mainBulletPetArr.length = 0;
    for (const bulletTabel of this.tabels.values()) bulletTabel.classOver();
  }
}
