import { SystemConfig } from '../../config/legacy/system-config.ts';
import * as tables from './all.ts';

type Tables = typeof tables;
type Row<Table> = Table extends { rows(): readonly (infer R)[] } ? R : never;

/** Rows by table. A row contains its keys and the values that differ from 0, "" or []. */
export type CardRows = { [Name in keyof Tables]?: Partial<Row<Tables[Name]>>[] } & {
  /** Named parameters, each a list of numbers. */
  parameters?: Record<string, number[]>;
};

/** Fills this game's tables. A table without rows in `rows` becomes empty. */
export function fillCardTables({ parameters, ...rows }: CardRows): void {
  for (const [name, table] of Object.entries(tables as Record<string, { fill(rows: object[]): void }>))
    table.fill(rows[name as keyof Tables] ?? []);
  // The live game's parameters are also there
  SystemConfig.data = { ...SystemConfig.data, ...parameters };
}
