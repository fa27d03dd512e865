import { FlightType } from '../../../config/kinds.ts';
import { beam, chainLink, flamethrower, focusBeam } from './beams.ts';
import type { Flight } from './flight.ts';
import { chariot, fireDragon, wallLaser } from './rising.ts';
import { shell } from './shell.ts';
import { boxShot, shot } from './shots.ts';
import { burst, ground, singleFrame } from './standing.ts';
import { tornado, typhoon } from './storms.ts';
import { wheel } from './wheel.ts';

/** The flight of each collision type. */
export const flights: Readonly<Record<FlightType, Flight>> = {
  [FlightType.shot]: shot,
  [FlightType.boxShot]: boxShot,
  [FlightType.strike]: singleFrame,
  [FlightType.beam]: beam,
  [FlightType.focusBeam]: focusBeam,
  [FlightType.chainLink]: chainLink,
  [FlightType.tornado]: tornado,
  [FlightType.shell]: shell,
  [FlightType.burst]: burst,
  [FlightType.wheel]: wheel,
  [FlightType.chariot]: chariot,
  [FlightType.flamethrower]: flamethrower,
  [FlightType.fireDragon]: fireDragon,
  [FlightType.typhoon]: typhoon,
  [FlightType.wallLaser]: wallLaser,
  [FlightType.ground]: ground,
  [FlightType.blast]: singleFrame,
};
