import { isAnyLit, isLit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

/** A reward waits, or the cup for a team. */
const NEWS = [
  Type.CoopInvitationTaskRedot,
  Type.CoopInvitationWarTokenRedot,
  Type.LimitCopy_CanGet_Award,
  Type.MagicCubeBigReward,
  Type.MagicCubeStageReward,
  Type.Race_Battle,
] as const;

registerPlace({
  screen: 'BIZOutings',
  name: '出门走走',
  picture: 'place/outing',
  at: 'row',
  order: 6,
  opensWith: FunctionType.Outings,
  hasNews: () =>
    isAnyLit(NEWS) ||
    APP.DATA.CoopInvitation.NewStageUnlock().some((map) => isLit(Type.Coop_Invitation_New_Stage, map)),
});
