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

  static createVo(wire: Plain<Friend>, listType: FriendListType): FriendVo {
    return new FriendVo(wire, listType);
  }

  private constructor(
    wire: Plain<Friend>,
    public listType: FriendListType,
  ) {
    this.id = wire.id ?? 0;
    this.name = wire.name ?? '';
    this.level = wire.level ?? 0;
    this.vip = wire.vip ?? 0;
    this.power = wire.stage_power || (wire.power ?? 0);
    this.offline = wire.offline ?? 0;
    this.guildName = wire.guild_name ?? '';
    this.head = wire.head ?? 0;
    this.frame = wire.frame ?? 0;
    this.present = wire.present ?? false;
    this.getPresent = wire.getpresent ?? false;
    this.hasApply = wire.applied ?? false;
  }
}
