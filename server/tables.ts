import { tableRows } from '../content/tables/rows.ts';
import type { Parameter } from '../src/config/parameter-ids.ts';

export { Parameter } from '../src/config/parameter-ids.ts';

/** The content tables, with the same rows as on the client. */
export const tables = tableRows();

/** A number such as a limit, a price or a time: `parameter(Parameter.EnergyCap)`. */
export const parameter = (id: Parameter): number => Number(parameterText(id));

/** A parameter that holds more than one number, such as hours or prices. */
export const parameterText = (id: Parameter): string => tables.TablePara[id]!.value;
