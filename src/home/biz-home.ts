import { ChatManager, RecordType } from '../data/index.ts';
import {
  APP,
  at,
  BattleType,
  BGMEnum,
  Button,
  CONFIG,
  CURRENCIES,
  EnterBattle,
  EventManager,
  EventType,
  GetChapterName,
  GetPartnerOrCoreSpine,
  GetRoleSpine,
  ifStaying,
  Label,
  Node,
  NotifyType,
  onClick,
  onTapOrSwipe,
  ResTablesConfig,
  registerController,
  resourceManager,
  ScrollView,
  ShowAssets,
  stopTweens,
  toast,
  tween,
  UIRoleHead,
  withView,
} from '../ui/index.ts';
import { ActivityIcons } from './activity-icons.ts';
import { AwardPreview } from './award-preview.ts';
import { canPayBattle, energyOfBattle } from './battle-energy.ts';
import type { BIZChapterSelect } from './biz-chapter-select.ts';
import { CHAPTER_PICTURES, type Chapter, ChapterPicture } from './chapter-picture.ts';
import { LimitedOffer } from './limited-offer.ts';
import { PassInfo } from './pass-info.ts';
import { PopUpQueue } from './pop-up-queue.ts';
import { ScrollHint } from './scroll-hint.ts';

const FIRST_STAGE = 1010;
/** Seconds after opening until files for other screens are loaded. */
const LOAD_AHEAD_DELAY = 1;
/** Seconds of the unlocking animation until the new chapter's picture has replaced the old one. */
const TITLE_DELAY = 0.9;
/** Seconds in which the player sees the unlocked chapter before the first pop-up covers it. */
const UNLOCKED_STAYS = 0.6;
/** Seconds in which the arrow to the next chapter moves to one side. */
const ARROW_SECONDS = 0.5;

/** Also loads the chapter's picture, so that the screen doesn't open without it. */
async function loadHome(): Promise<void> {
  const chapter = ResTablesConfig.Ins.getTableByName('battleInfoTable')[APP.DATA.Stage.homeStage];
  await Promise.all([
    resourceManager.resPrefabHome.load(),
    chapter && resourceManager.putSprite$(CHAPTER_PICTURES + chapter.icon),
  ]);
}

/** False after the first victory, even if the reply with the new level is late. */
const isNewPlayer = () => APP.DATA.Role.level === 1 && APP.DATA.Stage.highestStage?.id === FIRST_STAGE;

/**
 * The home screen (battle tab): the chapters of the main stages, and buttons to everything that players do each day. A
 * battle costs `Parameter.BattleEnergy`, and has no daily limit. After a sign-in, the chapter shows that was fought
 * last (`src/data/stages/stage-data.ts`).
 */
