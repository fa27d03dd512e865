/*
 * Shows the refuge as a house with rooms and two lists of modes, and leads from each button to its
 * screen. Three tables describe the entries by the names of their nodes, and the same names build
 * the view, so a key has to match its node. Opening the screen binds the taps, while each refresh,
 * also on a red point event, recomputes locks, dots and the suggested next step. Taps from the
 * buttons and from the large button meet in `OnClick`, which checks again whether the entry is
 * open.
 */
import { FunctionType as LiveFunction } from '../../core/enums/function-type.ts';
import type { Screens } from '../../core/screens.ts';
import { isLit, lit } from '../data/red-points/red-points.ts';
import { unlockLevel } from '../ground/places.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import {
  APP,
  at,
  Button,
  cardView,
  cell,
  EventType,
  FunctionType,
  ImageChange,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  Purse,
  playMusic,
  registerController,
  TapGroup,
  toast,
  withView,
  word,
} from '../toolbox/index.ts';

const PURSE = [ItemIDEnum.Gem, ItemIDEnum.Coin, ItemIDEnum.Stamina];

/**
 * An entry needs at least one of `id` and `screen`: without a screen, `OnClick` goes by the id
 * alone.
 */
interface Entry {
  /** The function that unlocks it. Without one it is always open. */
  id?: FunctionType | LiveFunction;
  /** The screen to open; without it, that of the function. */
  screen?: keyof Screens;
  /**
   * Asked only while the entry is open; an entry without it never gets a dot.
   */
  hasNews?(): boolean;
}

/** Rooms of the house by their nodes in the view. */
const ROOMS = {
  btn_reLive: { id: FunctionType.Recovery, hasNews: lit(Type.Sanctuary_Can_Get_Stamina) },
  btn_gzc: { id: FunctionType.Command, hasNews: lit(Type.MilitaryRank_Can_Promote) },
  btn_gf: { id: FunctionType.WorkShop, hasNews: lit(Type.workshop_canSynthetise) },
  btn_sns: { id: FunctionType.ResArms, hasNews: lit(Type.CanUpResArm) },
} satisfies Record<string, Entry>;

/** Daily modes, on the first tab. */
const MODES = {
  btnTower: { id: FunctionType.Tower, hasNews: lit(Type.Tower_War_Token) },
  btnTraining: { id: FunctionType.Training, hasNews: lit(Type.Daily_Training) },
  btnHotSpring: {
    id: FunctionType.HotSpring,
    hasNews: lit(Type.GirlShowerAwardGet, Type.GirlCanShower, Type.SpecialDateWithGirl),
  },
  btnShelter: { screen: 'BIZShelter', hasNews: lit(Type.GirlMember_Can_Challenge) },
  btnPartsFactory: { id: FunctionType.Factory, hasNews: lit(Type.HaveFactoryTimes) },
  btnPatrol: {
    id: FunctionType.Patrol,
    // Lights for a free area, or as soon as one area has a survey point under its own index.
    hasNews: () =>
      isLit(Type.Patrol_Have_Free_Area) ||
      APP.DATA.Patrol.Index.some((_, area) => isLit(Type.RegionalSurvey, area)),
  },
  btnExpedition: { id: FunctionType.Expedition, hasNews: lit(Type.Expedition_chooseDiff) },
  btnMemories: { screen: 'BIZMemories' },
} satisfies Record<string, Entry>;

/** Contests with others, on the second tab. */
const CONTESTS = {
  btnEnterRaceBattle: {
    id: FunctionType.TeamArena,
    hasNews: lit(
      Type.Team_Arena_Reward,
      Type.Team_Arena_Daily_Reward,
      Type.Today_Enter_Team_Arena,
      Type.Team_Arena_New_Season,
    ),
  },
  btnEnter: { id: LiveFunction.Arena, screen: 'BIZArena', hasNews: lit(Type.PVP_HaveChallengeTime) },
  btnInvade: { id: FunctionType.Intrusion, hasNews: lit(Type.Invasion_CanGet_Award) },
  btnElite: { id: FunctionType.EliteCopy, hasNews: lit(Type.EliteEnterToday, Type.EliteBossUnlock) },
} satisfies Record<string, Entry>;

