/*
 * Asks `ConditionHelper` whether the honour function can be shown, and whether it is open.
 */
import { APP } from '../../../ground/app.ts';
import { FunctionType } from '../../../tables/enums/functions.ts';

export const IsHonorCanShow = (): boolean => APP.Helper.ConditionHelper.IsFunctionCanShow(FunctionType.Honor);
export const IsCharacterOpenHonor = (): boolean =>
  APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Honor, true);
