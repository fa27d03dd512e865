import type { Parameter } from './parameter-ids.ts';
import { ResTablesConfig } from './res-tables-config.ts';

/** A number from `TablePara`, such as a limit, a price or a time: `parameter(Parameter.EnergyCap)`. */
export const parameter = (id: Parameter): number => Number(ResTablesConfig.Ins.getTableParaById(id));
