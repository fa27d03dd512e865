/*
 * Keeps the player's progress in the towers and the state of their battle pass. `SetData` builds
 * the stages and floors from the tables, `Refresh` marks them with the server's progress, and
 * `findNext` then picks the current floor and stage. Floors hold the same stage objects as
 * `stages`, so a change to one shows in both. Won fights and opened chests update this state
 * locally, and each ends in `findNext`, because the current stage depends on the flags just set.
 */
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askForFight, askWithRetry, C2S, load } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import type { PassProgress, TowerProgress } from '../../rules/refuge-replies.ts';
import { canClimbOn, FIRST_TOWER, floorOf, towerStages, victoryLimit } from '../../rules/tower.ts';
import {
  TowerBattlePassConfig,
  TowerBpPriceConfig,
  TowerRaceConfig,
  TowerStageConfig,
} from '../../tables/modes.ts';
import { GetItemGroupShowIDs } from '../../toolbox/item-groups.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { Gained } from '../../wire/records.ts';
import { addFacts } from '../player/facts.ts';

type Info = BodyOf<'mainchapter.S2C_GetTowerInfo'>;
type Done = (() => void) | undefined;

export interface TowerStage {
  id: number;
  stars: number;
  status: number;
  imageID: number;
  unlock: boolean;
  RaceID: number;
  name: string;
  pass: boolean;
  /**
   * Null if the stage has no `BoxDrop`. `unlock` is set when the stage is won, `open` when the
   * chest's reward has been taken.
   */
  chest: { dropID: number; stageID: number; open: boolean; unlock: boolean } | null;
  details: unknown[];
  /** Position on the floor, from 1. */
  index: number;
}

export interface TowerFloor {
  /** From 1, the lowest floor. */
  index: number;
  stages: TowerStage[];
}

const STAGES_PER_FLOOR = 3;
/** Rewards of a pass level, as bits. */
const [FREE, PAID] = [1, 2];

interface Conditions {
  OpenCondition: readonly number[];
  OpenParam1: readonly number[];
  OpenParam2: readonly number[];
}

/**
 * Serves the rows of towers, of passes and of pass levels, which share these three columns.
 */
const holds = ({ OpenCondition, OpenParam1, OpenParam2 }: Conditions): boolean =>
  APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCondition, OpenParam1, OpenParam2);

function stageOf(row: TowerStageConfig, i: number): TowerStage {
  const { ID, BossID, RaceID, StageID, BoxDrop } = row;
  // Positions repeat on each floor: `i` 4 gives 1 + 4 % 3 = 2, the second stage of floor 2.
  return {
    ...{ id: ID, stars: 0, status: 1, imageID: BossID, unlock: false, RaceID, pass: false, details: [] },
    name: word('tower_stage_name', StageID),
    chest: BoxDrop ? { dropID: BoxDrop, stageID: ID, open: false, unlock: false } : null,
    index: 1 + (i % STAGES_PER_FLOOR),
  };
}

/**
 * Towers that the player climbs stage by stage: one for all cards, and one for each race. Prices and daily limits:
 * `src/card-game/rules/tower.ts`; floors, and what opens each tower: `content/card-game/tables/modes/tower.ts`.
 */
export class Tower {
  readonly Type = { Race_0: 1, Race_1: 100, Race_2: 200, Race_3: 300, Race_4: 400 } as const;
  /** Id of the tower on the screen. */
  selected = FIRST_TOWER;
  /**
   * Null until the first reply; `Init` then knows that it has to build the towers without
   * progress.
   */
  towerData: TowerProgress[] | null = null;
  /**
   * Null until the server's reply, or until `BuyWarToken` or `GetWarTokenAward` creates an empty
   * one.
   */
  battlepass: Info['battlepass'] | null = null;
  /** Attempts left today, and the day's total. */
  challengeTimes: [number, number] = [0, 0];
  /** Used today: floors swept, and extra attempts bought. */
  sweeps = 0;
  moreTimes = 0;
  // By tower id
  floors: Record<number, TowerFloor[]> = {};
  stages: Record<number, TowerStage[]> = {};
  /**
   * `floorNow` and `stageNow` are derived: `findNext` must run after any change to `pass` or
   * `chest.open`, or they go stale.
   */
  floorNow: Record<number, TowerFloor | undefined> = {};
  stageNow: Record<number, TowerStage | undefined> = {};
  /** The highest stage won; 0 before the first. */
  finalStage: Record<number, number> = {};
  /**
   * Awards of the latest victory; the next one replaces them.
   */
  reward: readonly Gained[] = [];

