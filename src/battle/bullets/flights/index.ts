import type { FlightType } from '../../../config/kinds.ts';
import { beam, chainLink, flamethrower, focusBeam } from './beams.ts';
import type { Flight } from './flight.ts';
import { chariot, fireDragon, wallLaser } from './rising.ts';
import { shell } from './shell.ts';
import { boxShot, shot } from './shots.ts';
import { burst, ground, momentary } from './standing.ts';
import { tornado, typhoon } from './storms.ts';
import { wheel } from './wheel.ts';

/** By collision type. */
export const flights: Readonly<Record<FlightType, Flight>> = {
  1: shot,
  2: boxShot,
  14: momentary,
  15: beam,
  16: focusBeam,
  17: chainLink,
  18: tornado,
  20: shell,
  21: burst,
  22: wheel,
  23: chariot,
  24: flamethrower,
  25: fireDragon,
  26: typhoon,
  27: wallLaser,
  130: ground,
  200: momentary,
};
