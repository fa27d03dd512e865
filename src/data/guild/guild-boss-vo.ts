import type { Plain, S2C_GetGuildBossInfo } from '../../codec/index.ts';
import { GuildRecord } from './guild-record.ts';

/** What the guild's members have done together against today's boss. */
export class GuildBossVo extends GuildRecord<Plain<S2C_GetGuildBossInfo>> {
  totalHurt = 0;
  /** Layers of the damage boost. Each member can add some. */
  stren = 0;
  /** When the boost expires; 0 without one. */
  nxtRstTm = 0;
}