  Begin(): void {
    resetData(this, 'selected');
    this.Init();
  }

  /** The player's score in the tower's ranking. */
  get starMax(): number {
    // Only the first tower counts here; progress in the race towers doesn't add to it.
    return floorOf(this.finalStage[FIRST_TOWER] ?? 0);
  }

  /**
   * `done` runs in `take`, after the reply's data is in place; the build without progress doesn't
   * call it.
   */
  Init(done?: Done): void {
    const take = (info: Info) => {
      this.SetData(info);
      this.towerData = info.tower;
      this.battlepass = info.battlepass;
      Object.assign(this, { sweeps: info.sweeps, moreTimes: info.moretimes });
      done?.();
    };
    // The towers also show after a refused request
    if (!this.towerData) this.SetData();
    load(C2S('mainchapter.GetTowerInfo'), take);
  }

  /**
   * Builds everything anew, so stage objects taken before this call no longer follow the progress.
   * Without `info`, each tower starts with nothing won.
   */
  SetData(info?: Info): void {
    this.challengeTimes = this.InitChallengeTimes();
    Object.assign(this, { floors: {}, stages: {}, floorNow: {}, stageNow: {}, finalStage: {} });
    for (const { ID } of TowerRaceConfig.rows()) {
      const stages = towerStages(ID).map(stageOf);
      this.stages[ID] = stages;
      // A last floor may be short: 7 stages give 3 floors, with 3, 3 and 1 stages.
      this.floors[ID] = Array.from({ length: Math.ceil(stages.length / STAGES_PER_FLOOR) }, (_, i) => ({
        index: i + 1,
        stages: stages.slice(i * STAGES_PER_FLOOR, (i + 1) * STAGES_PER_FLOOR),
      }));
      this.Refresh(info, ID);
    }
  }

  /**
   * Expects freshly built stages: it only turns flags on and doesn't take back an earlier `pass`.
   */
  Refresh(info: Pick<Info, 'tower'> | undefined, tower: number): void {
    const known = info?.tower.find(({ difficult }) => difficult === tower);
    const last = known?.lastsid ?? 0;
    this.finalStage[tower] = last;
    // Relies on ids rising along the tower, so that one number describes all victories. With
    // `last` 0 nothing matches, so `known` is set wherever the loop body uses it.
    for (const stage of this.stages[tower]!.filter(({ id }) => id <= last)) {
      Object.assign(stage, { unlock: true, pass: true });
      // A chest without an entry counts as still closed.
      const box = known!.getedbox.find(({ key }) => key === stage.id);
      if (stage.chest) Object.assign(stage.chest, { unlock: true, open: box?.value === 1 });
    }
    this.findNext(tower);
  }

  /** The first stage that isn't won or whose chest is still closed; after the last stage, that one. */
  GetNext(tower: number): [floor: TowerFloor | undefined, stage: TowerStage | undefined] {
    const floors = this.floors[tower] ?? [];
    for (const floor of floors) {
      // A closed chest holds the player at its stage: with stage 3 won and its chest unopened,
      // stage 3 is returned again, and stage 4 only after the chest is opened.
      const next = floor.stages.find(({ pass, chest }) => !pass || (chest && !chest.open));
      if (!next) continue;
      // The search also unlocks the stage it finds; this is how the stage after a victory becomes
      // available.
      next.unlock = true;
      return [floor, next];
    }
    return [floors.at(-1), this.stages[tower]?.at(-1)];
  }

  private findNext(tower: number): void {
    [this.floorNow[tower], this.stageNow[tower]] = this.GetNext(tower);
  }

  GetStage = (tower: number): TowerStage[] => this.stages[tower] ?? [];

  GetDetails({ id, imageID }: TowerStage) {
    // A stage without a row gets zeros and an empty `bgm` instead of an error.
    const { BattleID = 0, REC_CE = 0, BGM = '', Drop = 0 } = TowerStageConfig.Get(id) ?? {};
    const bonus = GetItemGroupShowIDs(Drop);
    const info = { id, battleID: BattleID, recommend: REC_CE, bgm: BGM, bonus };
    return { stageID: id, imageID, infos: [info] as [typeof info] };
  }

