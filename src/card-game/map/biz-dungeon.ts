import { FINISHED } from '../data/map/dungeons.ts';
import { chaptersOf } from '../rules/chapters.ts';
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
  Label,
  Node,
  onClick,
  PlayerPlate,
  Purse,
  put,
  registerController,
  rows,
  Sprite,
  withView,
  word,
} from '../toolbox/index.ts';
import { challenge } from './challenge.ts';
import { CITIES, type City, IslandUnit } from './island.ts';
import { STAGE_CELL, showStage } from './stage-cell.ts';
import { StarBoxes } from './star-boxes.ts';
import { sweepStage } from './sweeping.ts';
import { ways } from './ways.ts';

const [NORMAL, HARD] = [1, 2];
const PURSE = [1, 2, 3];

/** The islands: three cities on each, and the stages of the one where the player stands. */
export class BIZDungeon extends withView({
  name: 'UIDungeons',
  load: cardView('map/UIDungeons', 'map/UIStageInfo'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    player: PlayerPlate,
    purse: Purse,
    island: IslandUnit,
    islandName: Label,
    btn_left: Button,
    btn_right: Button,
    pages: copies({ look: at('', ImageChange) }),
    chapterName: Label,
    tapDifficulty: Button,
    difficulty: Label,
    stars_reward: StarBoxes,
    stages: rows(STAGE_CELL),
    ways: copies({ picture: Sprite, wayName: Label, dot: Node }),
  },
}) {
  currentDifficult = NORMAL;
  /** Where the player's card stands: its stages are listed. */
  currentChapterID = 0;
  private page = 0;

  override OnOpen(difficulty?: number): void {
    const { ui } = this;
    const { Dungeons } = APP.DATA;
    this.currentDifficult = difficulty ?? Dungeons.currentDifficult;
    this.goTo(this.comingFrom() ?? this.GetCurrentChapterID());
    ui.purse.Show(PURSE);
    onClick(ui.btn_left, () => this.turn(-1));
    onClick(ui.btn_right, () => this.turn(1));
    onClick(ui.tapDifficulty, () => this.changeDifficulty());
    for (const event of [EventType.OnNeedCheckRedPoint, EventType.OnUserInfoChange])
      this.Listen(event, this.OnRefresh);
  }

  /** The chapter of the stage that was fought last. */
  private comingFrom(): number | undefined {
    const stage = StageConfig.Get(APP.DATA.Dungeons.SelectedStageID, this.currentDifficult);
    APP.DATA.Dungeons.SelectedStageID = 0;
    return stage && !APP.DATA.Dungeons.ChapterIsClear(stage.ChapterID, stage.Difficulty)
      ? stage.ChapterID
      : undefined;
  }

  /** The first that isn't passed, unless the player's level is too low for it. */
  private GetCurrentChapterID(): number {
    const { Dungeons, Player } = APP.DATA;
    const all = chaptersOf(this.currentDifficult);
    const end = all.findIndex(
      ({ ID, Difficulty, UnlockLevel }) =>
        UnlockLevel > Player.level || !Dungeons.ChapterIsClear(ID, Difficulty),
    );
    if (end < 0) return all.at(-1)!.ID;
    return all[all[end]!.UnlockLevel > Player.level ? Math.max(0, end - 1) : end]!.ID;
  }

  private goTo(chapter: number): void {
    this.currentChapterID = chapter;
    this.page = Math.floor((chapter - 1) / CITIES);
  }

  /** All chapters that can be reached, and what comes behind the last one. */
  private get cities(): City[] {
    const { Dungeons } = APP.DATA;
    const all: City[] = chaptersOf(this.currentDifficult);
    const last = all.findLastIndex(({ ID, Difficulty }) => Dungeons.ChapterIsUnlock(ID, Difficulty));
    const end = CITIES * (Math.floor(Math.max(0, last) / CITIES) + 1);
    const { IslandBG = '' } = all.at(-1) ?? {};
    const finished = { ID: FINISHED, Difficulty: this.currentDifficult, UnlockLevel: 0, IslandBG, name: '' };
    return end >= all.length && Dungeons.ChapterIsClear(all.at(-1)!.ID, this.currentDifficult)
      ? [...all, finished]
      : all.slice(0, end);
  }

  private turn(step: -1 | 1): void {
    this.page += step;
    this.ui.island.Slide(step, () => this.Refresh());
    this.showPages();
  }

  private changeDifficulty(): void {
    const { ConditionHelper } = APP.Helper;
    if (this.currentDifficult === NORMAL && !ConditionHelper.IsFunctionOpen(FunctionType.StageHard)) return;
    this.currentDifficult = this.currentDifficult === NORMAL ? HARD : NORMAL;
    APP.DATA.Dungeons.currentDifficult = this.currentDifficult;
    this.goTo(this.GetCurrentChapterID());
    this.Refresh();
  }

  override OnRefresh(): void {
    const { ui, currentDifficult } = this;
    ui.player.Show();
    ui.tapDifficulty.node.active = true;
    ui.difficulty.text = word(currentDifficult === NORMAL ? 'map_hard' : 'map_normal');
    this.showPages();
    const cities = this.cities.slice(CITIES * this.page, CITIES * (this.page + 1));
    ui.island.Show(cities, this.currentChapterID, ({ ID }) => {
      this.currentChapterID = ID;
      this.Refresh();
      ui.stages.list.scrollTo(0);
    });
    this.RefreshStages();
    this.showWays();
  }

  private showWays(): void {
    const shown = ways.filter(({ isShown }) => isShown?.() ?? true);
    this.ui.ways.show(shown, ({ node, picture, wayName, dot }, way) => {
      put(picture, way.picture);
      wayName.text = way.name;
      dot.active = way.hasNews?.() ?? false;
      onClick(node, () => (way.isPopUp ? this.Additive(way.screen) : APP.BIZ.Active(way.screen)));
    });
  }

  private showPages(): void {
    const { ui, page } = this;
    const pages = Math.ceil(this.cities.length / CITIES);
    ui.islandName.text = word(`island_name_${page + 1}`);
    ui.btn_left.node.active = page > 0;
    ui.btn_right.node.active = page < pages - 1;
    ui.pages.show(Array.from({ length: pages }), ({ look }, _, i) => look.ShowImage(Number(i === page)));
  }

  RefreshStages(): void {
    const { ui, currentChapterID, currentDifficult } = this;
    const chapter = ChapterConfig.Get(currentChapterID, currentDifficult);
    if (!chapter) return;
    ui.chapterName.text = `${word('the_stage', chapter.ID)} ${chapter.name}`;
    ui.stars_reward.Show(chapter);
    const { Dungeons } = APP.DATA;
    const stages = chapter.Stages.map((id) => StageConfig.Get(id, currentDifficult)!);
    const isWon = ({ ID, Difficulty }: StageConfig) => Dungeons.IsStageClear(ID, Difficulty);
    // The next one first, below it those that were won, the last one first
    const next = stages.findIndex((stage) => !isWon(stage));
    const won = stages.filter(isWon).reverse();
    const order = next < 0 ? won : [stages[next]!, ...won, ...stages.slice(next + 1)];
    ui.stages.show(order, (row, stage) =>
      showStage(row, stage, {
        fight: (one) => this.OnClickSmallStage(one),
        sweep: (one) => sweepStage(one, () => this.Refresh()),
      }),
    );
  }

  OnClickSmallStage(stage: StageConfig): void {
    this.Additive('BIZStageInfo', stage, () => challenge(stage, () => {}));
  }
}

registerController('BIZDungeon', BIZDungeon);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDungeon: BIZDungeon;
  }
}
