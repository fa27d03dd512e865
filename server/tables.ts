import { tableRows } from '../content/tables/rows.ts';

/** The same rows that the client has. */
export const tables = tableRows();

/** A number by which the game is tuned: a limit, a price, a time. */
export const parameter = (id: number): number => Number(tables.TablePara[id]!.value);
