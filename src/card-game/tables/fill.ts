import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import * as tables from './all.ts';

type Tables = typeof tables;
type Row<Table> = Table extends { rows(): (infer R)[] } ? R : never;

/** Rows by table. A row names its keys and what differs from 0, "" or []. */
export type CardRows = { [Name in keyof Tables]?: Partial<Row<Tables[Name]>>[] } & {
  /** Named parameters: each a list of values. */
  parameters?: Record<string, number[]>;
};

/** Gives this game's tables their rows. A table without rows in `rows` is empty afterwards. */
export function fillCardTables({ parameters, ...rows }: CardRows): void {
  for (const [name, table] of Object.entries(tables as Record<string, { fill(rows: object[]): void }>))
    table.fill(rows[name as keyof Tables] ?? []);
  // The live game keeps parameters of its own there
  SystemConfig.data = { ...SystemConfig.data, ...parameters };
}
