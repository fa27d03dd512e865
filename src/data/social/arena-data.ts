import {
  type Arena,
  type Award,
  C2S_ArenaBookUnlock,
  C2S_ArenaBuyNum,
  C2S_ArenaFightLog,
  C2S_ArenaRank,
  C2S_ArenaSweep,
  C2S_GetArenaHangAward,
  C2S_GetArenaMatchList,
  C2S_RefreshMatchList,
  C2S_SetArenaDefTeam,
  type Plain,
  type S2C_ArenaRank,
  S2C_GetArenaInfo,
  S2C_GetArenaMatchList,
  type UintMap,
} from '../../codec/index.ts';
import { parameter } from '../../config/parameter.ts';
import { Parameter } from '../../config/parameter-ids.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ask, askOnce, hear } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { ArenaBaseInfo, ArenaInfo, ArenaMatchLog, ArenaTeamInfo } from './arena-records.ts';

type Team = Plain<UintMap>[];
type Done = () => void;
/** Runs after a reply, a refusal or a lost connection. */
type AtEnd = (isAnswered: boolean) => void;

/** A slot of a defence formation. */
export interface FormationSlot {
  monster?: number;
  raw: RowOf<'TableArenaFormation'>;
}

const ARENA_STAGE = 90000;
/** Tables contain the idle reward for ten minutes. */
const PER_HOUR = 6;
// `majorType` in `TableArenaFormation`
const MONSTER = 1;
const SLOT = 2;
/** Default defenders of the slots, by slot number. */
const _slotDefaultMonster: Readonly<Record<number, number>> = { 1: 25, 2: 26, 3: 24, 4: 28, 5: 15, 6: 11 };

/**
 * The player's state in the arena, where players fight defence teams for their places in a ranking. The rules are
 * decided in `server/features/arena`.
 */
export class ArenaData {
  /** Both are set after the first sign-in. */
  Info: ArenaInfo | null = null;
  BaseInfo: ArenaBaseInfo | null = null;
  /** The player's own entry in the ranking that was loaded last. */
  Self: ArenaTeamInfo | null = null;
  CachedRankData: ArenaTeamInfo[] | null = null;
  /** Whom the player has challenged last, with the place that he held. */
  Opponent: ArenaTeamInfo | null = null;
  /** Values before the latest challenge, which was counted before the server's reply. */
  private beforeFight: Partial<ArenaInfo> = {};

  Init(): void {
    hear(S2C_GetArenaInfo, ({ info, base }) => {
      if (APP.DATA.isReloading) this.Info = new ArenaInfo();
      if (this.Info) this.merge(info);
      else this.Info = ArenaInfo.Create(info);
      if (this.BaseInfo) this.BaseInfo.InitByServer(base);
      else this.BaseInfo = ArenaBaseInfo.Create(base);
    });
    hear(S2C_GetArenaMatchList, ({ teams = [] }) =>
      EventManager.TriggerListener(EventType.OnArenaMatchListRefresh, teams.map(ArenaTeamInfo.Create)),
    );
  }

  // --- Requests

  /** Claims the idle reward. */
  GetAfkAward(done?: Done): void {
    askOnce(C2S_GetArenaHangAward, {}, (reply) => this.onRewarded(reply, done));
  }

  GetMatchList(done: (teams: ArenaTeamInfo[]) => void): void {
    ask(C2S_GetArenaMatchList, {}, ({ teams = [] }) => done(teams.map(ArenaTeamInfo.Create)));
  }

  /** Requests other opponents. */
  RefreshMatchList(done: (teams: ArenaTeamInfo[]) => void, atEnd?: AtEnd): void {
    ask(C2S_RefreshMatchList, {}, ({ teams = [] }) => done(teams.map(ArenaTeamInfo.Create)), atEnd);
  }

  SetTeam(team: Team, done?: Done): void {
    ask(C2S_SetArenaDefTeam, { team }, ({ arena }) => {
      this.merge(arena);
      audioManager.playEffect('sound_change');
      done?.();
    });
  }

  /** Unlocks a slot or a monster, by its id in `TableArenaFormation`. */
  UnlockIllust(id: number, done?: Done): void {
    ask(C2S_ArenaBookUnlock, { id }, ({ arena }) => {
      this.merge(arena);
      audioManager.playEffect('sound_develop');
      done?.();
    });
  }

  GetMatchLog(done: (logs: ArenaMatchLog[]) => void): void {
    ask(C2S_ArenaFightLog, {}, ({ logs = [] }) => done(logs.map(ArenaMatchLog.Create)));
  }

  /** The reply to a fight, which may arrive after the player has returned to the arena. */
  EndFight(arena: Plain<Arena>): void {
    this.merge(arena);
  }

  /** Starts a fight for a place. Counts the challenge at once; the server sends the other changes after the battle. */
  Challenge(rank: number, uid: number, done?: Done): void {
    APP.BIZ.Active('BIZBattle', ARENA_STAGE, rank, uid);
    EventManager.TriggerListener(EventType.OnEnterBattle, ARENA_STAGE);
    done?.();
    if (!this.Info) return;
    const { num, dayNum, hangAward, hangTm } = this.Info;
    this.beforeFight = { num, dayNum, hangAward, hangTm };
    this.Info.InitByServer({ num: num + 1, dayNum: dayNum + 1 });
  }

