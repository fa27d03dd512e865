import type { RowOf } from '../../config/tables/index.ts';
import { MyTS } from '../core/my-ts.ts';

const SMALL_BOSS = 3;
const BIG_BOSS = 5;
const WORLD_BOSSES = [13, 15];
export const BOTTLE = 50;

/** `positionType` of those that fly. */
export const FLIES = 3;

/** A side leg of this length ends at the field's edge. */
export const BOUNCES = 9999;

/** A kind of enemy. */
export class AnimalTabel {
  declare readonly id: number;
  declare readonly animalType: number;
  declare readonly animalName: string;
  /** 0 strikes the wall itself; otherwise it shoots from a line this far up the field, in thousandths. */
  declare readonly attackRange: number;
  /** Frames from the start of an attack to its damage, and to the wall's shaking. */
  declare readonly damageFrame: number;
  declare readonly hitFrame: number;
  /** 2 walks, 3 flies. */
  declare readonly positionType: number;
  declare readonly blood: number;
  declare readonly damage: number;
  declare readonly armor: number;
  /** Above 0: the share of a hit that gets through, in thousandths. */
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
  /** Units a frame. */
  readonly speedX: number;
  readonly speedY: number;
  /** It starts 1 to either side, 2 to the right, 3 to the left. */
  readonly speedXAttri: number;
  /** Frames of its first side leg, or `BOUNCES`. */
  readonly speedXMoveCounts: number;
  readonly animalScale: number;
  /** Natures that hurt it more, and by how many thousandths. */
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

  /** Comes with a warning, and music of its own. */
  isGiant(): boolean {
    return this.isBigBoss() || this.isWordBoss();
  }

  isBottle(): boolean {
    return this.id === BOTTLE;
  }
}
