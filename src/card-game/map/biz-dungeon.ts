import { FINISHED } from '../data/map/chapter-records.ts';
import { hasNews, placeOf } from '../ground/places.ts';
import { sweepStage } from '../panels/sweeping.ts';
import { chaptersOf, HARD, NORMAL } from '../rules/chapters.ts';
import { ChapterConfig, StageConfig } from '../tables/stages.ts';
import {
  APP,
  at,
  Button,
  cardView,
  copies,
  EventType,
  FunctionType,
  ImageChange,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  PlayerPlate,
  Purse,
  put,
  registerController,
  rows,
  Sprite,
  toast,
  withView,
  word,
} from '../toolbox/index.ts';
import { challenge } from './challenge.ts';
import { AutoGetAllAwards } from './chapter-end.ts';
import { CITIES_PER_ISLAND, type City, IslandUnit, whyClosed } from './island.ts';
import { mapButtons } from './map-buttons.ts';
import { playOpening } from './opening.ts';
import { STAGE_CELL, showStage } from './stage-cell.ts';
import { StarBoxes } from './star-boxes.ts';

const PURSE = [ItemIDEnum.Gem, ItemIDEnum.Coin, ItemIDEnum.Stamina];
/** Stages that are visible without scrolling. */
const VISIBLE_STAGES = 3;
/** Seconds after which the map has finished its opening animation. */
const OPENING_SECONDS = 0.4;

/** The page of the map that shows a chapter. */
const islandOf = (chapter: number): number => Math.floor((chapter - 1) / CITIES_PER_ISLAND);

const isReached = (city: City): boolean => !whyClosed(city);

/**
 * The map: islands with three cities (chapters) each, and the stages of the chosen city. What opens a chapter:
 * `src/card-game/rules/chapters.ts`. Price and attempts of stages: `server/card-game/map/fights.ts`.
 */