  /**
   * Books the victory on `stageNow`. If that stage has a chest that is still closed, it remains
   * `stageNow` until `OpenChest`.
   */
  FinishStage(tower: number): void {
    const stage = this.stageNow[tower];
    if (!stage) return;
    stage.pass = true;
    this.finalStage[tower] = stage.id;
    if (stage.chest) stage.chest.unlock = true;
    this.findNext(tower);
  }

  /**
   * The tower must have a row in `TowerRaceConfig`, since `holds` destructures it without a
   * fallback.
   */
  isOpenTower = (tower: number): boolean => holds(TowerRaceConfig.Get(tower)!);

  /** Whether any open tower isn't finished. */
  canClimbOn = (): boolean => canClimbOn(holds, (tower) => this.finalStage[tower] ?? 0);

  // --- Attempts

  InitChallengeTimes(): [number, number] {
    // With a limit of 10 and 3 victories counted today, this gives [7, 10].
    const all = this.GetTotalChanllengeTimes();
    return [all - APP.DATA.Player.racetowercount, all];
  }

  GetTotalChanllengeTimes = (): number => victoryLimit(APP.TIME.S2D());
  GetChallengeTimes = (): readonly [number, number] => this.challengeTimes;

  ReduceChallengeTimes(): void {
    // Changes the array in place, so one obtained earlier from `GetChallengeTimes` shows it too,
    // until `SetData` puts a new array there.
    this.challengeTimes[0]--;
  }

  RefreshInfo({ award }: { award: readonly Gained[] }): void {
    this.reward = award;
  }

  /**
   * Only a victory uses up an attempt. `done` runs after a defeat as well, and after a victory it
   * already sees the new state.
   */
  Challenge(stage: TowerStage, done: (fought: BodyOf<'mainchapter.S2C_ChallengeTower'>) => void): void {
    const { RaceID, id } = stage;
    askForFight(C2S('mainchapter.ChallengeTower'), { difficult: RaceID, sid: id }, (fought) => {
      if (fought.suc) this.RefreshInfo({ award: fought.awards });
      // After a lost reply, the tower's data may have arrived before it
      if (fought.suc && id > this.finalStage[RaceID]!) {
        // If stage 13 is won while `finalStage` is 12, it counts. If fresh data has already set
        // 13, the test fails and the attempt isn't subtracted twice.
        this.FinishStage(RaceID);
        this.ReduceChallengeTimes();
      }
      done(fought);
    });
  }

  OpenChest({ RaceID, id, chest }: TowerStage, done: (awards: Gained[]) => void): void {
    askWithRetry(C2S('mainchapter.GetBoxAward'), { difficult: RaceID, sid: id }, ({ awards }) => {
      // Must come before `findNext`, which would otherwise stop at this chest again.
      if (chest) chest.open = true;
      this.findNext(RaceID);
      done(awards);
    });
  }

  // --- Other players on a stage; `flag` is the one sent with a player

  GetHistoryInfo(
    stageid: number,
    done: (info: BodyOf<'mainchapter.S2C_GetRaceTowerStageHistoryInfo'>) => void,
  ): void {
    ask(C2S('mainchapter.GetRaceTowerStageHistoryInfo'), { stageid }, done);
  }

  GetTowerStageBattleInfo(
    stageid: number,
    flag: number,
    done: (info: BodyOf<'mainchapter.S2C_GetRaceTowerStageBattleInfo'>) => void,
    onFail?: () => void,
  ): void {
    // `onFail` is for requests that got no answer at all; it isn't called when `isAnswered` is
    // true.
    askWithRetry(C2S('mainchapter.GetRaceTowerStageBattleInfo'), { stageid, flag }, done, (isAnswered) => {
      if (!isAnswered) onFail?.();
    });
  }

  GetTowerOnBattle(
    stageid: number,
    flag: number,
    done: (info: BodyOf<'mainchapter.S2C_GetRaceTowerOnBattle'>) => void,
  ): void {
    ask(C2S('mainchapter.GetRaceTowerOnBattle'), { stageid, flag }, done);
  }

  // --- The battle pass

