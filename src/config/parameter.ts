import { ResTablesConfig } from './ResTablesConfig.ts';

/** A number from `TablePara`, such as a limit, a price or a time. */
export const parameter = (id: number): number => Number(ResTablesConfig.Ins.getTableParaById(id));