/** Steps for the large button: it leads to the first one that is open and due. */
const STEPS: readonly { text: string; entry: Entry; isDue(): boolean }[] = [
  { text: '去吃饭', entry: ROOMS.btn_reLive, isDue: ROOMS.btn_reLive.hasNews },
  { text: '接人上岸', entry: MODES.btnHotSpring, isDue: lit(Type.GirlShowerAwardGet) },
  {
    text: '接人回来',
    entry: MODES.btnPatrol,
    // Due once the earliest of the patrol times has been reached.
    isDue: () => APP.DATA.Patrol.GetNearestTime() <= APP.TIME.Now(),
  },
  { text: '去爬塔', entry: MODES.btnTower, isDue: () => true },
  { text: '去泡澡', entry: MODES.btnHotSpring, isDue: () => true },
];

/**
 * `lockText` lies inside the `lock` node, so hiding the lock hides its text as well.
 */
const MODE_PARTS = { lock: Node, lockText: at('lock/text', Label), dot: Node };
const MODE = cell(MODE_PARTS);
const ROOM = cell({ ...MODE_PARTS, Icon: ImageChange, Text: Label });

/**
 * Gives every name of a table the same view part. `Object.fromEntries` loses the names in its
 * type, hence the cast.
 */
const nodesOf = <Name extends string, Part>(names: Record<Name, Entry>, part: Part) =>
  Object.fromEntries(Object.keys(names).map((name) => [name, part])) as Record<Name, Part>;

/**
 * This function has its own opening rule in `APP.DATA.Resonance`, so `missingFor` and `isOpen`
 * treat it apart from the others.
 */
const isResonance = (id?: number) => id === FunctionType.Command;

/** What a locked entry waits for: the player's level here or at the wall, or cards for the resonance. */
function missingFor({ id }: Entry): string {
  if (id === undefined) return '';
  const [, wall] = APP.Helper.ConditionHelper.IsFunctionOpen(id, true, true);
  // A missing level of the wall is named before the player's own level is looked at.
  if (wall) return word('level_of_the_wall', wall.openLv);
  const { Player, Resonance } = APP.DATA;
  const level = unlockLevel(id as FunctionType);
  // The level comes first, then the cards. If level 20 is needed, a player at 18 reads the level,
  // and one at 25 reads which cards are missing.
  return isResonance(id) && Player.level >= level ? Resonance.cardsToOpen : word('chapter_level', level);
}

/**
 * The refuge: a house that leads to all daily modes. Levels that open them: `content/card-game/tables/functions.ts`.
 */
