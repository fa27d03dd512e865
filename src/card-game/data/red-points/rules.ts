import { APP } from '../../ground/app.ts';
import type { FunctionType } from '../../tables/enums/functions.ts';
import type { RedPointType as Type } from '../../tables/enums/red-points.ts';

/** Whether a red point is on. `of` selects one of several things, from 0. */
export type Rule = (of: number) => boolean;
export type Rules = Partial<Record<Type, Rule>>;

/** Adds a condition to rules: they are off while the function is closed. */
export function whileOpen<Given extends Rules>(id: FunctionType, rules: Given): Given {
  const guarded = Object.entries(rules).map(([type, rule]) => [
    type,
    (of: number) => APP.Helper.ConditionHelper.IsFunctionOpen(id, true) && rule(of),
  ]);
  return Object.fromEntries(guarded);
}
