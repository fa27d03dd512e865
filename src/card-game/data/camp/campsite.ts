import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { highestPosition } from '../../rules/camp.ts';
import { CampsiteThronesConfig } from '../../tables/camp.ts';
import type { CampsiteThrones } from '../../tables/enums/modes.ts';
import type { CampMember, CampRecord, RedBag } from '../../wire/camp.ts';

const { OnNeedCheckRedPoint, OnRedBagNotify, OnCampDataChange, OnBaseSetNewName } = EventType;

/**
 * The player's camp: its record, members, red packets, and the player's position in it. Founding, joining and size:
 * `server/card-game/camps/camp.ts`; what raises its level: `camps.ts` beside it.
 */
export class Campsite {
  camp: CampRecord | null = null;
  memberUid: CampMember[] | null = null;
  redBags: RedBag[] = [];
  /** Red packets that the player has sent today. */
  sentRedBags = 0;

  Listen(): void {
    hear(S2C('camp.CampChangeNotify'), ({ camp }) => {
      // The message holds only changed fields
      this.store(this.camp && camp ? { ...this.camp, ...camp } : (camp as CampRecord | null));
      EventManager.TriggerListener(OnNeedCheckRedPoint);
      EventManager.TriggerListener(OnBaseSetNewName);
    });
    hear(S2C('camp.RedBagNotify'), ({ id }) =>
      this.GetRedBags(() => EventManager.TriggerListener(OnRedBagNotify, id)),
    );
    hear(S2C('camp.NotifyForceQuit'), () => {
      this.SetData(null);
      EventManager.TriggerListener(OnCampDataChange);
    });
  }

  Begin(): void {
    if (this.GetSelfCampsite()) this.GetRedBags();
  }

  private store(camp: CampRecord | null): void {
    this.camp = camp;
    // Clear the members and red packets of the last camp
    if (!camp) Object.assign(this, { memberUid: null, redBags: [] });
  }

  SetData(reply: { camp: CampRecord | null } | null): void {
    this.store(reply?.camp ?? null);
    EventManager.TriggerListener(OnNeedCheckRedPoint);
    APP.Helper.BIHelper.OnCampInfo?.();
  }

  /** The player's camp. A record without a name counts as none. */
  GetSelfCampsite(): CampRecord | null {
    return this.camp?.name ? this.camp : null;
  }

  GetCid(): number {
    return this.camp?.id ?? 0;
  }

  QuitCamp(): void {
    this.SetData(null);
  }

  /** Does nothing without a camp: an open screen of the camp also refreshes when the player has left it. */
  GetAllCampMember(done?: (members: CampMember[]) => void): void {
    if (!this.camp) return;
    ask(C2S('camp.CampMembers'), { op_type: 0 }, ({ users }) => {
      this.memberUid = users;
      done?.(users);
    });
  }

  GetRedBags(done?: () => void): void {
    if (!this.camp) return;
    ask(C2S('camp.GetRedBagInfo'), {}, ({ bags, sent }) => {
      this.redBags = bags;
      this.sentRedBags = sent;
      EventManager.TriggerListener(OnNeedCheckRedPoint);
      done?.();
    });
  }

  /** Whether a red packet still has a share for the player. */
  hasRedBag(): boolean {
    return this.redBags.some(({ isRewardGetted, left }) => !isRewardGetted && left > 0);
  }

  SetAutoAgreeJoinPower(auto_agree_power: number, done?: (reply: object) => void): void {
    ask(C2S('camp.CampSetAutoAgreePower'), { auto_agree_power }, (reply) => done?.(reply));
  }

  /** The server sends the new name with the camp's record. */
  SetNewName(newname: string, done?: () => void): void {
    askWithRetry(C2S('camp.CampChangeName'), { newname }, () => {
      done?.();
      EventManager.TriggerListener(OnBaseSetNewName);
    });
  }

  // --- Positions: one bit each in `pos`

  GetHighestPos(positions: number): number | undefined {
    return highestPosition(positions);
  }

  GetMyPos(): number | undefined {
    return highestPosition(this.camp?.pos);
  }

  IsHaveThrone(right: CampsiteThrones): boolean {
    return CampsiteThronesConfig.Get(this.GetMyPos() ?? -1)?.ThronesNums.includes(right) ?? false;
  }

  Clear(): void {
    this.redBags = [];
    this.camp = null;
  }

  // Not called in this client

  IsHighLevel = (positions: number): boolean =>
    (this.GetMyPos() ?? Number.NaN) > (highestPosition(positions) ?? Number.NaN);
  AllPos = (positions: number): Record<number, boolean> =>
    Object.fromEntries([0, 1, 2, 3, 4].map((position) => [position, !!(positions & (1 << position))]));

  /** Whether the other members of a line hold as many of a position as it allows. */
  IsHavePosInLine(
    members: readonly { isdata: boolean; uid: number; pos: number }[],
    position: number,
    uid?: number,
  ): boolean {
    if (position === 4) return false;
    const holders = members.filter(
      (member) => uid !== undefined && member.isdata && member.uid !== uid && member.pos & (1 << position),
    );
    const limit = settingOf(['BaseTeamViceCaptain', 'BaseTeamCaptain'][position] ?? '');
    return holders.length === limit;
  }
}

registerRecord('Campsite', Campsite);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Campsite: Campsite;
  }
}