export class BIZDungeon extends withView({
  name: 'UIDungeons',
  load: cardView('map/UIDungeons', 'map/UIStageInfo', 'panels/UICardStory'),
  layer: 1,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    player: PlayerPlate,
    purse: Purse,
    island: IslandUnit,
    islandName: Label,
    btn_left: Button,
    btn_right: Button,
    leftDot: Node,
    rightDot: Node,
    pages: copies({ look: at('', ImageChange) }),
    chapterName: Label,
    btnChapters: Button,
    anim_running: Node,
    tapDifficulty: Button,
    difficulty: Label,
    difficultyDot: Node,
    lock: Node,
    stars_reward: StarBoxes,
    stages: rows(STAGE_CELL),
    ways: copies({ picture: Sprite, wayName: Label, dot: Node }),
  },
}) {
  /** The chapter whose stages are listed. The player's card stands there. */
  currentChapterID = 0;
  private page = 0;
  /** The card is walking to a new city. */
  private isMoving = false;
  /** The stage that the player returns from. */
  private fought: { stage: StageConfig; isFirst: boolean } | null = null;

  /** Stored with the player's data, so that he returns to it from a fight, and after a visit to the home screen. */
  get currentDifficult(): number {
    return APP.DATA.Dungeons.currentDifficult;
  }
  set currentDifficult(difficulty: number) {
    APP.DATA.Dungeons.currentDifficult = difficulty;
  }

  override OnOpen(difficulty = this.currentDifficult): void {
    const { ui } = this;
    const { Dungeons } = APP.DATA;
    this.currentDifficult = difficulty;
    this.isMoving = Dungeons.MagicAwardsFlag = false;
    const target = this.fought?.stage ?? StageConfig.Get(Dungeons.SelectedStageID, this.currentDifficult);
    Dungeons.SelectedStageID = 0;
    // The stage may belong to the other difficulty, where the player hasn't reached this chapter
    const there = target && ChapterConfig.Get(target.ChapterID, this.currentDifficult);
    this.goTo(there && isReached(there) ? there.ID : this.GetCurrentChapterID());
    ui.purse.Show(PURSE);
    onClick(ui.btn_left, () => this.turn(-1));
    onClick(ui.btn_right, () => this.turn(1));
    onClick(ui.tapDifficulty, () => this.changeDifficulty());
    APP.DATA.SanctuaryInvade.TriggerInvadeBossFind();
    onClick(ui.btnChapters, () => {
      // Reads the difficulty now: it can change before the board has opened
      const difficulty = this.currentDifficult;
      this.Additive('BIZChapterBoard', difficulty, this.currentChapterID, (id) =>
        this.choose(id, difficulty),
      );
    });
    this.GoToTargetStage(this.fought?.isFirst ? undefined : target?.ID);
    this.showNews();
    playOpening(this);
    for (const event of [
      EventType.OnNeedCheckRedPoint,
      EventType.OnUserInfoChange,
      EventType.OnDungeonInvade,
    ])
      this.Listen(event, this.OnRefresh);
  }

  /**
   * Shows what is due when the map opens: a finished chapter's end, the way to an unlocked chapter, invasions, or
   * unopened boxes.
   */
  private showNews(): void {
    const { Dungeons } = APP.DATA;
    const { stage, isFirst } = this.fought ?? {};
    this.fought = null;
    const { from, to, difficulty = NORMAL } = Dungeons.GetChapterUnlockAnimRecord();
    if (stage && isFirst && this.IsFinalStage(stage)) {
      const chapter = ChapterConfig.Get(stage.ChapterID, stage.Difficulty)!;
      this.ui.scheduleOnce(
        () => AutoGetAllAwards(this, chapter, () => this.unlockAfter(chapter)),
        OPENING_SECONDS,
      );
    } else if (from && to && Dungeons.IsAllowPlayChapterUnlockAnim()) {
      Dungeons.SetChapterUnlockAnimRecord();
      Dungeons.MagicAwardsFlag = true;
      this.currentDifficult = difficulty;
      this.goTo(from);
      this.Refresh();
      this.showUnlock(to);
    } else if (Dungeons.AutoOpenInvade && Dungeons.IsHaveInvading()) {
      Dungeons.AutoOpenInvade = false;
      APP.BIZ.Active('BIZDungeonInvade');
    } else this.openMissedBoxes();
  }

  /** Opens the stages' boxes of a finished chapter, if the player left before that. */
  private openMissedBoxes(): void {
    const missed = chaptersOf(this.currentDifficult).find(({ ID, Difficulty }) =>
      APP.DATA.Dungeons.hasStageBoxes(ID, Difficulty),
    );
    if (missed)
      this.ui.scheduleOnce(() => AutoGetAllAwards(this, missed, () => this.Refresh()), OPENING_SECONDS);
  }

  private IsFinalStage({ ID, ChapterID, Difficulty }: StageConfig): boolean {
    return ChapterConfig.Get(ChapterID, Difficulty)?.Stages.at(-1) === ID;
  }

  /** Shows the way to the next chapter. If the player's level is too low, this waits until he has reached it. */
  private unlockAfter({ ID, PostChapter: [next], Difficulty }: ChapterConfig): void {
    const { Dungeons, Player } = APP.DATA;
    const row = next ? ChapterConfig.Get(next, Difficulty) : undefined;
    if (!row || !Dungeons.ChapterIsUnlock(row.ID, Difficulty)) this.Refresh();
    else if (Player.level >= row.UnlockLevel) this.showUnlock(row.ID);
    else {
      Dungeons.SetChapterUnlockAnimRecord(ID, row.ID, Difficulty);
      toast(word('open_condition_adventure', row.UnlockLevel));
    }
  }

  private showUnlock(chapter: number): void {
    this.isMoving = this.ui.anim_running.active = true;
    if ((chapter - 1) % CITIES_PER_ISLAND) this.SameIslandAnim(chapter);
    else this.DifferentIslandAnim(chapter);
  }

  /** The card walks to the new city, which rises beside the old one. */
  private SameIslandAnim(chapter: number): void {
    const { ui } = this;
    const place = (chapter - 1) % CITIES_PER_ISLAND;
    this.goTo(chapter);
    this.showIsland();
    ui.island.Unlock(place - 1, place, () => {
      this.isMoving = ui.anim_running.active = APP.DATA.Dungeons.MagicAwardsFlag = false;
      this.Refresh();
      this.GoToTargetStage();
    });
  }

  /** The new city is the first one of the next island. */
  private DifferentIslandAnim(chapter: number): void {
    this.ui.island.Slide(1, () => this.SameIslandAnim(chapter));
  }

  /** The first open chapter that isn't finished, else the last open one. */
  private GetCurrentChapterID(): number {
    const { Dungeons } = APP.DATA;
    const all = chaptersOf(this.currentDifficult);
    const open = all.filter(isReached);
    const here = open.find(({ ID, Difficulty }) => !Dungeons.ChapterIsClear(ID, Difficulty));
    return (here ?? open.at(-1) ?? all[0]!).ID;
  }

  private goTo(chapter: number): void {
    this.currentChapterID = chapter;
    this.page = islandOf(chapter);
  }

  /**
   * The unlocked chapters, those above the player's level included, but always the first one. Once the last chapter is
   * unlocked, an unfinished city follows.
   */
  private get cities(): City[] {
    const { Dungeons } = APP.DATA;
    const open = chaptersOf(this.currentDifficult).filter(
      ({ ID, Difficulty }, i) => i === 0 || Dungeons.ChapterIsUnlock(ID, Difficulty),
    );
    const { PostChapter, IslandBG } = open.at(-1)!;
    if (PostChapter.length) return open;
    return [...open, { ID: FINISHED, Difficulty: this.currentDifficult, UnlockLevel: 0, IslandBG }];
  }

  /** Turns to another island, and selects its last open city. */
  private turn(step: -1 | 1): void {
    this.page += step;
    const here = this.cities
      .slice(CITIES_PER_ISLAND * this.page, CITIES_PER_ISLAND * (this.page + 1))
      .findLast(isReached);
    if (here) this.currentChapterID = here.ID;
    this.showPages();
    this.RefreshStages();
    this.GoToTargetStage();
    this.ui.island.Slide(step, () => this.showIsland());
  }

  private changeDifficulty(): void {
    const { ConditionHelper } = APP.Helper;
    if (this.currentDifficult === NORMAL && !ConditionHelper.IsFunctionOpen(FunctionType.StageHard)) return;
    this.currentDifficult = this.currentDifficult === NORMAL ? HARD : NORMAL;
    this.goTo(this.GetCurrentChapterID());
    this.Refresh();
    this.GoToTargetStage();
    this.openMissedBoxes();
  }

  override OnRefresh(): void {
    const { ui, currentDifficult } = this;
    ui.player.Show();
    ui.lock.active = !APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.StageHard, true);
    ui.difficulty.text = word(currentDifficult === NORMAL ? 'map_hard' : 'map_normal');
    this.showPages();
    if (!this.isMoving) this.showIsland();
    this.RefreshStages();
    this.showButtons();
  }

  private showIsland(): void {
    const cities = this.cities.slice(CITIES_PER_ISLAND * this.page, CITIES_PER_ISLAND * (this.page + 1));
    this.ui.island.Show(cities, this.currentChapterID, ({ ID }) => this.choose(ID));
  }

  private choose(chapter: number, difficulty = this.currentDifficult): void {
    this.currentDifficult = difficulty;
    this.goTo(chapter);
    this.Refresh();
    this.GoToTargetStage();
  }

  private showButtons(): void {
    const shown = mapButtons.filter(({ isShown }) => isShown?.() ?? true);
    this.ui.ways.show(shown, ({ node, picture, wayName, dot }, way) => {
      put(picture, way.picture);
      wayName.text = way.name;
      dot.active = hasNews(way.hasNews ? way : placeOf(way.screen));
      onClick(node, () => {
        // Makes the map return to this chapter
        APP.DATA.Dungeons.SelectedStageID = (this.next ?? this.stages[0])?.ID ?? 0;
        APP.BIZ.Active(way.screen);
      });
    });
  }

  override Leave(): void {
    APP.DATA.Dungeons.SelectedStageID = 0;
    super.Leave();
  }

  private showPages(): void {
    const { ui, page } = this;
    const pages = Math.ceil(this.cities.length / CITIES_PER_ISLAND);
    ui.islandName.text = word(`island_name_${page + 1}`);
    ui.btn_left.node.active = page > 0;
    ui.btn_right.node.active = page < pages - 1;
    const dots = pages > 1 ? pages : 0;
    ui.pages.show(Array.from({ length: dots }), ({ look }, _, i) => look.ShowImage(Number(i === page)));
    this.showWayToBoxes();
  }

  /** Red points for boxes on other islands and in the other difficulty. */
  private showWayToBoxes(): void {
    const { ui, page, currentDifficult } = this;
    const due = ChapterConfig.rows().filter(({ ID, Difficulty }) =>
      APP.DATA.Dungeons.hasReward(ID, Difficulty),
    );
    const islands = due
      .filter(({ Difficulty }) => Difficulty === currentDifficult)
      .map(({ ID }) => islandOf(ID));
    ui.leftDot.active = islands.some((island) => island < page);
    ui.rightDot.active = islands.some((island) => island > page);
    ui.difficultyDot.active = due.some(({ Difficulty }) => Difficulty !== currentDifficult);
  }

  /** Stages of the chapter, in playing order. */
  private get stages(): StageConfig[] {
    const { currentChapterID, currentDifficult } = this;
    const ids = ChapterConfig.Get(currentChapterID, currentDifficult)?.Stages ?? [];
    return ids.map((id) => StageConfig.Get(id, currentDifficult)!);
  }

  RefreshStages(): void {
    const { ui } = this;
    const chapter = ChapterConfig.Get(this.currentChapterID, this.currentDifficult);
    if (!chapter) return;
    ui.chapterName.text = `${word('the_stage', chapter.ID)} ${chapter.name}`;
    ui.stars_reward.Show(chapter);
    ui.stages.show(this.stages, (row, stage) =>
      showStage(row, stage, {
        fight: (one) => this.OnClickSmallStage(one),
        sweep: (one) => sweepStage(one, () => this.Refresh()),
      }),
    );
  }

  /** The first stage of the chapter that isn't won. */
  private get next(): StageConfig | undefined {
    return this.stages.find(({ ID, Difficulty }) => !APP.DATA.Dungeons.IsStageClear(ID, Difficulty));
  }

  /** Scrolls to a stage. The first ones are visible from the top. */
  private GoToTargetStage(id = this.next?.ID): void {
    const place = this.stages.findIndex(({ ID }) => ID === id);
    this.ui.scheduleOnce(() => this.ui.stages.list.scrollTo(place < VISIBLE_STAGES ? 0 : place));
  }

  OnClickSmallStage(stage: StageConfig): void {
    const isFirst = !APP.DATA.Dungeons.GetStageInfo(stage.ID, stage.Difficulty);
    APP.DATA.Dungeons.SelectedStageID = stage.ID;
    this.Additive('BIZStageInfo', stage, () =>
      challenge(stage, ({ suc }) => {
        this.fought = { stage, isFirst: isFirst && suc };
      }),
    );
  }
}

registerController('BIZDungeon', BIZDungeon);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDungeon: BIZDungeon;
  }
}
