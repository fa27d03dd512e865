/*
 * Keeps a client-side cache of memory stages, each pairing a table row with the server's record
 * and a state worked out from both. Selecting a card first makes the cache entries and then asks
 * the server; the reply fills in the records and recomputes the states. Fights and sweeps take the
 * same path through `applyFight`, so their callbacks see updated states. The queries read the
 * cache, the player's data and the tables without sending anything. Entries must exist before a
 * reply arrives, because a record for an uncached stage is dropped.
 */
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askForFight, askWithRetry, C2S } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import { piecesLeft } from '../../rules/memories.ts';
import type { Fought, MemoryRecord } from '../../rules/refuge-replies.ts';
import { RedPointType } from '../../tables/enums/red-points.ts';
import { MemoryCopyConfig, MemoryStageConfig } from '../../tables/modes.ts';
import { VIPConfig } from '../../tables/shops.ts';
import type { Gained } from '../../wire/records.ts';

export enum MemoryState {
  /**
   * The opening condition isn't met, or the entry was made for a preview.
   */
  Locked,
  /** Fought at least once. */
  Known,
  /**
   * The condition is met and the stages before it have records, but this one has none yet.
   */
  Open,
  /** The stage before it wasn't fought. */
  Waits,
}

interface MemoryStage {
  CFG: MemoryStageConfig;
  /**
   * Null until the server has sent a record for the stage. A record here is what counts as having
   * fought it.
   */
  SERVER_STAGE: MemoryRecord | null;
  UnlockState: MemoryState;
}

type Done = (() => void) | undefined;

/**
 * Memories of golden cards: stages where the player finds pieces of the card. Daily limits, and pieces in all:
 * `server/card-game/refuge/memories.ts`.
 */
export class HotSpringMemories {
  TotalCanChallengeCnt = 10;
  /** 0 for none. */
  CurSelectedGirlID = 0;
  /**
   * Keyed by stage number, not by card, so the stages of several cards can lie side by side.
   */
  DicCacheStages: Record<number, MemoryStage> = {};

  Begin(): void {
    resetData(this, 'CurSelectedGirlID');
    // Sends no request: the stages of the selected card stand as `Locked` until a reply refreshes
    // them.
    this.SelectGirl4Preview(this.CurSelectedGirlID);
  }

  private stagesOf = (card: number): readonly number[] => MemoryCopyConfig.Get(card)?.Stages ?? [];

  /**
   * The entries are made before the request so that `storeRecord` finds a place for each stage of
   * this card. `done` runs after the reply, when the states are final.
   */
  SelectGirl(card: number, done?: Done): void {
    this.CurSelectedGirlID = card;
    this.createStages(card);
    this.ask(card, done);
  }

  /** Prepares the stages of a card that the player doesn't have. */
  SelectGirl4Preview(card: number): void {
    // Overwrites existing entries, so a record cached earlier for these stages is lost.
    // `createStages` keeps them instead.
    for (const stage of this.stagesOf(card))
      this.DicCacheStages[stage] = {
        CFG: MemoryStageConfig.Get(stage)!,
        SERVER_STAGE: null,
        UnlockState: MemoryState.Locked,
      };
  }

  /**
   * Adds just the entries that aren't cached; an existing one keeps its record and its state.
   * `Open` is provisional here, since the stages before it are first checked in
   * `RefreshStageLockState`.
   */
  private createStages(card: number): void {
    for (const stage of this.stagesOf(card))
      this.DicCacheStages[stage] ??= {
        CFG: MemoryStageConfig.Get(stage)!,
        SERVER_STAGE: null,
        UnlockState: this.IsTheStageUnlock(stage) ? MemoryState.Open : MemoryState.Locked,
      };
  }

  private ask(baseid: number, done: Done): void {
    ask(C2S('mainchapter.GirlStageGetInfo'), { baseid }, ({ stages }) => {
      // All records go in before the states are computed, because the state of one stage depends
      // on the records of others.
      for (const record of stages) this.storeRecord(record);
      this.RefreshStageLockState(baseid);
      done?.();
    });
  }

  private storeRecord(record: MemoryRecord): void {
    const known = this.DicCacheStages[record.sid];
    if (known) known.SERVER_STAGE = record;
  }

  /**
   * An unmet condition wins over an unfought earlier stage, and that wins over the stage's own
   * record. If stage 2 has `PreStage` [1] and its condition is met, it is `Waits` while 1 has no
   * record; after that it is `Open`, or `Known` once it has its own record.
   */
  RefreshStageLockState(card: number): void {
    for (const id of this.stagesOf(card)) {
      const stage = this.DicCacheStages[id];
      if (!stage) continue;
      stage.UnlockState = MemoryState.Locked;
      if (!this.IsTheStageUnlock(id)) continue;
      // An earlier stage that isn't in the cache counts as unfought. An empty `PreStage` holds
      // nothing back.
      const isBeforeNew = stage.CFG.PreStage.some((before) => !this.DicCacheStages[before]?.SERVER_STAGE);
      const state = stage.SERVER_STAGE ? MemoryState.Known : MemoryState.Open;
      stage.UnlockState = isBeforeNew ? MemoryState.Waits : state;
    }
  }

