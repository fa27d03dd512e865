import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { HANDLED } from '../../../net/socket/pending-requests.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askForFight, askWithRetry, C2S, hear, load, S2C } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import type { InfectionBoss, InvadeMission, InvasionRanked } from '../../rules/refuge-replies.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { DamageRewardTimesConfig } from '../../tables/modes.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { Gained } from '../../wire/records.ts';

type Done = (() => void) | null | undefined;
type Awarded = (award: Gained[]) => void;

/** Storage key: when the player switched the notices off for the day. */
const QUIET = 'FindInvadeBoss';
/** Kinds of rankings. */
const [PERSONAL, CAMP] = [1, 2];
/** Number of rewards for finished missions. */
const COUNT_REWARDS = 4;
/** Refusal codes for a boss that has left at midnight or is beaten. */
const GONE = [1003, 1017];

/**
 * Bosses that invade players' sanctuaries. Other players help to beat them. Which bosses come, their life, and when
 * they leave: `server/card-game/refuge/lodgers.ts`; fights a day: `src/card-game/rules/invasion.ts`.
 */
export class SanctuaryInvade {
  /** By id; null for a boss that has gone. */
  DicInfectionBoss: Record<number, InfectionBoss | null> = {};
  /** Bosses found, but not shown to the player yet. */
  TableFindInvadeBoss: InfectionBoss[] = [];
  CurrentFightBoss = 0;
  SanctuaryInvadeInfo = { rank: 0, camprank: 0 };
  DicInvadeMissions: Record<number, InvadeMission> = {};
  /** Bits of the rewards for finished missions that are taken. */
  InvadeMissionAwardInfo = 0;
  MyRanks: InvasionRanked[] = [];
  CampRanks: InvasionRanked[] = [];

  Listen(): void {
    hear(S2C('refuge.InvasionBoss'), ({ boss }) => this.OnInvasionBoss(boss));
  }

  Begin(): void {
    this.SetData();
  }

  /** Bosses that the player knows aren't found a second time. */
  SetData(): void {
    resetData(this, 'DicInfectionBoss', 'TableFindInvadeBoss');
    if (this.isOpen) this.GetAllBosses();
  }

