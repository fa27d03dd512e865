import type { RowOf } from '../../config/tables/index.ts';
import { MyTS } from '../core/my-ts.ts';

const SMALL_BOSS = 3;
const BIG_BOSS = 5;
const WORLD_BOSSES = [13, 15];
export const BOTTLE = 50;

/** `positionType` of flying enemies. */
export const FLIES = 3;

/** `speedXMoveCounts` of enemies that turn only at the edges of the field. */
export const BOUNCES = 9999;

/** A kind of enemy: its row of `animalTable` (`content/tables/battle/enemies`), with values ready for the battle. */
export class AnimalTabel {
  declare readonly id: number;
  declare readonly animalType: number;
  declare readonly animalName: string;
  /** 0: attacks the wall itself. Otherwise it stops this far above the wall and shoots, in thousandths of the field. */
  declare readonly attackRange: number;
  /** Frames from the start of an attack until its damage, and until the wall shakes. */
  declare readonly damageFrame: number;
  declare readonly hitFrame: number;
  /** 2 walks, 3 flies. */
  declare readonly positionType: number;
  declare readonly blood: number;
  declare readonly damage: number;
  declare readonly armor: number;
  /** Above 0: the share of each hit that gets through, in thousandths. */
  declare readonly reduceDamage: number;
  declare readonly dodge: number;
  declare readonly energy: number;
  declare readonly attackFrame: number;
  declare readonly prefabName: string;
  declare readonly attackPrefab: string;
  declare readonly resistFrost: number;
  declare readonly resistVertigo: number;
  declare readonly resistParalysis: number;
  declare readonly resistCombustiono: number;
  declare readonly resistModerate: number;
  declare readonly resistBleed: number;
  declare readonly resistRepel: number;
  declare readonly resistTraction: number;

  readonly attackRangePosY: number;
  /** Units per frame. */
  readonly speedX: number;
  readonly speedY: number;
  /** Its first step to the side: 1 random, 2 right, 3 left. */
  readonly speedXAttri: number;
  /** Frames until it first turns to the other side, or `BOUNCES`. */
  readonly speedXMoveCounts: number;
  readonly animalScale: number;
  /** Natures to which the enemy is weak, and their extra damage in thousandths. */
  readonly fearNatureTypeArr: number[] = [];
  readonly fearNatureValueArr: number[] = [];
  readonly resistNatureArr: number[];

  constructor(row: RowOf<'animalTable'>) {
    const { speedX, speedY, animalScale, fearNature, resistNature, ...asTheyStand } = row;
    Object.assign(this, asTheyStand);
    this.attackRangePosY = MyTS.minPosY + ((MyTS.maxPosY - MyTS.minPosY) * row.attackRange) / 1000;
    const [speed = 0, start = 1, leg = BOUNCES] = speedX.split('_').map(Number);
    this.speedX = speed / 1000;
    this.speedXAttri = start;
    this.speedXMoveCounts = leg;
    this.speedY = speedY / 1000;
    this.animalScale = animalScale / 1000;
    for (const fear of fearNature ? fearNature.split('_') : []) {
      const [nature, value] = fear.split(':').map(Number);
      if (value === undefined) MyTS.error('动物表id=', row.id, '的fearNature配置出错。');
      this.fearNatureTypeArr.push(nature!);
      this.fearNatureValueArr.push(value ?? 0);
    }
    this.resistNatureArr = resistNature.split('_').map(Number);
  }

  isBoss(): boolean {
    return this.isSmalllBoss() || this.isBigBoss() || this.isWordBoss();
  }

  isSmalllBoss(): boolean {
    return this.animalType === SMALL_BOSS;
  }

  isBigBoss(): boolean {
    return this.animalType === BIG_BOSS;
  }

  isWordBoss(): boolean {
    return WORLD_BOSSES.includes(this.animalType);
  }

  /** The boss warning and the boss music announce this enemy. */
  isGiant(): boolean {
    return this.isBigBoss() || this.isWordBoss();
  }

  isBottle(): boolean {
    return this.id === BOTTLE;
  }
}
