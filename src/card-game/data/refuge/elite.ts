/*
 * Keeps the progress through the hard stages and their bosses, runs their fights and loads their
 * rankings. A fight has two phases: `Challenge` or `BossChallenge` stores the outcome while pushed
 * reports collect in `battleReport`, then `OnBattleStart` plays the reports and shows that
 * outcome. The second phase must wait for `done` of the first. Progress is just the highest stage
 * and boss won, and the config tables turn these into what is passed, unlocked or open.
 */
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askForFight, C2S, hear, load, S2C } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import type { RankEntry } from '../../rules/refuge-replies.ts';
import { EliteBossConfig, EliteConfig } from '../../tables/camp.ts';
import { BattleType } from '../../tables/enums/fights.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { MiniUserInfoType as Flag, RankTypeMAP } from '../../tables/enums/modes.ts';
import { BattleConfig } from '../../tables/stages.ts';
import { GetUserNameWithColor } from '../../toolbox/names.ts';
import type { Gained } from '../../wire/records.ts';
import { showRounds, withInterlude } from './show-rounds.ts';
import { TeamRounds } from './team-rounds.ts';

type Done = (() => void) | undefined;

export interface EliteRank {
  uid: number;
  name: string;
  finalStage: string;
  time: string;
}

const { RANK_ELITE_COPY, RANK_ELITE_COPY_BOSS } = RankTypeMAP;
/** `kind` of a stage in `OnBattleStart`. */
const STAGE = 1;
/** Storage key: a won stage has unlocked a boss. */
const UNLOCKED = 'elite_boss_unlock_new';

/**
 * Hard stages that need two teams each, and their bosses. Prices and daily limits: `server/card-game/refuge/elite.ts`.
 */
export class Elite extends TeamRounds {
  /**
   * The highest stage won, 0 before the first. Ids are compared by size, so they must rise in the
   * order of play.
   */
  last_sid = 0;
  last_boss_id = 0;
  /** Today's victories by boss id. */
  private bossWins = new Map<number, number>();
  /**
   * The outcome of the last fight, whether against a stage or a boss.
   */
  is_win = false;
  awards: Gained[] = [];
  /** The stage just won for the first time, if it ends a chapter with a box. The list of stages then shows the box. */
  playDropCfg: EliteConfig | null = null;
  protected override cacheBattleTeamId: readonly number[] = [1, 2];

  Listen(): void {
    hear(S2C('mainchapter.EliteCopyBattleReport'), ({ num, report }) => {
      // Reports are kept under their number, so a later message with the same number replaces the
      // earlier one.
      this.battleReport[num] = report;
    });
  }

  Begin(): void {
    resetData(this);
    this.SetData();
  }