  /** The fight hasn't begun, so the server hasn't counted it: restores the count. */
  ForgetChallenge(): void {
    if (this.Info) Object.assign(this.Info, this.beforeFight);
    this.beforeFight = {};
    EventManager.TriggerListener(EventType.OnArenaDataChange);
  }

  /** Defeats a weaker opponent without a battle. */
  Sweep(rankId: number, done?: Done): void {
    askOnce(C2S_ArenaSweep, { rankId }, (reply) => this.onRewarded(reply, done));
  }

  /** Buys one more challenge. */
  BuyCount(done?: Done): void {
    askOnce(C2S_ArenaBuyNum, {}, ({ arena }) => {
      this.merge(arena);
      audioManager.playEffect('reward');
      done?.();
    });
  }

  GetArenaRank(done: (ranks: ArenaTeamInfo[], self: ArenaTeamInfo) => void, atEnd?: AtEnd): void {
    const onReply = ({ ranks = [], me }: Plain<S2C_ArenaRank>) => {
      const teams = ranks.map(ArenaTeamInfo.Create);
      this.Self = ArenaTeamInfo.Create(me);
      done(teams, this.Self);
      this.CachedRankData = teams;
    };
    ask(C2S_ArenaRank, { page: 0 }, onReply, atEnd);
  }

  private onRewarded({ awards, arena }: { awards?: Plain<Award>[]; arena?: Plain<Arena> }, done?: Done) {
    showAwards(awards);
    this.merge(arena);
    done?.();
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  private merge(wire?: Plain<Arena>): void {
    if (wire) {
      this.Info?.InitByServer(wire);
      this.beforeFight = {};
    }
    EventManager.TriggerListener(EventType.OnArenaDataChange);
  }

  // --- Rules

  /** The idle reward of a place per hour: [type, item, amount]. */
  GetRankAward(place?: number): [type: number, item: number, amount: number][] {
    const row = place && ResTablesConfig.Ins.getTableByName('TableArenaAfk')[place];
    if (!row) return [];
    const [type = 0, item = 0, amount = 0] = row.award;
    return [[type, item, PER_HOUR * amount]];
  }

  /** By the monster's id in `TableArenaFormation`. */
  GetIsMonsterUnlocked(id: number): boolean {
    return this.Info?.book.some(({ k }) => k === id) ?? false;
  }

  /** By the slot's number. */
  GetIsSlotUnlocked(slot: number): boolean {
    const row = rowsOf(SLOT).find(({ monsterId }) => monsterId === slot);
    return row !== undefined && (row.param === 0 || this.GetIsMonsterUnlocked(row.id));
  }

  /**
   * All slots in order, with the defenders of `team`. Without `team`, the player's own ones, and default ones in
   * empty slots.
   */
  GetFormationData(team?: Team): FormationSlot[] {
    const slots: FormationSlot[] = rowsOf(SLOT)
      .sort((a, b) => a.monsterId - b.monsterId)
      .map((raw) => ({ raw }));
    for (const { k = 0, v } of team ?? this.Info?.team ?? []) {
      const slot = slots[k - 1];
      if (slot) slot.monster = v;
    }
    if (!team) for (const slot of slots) slot.monster ??= _slotDefaultMonster[slot.raw.monsterId];
    return slots;
  }

  /** The formation can be changed once a day. */
  GetCanChangeFormation(): boolean {
    if (!this.Info) return false;
    return this.Info.lstAltTm === 0 || !APP.TIME.IsSameDay(this.Info.lstAltTm, APP.TIME.Now());
  }

  /** Unlocked monsters by their type. */
  GetAllUnlockedMonster(): Map<number, number[]> {
    const unlocked = new Map<number, number[]>();
    for (const { id, minorType, monsterId } of rowsOf(MONSTER)) {
      if (!this.GetIsMonsterUnlocked(id)) continue;
      unlocked.set(minorType, [...(unlocked.get(minorType) ?? []), monsterId]);
    }
    return unlocked;
  }

  /** Number of free challenges a day, and today's remaining ones. */
  GetChallenges(): { free: number; left: number } {
    const free = parameter(Parameter.ArenaChallengesPerDay);
    const { buyNum = 0, dayNum = 0 } = this.Info ?? {};
    return { free, left: free + buyNum - dayNum };
  }

  CanChallenge(): boolean {
    return this.Info !== null && this.GetChallenges().left > 0;
  }

  CanGetAfkAward(): boolean {
    return Boolean(this.Info?.hangAward.length);
  }

  Clear(): void {
    this.Info = null;
    this.BaseInfo = null;
    this.Self = null;
    this.CachedRankData = null;
    this.Opponent = null;
    this.beforeFight = {};
  }
}

const rowsOf = (kind: typeof MONSTER | typeof SLOT) =>
  Object.values(ResTablesConfig.Ins.getTableByName('TableArenaFormation')).filter(
    ({ majorType }) => majorType === kind,
  );

declare module '../../core/events/event-values.ts' {
  interface EventValues {
    OnArenaMatchListRefresh: [teams: ArenaTeamInfo[]];
  }
}
