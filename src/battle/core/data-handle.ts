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
import type { BloodChange } from './blood-change.ts';
import { MyTS } from './my-ts.ts';
import { importantStream, seedFromDealt, vipStream } from './random-stream.ts';
import type { RandomStru } from './random-stru.ts';

const FIRST_IDS = { pet: 100000, bullet: 200000, animal: 300000 };

/** Reports sent since the program started, by kind. They are logged at a battle's end. */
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

/**
 * The battle's exchange with the server: random numbers come in, reports go out. Each event is reported as it
 * happens, in a message of its own; the server checks the battle by these reports.
 */
export class DataHandle {
  private static id = 1;

  static reset(): void {
    DataHandle.id = 1;
    importantStream.reset();
    vipStream.reset();
  }

  // --- Random numbers

  /** Resolves when both streams have received their first numbers. The battle may draw none before. */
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

  /** A new unit id, by which reports name the unit. */
  static serverId(kind: keyof typeof FIRST_IDS): number {
    return FIRST_IDS[kind] + ++DataHandle.id;
  }

  // --- Reports

  /**
   * `tp`: what the number decides. 1 events of units, 2 cards and which enemies come, 3 the abyss rules, 5 their
   * effects.
   */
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

  /** `selectCounts`: card picks before this one. */
  static selectSkill(selectCounts: number, selectSkillId: number): void {
    report(C2S_SkillSelect, { selectCounts, selectSkillId });
  }

  /**
   * `type`: a `Cause` of `wall-blood.ts`. Call it after the wall's blood has changed: the report holds what is left.
   */
  static wallBloodChange(unitId: number, type: number, damage: number): void {
    if (damage === 0) return;
    const { frame, leftBlood } = MyTS;
    report(C2S_WallBloodChange, { frame, unitId, type, damage, leftBlood });
  }

  /** Logs the number of reports at a battle's end. */
  static traceCounts(): void {
    MyTS.trace('totalFrame:', MyTS.frame);
    for (const [name, count] of Object.entries(counts)) MyTS.trace(`${name}:`, count);
  }
}
