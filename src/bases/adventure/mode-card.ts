/*
 * Fills the card of one battle mode and acts on its buttons. `make` binds the nodes and `Show`
 * gives the card its type, on which everything else depends. What a bought challenge alters is
 * drawn apart in `refresh`, so a purchase can redraw it without binding the buttons again. A tap
 * on the challenge button passes the unlock check first, then leads to a tip, to the world boss's
 * screen or, if a challenge is left, into a battle.
 */
import { C2S_GetEleRank } from '../../codec/index.ts';
import { BattleType } from '../../core/enums/game.ts';
import { GuidePrefs } from '../../core/enums/guide-prefs.ts';
import { RankType } from '../../core/enums/social.ts';
import { RankVo } from '../../data/social/rank-vo.ts';
import {
  APP,
  askOnce,
  at,
  type Bound,
  bindParts,
  EnterBattle,
  FunctionType,
  GetChapterName,
  GoodsList,
  Label,
  Node,
  onClick,
  type Report,
  ResTablesConfig,
  ShowUIFunctionDesc,
} from '../../ui/index.ts';
import { Challenges } from './challenges.ts';

const PARTS = {
  // Item cells have one, too.
  lock: at('lock', Node),
  unlockLevel: Label,
  stage: Node,
  text: Label,
  challengeTime: Label,
  productionTip: Label,
  productions: GoodsList,
  btnAdd: Node,
  btnTip: Node,
  btnChallenge: Node,
  red: Node,
};

interface Mode {
  /** The maze has neither yet. */
  battle?: BattleType;
  rank?: RankType;
}

/**
 * A type without an entry gets no battle and no rank: its card shows stage 1, and its buttons
 * answer with a tip.
 */
const MODES: Partial<Record<FunctionType, Mode>> = {
  [FunctionType.AbyssChallenge]: { battle: BattleType.Abyss, rank: RankType.Abyss },
  [FunctionType.Mutation]: { battle: BattleType.Mutation, rank: RankType.Mutation },
  [FunctionType.WorldBoss]: { battle: BattleType.WorldBoss, rank: RankType.WorldBoss },
  [FunctionType.FreeMode]: { battle: BattleType.FreeMode, rank: RankType.FreeMode },
};

const OPENS_AT = 10743;
const NO_STAGE = 10747;
const NOT_YET = 10748;
const NO_PLACE = 10825;
const PLACE = 10826;
const STAGE = 10089;
/** Places beyond it aren't told. */
const LAST_PLACE = 50;
/** An abyss begins so many levels above the deepest one that was reached. */
const ABYSS_RISE = 3;

const words = (id: number, ...values: unknown[]) => APP.moreLanguageMgr.getMoreStr(id, values);

/** "第3名", for those who have a place that counts. */
export function placeText(place = 0): string {
  // Place 50 is still told as a number. 51, 0 and a missing place all give the text for no place.
  return place > 0 && place <= LAST_PLACE ? words(PLACE, place) : words(NO_PLACE);
}

/** A kind of battle beside the main line: what it yields, how far the player is, and how often it may be fought. */
export class ModeCard {
  /**
   * Unset until `Show` runs, so `openLevel` has no meaning before that.
   */
  type!: FunctionType;
  /**
   * Stays null for the world boss too, since `Challenges.of` has rules for the abyss, mutation and
   * free mode alone.
   */
  private challenges: Challenges | null = null;

