import {
  type AddBullet,
  C2S_AddAnimal,
  C2S_AddBullet,
  C2S_AnimalDie,
  C2S_AttackAnimal,
  C2S_BulletOver,
  C2S_BulletSpecialThing,
  C2S_SkillSelect,
  C2S_UseRandom,
  C2S_WallBloodChange,
  type Plain,
} from '../../codec/index.ts';
import { report } from '../../net/messages.ts';
import { MyTS } from './my-ts.ts';
import { importantStream, seedFromDealt, vipStream } from './random-stream.ts';
import type { RandomStru } from './random-stru.ts';

const BASES = { pet: 100000, bullet: 200000, animal: 300000 };

/** How many reports of each kind went out since the program started. */
const counts = {
  varUseRandom: 0,
  varAddBullet: 0,
  varBulletSpecialThing: 0,
  varBulletOver: 0,
  varAddAnimal: 0,
  varAnimalDie: 0,
  varDamageAnimal: 0,
};

type Flight = Omit<Plain<AddBullet>, 'frame'>;

export interface BloodChange {
  /** 1 a bullet, 2 and 3 heals, 5 the wall strikes back, 11 and 21 heals by rules, 15 an instant kill. */
  type: number;
  /** Negative for damage. */
  damage: number;
  totalCollisionCount: number;
  unitId: number;
  animalPosX: number;
  animalPosY: number;
  /** The bullet's unit id and place, when one has done it. */
  bulletId?: number;
  bulletPosX?: number;
  bulletPosY?: number;
}

/**
 * What the battle gets from the server and tells it. Each thing is told as it happens, in a message of its own; the
 * server fights the battle again by these reports.
 */
export class DataHandle {
  private static id = 1;

  static reset(): void {
    DataHandle.id = 1;
    importantStream.reset();
    vipStream.reset();
  }

  // --- Numbers

  /** Kept when the first batch of both streams has come: nothing of the battle may be drawn before. */
  static async intRandomValue(): Promise<void> {
    const first = [importantStream, vipStream].map(
      (stream) => new Promise<void>((resolve) => (stream.onDealt = resolve)),
    );
    importantStream.request();
    vipStream.request();
    await Promise.all(first);
    seedFromDealt();
  }

  static getImportantRandomStru(): RandomStru {
    return importantStream.next();
  }

  static getVIPRandomStru(): RandomStru {
    return vipStream.next();
  }

  /** A new unit's number, by which reports name it. */
  static serverId(kind: keyof typeof BASES): number {
    return BASES[kind] + ++DataHandle.id;
  }

  // --- Reports

  /** `tp` 1: what happens to units, 2: cards and who comes, 3: abyss rules, 5: what these rules do. */
  static useRandom(
    tp: number,
    useTo: string,
    id1: number,
    id2: number,
    randomStruId: number,
    randomStruValue: number,
    compareValue1: number,
    compareValue2?: number,
  ): void {
    counts.varUseRandom++;
    const by = { id1, id2, randomStruId, randomStruValue, compareValue1, compareValue2 };
    report(C2S_UseRandom, { data: [{ frame: MyTS.frame, tp, useTo, ...by }] });
  }

  static addBullet(flight: Flight): void {
    counts.varAddBullet++;
    report(C2S_AddBullet, { data: [{ ...flight, frame: MyTS.frame }] });
  }

  static bulletOver(unitId: number, bulletId: number, skillName: string): void {
    counts.varBulletOver++;
    const data = [{ frame: MyTS.frame, unitId, bulletId, skillName }];
    report(C2S_BulletOver, { data });
  }

  static bulletSpecialThing(type: string, value: number): void {
    counts.varBulletSpecialThing++;
    report(C2S_BulletSpecialThing, { type, value });
  }

  static addAnimal(
    unitId: number,
    stageAniamlId: number,
    animalId: number,
    posX: number,
    posY: number,
  ): void {
    counts.varAddAnimal++;
    const data = [{ unitId, stageAniamlId, animalId, posX, posY }];
    report(C2S_AddAnimal, { data });
  }

  static animalDie(unitId: number): void {
    counts.varAnimalDie++;
    const data = [{ bframe: 0, dframe: MyTS.frame, unitId }];
    report(C2S_AnimalDie, { data });
  }

  static animalBloodChange(change: BloodChange): void {
    if (change.damage === 0) return;
    counts.varDamageAnimal++;
    const record = { ...change, frame: MyTS.frame, damage: Math.trunc(change.damage) };
    report(C2S_AttackAnimal, { animalDamageStruArr: [record] });
  }

  /** `selectCounts`: the picks before this one. */
  static selectSkill(selectCounts: number, selectSkillId: number): void {
    report(C2S_SkillSelect, { selectCounts, selectSkillId });
  }

  /** `type` 1: a strike, 2 to 6: heals. The wall's blood has changed already. */
  static wallBloodChange(unitId: number, type: number, damage: number): void {
    if (damage === 0) return;
    const { frame, leftBlood } = MyTS;
    report(C2S_WallBloodChange, { frame, unitId, type, damage, leftBlood });
  }

  /** For the log at a battle's end. */
  static traceCounts(): void {
    MyTS.trace('totalFrame:', MyTS.frame);
    for (const [name, count] of Object.entries(counts)) MyTS.trace(`${name}:`, count);
  }
}