class BIZSanctuaryNew extends withView({
  name: 'UISanctuary',
  load: cardView('refuge/UISanctuary'),
  layer: 1,
  isFull: true,
  back: ['content/shelf/BtnBack'],
  ui: {
    purse: at('content/ui_asset', Purse),
    btnRoot: TapGroup,
    btnNext: Button,
    nextLabel: at('content/shelf/btnNext/label', Label),
    snsPanel: Node,
    chaPanel: Node,
    ...nodesOf(ROOMS, ROOM),
    ...nodesOf(MODES, MODE),
    ...nodesOf(CONTESTS, MODE),
  },
}) {
  /** The shown list: 0 for daily modes, 1 for contests. */
  private tapIndex = 0;

  override OnOpen(): void {
    const { ui } = this;
    playMusic();
    ui.purse.Show(PURSE);
    ui.btnRoot.OnClick = (index) => this.showList(index);
    ui.btnRoot.SetTags(this.tapIndex);
    // Bound once on opening. `OnClick` checks the lock at the time of the tap, so an entry that
    // opens later needs no new binding.
    for (const [name, entry] of this.entries()) onClick(ui[name].node, () => this.OnClick(entry));
    this.Listen(EventType.OnNeedCheckRedPoint, () => this.OnRefresh());
  }

  override OnRefresh(): void {
    const { ui } = this;
    this.showNext();
    for (const [name, entry] of this.entries()) {
      // Asked silently, as otherwise each refresh would pop up messages for the locked entries.
      ui[name].lock.active = !this.isOpen(entry, true);
      ui[name].lockText.text = missingFor(entry);
      ui[name].dot.active = this.hasNews(entry);
    }
    // The order of the lists has to match the tabs: 0 for the daily modes and 1 for the contests,
    // as in `showList`.
    for (const [i, list] of [MODES, CONTESTS].entries())
      ui.btnRoot.items[i]!.node.find('dot')!.active = Object.values<Entry>(list).some((entry) =>
        this.hasNews(entry),
      );
    for (const [name, { id }] of Object.entries(ROOMS) as [keyof typeof ROOMS, Entry][]) {
      ui[name].Text.text = word(`function_name_${id}`);
      // Uses the lock set by the first loop, so this loop has to come after it. Image 1 is for a
      // locked room, 0 for an open one.
      ui[name].Icon.ShowImage(ui[name].lock.active ? 1 : 0);
    }
  }

  private showNext(): void {
    const { btnNext, nextLabel } = this.ui;
    // The order of `STEPS` is the priority: a ready meal wins over a finished patrol. Locked
    // entries are passed over even when due.
    const step = STEPS.find(({ entry, isDue }) => this.isOpen(entry, true) && isDue());
    btnNext.node.active = step !== undefined;
    if (!step) return;
    nextLabel.text = step.text;
    // Bound on every refresh, as the step may have changed since the last one.
    onClick(btnNext, () => this.OnClick(step.entry));
  }

  private entries(): [keyof typeof ROOMS | keyof typeof MODES | keyof typeof CONTESTS, Entry][] {
    // Merged into one object, so a name may occur in only one of the three tables; a later one
    // would replace the earlier entry.
    return Object.entries({ ...ROOMS, ...MODES, ...CONTESTS }) as ReturnType<BIZSanctuaryNew['entries']>;
  }

  private hasNews(entry: Entry): boolean {
    return this.isOpen(entry, true) && (entry.hasNews?.() ?? false);
  }

  private showList(index: number): void {
    this.tapIndex = index;
    this.ui.snsPanel.active = index === 0;
    this.ui.chaPanel.active = index !== 0;
  }

  /** Whether the player can open it. Unless `isSilent`, shows what is missing. */
  private isOpen({ id }: Entry, isSilent: boolean): boolean {
    if (id === undefined) return true;
    // Other functions leave the message about what is missing to the helper; for the resonance it
    // is shown below.
    if (!isResonance(id)) return APP.Helper.ConditionHelper.IsFunctionOpen(id, isSilent);
    const { Resonance } = APP.DATA;
    const isOpen = Resonance.isOpenResonance();
    if (!isOpen && !isSilent) toast(Resonance.ShowConditionStr());
    return isOpen;
  }

  OnClick(entry: Entry): void {
    const { id, screen } = entry;
    // Reported before the check, so taps on locked entries are counted too.
    if (id !== undefined) APP.Helper.BIHelper.OnClickFunctionBtn(id as LiveFunction);
    if (!this.isOpen(entry, false)) return;
    // An explicit screen wins over the id: the arena has both and opens `BIZArena`, with the id
    // used only for the lock and the report.
    if (screen) APP.BIZ.Active(screen as string);
    else APP.Helper.ConditionHelper.Goto(id!);
  }
}

registerController('BIZSanctuaryNew', BIZSanctuaryNew);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSanctuaryNew: BIZSanctuaryNew;
  }
}