  static make(node: Node, report: Report): ModeCard {
    return new ModeCard(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {}

  get openLevel(): number {
    return ResTablesConfig.Ins.getFunctionOpenLevel(this.type);
  }

  Show(type: FunctionType): void {
    this.type = type;
    // `openLevel` is a getter that reads `this.type`, so the type has to be assigned before this
    // line.
    const { ui, openLevel } = this;
    const { battle, rank } = MODES[type] ?? {};
    this.challenges = battle ? Challenges.of(battle) : null;
    const isReached = APP.DATA.Role.level >= openLevel;
    ui.lock.active = !isReached;
    ui.unlockLevel.text = words(OPENS_AT, openLevel);
    ui.btnChallenge.active = isReached;
    ui.text.text = this.progress(battle);
    ui.btnAdd.active = this.challenges !== null && isOpen(type, true);
    // Comes after the lock is set, because `refresh` reads `ui.lock.active` to decide whether to
    // show the challenge count.
    this.refresh();
    this.showYields();
    onClick(ui.btnTip, () => ShowUIFunctionDesc(type));
    onClick(ui.btnAdd, () => this.challenges?.buy(() => this.refresh()));
    onClick(ui.stage, () => {
      if (rank) APP.Helper.ConditionHelper.Goto(FunctionType.Rank, rank);
      else if (isOpen(type)) APP.Tips.Show_AutoCloseById(NOT_YET, 1);
    });
    onClick(ui.btnChallenge, () => isOpen(type) && this.challenge(battle));
  }

  /**
   * The world boss has no stages to pass, so its card shows the player's place instead. Without a
   * stored ranking the place is undefined, which `placeText` treats as 0.
   */
  private progress(battle?: BattleType): string {
    if (!battle) return words(STAGE, 1);
    const ranking = APP.DATA.Rank.Dic[RankType.WorldBoss];
    if (battle === BattleType.WorldBoss) return placeText(ranking && RankVo.Create(ranking).SelfRank);
    return GetChapterName(farthest(battle), false);
  }

  /** What a challenge changes. */
  private refresh(): void {
    const { ui, type, challenges } = this;
    ui.challengeTime.node.active = challenges !== null && !ui.lock.active;
    ui.challengeTime.text = challenges?.text ?? '';
    ui.red.active = isOpen(type, true) && canChallenge(MODES[type]?.battle);
  }

  private showYields(): void {
    const { ui, type } = this;
    const { desc, production = [] } = ResTablesConfig.Ins.getTableFunOpen()[type] ?? {};
    ui.productionTip.text = desc ? words(desc) : '';
    ui.productions.Show(
      production.map((thing) => {
        // An entry such as "1_2001" becomes [1, 2001, 0]. A part that is absent counts as 0. The
        // `type` here hides the card's own.
        const [type = 0, itemId = 0] = thing.split('_').map(Number);
        return [type, itemId, 0];
      }),
    );
  }

  /**
   * `take` is true only while a challenge is left. Otherwise it may offer one for sale, and buying
   * it just refreshes the card: the player has to tap again to fight.
   */
  private challenge(battle?: BattleType): void {
    if (!battle) APP.Tips.Show_AutoCloseById(NOT_YET, 1);
    else if (battle === BattleType.WorldBoss) visitWorldBoss();
    else if (this.challenges?.take(() => this.refresh())) this.fight(battle);
  }

  private fight(battle: BattleType): void {
    const stage = battle === BattleType.Abyss ? abyssEntry() : farthest(battle);
    if (!stage) {
      APP.Tips.Show_AutoCloseById(NO_STAGE, 1);
      return;
    }
    // The key is the base number plus the function type, so each mode keeps its own mark.
    APP.GUIDE.SetGuidePlayerPrefs(GuidePrefs.GUIDE_FUNC_CHECKED + this.type, 1);
    EnterBattle(stage);
  }
}

const isOpen = (type: FunctionType, isSilent = false) =>
  APP.Helper.ConditionHelper.IsFunctionOpenNew(type, isSilent);

/**
 * 0 stands for a mode without a record, which `fight` turns into a tip instead of a battle.
 */
const farthest = (battle: BattleType): number => APP.DATA.Stage.Stage.get(battle)?.maxPassedStage ?? 0;

function canChallenge(battle?: BattleType): boolean {
  const { Stage } = APP.DATA;
  if (!battle) return false;
  if (battle !== BattleType.WorldBoss) return Stage.GetCanChallenge(battle);
  return Stage.GetIsInChallengeTimeRange(battle) !== null && !Stage.GetIsWorldBossChanllengedToday();
}

/**
 * If level 10 was reached, the run starts at 10 - 3 = 7. From level 2 it would be -1, so it is
 * raised to 1. The result is undefined if the table has no abyss stage of that level.
 */
function abyssEntry(): number | undefined {
  const stages = ResTablesConfig.Ins.getTableByName('battleInfoTable');
  const reached = stages[farthest(BattleType.Abyss)]?.levId ?? 1;
  const level = Math.max(1, reached - ABYSS_RISE);
  return Object.values(stages).find(
    ({ functionId, levId }) => functionId === BattleType.Abyss && levId === level,
  )?.id;
}

/** The ranking has moved since the player last saw it. */
function visitWorldBoss(): void {
  askOnce(C2S_GetEleRank, { rank_id: RankType.WorldBoss }, (reply) => {
    // Stored before the screen opens, so that the screen finds the new ranking.
    APP.DATA.Rank.Dic[RankType.WorldBoss] = reply;
    APP.BIZ.Active('BIZWorldBoss');
  });
}
