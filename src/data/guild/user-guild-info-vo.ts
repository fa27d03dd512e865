import type { Plain, UserGuildDonationInfo, UserGuildInfo } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { HOUR } from '../../core/time/calendar.ts';
import { toast } from '../../net/feedback.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import { GuildRecord } from './guild-record.ts';

const MINUTE = 60;
const MAY_APPLY_IN = 1000095; // 后才能申请加入公会!
const MAY_FOUND_IN = 1000406; // 后才能创建公会！

/** The player's own guild data. It exists without a guild, too. */
export class UserGuildInfoVo extends GuildRecord<Plain<UserGuildInfo>> {
  /** A `GangPosition`. */
  position = 0;
  /** When the player can apply to a guild again, or found one. */
  next_join = 0;
  next_create = 0;
  /** When he joined his guild; 0 if that isn't known. */
  JoinTime = 0;
  /** Boosts against the guild boss that the player has bought today. */
  stren = 0;
  /** The player's damage to the guild boss today. */
  total_hurt = 0;
  auto_check_app = 0;
  /** Today's donations: `donate_num` paid ones and `freeNum` free ones. */
  private donation_info: Plain<UserGuildDonationInfo> = {};
  /** Rows of `TableHurtReward` that were claimed today. */
  readonly bossrd = new Set<number>();
  private updatedAt = 0;
  /** Number of messages that have updated this record. */
  private updates = 0;

  override refushData({ bossrd = [], ...wire }: Plain<UserGuildInfo>): void {
    super.refushData(wire);
    this.updates++;
    const now = APP.TIME.Now();
    if (this.updatedAt && !APP.TIME.IsSameDay(this.updatedAt, now)) this.bossrd.clear();
    this.updatedAt = now;
    for (const { k = 0 } of bossrd) this.bossrd.add(k);
  }

  getBossReward(id: number): void {
    this.bossrd.add(id);
  }

  /**
   * Counts one of today's uses after its reply: call the returned function then. It does nothing if the server has
   * sent the record since the request, as that includes this use.
   */
  countOnReply(field: 'donate_num' | 'free_donate_num' | 'stren'): () => void {
    const { updates } = this;
    return () => {
      if (this.updates === updates) this[field]++;
    };
  }

  get donate_num(): number {
    return this.donation_info.donate_num ?? 0;
  }
  set donate_num(count: number) {
    this.donation_info.donate_num = count;
  }

  get free_donate_num(): number {
    return this.donation_info.freeNum ?? 0;
  }
  set free_donate_num(count: number) {
    this.donation_info.freeNum = count;
  }

  /** Whether the player can apply to a guild now. If not, a toast shows the remaining time. */
  isCanApplayJoinGang(): boolean {
    return isOver(this.next_join - APP.TIME.Now(), MAY_APPLY_IN, 1);
  }

  isCanCreateGang(): boolean {
    return isOver(this.next_create - APP.TIME.RealNow(), MAY_FOUND_IN);
  }
}

function isOver(wait: number, text: number, seconds?: number): boolean {
  if (!GameSocket.Ins.getSocket()) return false;
  if (wait <= 0) return true;
  toast(inLargestUnit(wait) + textOf(text), seconds);
  return false;
}

/** A duration in its largest unit only. */
function inLargestUnit(seconds: number): string {
  const words = APP.moreLanguageMgr;
  if (seconds >= HOUR) return Math.floor(seconds / HOUR) + words.getHour();
  if (seconds >= MINUTE) return Math.floor(seconds / MINUTE) + words.getMin();
  return Math.floor(seconds) + words.getSec();
}
