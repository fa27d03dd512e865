/*
 * Maps each mode's screen to a function that tells, at the moment it is called, whether a red
 * point is lit for it.
 */
import { isLit, lit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';

/** Red points of the limited-time modes, by screen. */
export const outingNews: Readonly<Record<string, () => boolean>> = {
  // New stages have a red point per map, so the unlocked maps are fetched again at each call.
  BIZCoopStageMapManger: () =>
    isLit(Type.CoopInvitationTaskRedot) ||
    isLit(Type.CoopInvitationWarTokenRedot) ||
    APP.DATA.CoopInvitation.NewStageUnlock().some((map) => isLit(Type.Coop_Invitation_New_Stage, map)),
  BIZLimitCopy: lit(Type.LimitCopy_CanGet_Award),
  BIZMagicCubeWorld: lit(Type.MagicCubeBigReward, Type.MagicCubeStageReward),
  BIZRaceBattle_SignUp: lit(Type.Race_Battle),
};
