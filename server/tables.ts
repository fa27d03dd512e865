import { tableRows } from '../content/tables/rows.ts';

/** The content tables, with the same rows as on the client. */
export const tables = tableRows();

/** A number from the parameter table, such as a limit, a price or a time: see `content/tables/system/parameters.ts`. */
export const parameter = (id: number): number => Number(tables.TablePara[id]!.value);
