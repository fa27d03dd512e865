import type { Friend, Plain } from '../../codec/index.ts';

/** The list to which an entry belongs. */
export enum FriendListType {
  Recent = -1,
  Friend = 0,
  Request = 1,
  Recommended = 2,
  Found = 3,
  Blocked = 4,
}

/** Another player in the lists of friends, requests, recommendations … */
export class FriendVo {
  readonly id: number;
  readonly name: string;
  readonly level: number;
  readonly vip: number;
  readonly power: number;
  /** When the player was last online, in seconds since 1970, or 0 for now. */
  readonly offline: number;
  readonly guildName: string;
  readonly head: number;
  readonly frame: number;
  /** A gift can be sent to this player. */
  present: boolean;
  /** A gift from this player can be collected. */
  readonly getPresent: boolean;
  /** A friend request was sent to this player. */
  hasApply: boolean;

  static createVo(told: Plain<Friend>, listType: FriendListType): FriendVo {
    return new FriendVo(told, listType);
  }

  private constructor(
    told: Plain<Friend>,
    public listType: FriendListType,
  ) {
    this.id = told.id ?? 0;
    this.name = told.name ?? '';
    this.level = told.level ?? 0;
    this.vip = told.vip ?? 0;
    this.power = told.stage_power || (told.power ?? 0);
    this.offline = told.offline ?? 0;
    this.guildName = told.guild_name ?? '';
    this.head = told.head ?? 0;
    this.frame = told.frame ?? 0;
    this.present = told.present ?? false;
    this.getPresent = told.getpresent ?? false;
    this.hasApply = told.applied ?? false;
  }
}
