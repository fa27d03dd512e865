import { SystemConfig } from '../../config/legacy/system-config.ts';
import { AttibuteName as A } from '../../core/enums/game.ts';
import type { Attributes } from './card.ts';

// Sums of attributes, and the combat power that they give. Its weights (`CE_Ratios`) and the rates that everyone has
// (`Base_ExtraProps`) are in `content/card-game/tables/parameters.ts`.

export function noAttributes(): Attributes {
  const none: Attributes = { [A.Rage]: 0 };
  for (let id = 1; id <= A.FinalBeCureAdd; id++) none[id] = 0;
  return none;
}

/** Adds `source` to `target`, without the anger: only passives change that. */
export function addAttributes(target: Attributes, source: Attributes): void {
  for (let id = 1; id <= A.FinalBeCureAdd; id++) target[id]! += source[id]!;
}

/** Attributes in a table row: ids and values in parallel lists. */
export interface AttributeRow {
  PropTypes: readonly number[];
  PropValues: readonly number[];
}

/** The sum of the rows. Missing rows count as nothing. */
export function attributesOf(...rows: (AttributeRow | null | undefined)[]): Attributes {
  const sum = noAttributes();
  for (const row of rows) row?.PropTypes.forEach((id, i) => (sum[id]! += row.PropValues[i]!));
  return sum;
}

/** A value of a parameter that is given in thousandths. */
const fraction = (parameter: string, place: number) => (SystemConfig.Get(parameter)?.[place] ?? 0) / 1000;

/** Attributes in points, with those that raise them by a share. */
export const PERCENT_OF: Partial<Record<number, A>> = {
  [A.HP]: A.HPPercent,
  [A.ATK]: A.ATKPercent,
  [A.MAT]: A.MATPercent,
  [A.DEF]: A.DEFPercent,
  [A.MDF]: A.MDFPercent,
};
/** In the order of the parameter `Base_ExtraProps`. */
const RATES = [A.HIT, A.AVD, A.CRT, A.BLK, A.CRD];

/**
 * The attribute as screens show it and fights use it: with its percentage bonus, or with the base rate that everyone
 * has.
 */
export function finalValue(id: A, attributes: Attributes): number {
  const value = attributes[id]!;
  const percent = PERCENT_OF[id];
  if (percent) return value * (1 + attributes[percent]!);
  const rate = RATES.indexOf(id);
  return rate < 0 ? value : value + fraction('Base_ExtraProps', rate);
}

/**
 * The combat power of attributes. Life, attack and defence count with their percentages, unless `valueIn` reads them
 * otherwise.
 */
export function powerOf(attributes: Attributes, valueIn = finalValue): number {
  const ratio = (place: number) => fraction('CE_Ratios', place);
  const value = (id: A) => valueIn(id, attributes);
  const base =
    value(A.HP) * ratio(0) +
    (value(A.ATK) + value(A.MAT)) * ratio(1) +
    (value(A.DEF) + value(A.MDF)) * ratio(2);
  const rates = [...RATES, A.DamageOutputAdd, A.DamageGetReduce].reduce(
    (sum, id) => sum + attributes[id]!,
    0,
  );
  const versusPlayers = (attributes[A.PVPDamageAdd]! + attributes[A.PVPDamageReduce]!) * ratio(3);
  return Math.floor(base * (1 + rates + versusPlayers));
}
