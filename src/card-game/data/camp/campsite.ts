import { settingOf } from '../../../config/legacy/SystemConfig.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { ask, C2S, hear, S2C } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import { highestPosition } from '../../rules/camp.ts';
import { CampsiteThronesConfig } from '../../tables/camp.ts';
import type { CampsiteThrones } from '../../tables/enums/modes.ts';
import type { CampMember, CampRecord, RedBag } from '../../wire/camp.ts';

const { OnNeedCheckRedPoint, OnRedBagNotify, OnCampDataChange, OnBaseSetNewName } = EventType;

/** How many of a line of tents may hold a position; the others aren't of a line. */
const LINE_LIMITS: Readonly<Record<number, string>> = { 0: 'BaseTeamViceCaptain', 1: 'BaseTeamCaptain' };

interface LineMember {
  isdata: boolean;
  uid: number;
  pos: number;
}

/** The player's camp, as the server tells it. */
export class Campsite {
  camp: CampRecord | null = null;
  memberUid: CampMember[] | null = null;
  redBags: RedBag[] = [];

  Listen(): void {
    hear(S2C('camp.CampChangeNotify'), ({ camp }) => {
      // News hold only what has changed
      this.camp = this.camp && camp ? { ...this.camp, ...camp } : (camp as CampRecord | null);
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

  SetData(reply: { camp: CampRecord | null } | null): void {
    this.camp = reply?.camp ?? null;
    EventManager.TriggerListener(OnNeedCheckRedPoint);
    APP.Helper.BIHelper.OnCampInfo?.();
  }

  /** A camp without a name is none. */
  GetSelfCampsite(): CampRecord | null {
    return this.camp?.name ? this.camp : null;
  }

  GetCid(): number {
    return this.camp?.id ?? 0;
  }

  QuitCamp(): void {
    this.SetData(null);
  }

  /** The news that the player has left reach screens of the camp, too. */
  GetAllCampMember(done?: (members: CampMember[]) => void): void {
    if (!this.camp) return;
    ask(C2S('camp.CampMembers'), { op_type: 0 }, ({ users }) => {
      this.memberUid = users;
      done?.(users);
    });
  }

  GetRedBags(done?: () => void): void {
    if (!this.camp) return;
    ask(C2S('camp.GetRedBagInfo'), {}, ({ bags }) => {
      this.redBags = bags;
      EventManager.TriggerListener(OnNeedCheckRedPoint);
      done?.();
    });
  }

  /** One of them still holds a part for the player. */
  hasRedBag(): boolean {
    return this.redBags.some(({ isRewardGetted, left }) => !isRewardGetted && left > 0);
  }

  SetAutoAgreeJoinPower(auto_agree_power: number, done?: (reply: object) => void): void {
    ask(C2S('camp.CampSetAutoAgreePower'), { auto_agree_power }, (reply) => done?.(reply));
  }

  /** The name itself comes with the news of the camp. */
  SetNewName(newname: string, done?: () => void): void {
    ask(C2S('camp.CampChangeName'), { newname }, () => {
      done?.();
      EventManager.TriggerListener(OnBaseSetNewName);
    });
  }

  // --- Positions, as bits

  GetHighestPos(positions: number): number | undefined {
    return highestPosition(positions);
  }

  GetMyPos(): number | undefined {
    return highestPosition(this.camp?.pos);
  }

  IsHaveThrone(right: CampsiteThrones): boolean {
    return CampsiteThronesConfig.Get(this.GetMyPos() ?? -1)?.ThronesNums.includes(right) ?? false;
  }

  IsHighLevel(positions: number): boolean {
    return (this.GetMyPos() ?? Number.NaN) > (highestPosition(positions) ?? Number.NaN);
  }

  AllPos(positions: number): Record<number, boolean> {
    return Object.fromEntries([0, 1, 2, 3, 4].map((position) => [position, !!(positions & (1 << position))]));
  }

  /** Whether others hold as many of a position as a line of tents may have. */
  IsHavePosInLine(members: readonly LineMember[], position: number, uid?: number): boolean {
    if (position === 4) return false;
    const holders = members.filter(
      (member) => uid !== undefined && member.isdata && member.uid !== uid && member.pos & (1 << position),
    );
    const limit = settingOf(LINE_LIMITS[position] ?? '');
    return holders.length === limit;
  }

  Clear(): void {
    this.redBags = [];
    this.camp = null;
  }
}

keep('Campsite', Campsite);

declare module '../../ground/app.ts' {
  interface CardSlots {
    Campsite: Campsite;
  }
}
