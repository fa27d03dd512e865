/*
 * Keeps the player's progress through numbered stages and works out from it which chapters are
 * open, finished or have a box waiting. Loaded info and fight replies pass through one setter,
 * which stores their values and derives the furthest stage won. The questions about chapters build
 * on the next and the furthest stage, so they answer for the state that this setter left last.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { askForFight, askWithRetry, C2S, load } from '../../ground/requests.ts';
import type { ShelterRecord } from '../../rules/refuge-replies.ts';
import { RedPointType } from '../../tables/enums/red-points.ts';
import { ShelterStageConfig } from '../../tables/modes.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { Gained, Pair } from '../../wire/records.ts';

const FIRST_STAGE = 101;
/**
 * The hundreds of a stage id are its chapter: 101 gives 1, 215 gives 2.
 */
const chapterOf = (stage: number): number => Math.floor(stage / 100);

/** State of a chapter's box. */
export enum ShelterBox {
  Closed = 1,
  Taken,
  Waits,
}

/**
 * The shelter, which the player defends stage by stage. Price and daily limit: `server/card-game/refuge/shelter.ts`.
 */
export class GirlMember {
  /** Today's victories. */
  count = 0;
  chapteraward: readonly number[] = [];
  /** 0 when all stages are won. */
  nextstageid = FIRST_STAGE;
  todayfinishstageids: readonly Pair[] = [];
  /** The furthest stage won. */
  farstageID = FIRST_STAGE;
  selectedChapterID = 0;

  Begin(): void {
    resetData(this, 'selectedChapterID');
    this.Sync();
  }

  Sync(done?: () => void): void {
    load(C2S('useract.ShelterInfo'), (info) => {
      this.SetData(info);
      done?.();
    });
  }

  /**
   * Takes a partial record: a field that is undefined keeps its present value, while a 0 is taken
   * over. Without `info`, only `farstageID` is worked out anew.
   */
  SetData(info?: Partial<ShelterRecord>): void {
    if (info) {
      const { stageid = this.nextstageid, ...more } = info;
      const { count = this.count, chapteraward = this.chapteraward } = more;
      const { todayfinishstageids = this.todayfinishstageids } = more;
      Object.assign(this, { nextstageid: stageid, count, chapteraward, todayfinishstageids });
    }
    // With 103 next, 101 and 102 count as won and the furthest is 102. With 0 next, every row
    // counts. `FIRST_STAGE` in the maximum keeps the result at 101 while nothing is won.
    const won = ShelterStageConfig.rows().filter(({ ID }) => !this.nextstageid || ID < this.nextstageid);
    this.farstageID = Math.max(FIRST_STAGE, ...won.map(({ ID }) => ID));
  }

  GetChallengeCnt = (): number => settingOf('ShelterChallengeTimes') - this.count;

  /**
   * 0 is no stage, so after the last victory the furthest stage stands in for the next one.
   */
  StageIdCnt = (): number => this.nextstageid || this.farstageID;
  GetnewChapter = (): number => chapterOf(this.StageIdCnt());
  IsChallenge = (chapter: number): boolean => this.GetnewChapter() >= chapter;
  /**
   * A chapter with a stage still to be won is unfinished: with 203 next, chapter 1 is finished and
   * 2 isn't. Once nothing is next, the furthest stage's own chapter counts as well.
   */
  IsFinished = (chapter: number): boolean =>
    this.nextstageid ? this.GetnewChapter() > chapter : this.GetnewChapter() >= chapter;

  IsGetChapterBox = (chapter: number): boolean => this.chapteraward.includes(chapter);
  IstodayChallenge = (stage: number): boolean => this.todayfinishstageids.some(({ key }) => key === stage);
  IsFirstChallenge = (stage: number): boolean => stage === this.nextstageid;

  BoxState(chapter: number): ShelterBox {
    if (!this.IsFinished(chapter)) return ShelterBox.Closed;
    return this.IsGetChapterBox(chapter) ? ShelterBox.Taken : ShelterBox.Waits;
  }

  GetChapterReward(chapterid: number, done?: (award: Gained[]) => void): void {
    askWithRetry(C2S('useract.ShelterGetChapterAward'), { chapterid }, ({ chapteraward, award }) => {
      // Replaced before `done` runs, so that a screen asking for `BoxState` from there sees the
      // new list.
      this.chapteraward = chapteraward;
      done?.(award);
    });
  }

  SetREDPoint(): void {
    APP.DATA.RedMarks.SetRedPointMask(RedPointType.GirlMember_Can_Challenge, this.GetChallengeCnt() > 0);
  }

  ChallengeStage(stageid: number, done: (fought: BodyOf<'useract.S2C_ShelterChallenge'>) => void): void {
    askForFight(C2S('useract.ShelterChallenge'), { stageid }, (fought) => {
      this.SetData(fought);
      // Has to follow `SetData`, because the mark depends on the number of victories that the
      // reply may have changed.
      this.SetREDPoint();
      done(fought);
    });
  }

  // Not called in this client

  /** Whether the stage's first reward is taken. */
  IsGetFirstReward(stage: number): boolean {
    if (this.farstageID === this.nextstageid) this.farstageID--;
    return stage <= this.farstageID;
  }

  SetChapter(chapter: number): void {
    this.selectedChapterID = chapter;
  }

  GetChapterID = (): number => this.selectedChapterID;
}

registerRecord('GirlMember', GirlMember);

declare module '../../ground/app.ts' {
  interface CardRecords {
    GirlMember: GirlMember;
  }
}
