import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askForFight, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { AbyssLayerConfig, AbyssScoreRewardConfig } from '../../tables/camp.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import type { Goods } from '../../toolbox/widgets/goods-cell.ts';
import type { AbyssBox, AbyssBoxes, AbyssNotice, AbyssPlayer, AbyssRanking } from '../../wire/camp.ts';
import type { BodyOf } from '../../wire/messages.ts';
import { ifLate } from './if-late.ts';

type Challenge = BodyOf<'abysm.S2C_AbysmChanllengeData'>;

/** Whether the player has too few points for a reward, can take it, or has taken it. */
export enum ScoreState {
  Low = 1,
  Ready = 2,
  Drawn = 3,
}

export interface ScoreReward {
  row: InstanceType<typeof AbyssScoreRewardConfig>;
  state: ScoreState;
}

/** A defeated boss, which leaves boxes. */
export interface DefeatedBoss {
  id: number;
  stage: number;
  layer: number;
  /** Time at which the boxes disappear. */
  until: number;
}

const areBoxesLeft = ({ until }: DefeatedBoss): boolean => until > APP.TIME.Now();

/** Sort order of the rewards in a list. */
const ORDER = [ScoreState.Drawn, ScoreState.Low, ScoreState.Ready];

const { OnNeedCheckRedPoint, OnRefreshAbysmMain } = EventType;

/**
 * The abyss below the camp: the player's fights, points and boxes of this week, and the camp's progress. Fights a day,
 * scores, and when it starts again: `server/card-game/camps/abyss.ts`.
 */
export class Abysm {
  readonly Record_Key = 'ABYSM_ST';
  readonly First_In_Team_Key = 'FIRST_IN_ABYSM_TEAM';
  readonly Can_Attack_Today_Key = 'ABYSM_CAN_ATTACK_TODAY';

  AbysmNotifyBoss: AbyssNotice | null = null;
  AbysmPlayerData: AbyssPlayer | null = null;
  RankData: AbyssRanking | null = null;
  HasDrawTask: { hasdraw_score: number[] } | null = null;
  ChallengeData: Challenge | null = null;
  /** By layer. */
  MemberBoxData: Record<number, AbyssBoxes> | null = null;

  Listen(): void {
    this.AbysmListenAlways();
  }

  AbysmListenAlways(): void {
    hear(S2C('abysm.AbysmNotifyBoss'), (notice) => {
      this.AbysmNotifyBoss = 'monster' in notice ? notice : null;
      // Without a camp, the points and boxes of the last one can't be claimed, and mustn't light red points
      if (!this.AbysmNotifyBoss) resetData(this);
      EventManager.TriggerListener(OnRefreshAbysmMain);
    });
  }

  Begin(): void {
    resetData(this, 'AbysmNotifyBoss');
    this.LookForNews();
  }

