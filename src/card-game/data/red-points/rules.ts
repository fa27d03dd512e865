import { APP } from '../../ground/app.ts';
import type { FunctionType } from '../../tables/enums/functions.ts';
import type { RedPointType as Type } from '../../tables/enums/red-points.ts';

/** Whether a point is lit. `of` says which of several things is meant, from 0, where there are several. */
export type Rule = (of: number) => boolean;
export type Rules = Partial<Record<Type, Rule>>;

/** While the function is closed, nothing waits behind it. */
export function behind<Given extends Rules>(id: FunctionType, rules: Given): Given {
  const guarded = Object.entries(rules).map(([type, rule]) => [
    type,
    (of: number) => APP.Helper.ConditionHelper.IsFunctionOpen(id, true) && rule(of),
  ]);
  return Object.fromEntries(guarded);
}
