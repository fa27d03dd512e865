import type { FlightType } from '../../config/kinds.ts';
import type { Bullet } from '../bullets/bullet.ts';

/** What a bullet touches: everybody within the area that it covers, or nobody. */
export enum Area {
  none = 0,
  /** The rectangle between its four corners. */
  turned = 1,
  box = 2,
}

interface CollisionType {
  area: Area;
  /** Hits nobody twice, and nobody more once its hits are used up. */
  isSpent?: boolean;
  isOver(bullet: Bullet): boolean;
}

/** Exactly: a chariot that rolls over more enemies at once than it has hits left goes on until it leaves the field. */
const isUsedUp = ({ leftHitCounts }: Bullet) => leftHitCounts === 0;
const isPast = ({ leftFrames }: Bullet) => leftFrames <= 0;
const isThere = ({ isArrive }: Bullet) => isArrive;

/** How bullets of each collision type hit and end. Those that touch nobody hit their target, or what they let off does. */
export const collisionTypes: Readonly<Record<FlightType, CollisionType>> = {
  1: { area: Area.turned, isSpent: true, isOver: isUsedUp },
  2: { area: Area.box, isSpent: true, isOver: isUsedUp },
  14: { area: Area.none, isOver: isPast },
  15: { area: Area.turned, isOver: isPast },
  16: { area: Area.none, isOver: isPast },
  17: { area: Area.turned, isOver: isPast },
  18: { area: Area.box, isOver: isPast },
  20: { area: Area.none, isOver: isThere },
  21: { area: Area.box, isOver: isPast },
  22: { area: Area.box, isOver: isPast },
  23: { area: Area.box, isOver: isUsedUp },
  24: { area: Area.turned, isOver: isPast },
  25: { area: Area.none, isOver: isThere },
  26: { area: Area.box, isOver: isPast },
  27: { area: Area.box, isOver: isThere },
  130: { area: Area.box, isOver: isPast },
  200: { area: Area.box, isOver: isPast },
};