  private get isOpen(): boolean {
    return APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Intrusion, true);
  }

  /** Another player asks for help, or has hit a boss that the player has also hit. */
  private OnInvasionBoss(boss: InfectionBoss): void {
    if (!this.isOpen) return;
    if (boss.id in this.DicInfectionBoss) this.DicInfectionBoss[boss.id] = boss;
    else this.FindBoss(boss);
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  /** Loads all bosses and missions. The player's own boss counts as found the first time. */
  GetAllBosses(done?: Done): void {
    load(C2S('refuge.InvasionInfo'), ({ bosses, missions, countaward }) => {
      const known = this.DicInfectionBoss;
      this.DicInfectionBoss = {};
      for (const boss of bosses) {
        if (!(boss.id in known) && boss.uid === APP.DATA.Role.id) this.FindBoss(boss);
        else this.DicInfectionBoss[boss.id] = boss;
      }
      // Some may have gone before they were announced
      this.TableFindInvadeBoss = this.TableFindInvadeBoss.filter(({ id }) => id in this.DicInfectionBoss);
      this.DicInvadeMissions = Object.fromEntries(missions.map((mission) => [mission.id, mission]));
      this.InvadeMissionAwardInfo = countaward;
      done?.();
    });
  }

  FindBoss(boss: InfectionBoss): void {
    this.DicInfectionBoss[boss.id] = boss;
    this.TableFindInvadeBoss.push(boss);
  }

  CancelBoss(id: number): void {
    this.DicInfectionBoss[id] = null;
  }

  /** The player's own boss first, then the newest. */
  get bosses(): InfectionBoss[] {
    const isOwn = ({ uid }: InfectionBoss) => Number(uid === APP.DATA.Role.id);
    return Object.values(this.DicInfectionBoss)
      .flatMap((boss) => boss ?? [])
      .sort((a, b) => isOwn(b) - isOwn(a) || b.id - a.id);
  }

  /** Shows the found bosses one after the other, unless the player has switched them off for today. */
  TriggerInvadeBossFind() {
    const { PlayerPrefsManager, TIME } = APP;
    const quietSince = PlayerPrefsManager.GetFloat(QUIET, 0);
    if (quietSince && TIME.GetTwoTimeOver(quietSince, TIME.Now()) < 1) {
      this.TableFindInvadeBoss = [];
      return null;
    }
    const [boss] = this.TableFindInvadeBoss;
    const found = boss && APP.BIZ.Additive('BIZFindInvadeBoss', boss);
    if (!found) return null;
    found.onQuit = () => {
      if (found.isCheck) PlayerPrefsManager.SetFloat(QUIET, TIME.Now());
      this.TableFindInvadeBoss = this.TableFindInvadeBoss.filter(({ id }) => id !== boss.id);
      this.TriggerInvadeBossFind();
    };
    return found;
  }

  /**
   * Fights a boss. `cost` is the number of the day's fights that it uses. `onFail` runs if the boss has gone
   * meanwhile.
   */
  FightBoss(
    id: number,
    battletype: number,
    onWin: (reply: BodyOf<'cs.S2C_InfectionInvasionBattle'>) => void,
    onFail?: Done,
    cost = 1,
    onLack?: Done,
  ): void {
    if (APP.DATA.Player.infectioncount < cost) {
      toast(word('invade_tired'));
      onLack?.();
      return;
    }
    this.TableFindInvadeBoss = [];
    this.CurrentFightBoss = id;
    const take = (reply: BodyOf<'cs.S2C_InfectionInvasionBattle'>) => {
      this.DicInfectionBoss[reply.boss.id] = reply.boss;
      this.SanctuaryInvadeInfo.rank = reply.nowrank;
      onWin(reply);
    };
    askForFight(C2S('cs.InfectionInvasionBattle'), { id, battletype }, take, (_, refusal = 0) => {
      if (!GONE.includes(refusal)) return null;
      this.GetAllBosses(() => {
        toast(word('is_killed'));
        onFail?.();
      });
      return HANDLED;
    });
  }

  ShareBoss(id: number, done?: Done): void {
    this.TableFindInvadeBoss = [];
    askWithRetry(C2S('cs.InfectionInvasionShare'), { id }, () => {
      const boss = this.DicInfectionBoss[id];
      if (boss) boss.isshare = true;
      done?.();
      toast(word('now_is_share'));
    });
  }

  GetBoxAward(id: number, done: Awarded): void {
    askWithRetry(C2S('cs.InfectionInvasionGetAward'), { id }, ({ award }) => {
      this.CancelBoss(id);
      this.finishReward(award, done);
    });
  }

  DamageAward(taskid: number, done: Awarded): void {
    askWithRetry(C2S('cs.InfectionInvasionRankAward'), { taskid }, ({ award }) =>
      this.finishReward(award, done),
    );
  }

  GetMissionFinishedAward(awardid: number, done: Awarded): void {
    askWithRetry(C2S('cs.InfectionInvasionRankCountAward'), { awardid }, ({ award, countaward }) => {
      this.InvadeMissionAwardInfo = countaward;
      this.finishReward(award, done);
    });
  }

  private finishReward(award: Gained[], done: Awarded): void {
    done(award);
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  GetRanks(type: number, done?: Done): void {
    ask(C2S('cs.InfectionInvasionRank'), { type }, ({ rank }) => {
      const own = type === CAMP ? APP.DATA.Campsite.GetCid() : APP.DATA.Role.id;
      const place = rank.findIndex(({ uid }) => uid === own);
      const info = this.SanctuaryInvadeInfo;
      if (type === PERSONAL) this.MyRanks = rank;
      else this.CampRanks = rank;
      if (place >= 0) info[type === PERSONAL ? 'rank' : 'camprank'] = place;
      done?.();
    });
  }

  IsHaveSelfBoss = (): boolean => this.bosses.some(({ uid }) => uid === APP.DATA.Role.id);

  /** The next reward for finished missions that can be taken. */
  dueCountReward(): DamageRewardTimesConfig | undefined {
    const finished = Object.values(this.DicInvadeMissions).filter(({ status }) => status === 1).length;
    return DamageRewardTimesConfig.rows()
      .toSorted((a, b) => a.Times - b.Times)
      .slice(0, COUNT_REWARDS)
      .find(({ Times }) => Times <= finished && !(this.InvadeMissionAwardInfo & (1 << (Times - 1))));
  }

  IsHaveDamageReward(): boolean {
    const waits = Object.values(this.DicInvadeMissions).some(({ status }) => status === 2);
    return waits || this.dueCountReward() !== undefined;
  }

  // Not called in this client

  GetInvadeMissions = (done?: Done): void => this.GetAllBosses(done);

  ListenAlways(): void {}
  IsThereBoss = (): boolean => Object.keys(this.DicInfectionBoss).length > 0;
  IsHaveBoss = (): boolean => this.bosses.length > 0;

  /** A sample boss. */
  MakeBoss(): InfectionBoss {
    const { id: uid, name } = APP.DATA.Role;
    return {
      ...{ id: 10000001, uid, name, eventid: 1101, level: 20, military: 2, lefthp: 600000, totalhp: 1000000 },
      ...{ status: 1, overtime: 1578480324, isshare: false, helpers: 0 },
    };
  }
}

registerRecord('SanctuaryInvade', SanctuaryInvade);

declare module '../../ground/app.ts' {
  interface CardRecords {
    SanctuaryInvade: SanctuaryInvade;
  }
}