  IsTheGirlMemories = (card: number): boolean => MemoryCopyConfig.Get(card) !== null;

  /** The rows have a condition's second parameter first. */
  private conditionOf(stage: number): [kind: number, first?: number, second?: number] {
    // Takes the first entry of each list. A row with `Param1` [5] and `Param2` [3] gives [kind, 3,
    // 5]; a missing row gives kind 0 without parameters.
    const { OpenCondition = [], Param1 = [], Param2 = [] } = MemoryStageConfig.Get(stage) ?? {};
    return [OpenCondition[0] ?? 0, Param2[0], Param1[0]];
  }

  IsTheStageUnlock = (stage: number): boolean =>
    APP.Helper.ConditionHelper.IsConditionEnough(...this.conditionOf(stage));
  GetLockedDesc = (stage: number): string =>
    APP.Helper.ConditionHelper.GetConditionContent(...this.conditionOf(stage));
  GetGirlMemoryStage = (stage: number): MemoryStage | undefined => this.DicCacheStages[stage];
  GetStageTitle = (stage: number): string => word(`MemoryStage_${stage}`);

  Fight(
    baseid: number,
    sid: number,
    done: (suc: boolean, report: Fought['report'], awards: Gained[]) => void,
  ): void {
    askForFight(C2S('mainchapter.GirlStageChallenge'), { baseid, sid }, ({ stage, suc, report, awards }) => {
      // Runs before `done`, so the callback can already read the new stage states.
      this.applyFight(baseid, stage);
      done(suc, report, awards);
    });
  }

  SweepFight(baseid: number, sid: number, num: number, done: (awards: Gained[]) => void): void {
    // Despite its plural name, `stages` is a single record here, handled like the one from a
    // fight.
    askWithRetry(C2S('mainchapter.GirlStageFastChallenge'), { baseid, sid, num }, ({ stages, fawards }) => {
      this.applyFight(baseid, stages);
      done(fawards);
    });
  }

  private applyFight(card: number, record: MemoryRecord): void {
    APP.DATA.RedMarks.SetRedPointMask(RedPointType.HotSpringMemoryInAirship, false);
    // A record without a stage number has nothing to store, but the states are refreshed all the
    // same.
    if (record.sid) this.storeRecord(record);
    this.RefreshStageLockState(card);
  }

  /**
   * Bought or added attempts plus the VIP level's, minus those used: 2 + 3 - 1 gives 4. A VIP
   * level without a row adds 0.
   */
  GetTotalChallengeCnt(): number {
    const { knightstageadditemcount, knightchaptercount, viplevel } = APP.DATA.Player;
    return (
      knightstageadditemcount + (VIPConfig.Get(viplevel)?.GirlMemoryTime ?? 0) - (knightchaptercount ?? 0)
    );
  }

  IsTheGirlCanChallenge(card: number): boolean {
    return this.stagesOf(card).some((id) => {
      // A stage that isn't cached yields no state and so doesn't count; load the card first. A
      // fought stage needs a `cnt` above 0, while an open one counts without it.
      const { UnlockState, SERVER_STAGE } = this.DicCacheStages[id] ?? {};
      return (
        UnlockState === MemoryState.Open ||
        (UnlockState === MemoryState.Known && (SERVER_STAGE?.cnt ?? 0) > 0)
      );
    });
  }

  /** Pieces that the player can still find. */
  GetRemainDropCount(card: number): number | undefined {
    // A card that the player doesn't have counts as 0 pieces found. The result is undefined for a
    // card without memories, which differs from 0 pieces left.
    const found = APP.DATA.CardBag.Get(card)?.fragdropped ?? 0;
    return MemoryCopyConfig.Get(card) ? piecesLeft(card, found) : undefined;
  }

  // Not called in this client

  Init(): void {
    Object.assign(this, { TotalCanChallengeCnt: 10, CurSelectedGirlID: 0, DicCacheStages: {} });
  }

  ForceGetGirlMemoryStage(card: number, done?: Done): void {
    const [first] = this.stagesOf(card);
    if (!first) return;
    // The first stage stands for the whole card. Entries made by a preview count as cached too, so
    // `done` then runs at once and no request is sent.
    if (this.DicCacheStages[first]) {
      done?.();
      return;
    }
    this.createStages(card);
    this.ask(card, done);
  }

  CanDropFrag = (card: number): boolean => (this.GetRemainDropCount(card) ?? 0) > 0;
}

registerRecord('HotSpringMemories', HotSpringMemories);

declare module '../../ground/app.ts' {
  interface CardRecords {
    HotSpringMemories: HotSpringMemories;
  }
}
