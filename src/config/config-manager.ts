import { SystemConfig } from './legacy/system-config.ts';
import { ResTablesConfig } from './res-tables-config.ts';

/** Parameters of the card game that the live game still reads. */
const liveParameters = {
  /** The hour at which a day begins. */
  AllResetTime: [0],
  CloneReastTime: [0],
  BattleSpeedTrue: [1],
};

/** Folder of the few tables that are needed before the sign-in. The sign-in loads all others. */
export const FIRST_TABLES = 'table/first';

/** Loads the first tables when the program starts. */
export class ConfigManager {
  readonly resTablesConfig = ResTablesConfig.Ins;

  async initialize(): Promise<void> {
    SystemConfig.data = { ...SystemConfig.data, ...liveParameters };
    await this.resTablesConfig.load(undefined, FIRST_TABLES);
  }
}

export const configManager = new ConfigManager();
