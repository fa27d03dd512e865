import type { Guild, GuildApplication, GuildMember, Plain } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { GuildRecord } from './guild-record.ts';

/** A guild. Times are in seconds since 1970. */
export class GuildVo extends GuildRecord<Plain<Guild>> {
  id = 0;
  name = '';
  /** Number of the badge. */
  icon = 0;
  level = 0;
  exp = 0;
  /** For the player's own guild: funds towards the next level. */
  fund = 0;
  member_num = 0;
  /** Depends on the guild's level. */
  member_limit = 0;
  leader_name = '';
  /** Shown to players who look for a guild. */
  declaration = '';
  /** Shown to the members. */
  announcement = '';
  /** 1 if applications are waiting; in a list of guilds to join, if the player has applied. */
  has_application = 0;
  /** 0 if players join without approval. */
  auto_check_app = 0;
  /** Lowest level for applications. */
  limit_lv = 0;

  override refushData(wire: Plain<Guild>): void {
    super.refushData(wire);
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
  /** When the member was last online, or 0 for now. */
  offline = 0;
  today_contribution = 0;
  /** Contributions of all time. */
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
