import { int, list, oneOf, tuple, withDefault } from '../cells.ts';
import { attributes, quality, rewards } from '../game-cells.ts';
import { table } from '../table.ts';

const part = oneOf(1, 2, 3, 4, 5, 6);
const grade = oneOf(1, 2, 3, 4, 5, 6, 7, 8, 9, 10);

/** The row's id is the item's, as for gems and runes. */
export const TableEquip = table({ part, grade, init_attrs: withDefault(attributes, []) });

/** Strengthening of the parts, whatever is worn on them. */
export const TableEquipIntensify = table({
  intensify_level: int,
  part,
  add_attrs: attributes,
  intensify_consume: rewards,
});

/** Quality steps; a grade's rows ascend by quality and then level. */
export const TableEquipQualityUp = table({
  grade,
  quality,
  level: int,
  cost: rewards,
  /** Replaces the attributes of the step before. */
  base_attr: attributes,
  /** [slot, value]; the equipment itself says which attribute a slot carries. */
  extra_attr: list(tuple(int, int)),
});

export const TableGem = table({ part, attr: attributes });

export const TableRune = table({
  slot: oneOf(1, 2, 3, 4, 5, 6, 7, 8, 9, 10),
  weight: withDefault(int, 0),
  attr: attributes,
});
