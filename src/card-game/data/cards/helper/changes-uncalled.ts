import { AttibuteName } from '../../../../core/enums/game.ts';

// Differences between two states of attributes; null when nothing has changed.

export interface AttributeChange {
  type: number;
  value: number;
}

/** The attributes that the line-up shows for one of its places. */
export interface DisplayAttributes {
  index: number;
  attrs: AttributeChange[];
}

const changed = (changes: AttributeChange[]): AttributeChange[] | null => {
  const real = changes.filter(({ value }) => value !== 0);
  return real.length ? real : null;
};

export const GetDisplayAttrbutes = (index: number, known?: DisplayAttributes | null): DisplayAttributes =>
  known ? Object.assign(known, { index }) : { index, attrs: [] };

export function GetDisplayChangeAttrs(
  before: DisplayAttributes | null,
  after: DisplayAttributes,
): AttributeChange[] | null {
  if (!before || before.index !== after.index) return null;
  return changed(before.attrs.map(({ type, value }, i) => ({ type, value: after.attrs[i]!.value - value })));
}

interface Row {
  PropTypes: readonly number[];
  PropValues: readonly number[];
}

export const GetChangeAttrsByConfig = (before: Row, after: Row): AttributeChange[] | null =>
  changed(
    after.PropTypes.map((type, i) => ({ type, value: after.PropValues[i]! - (before.PropValues[i] ?? 0) })),
  );

/** Takes lists whose index 0 is the first attribute. */
export const GetExclusiveChangeAttrs = (
  before: readonly number[],
  after: readonly number[],
): AttributeChange[] | null =>
  changed(
    Array.from({ length: AttibuteName.FinalBeCureAdd }, (_, type) => ({
      type,
      value: (after[type] ?? 0) - (before[type] ?? 0),
    })),
  );

/** Equipment isn't reformed, so that changes no attribute. */
export const OnBatchEquipmentReformChange = (_before: unknown, _after: unknown): number => 0;
