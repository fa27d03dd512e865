import type { Plain, S2C_GetGuildBossInfo } from '../../codec/index.ts';
import { GuildRecord } from './guild-record.ts';

/** What the members have done about the boss today, together. */
export class GuildBossVo extends GuildRecord<Plain<S2C_GetGuildBossInfo>> {
  totalHurt = 0;
  /** Layers of the boost that each member may add to. */
  stren = 0;
  /** When they lapse; 0 without any. */
  nxtRstTm = 0;
}
