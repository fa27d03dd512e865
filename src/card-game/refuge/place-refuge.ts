/*
 * Registers the refuge as a place as soon as the module loads, so importing it is enough and it
 * exports nothing. `lit` turns the chosen red points into the `hasNews` check, which no other red
 * point reaches.
 */
import { lit } from '../data/red-points/red-points.ts';
import { registerPlace } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

/** Rewards that can be taken. Other red points show only inside the refuge. */
const NEWS = [
  Type.Sanctuary_Can_Get_Stamina,
  Type.GirlShowerAwardGet,
  Type.SpecialDateWithGirl,
  Type.Patrol_Have_Free_Area,
  Type.Tower_War_Token,
  Type.Team_Arena_Reward,
  Type.Team_Arena_Daily_Reward,
  Type.Invasion_CanGet_Award,
] as const;

registerPlace({
  screen: 'BIZSanctuaryNew',
  name: '庇护所',
  picture: 'place/shelter',
  at: 'row',
  order: 4,
  opensWith: FunctionType.Recovery,
  hasNews: lit(...NEWS),
});
