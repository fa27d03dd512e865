import { SystemConfig } from './legacy/SystemConfig.ts';
import { ResTablesConfig } from './ResTablesConfig.ts';

/** Parameters of the card game that the live game still reads. */
const liveParameters = {
  /** The hour at which a day begins. */
  AllResetTime: [0],
  CloneReastTime: [0],
  BattleSpeedTrue: [1],
};

/** The few tables that the sign-in reads: all others come while the player is there. */
export const FIRST_TABLES = 'table/first';

/** Start-up's handle on the tables. */
export class ConfigManager {
  readonly resTablesConfig = ResTablesConfig.Ins;

  async initialize(): Promise<void> {
    SystemConfig.data = { ...SystemConfig.data, ...liveParameters };
    await this.resTablesConfig.load(undefined, FIRST_TABLES);
  }
}

declare global {
  var configManager: ConfigManager;
}

// The first scene finds it by this name
globalThis.configManager = new ConfigManager();
