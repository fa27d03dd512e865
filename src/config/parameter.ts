import { ResTablesConfig } from './ResTablesConfig.ts';

/** A number by which the game is tuned: a limit, a price, a time. */
export const parameter = (id: number): number => Number(ResTablesConfig.Ins.getTableParaById(id));
