import { isAnyLit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

registerPlace({
  /** Opens the player's camp, or the list of camps. May be read before the player's records exist. */
  get screen() {
    return APP.DATA?.Campsite?.GetSelfCampsite() ? ('BIZCampsiteMap' as const) : ('BIZCampJoin' as const);
  },
  name: '营地',
  picture: 'place/camp',
  at: 'row',
  order: 3,
  opensWith: FunctionType.Camp,
  hasNews: () =>
    // New applications or red packets
    !!APP.DATA.Campsite.camp?.applies ||
    APP.DATA.Campsite.hasRedBag() ||
    (APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Abysm, true) &&
      APP.DATA.Abysm.ISShowRedPoint()) ||
    isAnyLit([Type.Camp_Activity_Boss_Time, Type.Camp_Activity_Exam_Time, Type.AbysmBox]),
});
