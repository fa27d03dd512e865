import { SystemConfig } from '../../config/legacy/SystemConfig.ts';

/** The first value of a parameter: most have no other. */
export const settingOf = (name: string): number => SystemConfig.Get(name)?.[0] ?? 0;
