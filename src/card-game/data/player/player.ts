import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { HOUR } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { meals } from '../../rules/meals.ts';
import type { PlayerRecord } from '../../wire/records.ts';
import { announceLevel } from './new-level.ts';

/**
 * The player in the card game: its own level and counters. Name, VIP level and frame are those of the live game. What
 * raises the level: `server/card-game/player.ts`.
 */
export class Player implements PlayerRecord {
  level = 1;
  exp = 0;
  /** The card on the home screen. */
  defaulthome = 0;
  coopinvitationstatus = 0;
  racetowercount = 0;
  knightstageadditemcount = 0;
  knightchaptercount = 0;
  infectioncount = 0;
  refuge_last_get_stamina = 0;
  thirdcardovertime = 0;
  sevenlogin = 0;
  ticket = 0;
  markgetedtask: number[] = [];
  markcount = 0;
  cloneconnects: number[] = [];
  /** The last level that the player was told about; 0 before the server has sent the present one. */
  private seenLevel = 0;

  Listen(): void {
    hear(S2C('cs.GetUserExtand'), (record) => this.SetData(record));
  }

  /** Meals begin and end while screens show them. */
  Begin(): void {
    const midnight = APP.TIME.GetTodayZeroTime();
    for (const hour of meals().flatMap(({ start, end }) => [start, end]))
      APP.TIME.RegisterTask(midnight + hour * HOUR, EventType.OnNeedCheckRedPoint, `meal ${hour}`);
  }

  /** Fields that `record` lacks keep their value. */
  SetData(record: Partial<PlayerRecord>): void {
    const { level, cloneconnects } = this;
    Object.assign(this, record);
    this.seenLevel ||= record.level ?? 0;
    if (this.hasUnseenLevel && this.level > level) announceLevel();
    // Cards' attributes and open functions depend on the level
    if (this.level !== level || this.cloneconnects.length !== cloneconnects.length)
      EventManager.TriggerListener(EventType.OnTeamInfoChange);
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  get hasUnseenLevel(): boolean {
    return this.seenLevel > 0 && this.level > this.seenLevel;
  }

  SeeLevel(): void {
    this.seenLevel = this.level;
  }

  get nickName(): string {
    return APP.DATA.Role.name;
  }

  get viplevel(): number {
    return APP.DATA.Role.vip;
  }

  /** Counts from 1. */
  get military_rank(): number {
    return APP.DATA.Role.vip + 1;
  }

  // Not called in this client

  get roleId(): number {
    return APP.DATA.Role.id;
  }

  get head_frame(): number {
    return APP.DATA.Role.frame;
  }

  get createtime(): number {
    return APP.DATA.Role.create_time;
  }
}

registerRecord('Player', Player);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Player: Player;
  }
}
