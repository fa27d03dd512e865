import type { Guild, GuildApplication, GuildMember, Plain } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { GuildRecord } from './guild-record.ts';

/** Times are in seconds of the server's clock. */
export class GuildVo extends GuildRecord<Plain<Guild>> {
  id = 0;
  name = '';
  /** The number of its badge. */
  icon = 0;
  level = 0;
  exp = 0;
  /** Of the player's own guild: what it has towards its next level. */
  fund = 0;
  member_num = 0;
  /** What its level allows. */
  member_limit = 0;
  leader_name = '';
  /** For players who look for a guild. */
  declaration = '';
  /** For the members. */
  announcement = '';
  /** 1 while applications wait; in a list of guilds to join: once the player has applied. */
  has_application = 0;
  /** 0: players join without approval. */
  auto_check_app = 0;
  /** The lowest level that may apply. */
  limit_lv = 0;

  override refushData(told: Plain<Guild>): void {
    super.refushData(told);
    const row = ResTablesConfig.Ins.getTableGangById(this.level);
    if (row) this.member_limit = row.maxPeople;
  }
}

export class GuildMemberVo extends GuildRecord<Plain<GuildMember>> {
  uid = 0;
  name = '';
  level = 1;
  /** A `GangPosition`. */
  position = 0;
  head = 0;
  frame = 0;
  power = 0;
  /** 0 while online, else when the member has left. */
  offline = 0;
  today_contribution = 0;
  /** Of all time. */
  max_contribution = 0;
}

export class GuildApplicationVo extends GuildRecord<Plain<GuildApplication>> {
  uid = 0;
  name = '';
  level = 1;
  head = 0;
  frame = 0;
  power = 0;
  offline = 0;
}
