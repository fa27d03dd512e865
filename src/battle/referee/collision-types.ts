import { FlightType } from '../../config/kinds.ts';
import type { Bullet } from '../bullets/bullet.ts';

/** The area in which a bullet hits enemies. */
export enum Area {
  none = 0,
  /** The rectangle between its four corners. */
  turned = 1,
  box = 2,
}

interface CollisionType {
  area: Area;
  /** Has a limited number of hits, and hits no enemy twice. */
  hasHitLimit?: boolean;
  isOver(bullet: Bullet): boolean;
}

/** Exactly 0: a chariot that hits more enemies at once than it has hits left goes on until it leaves the field. */
const hasNoHitsLeft = ({ leftHitCounts }: Bullet) => leftHitCounts === 0;
const isTimeUp = ({ leftFrames }: Bullet) => leftFrames <= 0;
const hasArrived = ({ isArrive }: Bullet) => isArrive;

/**
 * How bullets of each collision type hit, and when they end. Those without an area hit only their target, or release
 * skills that do damage.
 */
export const collisionTypes: Readonly<Record<FlightType, CollisionType>> = {
  [FlightType.shot]: { area: Area.turned, hasHitLimit: true, isOver: hasNoHitsLeft },
  [FlightType.boxShot]: { area: Area.box, hasHitLimit: true, isOver: hasNoHitsLeft },
  [FlightType.strike]: { area: Area.none, isOver: isTimeUp },
  [FlightType.beam]: { area: Area.turned, isOver: isTimeUp },
  [FlightType.focusBeam]: { area: Area.none, isOver: isTimeUp },
  [FlightType.chainLink]: { area: Area.turned, isOver: isTimeUp },
  [FlightType.tornado]: { area: Area.box, isOver: isTimeUp },
  [FlightType.shell]: { area: Area.none, isOver: hasArrived },
  [FlightType.burst]: { area: Area.box, isOver: isTimeUp },
  [FlightType.wheel]: { area: Area.box, isOver: isTimeUp },
  [FlightType.chariot]: { area: Area.box, isOver: hasNoHitsLeft },
  [FlightType.flamethrower]: { area: Area.turned, isOver: isTimeUp },
  [FlightType.fireDragon]: { area: Area.none, isOver: hasArrived },
  [FlightType.typhoon]: { area: Area.box, isOver: isTimeUp },
  [FlightType.wallLaser]: { area: Area.box, isOver: hasArrived },
  [FlightType.ground]: { area: Area.box, isOver: isTimeUp },
  [FlightType.blast]: { area: Area.box, isOver: isTimeUp },
};