  SetData(done?: Done): void {
    // While the function is closed nothing is loaded, and `done` isn't called.
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.EliteCopy, true)) return;
    load(C2S('mainchapter.EliteCopyInfo'), ({ last_sid, last_boss_id, boss_wins }) => {
      Object.assign(this, { last_sid, last_boss_id });
      this.bossWins = new Map(boss_wins.map(({ key, value }) => [key, value]));
      done?.();
    });
  }

  // --- Progress

  GetIndexOfChapter(stage: number): [index: number, chapter: number] {
    const chapter = EliteConfig.Get(stage)?.ChapterID ?? 0;
    const stages = EliteConfig.rows()
      .filter(({ ChapterID }) => ChapterID === chapter)
      .map(({ ID }) => String(ID))
      .sort();
    // `indexOf` gives -1 for a stage that isn't found, and this is raised to 0. An id without a
    // row therefore gives [0, 0].
    return [Math.max(0, stages.indexOf(String(stage))), chapter];
  }

  /**
   * With `last_boss_id` at 3, bosses 1 to 3 count as passed.
   */
  IsBossStagePassed = (boss: number): boolean => this.last_boss_id >= boss;
  /**
   * `OpenParam1` is the stage whose victory unlocks the boss. A boss without a row gets 0 here, so
   * it counts as unlocked.
   */
  IsBossStageUnlock = (boss: number): boolean =>
    (EliteBossConfig.Get(boss)?.OpenParam1 ?? 0) <= this.last_sid;
  IsBossStageOpen(boss: number): boolean {
    // An empty `PreStage` asks for no other boss, as `every` is true for an empty list.
    const before = EliteBossConfig.Get(boss)?.PreStage ?? [];
    return this.IsBossStageUnlock(boss) && before.every((one) => this.IsBossStagePassed(one));
  }

  /** A boss has appeared, and the player hasn't looked at the bosses since. */
  get hasNewBoss(): boolean {
    return APP.PlayerPrefsManager.GetInt(UNLOCKED, 0) === 1;
  }

  SeeBosses(): void {
    if (this.hasNewBoss) APP.PlayerPrefsManager.SetInt(UNLOCKED, 0);
  }

  /** Fights against a boss that are left today. */
  BossTimesLeft = ({ ID, MaxTimes }: EliteBossConfig): number => MaxTimes - (this.bossWins.get(ID) ?? 0);

  /**
   * `round` is an index from 0 here, while `OnBattleStart` begins at round 1.
   */
  GetEnemyLineUp = ({ BattleID }: Pick<EliteConfig, 'BattleID'>, round: number): readonly number[] =>
    BattleConfig.Get(BattleID[round] ?? 0)?.Wave1 ?? [];

  // --- Fights

  Challenge(sid: number, team_ids: readonly number[], done?: Done): void {
    this.playDropCfg = null;
    // The cache is cleared before the request goes out. Clearing it in the reply could drop
    // reports of the new fight that have already arrived.
    this.ClearBattleReportCache();
    const body = { sid, team_ids: [...team_ids] };
    askForFight(C2S('mainchapter.EliteCopyChallenge'), body, ({ is_win, awards }) => {
      Object.assign(this, { is_win, awards });
      if (is_win) this.storeVictory(sid);
      done?.();
    });
  }

  private storeVictory(sid: number): void {
    // This must be read before `last_sid` rises, or no victory would look like the first. With
    // `last_sid` at 12, winning 13 is a first victory and moves it to 13; winning 5 again leaves
    // it at 12 and sets no box.
    const isFirst = sid > this.last_sid;
    this.last_sid = Math.max(this.last_sid, sid);
    const row = EliteConfig.Get(sid);
    if (isFirst && row?.BoxDrop) this.playDropCfg = row;
    if (EliteBossConfig.rows().some(({ OpenParam1 }) => OpenParam1 === sid))
      APP.PlayerPrefsManager.SetInt(UNLOCKED, 1);
  }

  BossChallenge(sid: number, team_ids: readonly number[], done?: Done): void {
    this.ClearBattleReportCache();
    const body = { sid, team_ids: [...team_ids] };
    askForFight(C2S('mainchapter.EliteCopyBossChallenge'), body, ({ is_win, awards }) => {
      Object.assign(this, { is_win, awards });
      // Beating an earlier boss again leaves `last_boss_id` as it is but still uses up one of the
      // day's fights. A defeat uses none.
      if (is_win) {
        this.last_boss_id = Math.max(this.last_boss_id, sid);
        this.bossWins.set(sid, (this.bossWins.get(sid) ?? 0) + 1);
      }
      done?.();
    });
  }

  /**
   * Shows the fights of both teams, then the result. `kind` is 1 for a stage; other values mean a boss. `isStaying`:
   * see `showRounds`.
   */
  OnBattleStart(kind: number, round = 1, skipRound?: number, isStaying?: () => boolean): void {
    const list = kind === STAGE ? 'BIZDungeon_EliteStage' : 'BIZDungeon_EliteBoss';
    // The outcome is read once at the start, so the result at the end belongs to this fight even
    // if a field is reassigned during the replay.
    const { is_win, awards, playDropCfg, statistics } = this;
    const reports = Object.values(this.battleReport);
    // Watching again starts from the first round, whichever round this call began with.
    const again = () => this.OnBattleStart(kind, 1, skipRound);
    showRounds(
      {
        ...{ reports, type: BattleType.EliteCopy, skipRound, isStaying },
        end: (replay) => {
          const result = replay.ShowResult('BIZBattleResult_Dungeon_Elite', 0, is_win);
          if (!result) return;
          if (is_win) result.ShowRewards(awards);
          else result.SetDesc(word('elite_both', reports.filter((one) => one.is_win).length));
          result.ShowRounds(statistics);
          // The box waits until the list of stages is back, because `showBox` hands it to the
          // screen that has the focus.
          result.onBack = () =>
            void replay.GoBack(list).then(() => this.showBox(is_win ? playDropCfg : null));
          if (!replay.IsActive) return;
          // The result is closed first, so that it doesn't stay over the replay that follows.
          result.onPlayback = () => {
            replay.CloseBranch('BIZBattleResult_Dungeon_Elite');
            withInterlude(again);
          };
        },
      },
      round,
    );
  }

  /** Announces the box that a won stage has opened, on the list of stages. */
  private showBox(box: EliteConfig | null): void {
    // Cleared even when no box is shown, so a box is announced at most once.
    this.playDropCfg = null;
    const { Focus } = APP.BIZ;
    if (box && Focus && 'BoxDisplay' in Focus) (Focus.BoxDisplay as (row: EliteConfig) => void)(box);
  }

  // --- Ranking

  /** Loads the ranking of stages or bosses, best first. `own` is the player's rank from 1, or 0. */
  GetRanks(type: number, done: (ranks: EliteRank[], own: number) => void): void {
    // Two requests follow each other: the ranking gives ids and scores, then the ids are exchanged
    // for names. The rows keep the order of the ranking, and a user without details gets an empty
    // name.
    ask(C2S('cs.CommonRank'), { type }, ({ rank }) => {
      const uids = rank.map(({ uid }) => uid);
      const flags = Flag.getFlagUserName | Flag.getFlagUserMilitary;
      APP.Helper.NetworkHelper.GetRankListUserInfoDic(flags, uids, (users) => {
        const ranks = rank.map((entry) => {
          const user = users.get(entry.uid);
          const name = user ? GetUserNameWithColor(user.military_rank, user.name) : '';
          return {
            uid: entry.uid,
            name,
            finalStage: this.reachedBy(type, entry),
            time: dateOf(entry.intime),
          };
        });
        // A player who isn't on the list has index -1, which becomes 0; the leader has index 0,
        // which becomes 1.
        done(ranks, uids.indexOf(APP.DATA.Role.id) + 1);
      });
    });
  }

  /**
   * `score` is the id of the boss or stage reached. A stage at index 4 of chapter 3 reads `3-5`.
   */
  private reachedBy(type: number, { score }: RankEntry): string {
    if (type === RANK_ELITE_COPY_BOSS)
      return `${word(`elitecopy_name_${score}`)}-${word(`rarity_${EliteBossConfig.Get(score)?.Suffix}`)}`;
    const [index, chapter] = this.GetIndexOfChapter(score);
    return `${chapter}-${index + 1}`;
  }

  SeeEliteRank(type: number = RANK_ELITE_COPY): void {
    APP.BIZ.Additive('BIZTower_Rank', type);
  }

  Clear(): void {
    // The stored flag for a new boss isn't reset here; `SeeBosses` does that.
    Object.assign(this, { last_sid: 0, last_boss_id: 0, is_win: false, awards: [], playDropCfg: null });
    this.bossWins.clear();
    this.ClearBattleReportCache();
  }

  // Not called in this client

  LastChapterID = (): number => EliteConfig.Get(this.last_sid)?.ChapterID ?? 0;

  /**
   * Passed means that no stage of the chapter lies beyond `last_sid`, so a chapter without stages
   * also counts as passed.
   */
  IsChapterPassed = (chapter: number): boolean =>
    !EliteConfig.rows().some(({ ChapterID, ID }) => ChapterID === chapter && ID > this.last_sid);

  /** Counts from 1. */
  GetBossStageIndex(boss: number): number {
    const bosses = EliteBossConfig.rows().map(({ ID }) => ID);
    // For an unknown boss the sum is 0, and the number of the last boss is returned instead.
    return bosses.indexOf(boss) + 1 || bosses.length;
  }

  GetDropGroupIDByChapterID = (chapter: number): number | undefined =>
    EliteConfig.rows().find(({ ChapterID, BoxDrop }) => ChapterID === chapter && BoxDrop)?.BoxDrop;
}

function dateOf(time: number): string {
  const date = APP.TIME.Date(time);
  // Months count from 0, hence the 1. The parts aren't padded, so March is `3`, not `03`.
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('/');
}

registerRecord('Elite', Elite);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Elite: Elite;
  }
}
