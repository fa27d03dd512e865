/**
 * Named parameters of the card game: a row is the list of a parameter's values. Most are in
 * `content/card-game/tables/parameters.ts`, those of the camp and of modes in the files beside it.
 */
export class SystemConfig extends Array<number> {
  static data?: Record<string, number[]>;

  static Get(name: string): number[] | undefined {
    return SystemConfig.data?.[name];
  }
}

/** The first value of a parameter. Most have only this one. */
export const settingOf = (name: string): number => SystemConfig.Get(name)?.[0] ?? 0;