  /** Whether the free (`kind` 1) or paid (2) reward of a level is taken, or the level has none. */
  IsWarTokenGot(pass: number, level: number, kind: number): boolean {
    const row = TowerBattlePassConfig.Get(pass, level);
    // A missing level or an empty reward counts as taken, so nothing is offered for it.
    if (!(kind === PAID ? row?.PaidReward : row?.FreeReward)?.length) return true;
    const claimed = this.battlepass?.geted.find(({ battleid }) => battleid === pass);
    const flags = claimed?.geted.find(({ key }) => key === level)?.value ?? 0;
    // The value 3 means both are taken. With 2 only the paid one is: 2 & 1 is 0, so the free one
    // is left.
    return (flags & (kind === PAID ? PAID : FREE)) > 0;
  }

  IsWarTokenBought = (pass: number): boolean => this.battlepass?.buyed.includes(pass) ?? false;

  /**
   * Only records the purchase locally; no request is sent from here.
   */
  BuyWarToken(pass: number): void {
    this.battlepass ??= { geted: [], buyed: [] };
    this.battlepass.buyed.push(pass);
  }

  /** Takes one reward, or without `level` all that are ready. */
  GetWarTokenAward(
    battleid: number,
    level = 0,
    id = 0,
    done?: (reply: { geted: PassProgress; awards: Gained[] }) => void,
  ): void {
    // Level 0 means all: `allget` is true and `id` is sent as 0, whatever was passed.
    const body = { level, id: level ? id : 0, allget: !level, battleid };
    askWithRetry(C2S('mainchapter.TowerBattlePassGetAward'), body, (reply) => {
      this.battlepass ??= { geted: [], buyed: [] };
      // The reply holds the full progress of one pass, so it replaces that pass's entry and keeps
      // the others. The event follows, so that listeners read the new state.
      const others = this.battlepass.geted.filter((one) => one.battleid !== battleid);
      this.battlepass.geted = [...others, reply.geted];
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      done?.(reply);
    });
  }

  /** Whether a level has a reward to take. */
  private canTakeLevel(pass: number, level: number): boolean {
    // Ignores the level's own conditions; callers test `holds(row)` first. The paid reward counts
    // only once the pass is bought.
    const isFreeLeft = !this.IsWarTokenGot(pass, level, FREE);
    return isFreeLeft || (this.IsWarTokenBought(pass) && !this.IsWarTokenGot(pass, level, PAID));
  }

  /**
   * The last match in table order wins, across all passes that are open: with levels 3 and 7 ready
   * in that order, the result is 7. Without a match it is 1.
   */
  GetLastCanGetTag(): number {
    let last = 1;
    for (const price of TowerBpPriceConfig.rows().filter(holds)) {
      for (const row of TowerBattlePassConfig.rows().filter(({ bpID }) => bpID === price.bpID))
        if (holds(row) && this.canTakeLevel(row.bpID, row.RewardLvl)) last = row.RewardLvl;
    }
    return last;
  }

  /** Whether any level has a reward to take. */
  CanTakePass(pass: number): boolean {
    // Unlike `GetLastCanGetTag`, this doesn't test the conditions of the pass itself, only those
    // of its levels.
    return TowerBattlePassConfig.rows().some(
      (row) => row.bpID === pass && holds(row) && this.canTakeLevel(pass, row.RewardLvl),
    );
  }

  // Not called in this client

  GetFloor = (tower: number, i: number): TowerFloor | undefined => this.floors[tower]?.[i];

  /**
   * Sets both flags that `GetNext` tests, so `findNext` moves past this floor.
   */
  FinishFloor(tower: number): void {
    for (const stage of this.floorNow[tower]?.stages ?? []) {
      stage.pass = true;
      if (stage.chest) stage.chest.open = true;
    }
    this.findNext(tower);
  }

  /**
   * Looks at the victory alone; the last chest may still be closed. An unknown tower gives false.
   */
  IsComplete = (tower: number): boolean => this.stages[tower]?.at(-1)?.pass ?? false;
  FirstChallenge = (tower: number): boolean => this.floors[tower]?.[0]?.stages[0]?.pass === false;

  isOpenTowerOutter = (): boolean =>
    TowerRaceConfig.rows().some((row) => row.ID !== FIRST_TOWER && holds(row));
}

registerRecord('Tower', Tower);

addFacts({
  towerStage: (tower) => APP.DATA.Tower.finalStage[tower] ?? 0,
  // A getter, so the score is computed when read and not when this object is created.
  get towerStars() {
    return APP.DATA.Tower.starMax;
  },
});

declare module '../../ground/app.ts' {
  interface CardRecords {
    Tower: Tower;
  }
}