export class BIZHome extends withView({
  name: 'UIHomeNewNew',
  load: loadHome,
  layer: 1,
  ui: {
    top_area: Node,
    UIRoleInfo: UIRoleHead,
    setting: Button,
    email: Button,
    mission: Button,
    friend: Button,
    buttons: at('right_area/content', Node),
    right_area: Node,
    left_area: ScrollView,
    more: ScrollHint,
    chat_btn: Button,
    chapter_title: Label,
    btnTip: Button,
    btnPreChapter: Button,
    btnNextChapter: Button,
    nextArrow: at('main_game_area/btnNextChapter/arrow', Node),
    btnStart: Button,
    cost: Label,
    btnLimitAct: Node,
    time: Label,
    btnAfk: Button,
    coreSpine: at('main_game_area/btnAfk/spine', Node),
    heroSpine: at('main_game_area/hero/spine', Node),
    build: ChapterPicture,
    passInfo: PassInfo,
    awardPreview: AwardPreview,
    inputBlock: Node,
  },
}) {
  /** All chapters up to the first locked one. */
  chapterDatas: Chapter[] = [];
  maxShowLevelId = 0;
  private selectChapter = -1;
  private activities!: ActivityIcons;
  private limited!: LimitedOffer;
  private readonly popUps = new PopUpQueue(this);
  private wasSentToBattle = false;

  /** A new player enters the first battle instead of this screen. */
  override async OnActive(): Promise<void> {
    // If the server refused that battle, opens the screen instead of trying again.
    if (isNewPlayer() && canPayBattle() && !this.wasSentToBattle) {
      this.wasSentToBattle = true;
      EnterBattle(FIRST_STAGE);
      return;
    }
    this.wasSentToBattle = false;
    await super.OnActive();
  }

  override OnOpen(): void {
    if (CONFIG.DEBUG) APP.DEBUG.Show();
    const { ui } = this;
    ShowAssets(ui, ui.top_area, CURRENCIES);
    APP.Helper.AudioHelper.PlayBGM(BGMEnum.MainScene);
    ui.cost.text = String(energyOfBattle());
    this.bindButtons();
    ui.passInfo.init(ui.awardPreview);
    this.collectChapters();
    this.showFirstChapter();
    this.showFigures();
    APP.DATA.Stage.GetProgressRewardAvailableStages();
    this.activities = new ActivityIcons(ui.buttons, this.buttonRoom(), ui.left_area, ui.more);
    this.limited = new LimitedOffer(ui.btnLimitAct, ui.time);
    this.HandleActivity();
    // Pop-ups wait until the unlocking animation has ended.
    if (!ui.inputBlock.active) this.HandlePopUp();
    ui.scheduleOnce(() => this.loadAhead(), LOAD_AHEAD_DELAY);
    this.Listen(EventType.OnBIZActive, ([name]) => this.popUps.onActive(name));
    this.Listen(EventType.OnBIZPassive, ([name]) => this.popUps.onPassive(name));
    // Activities may start and end while the screen is open.
    this.Listen(EventType.OnServerTold, this.HandleActivity);
    this.Listen(EventType.UPDATE_RED_POINT, () => {
      this.HandleActivityRed();
      // After a lost reply, chests may turn out to be claimed already.
      if (this.SelectChapterData) ui.passInfo.show(this.SelectChapterData);
      // The guide may lead new players to their first chest as soon as its state is known.
      APP.GUIDE?.OnStartJudgment();
    });
  }

  private loadAhead(): void {
    // What is missing is loaded when it is needed.
    resourceManager.loadAhead(() => this.IsActive).catch(() => {});
  }

  override OnPassive(): void {
    super.OnPassive();
    this.limited?.stop();
    this.popUps.clear();
    const selected = this.SelectChapterData;
    if (selected) APP.DATA.Stage.HomeSelectRecord = { type: RecordType.Normal, stageId: selected.id };
    // `OnPassive` may run twice. The second time must not overwrite a chapter that a battle has just unlocked.
    this.selectChapter = -1;
  }

  private showFigures(): void {
    const { Core, PetData } = APP.DATA;
    const core = Core.GetCoreCurSkinId();
    if (core) GetPartnerOrCoreSpine(core, this.ui.coreSpine);
    GetRoleSpine(this.ui.heroSpine, PetData.GetRoleCurSkinId(), PetData.GetCharacter()?.wpSkinId);
  }

  private bindButtons(): void {
    const { ui } = this;
    onClick(ui.setting, () => this.Additive('BIZSetting'));
    onClick(ui.mission, () => this.Additive('BIZMission'));
    onClick(ui.email, () => APP.DATA.MailCenter.open());
    onClick(ui.friend, () => APP.DATA.Friends.GetFriendsData(this.opener('BIZFriend')));
    onClick(ui.chat_btn, () => this.showUIChat());
    onClick(ui.btnPreChapter, () => this.changeChapter(-1));
    onClick(ui.btnNextChapter, () => this.changeChapter(1));
    onClick(ui.btnTip, () => this.Additive('BIZChapterInfo', this.SelectChapterData));
    onClick(ui.btnStart, () => this.start());
    onClick(ui.btnAfk, () => this.Additive('BIZChapterAfk'));
    onTapOrSwipe(
      ui.build.node,
      () => this.showChapters(),
      (step) => this.changeChapter(step),
    );
  }

  showUIChat(channel = NotifyType.BenFu): void {
    const open = this.opener('BIZChat', channel);
    if (!ChatManager.getInstance().ckIsFirstSend(open)) open();
  }

  /** Opens a screen after a reply, unless a second tap has done so. */
  private opener(name: string, ...args: unknown[]): () => void {
    return ifStaying(() => {
      if (!this.GetBranch(name)?.IsActive) this.Additive(name, ...args);
    });
  }

  // --- Chapters

  private get frontierId(): number {
    return APP.DATA.Stage.highestStage?.id ?? 0;
  }

  private collectChapters(): void {
    this.maxShowLevelId = APP.DATA.Stage.highestStage?.nextId || this.frontierId;
    const stages = Object.values(ResTablesConfig.Ins.getStageInfosByType(BattleType.Main) ?? {});
    this.chapterDatas = stages.filter(({ id }) => id <= this.maxShowLevelId);
  }

  /** Selects the first chapter to show. One that a battle has just unlocked opens with an animation. */
  private showFirstChapter(): void {
    const { HomeSelectRecord: record } = APP.DATA.Stage;
    const isNew = record?.type === RecordType.New;
    const opened = isNew && this.chapterDatas.find(({ id }) => id === record.stageId);
    if (isNew) record.type = RecordType.Normal;
    if (!opened) {
      this.select(APP.DATA.Stage.homeStage);
      return;
    }
    const before = this.chapterDatas.find(({ nextId }) => nextId === opened.id);
    this.ui.inputBlock.active = true;
    const name = ({ id }: Chapter) => {
      this.ui.chapter_title.text = GetChapterName(id, false);
    };
    name(before ?? opened);
    // Until then the title keeps the old name, while the old picture is still visible.
    this.ui.scheduleOnce(() => name(opened), TITLE_DELAY);
    this.ui.passInfo.show(opened);
    this.ui.build.unlock(opened, before, () => this.onUnlockFinished());
  }

  private onUnlockFinished(): void {
    this.select(APP.DATA.Stage.homeStage);
    this.ui.inputBlock.active = false;
    this.ui.scheduleOnce(() => this.HandlePopUp(), UNLOCKED_STAYS);
  }

  private select(stage: number): void {
    const index = this.chapterDatas.findIndex(({ id }) => id === stage);
    this.SelectChapter = Math.max(0, index);
  }

  /** Moves the arrow to the next chapter while a later one is open. */
  private animateNextArrow(isBehind: boolean): void {
    const { nextArrow } = this.ui;
    stopTweens(nextArrow);
    nextArrow.x = 0;
    if (isBehind) tween(nextArrow).to(ARROW_SECONDS, { x: 10 }).to(ARROW_SECONDS, { x: 0 }).repeat().start();
  }

  get SelectChapter(): number {
    return this.selectChapter;
  }
  /** An index beyond either end changes nothing. */
  set SelectChapter(index: number) {
    const last = this.chapterDatas.length - 1;
    this.selectChapter = Math.max(0, Math.min(last, index));
    if (index !== this.selectChapter) return;
    this.RefreshShow();
    EventManager.TriggerListener(EventType.CheckProgressRewardAvailable);
  }

  get SelectChapterData(): Chapter | undefined {
    return this.chapterDatas[this.selectChapter];
  }

  private changeChapter(step: number): void {
    this.SelectChapter += step;
  }

  RefreshShow(): void {
    const { ui, selectChapter } = this;
    const chapter = this.SelectChapterData;
    if (!chapter) return;
    ui.btnPreChapter.node.active = selectChapter > 0;
    ui.btnNextChapter.node.active = selectChapter === 0 || selectChapter < this.chapterDatas.length - 1;
    this.animateNextArrow(chapter.id < this.frontierId);
    ui.chapter_title.text = GetChapterName(chapter.id, false);
    ui.build.show(chapter, chapter.id > this.frontierId);
    // Shows known results at once, so that a tap on a chest refers to this chapter, and again after the reply.
    ui.passInfo.show(chapter);
    APP.DATA.Stage.SendGetStageData(chapter.id, ({ id }) => {
      if (id === this.SelectChapterData?.id) ui.passInfo.show(chapter);
    });
  }

  private showChapters(): void {
    const chapter = this.SelectChapterData;
    if (!chapter || chapter.id > this.frontierId) return;
    const list = this.Additive('BIZChapterSelect', this.chapterDatas, this.selectChapter);
    if (!list) return;
    (list as BIZChapterSelect).onClick = (index) => {
      if (index !== this.selectChapter) this.SelectChapter = index;
    };
  }

  private start(): void {
    const chapter = this.SelectChapterData;
    if (!chapter) return;
    if (this.selectChapter > 0 && chapter.id > this.frontierId)
      toast(10751, 1); // 请先通过上一关卡
    else if (!canPayBattle()) this.Additive('BIZEnergyQuickBuy');
    else EnterBattle(chapter.id);
  }

  /** After a sign-in, the time spent away arrives later than the other data. The pop-ups depend on it. */
  private HandlePopUp(): void {
    const { ui } = this;
    const fill = () => ui.isOpen && this.popUps.fill(ui.btnLimitAct);
    if (APP.DATA.Stage.Timer > 0) fill();
    else APP.DATA.Stage.UpdateAfkTimer(fill);
  }

  // --- Activities

  /** Number of buttons that fit along the right edge. */
  private buttonRoom(): number {
    const { buttons, right_area } = this.ui;
    return Math.floor(right_area.height / buttons.children[0]!.height);
  }

  HandleActivity(): void {
    this.activities.refresh();
    this.HandleLimitAct();
  }

  HandleActivityRed(): void {
    this.activities.refreshRed();
  }

  HandleLimitAct(): void {
    this.limited.refresh();
  }
}

registerController('BIZHome', BIZHome);

declare module '../core/screens.ts' {
  interface Screens {
    BIZHome: BIZHome;
  }
}
