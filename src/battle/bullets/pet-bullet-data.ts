import { FlightType, SkillType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import type { Node } from '../../engine/node/node.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Bullet } from './bullet.ts';
import { BulletTabel } from './bullet-tabel.ts';
import type { Pet2 } from './pet2.ts';
import { Role2 } from './role2.ts';
import { robotShooter, setUpShooters } from './shooters.ts';

/** Whose skills let off others, in the order in which they are asked whether a row is theirs. */
export const OWNERS = [SkillType.shot, SkillType.main, SkillType.partner, SkillType.wall, SkillType.arcane];
/** Whose rows the server's skill levels change. */
const GROWING = [SkillType.shot, SkillType.main, SkillType.partner, SkillType.wall, SkillType.released];

/** Everything that shoots on the player's side, what it shoots with, and its bullets in flight. */
export class PetBulletData {
  readonly role = new Role2();
  roleActive = false;
  /** Main and wall skills are shot from it. */
  robotNode: Node | null = null;
  /** Those who fire by themselves. The character comes first, when it is active. */
  readonly petArr: Pet2[] = [];
  /** Arcane skills: they wait for the player. */
  readonly handPetArr: Pet2[] = [];
  /** Main skills in the order in which they joined. */
  readonly mainBulletPetArr: Pet2[] = [];
  /** The level of explosions. */
  bonmBullet_Lev = 0;
  isOver = false;

  readonly roleBulletTableArr: BulletTabel[] = [];
  readonly mainBulletTabelArr: BulletTabel[] = [];
  readonly petBulletTabelArr: BulletTabel[] = [];
  readonly wallBulletTabelArr: BulletTabel[] = [];
  readonly handBulletTabelArr: BulletTabel[] = [];
  /** Let off by other bullets. */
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
  /** All of them by their ids. */
  private readonly tabels = new Map<number, BulletTabel>();

  /** Live bullets by collision type, the newest last. */
  readonly bulletArrs: ReadonlyMap<FlightType, Bullet[]> = new Map(
    Object.values(FlightType).map((type) => [type, []]),
  );

  /** Everybody takes their place on the battle's screen. */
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

  /** The skill that lets the row off, itself or through others. */
  findBelongBulletId(id: number): number {
    for (const type of OWNERS) {
      const owner = this.tabelsByType[type]!.find((bulletTabel) => this.isBelong(bulletTabel, id));
      if (owner) return owner.id;
    }
    MyTS.error('findMainBulletId找不到归属技能：', id);
    return 0;
  }

  isBelong(bulletTabel: BulletTabel, id: number, passed = new Set<BulletTabel>()): boolean {
    // Rows may let off each other.
    if (passed.has(bulletTabel)) return false;
    passed.add(bulletTabel);
    return bulletTabel.triggerIds.some((triggerId) => {
      if (triggerId === id) return true;
      const next = this.getBulletTabelById(triggerId, SkillType.released);
      return !!next && this.isBelong(next, id, passed);
    });
  }

  /** What the player's skill levels have changed for this battle. */
  resetSkillTabel(): void {
    for (const { skillUpMark, skillTableAttri, value } of MyTS.toSkillStruArr) {
      const bulletTabel = this.getBulletTabelById(skillUpMark, ...GROWING);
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

  /** Among the rows of these types. Whoever asks for the character's shot means its super bullets too. */
  getBulletTabelById(id: number, ...types: number[]): BulletTabel | null {
    const found = this.tabels.get(id);
    const type = found?.type === SkillType.superBullet ? SkillType.shot : found?.type;
    return found && types.includes(type!) ? found : null;
  }

  getBulletTabelFromActive(id: number): BulletTabel | null {
    const found = this.tabels.get(id);
    return found?.isActive ? found : null;
  }

  /** The views of everything that may be fired. */
  get prefabNames(): string[] {
    return [...this.tabels.values()].map(({ prefabName }) => prefabName);
  }

  // --- Shooters

  getPetById(id: number): Pet2 | null {
    if (this.getBulletTabelById(id, SkillType.shot)) return this.role;
    const isFor = (pet: Pet2) => pet !== this.role && pet.bulletTabel.id === id;
    const found = this.petArr.find(isFor) ?? this.handPetArr.find(isFor);
    if (!found) MyTS.error('getPetById找不到id：', id);
    return found ?? null;
  }

  /** `order` from 1. */
  getMainBulletPetByOrder(order: number): Pet2 | undefined {
    return this.mainBulletPetArr[order - 1];
  }

  addMainBulletByBulletTabel(bulletTabel: BulletTabel): void {
    if (!bulletTabel.isActive) return;
    this.addMainPet(bulletTabel);
    bulletTabel.skillUpCounts++;
  }

  /** For a card that has made the skill active; the card counts its level. */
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
