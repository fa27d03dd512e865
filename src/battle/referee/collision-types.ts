import { FlightType } from '../../config/kinds.ts';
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
  [FlightType.shot]: { area: Area.turned, isSpent: true, isOver: isUsedUp },
  [FlightType.boxShot]: { area: Area.box, isSpent: true, isOver: isUsedUp },
  [FlightType.strike]: { area: Area.none, isOver: isPast },
  [FlightType.beam]: { area: Area.turned, isOver: isPast },
  [FlightType.focusBeam]: { area: Area.none, isOver: isPast },
  [FlightType.chainLink]: { area: Area.turned, isOver: isPast },
  [FlightType.tornado]: { area: Area.box, isOver: isPast },
  [FlightType.shell]: { area: Area.none, isOver: isThere },
  [FlightType.burst]: { area: Area.box, isOver: isPast },
  [FlightType.wheel]: { area: Area.box, isOver: isPast },
  [FlightType.chariot]: { area: Area.box, isOver: isUsedUp },
  [FlightType.flamethrower]: { area: Area.turned, isOver: isPast },
  [FlightType.fireDragon]: { area: Area.none, isOver: isThere },
  [FlightType.typhoon]: { area: Area.box, isOver: isPast },
  [FlightType.wallLaser]: { area: Area.box, isOver: isThere },
  [FlightType.ground]: { area: Area.box, isOver: isPast },
  [FlightType.blast]: { area: Area.box, isOver: isPast },
};
