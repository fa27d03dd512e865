import { tableRows } from '../tools/content/tables.ts';

/** The same rows that the client has. */
export const tables = tableRows();