  /**
   * Loads what the red points need, once. The server sends a notice only to members of a camp, and refuses requests
   * from others.
   */
  LookForNews(): void {
    const isOpen = APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Abysm, true);
    if (!isOpen || !this.AbysmNotifyBoss || this.AbysmPlayerData) return;
    this.AbysmAllNeedData(() => EventManager.TriggerListener(OnNeedCheckRedPoint));
  }

  // --- Requests

  GetAbysmPlayerData(done?: () => void): void {
    ask(C2S('abysm.AbysmGetData'), {}, (data) => {
      this.AbysmPlayerData = data;
      done?.();
    });
  }

  GetAbysmRankData(done?: () => void): void {
    ask(C2S('abysm.AbysmGetRank'), {}, (data) => {
      this.RankData = data;
      done?.();
    });
  }

  GetAbysmTaskData(done?: () => void): void {
    ask(C2S('abysm.AbysmGetTask'), {}, (data) => {
      this.HasDrawTask = data;
      done?.();
    });
  }

  GetAbysmIntegralReward(source: number, done: (reply: { awards: Goods[] }) => void): void {
    askWithRetry(C2S('abysm.AbysmDrawTaskReward'), { source }, (reply) => {
      this.HasDrawTask?.hasdraw_score.push(reply.source);
      done(reply);
    });
  }

  SetNotice(notify: string, done?: () => void): void {
    ask(C2S('abysm.AbysmChangeNotify'), { notify }, () => done?.());
  }

  /** `onLate` runs if another member has just defeated the monster. */
  AbysmAttack(
    teamID: number,
    monsterid: number,
    done: (reply: Challenge) => void,
    onLate?: () => void,
  ): void {
    const take = (reply: Challenge) => {
      this.ChallengeData = reply;
      done(reply);
    };
    const atEnd = ifLate('abysm_boss_gone', onLate);
    askForFight(C2S('abysm.AbysmChanllengeData'), { teamID, monsterid }, take, atEnd);
  }

  AbysmTestAttack(
    teamID: number,
    monsterid: number,
    done: (reply: Pick<Challenge, 'report'>) => void,
    onLate?: () => void,
  ): void {
    const atEnd = ifLate('abysm_boss_gone', onLate);
    askForFight(C2S('abysm.AbysmTestChanllenge'), { teamID, monsterid }, done, atEnd);
  }

  AbysmGetBoxData(stage: number, layer: number, done?: (boxes: AbyssBoxes) => void): void {
    ask(C2S('abysm.AbysmGetBoxData'), { stage, layer }, (boxes) => {
      this.storeBoxes(layer, boxes);
      if (!done) return;
      done(boxes);
      EventManager.TriggerListener(OnNeedCheckRedPoint);
    });
  }

  /** Loads the boxes of all three layers of a stage with one request. */
  AbysmGetBoxData_All(stage: number, done?: (boxes: AbyssBoxes) => void): void {
    ask(C2S('abysm.AbysmGetBoxData'), { stage, layer: 0 }, (boxes) => {
      const inLayer = (layer: number): AbyssBoxes => ({
        monsters: boxes.monsters.filter(({ monster_id }) =>
          AbyssLayerConfig.rows().some(
            ({ Layer, Monster }) => Layer === layer && Monster.includes(monster_id),
          ),
        ),
      });
      for (const layer of [1, 2, 3]) this.storeBoxes(layer, inLayer(layer));
      done?.(boxes);
    });
  }

  /** Keeps the boxes of the layer's bosses on other stages. */
  private storeBoxes(layer: number, { monsters }: AbyssBoxes): void {
    const others = (this.MemberBoxData?.[layer]?.monsters ?? []).filter(
      (one) => !monsters.some(({ monster_id }) => monster_id === one.monster_id),
    );
    this.MemberBoxData = { ...this.MemberBoxData, [layer]: { monsters: [...others, ...monsters] } };
  }

  /** `onLate` runs if another member has just opened the box. */
  AbysmGetBox(
    stage: number,
    layer: number,
    monster_id: number,
    pos: number,
    done: (reply: { awards: Goods[] }) => void,
    onLate?: () => void,
  ): void {
    const take = (reply: { awards: Goods[] }) => {
      done(reply);
      EventManager.TriggerListener(OnNeedCheckRedPoint);
    };
    const atEnd = ifLate('abysm_box_gone', onLate);
    askWithRetry(C2S('abysm.AbysmDrawBox'), { stage, layer, monster_id, pos }, take, atEnd);
  }

  PlayCarton(monsterid: number): void {
    ask(C2S('abysm.AbysmPlayCarton'), { monsterid }, () => {});
  }

  /** Loads what the abyss's main screen shows first. */
  AbysmAllNeedData(done?: () => void): void {
    this.GetAbysmTaskData(() =>
      this.GetAbysmPlayerData(() => {
        const monster = this.AbysmNotifyBoss?.monster;
        if (!monster) return;
        const earlier = new Set(this.defeated.filter(areBoxesLeft).map(({ stage }) => stage));
        earlier.delete(monster.stage);
        for (const stage of earlier) this.AbysmGetBoxData_All(stage);
        this.AbysmGetBoxData_All(monster.stage, () => done?.());
      }),
    );
  }

  // --- Rules

  /** All defeated bosses, the latest first. */
  get defeated(): DefeatedBoss[] {
    const stages = this.AbysmPlayerData?.stages ?? [];
    return stages
      .flatMap(({ stage, monsters, monstertm }) =>
        monsters.map((id, i) => {
          const layer = AbyssLayerConfig.rows().find(({ Monster }) => Monster.includes(id))?.Layer ?? 1;
          return { id, stage, layer, until: monstertm[i]! };
        }),
      )
      .reverse();
  }

  /** The boxes of a defeated boss that members have opened; undefined until they are loaded. */
  openedBoxes({ id, layer }: DefeatedBoss): readonly AbyssBox[] | undefined {
    return this.MemberBoxData?.[layer]?.monsters.find(({ monster_id }) => monster_id === id)?.members;
  }

  /** Whether the player can still open one of a defeated boss's boxes. */
  hasBox(boss: DefeatedBoss): boolean {
    const opened = this.openedBoxes(boss);
    return areBoxesLeft(boss) && opened !== undefined && !opened.some(({ uid }) => uid === APP.DATA.Role.id);
  }

  /** Fights left today, and the day's total. */
  fightsToday(): { left: number; all: number } {
    const { atkcnt = 0, receivecnt = 0 } = this.AbysmPlayerData?.player ?? {};
    const all = settingOf('AbyssAttackTimes') + receivecnt;
    return { left: all - atkcnt, all };
  }

  scoreRewards(): ScoreReward[] {
    const stage = this.AbysmNotifyBoss?.monster.stage;
    const score = this.AbysmPlayerData?.player.score ?? 0;
    const drawn = this.HasDrawTask?.hasdraw_score ?? [];
    return AbyssScoreRewardConfig.rows()
      .filter(({ ChapterID }) => ChapterID === stage)
      .map((row) => {
        const state = row.AllScore <= score ? ScoreState.Ready : ScoreState.Low;
        return { row, state: drawn.includes(row.AllScore) ? ScoreState.Drawn : state };
      })
      .sort((a, b) => ORDER.indexOf(a.state) - ORDER.indexOf(b.state) || a.row.AllScore - b.row.AllScore);
  }

  ISIntegralRed(): boolean {
    return this.scoreRewards().some(({ state }) => state === ScoreState.Ready);
  }

  ISAttackRed(): boolean {
    const times = settingOf('AbyssAttackTimes');
    if (!this.AbysmPlayerData || times <= this.AbysmPlayerData.player.atkcnt) return false;
    const seen = Number(APP.PlayerPrefsManager.GetString(this.Can_Attack_Today_Key, '0'));
    return !seen || !APP.TIME.IsResetSameDay(seen, APP.TIME.Now());
  }

  /** Always false: the abyss has no gifts. */
  ISGivingRed(): boolean {
    return false;
  }

  ISShowRedPoint(): boolean {
    return this.ISIntegralRed() || this.ISAttackRed() || this.ISGivingRed();
  }

  /** Whether the player hasn't seen the list of layers in this week. */
  get isNewWeek(): boolean {
    return APP.PlayerPrefsManager.GetInt(this.Record_Key, 0) !== (this.AbysmPlayerData?.st ?? 0);
  }

  NoteWeek(): void {
    if (this.isNewWeek) APP.PlayerPrefsManager.SetInt(this.Record_Key, this.AbysmPlayerData?.st ?? 0);
  }

  /** Turns the red point for free fights off until the next daily reset. */
  SetAttackKey(): void {
    if (this.ISAttackRed())
      APP.PlayerPrefsManager.SetString(this.Can_Attack_Today_Key, String(APP.TIME.Now()));
  }

  Clear(): void {
    this.AbysmNotifyBoss = null;
    this.AbysmPlayerData = null;
    this.RankData = null;
    this.HasDrawTask = null;
    this.MemberBoxData = null;
  }

  // Not called in this client

  /** Whether the player has beaten the boss on the difficulty below, and has switched the question off for today. */
  ISSkipAttackTip(boss: number, difficulty: number): [isBeaten: boolean, isSkipped: boolean] {
    const isBeaten = (this.AbysmPlayerData?.player.sucboss ?? []).some(
      ({ bossid, difficuty }) => bossid === boss && difficuty >= difficulty - 1,
    );
    const skipped = Number(APP.PlayerPrefsManager.GetString(`Abysm_Skip${boss}`, '0'));
    return [isBeaten, isBeaten && skipped > 0 && APP.TIME.IsSameDay(skipped, APP.TIME.Now())];
  }
}

registerRecord('Abysm', Abysm);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Abysm: Abysm;
  }
}
