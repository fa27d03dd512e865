import type { Row, RowSeed } from '../table.ts';
import * as activity from './activity.ts';
import * as battle from './battle.ts';
import * as equipment from './equipment.ts';
import * as goods from './goods.ts';
import * as growth from './growth.ts';
import * as guild from './guild.ts';
import * as pet from './pet.ts';
import * as skill from './skill.ts';
import * as system from './system.ts';

/** Every content table, under the name of its asset. */
export const tables = {
  ...system,
  ...battle,
  ...skill,
  ...goods,
  ...equipment,
  ...growth,
  ...pet,
  ...activity,
  ...guild,
};

type Tables = typeof tables;
export type TableName = keyof Tables;

/** A row of the named table. */
export type RowOf<N extends TableName> = Row<Tables[N]>;
export type RowSeedOf<N extends TableName> = RowSeed<Tables[N]>;

/** The rows of a table by id, as a number or as text. Loops run through them in ascending order of their ids. */
export type Rows<N extends TableName> = Record<number | string, RowOf<N>>;
