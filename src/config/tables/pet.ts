import { int, list, oneOf, orZero, withDefault } from '../cells.ts';
import { attributes, functionId, itemId, quality, rewards, skillId } from '../game-cells.ts';
import { PetType } from '../kinds.ts';
import { table, unreadTable } from '../table.ts';

export const TablePet = table({
  type: oneOf(...Object.values(PetType)),
  /** The handbook's tab, 0 for other kinds. */
  monsterType: withDefault(oneOf(0, 1, 2, 3), 0),
  itemId,
  /** A partner's shard. */
  spItemId: withDefault(orZero(itemId), 0),
  base_Attr: withDefault(attributes, []),
  skill: withDefault(list(skillId), []),
  skill_effect: withDefault(list(list(int)), [[]]),
});

/** The row's id is the level reached, from 2. */
export const TablePartnerLevelUp = table({ cost: rewards, attr: attributes });

/** The row's id is initial quality x 1000 + quality x 10 + step. */
export const TablePartnerQualityUp = table({
  init_quality: quality,
  quality,
  level: int,
  /** Shards of the partner. */
  cost: int,
  /** Thousandths of the character's attack that the partner has. */
  rate: int,
  attr: attributes,
});

/** The row's id is the role's level. */
export const TableExp = table({
  level: int,
  /** Experience needed for the next level; 0 at the top. */
  exp: int,
  maxFri: withDefault(int, 0),
  award: withDefault(int, 0),
  zjAttri: withDefault(attributes, []),
  /** Functions that are announced at this level. */
  funcShow: withDefault(list(functionId), []),
});

export const TablePartnerUp = unreadTable({
  init_Quality: int,
  quality: int,
  level: int,
  cost: int,
  attr: attributes,
});
export const TableWorldExp = unreadTable({ add: int });
