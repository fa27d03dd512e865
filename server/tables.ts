import { tableRows } from '../content/tables/rows.ts';

/** The same rows that the client has. */
export const tables = tableRows();
