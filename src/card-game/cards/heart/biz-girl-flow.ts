/*
 * Shows the three heart entries of one card and raises them for items and the card's own pieces.
 * OnOpen settles which card it is and whether it is a mere preview, and OnRefresh draws the stage
 * and each entry from the player's data. A press on an entry's button leads to `raise`, which
 * sends the request at once or after a question, and the reply leads to `celebrate`. Levels are
 * not kept here but read anew each time, so a refresh is enough after a change of the bag or the
 * card.
 */
import { SystemConfig } from '../../../config/legacy/system-config.ts';
import type { Card } from '../../data/cards/card.ts';
import { held } from '../../data/goods/items.ts';
import { heartConditions, maxHeartLevel } from '../../rules/hearts.ts';
import { CharacterConfig, HeartLevelConfig, HeartPassiveConfig } from '../../tables/cards.ts';
import { GirlFlowType as Asks } from '../../tables/enums/cards.ts';
import {
  APP,
  askWithRetry,
  at,
  audioManager,
  C2S,
  cardView,
  cell,
  EventManager,
  EventType,
  GetCostItemNum,
  GetEnoughColor,
  GetHaveColorStr,
  GetItemName,
  GetPropertyNumber,
  ItemIDEnum,
  itemPath,
  Label,
  Node,
  onClick,
  PriceButton,
  Purse,
  passiveText,
  put,
  RichText,
  registerController,
  ShowHowToPlay,
  Sprite,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';
import { CardStage } from '../home/card-stage.ts';

/**
 * Entries are numbered from 1, while their cells in `ui.entry` count from 0.
 */
const ENTRIES = [1, 2, 3];
/** Dialog type with two buttons. */
const ENSURE_AND_CANCEL = 0;
/** Seconds from the level-up to the screen that celebrates the new look. */
const CELEBRATION_DELAY = 1;

/**
 * The role's id is part of the key, so that each role on a device keeps its own choice.
 */
const lastKey = () => `UISwitchShowGirl_CardBag4GirlFlow_selected_girlID_${APP.DATA.Role.id}`;

const price = cell({ costIcon: Sprite, costText: RichText });
const heart = cell({
  sign: Sprite,
  level: Label,
  entry: Label,
  told: RichText,
  first: price,
  second: price,
  btnUp: PriceButton,
});

/**
 * A card's heart: three entries that the player opens and levels up. A card that he doesn't have is only shown.
 * Conditions and prices: `content/card-game/tables/bonds.ts`. There is no daily limit. Which cards have one:
 * `HeartGirlRareLimit` in `parameters.ts` beside it.
 */
export class BIZGirlFlow extends withView({
  name: 'UIGirlFlow',
  load: cardView('cards/UIGirlFlow'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    stage: at('content/RootCard', CardStage),
    purse: Purse,
    entries: Node,
    entry: [heart],
    goal: Label,
  },
}) {
  private cardId = 0;
  /**
   * While true, `card` is undefined even for a card in the bag. This hides the upgrade buttons and
   * leaves all conditions unmet.
   */
  private isPreview = false;

  override OnOpen(cardId?: number, isOwned?: boolean): void {
    this.Listen(EventType.OnBagChanged, () => this.Refresh());
    const { GirlFlow, CardBag } = APP.DATA;
    // The card comes from the first source that has one: the argument, the id left in GirlFlow,
    // the card shown before, the saved choice. 0 means that there is none.
    this.cardId = cardId ?? GirlFlow.GetWayGirlID ?? (this.cardId || this.lastChosen);
    // The id is good for one opening. If it stayed, later openings without an argument would
    // return to that card.
    GirlFlow.GetWayGirlID = null;
    this.isPreview = !(isOwned ?? CardBag.IsHaveTheHero(this.cardId));
    if (!this.cardId) {
      toast(word('flow_no_girl_tip'));
      this.Leave();
    }
  }

  /** The card that the player chose last. */
  private get lastChosen(): number {
    // The fallback is the second card of the list, or the first if it is alone: [A, B, C] gives B,
    // [A] gives A, and an empty list gives 0.
    const [first, second = first] = APP.DATA.GirlFlow.Rare4GirlList;
    return APP.PlayerPrefsManager.GetInt(lastKey(), second?.id ?? 0);
  }

  private get card(): Card | undefined {
    return this.isPreview ? undefined : APP.DATA.CardBag.Get(this.cardId);
  }

  private get cfg(): InstanceType<typeof CharacterConfig> {
    return CharacterConfig.Get(this.cardId) ?? new CharacterConfig();
  }

  override OnRefresh(): void {
    const { ui, cardId, card } = this;
    // Without a card OnOpen leaves the screen, and there is nothing to draw.
    if (!cardId) return;
    ui.stage.Show(cardId, card?.awakeLevel);
    ui.stage.ShowArrows(false, false, () => {});
    ui.stage.ShowButtons([
      { name: '说明', picture: 'item/notebook', go: () => ShowHowToPlay(word('how_to_play_girlFlow')) },
      ...(card ? [{ name: '换人', picture: 'item/joker', go: () => this.switchCard() }] : []),
    ]);
    ui.purse.Show([ItemIDEnum.Coin, this.cfg.Chip]);
    const [entry = 0, level = 0] = SystemConfig.Get('GetNewQGirlNeed') ?? [];
    ui.goal.text = word('girl_flow_goal', word(`girl_flow_title_${entry}`), level);
    for (const each of ENTRIES) this.showEntry(each);
  }

  private switchCard(): void {
    APP.BIZ.Additive('BIZCardChoice', {
      title: '换人',
      cards: APP.DATA.GirlFlow.Rare4GirlList.map(({ id }) => id),
      // Saves the choice under the same key that `lastChosen` reads, so that the next opening
      // without a card can start from it.
      choose: (id) => {
        this.cardId = id;
        APP.PlayerPrefsManager.SetInt(lastKey(), id);
        this.Refresh();
      },
    });
  }

  private levelOf(entry: number): number {
    // An entry without a record counts as level 0, which means that it is still locked.
    return this.card?.heartlevel[entry]?.value ?? 0;
  }

  private showEntry(entry: number): void {
    const { ui, card, cfg } = this;
    const row = ui.entry[entry - 1]!;
    const level = this.levelOf(entry);
    const top = maxHeartLevel(entry, cfg.Rarity2);
    // Undefined if there is no further level. The entry then shows no costs, and its button says
    // that it is full and does nothing.
    const step = APP.DATA.GirlFlow.StepOf(entry, level, cfg.Rarity2);
    const conditions = heartConditions(entry).map((condition) => ({
      text: this.conditionText(...condition),
      isMet: card !== undefined && APP.DATA.GirlFlow.CheckCondition(...condition, card),
    }));
    const isLocked = !level;
    // The first unmet condition. A press on the grey button names it.
    const missing = conditions.find(({ isMet }) => !isMet);
    row.sign.isGrey = isLocked;
    row.level.text = isLocked ? '' : `${level}/${top}`;
    row.entry.text = word(`girl_flow_title_${entry}`);
    row.told.text = isLocked
      ? conditions.map(({ text, isMet }) => GetEnoughColor(isMet, text)).join('<br/>')
      : this.talentText(entry, level, step !== undefined);
    onClick(row.node, () => APP.BIZ.Additive('BIZGirlFlow_info', entry, level, this.cardId, this.isPreview));

    // The other items come first and the card's own pieces last, each with the amount held beside
    // the amount needed.
    const costs = step ? [...step.others, [cfg.Chip, step.pieces] as const] : [];
    for (const [i, place] of [row.first, row.second].entries()) {
      const cost = costs[i];
      place.node.active = cost !== undefined;
      if (!cost) continue;
      put(place.costIcon, itemPath(cost[0]));
      place.costText.text = GetCostItemNum(held(cost[0]), cost[1]);
    }
    row.btnUp.node.active = card !== undefined;
    // Conditions count just for the opening. From level 1 on, the button stays green even if one
    // of them is no longer met.
    const isClosed = isLocked && missing !== undefined;
    row.btnUp.Show({
      text: word(!step ? 'girl_flow_full' : isLocked ? 'girl_flow_open' : 'girl_flow_raise'),
      tone: isClosed ? 'grey' : isLocked ? 'blue' : 'green',
      ...(step && {
        go: () => (isClosed ? toast(word('GirlFlowUnlock_tip', missing.text), 2) : this.raise(entry)),
      }),
    });
  }

  /**
   * The meaning of the numbers depends on the kind: for GirlFlowNum they are an entry and its
   * level, while the other kinds use just the first number.
   */
  private conditionText(kind: number, first: number, second: number): string {
    if (kind === Asks.GirlFlowNum)
      return word('girl_flow_condition_girlFlow', word(`girl_flow_title_${first}`), second);
    if (kind === Asks.AwakeNum) return word('girl_flow_condition_awark', first);
    return word(kind === Asks.LoveNum ? 'girl_flow_condition_love' : 'girl_flow_condition_exclusive', first);
  }

  /** What the entry gives now, and in a second line what its next level gives. */
  private talentText(entry: number, level: number, hasNext: boolean): string {
    const at = (one: number) => {
      const row = HeartLevelConfig.Get(entry, one, this.cfg.Rarity2);
      return (row?.PropTypes ?? []).map((type, i) => GetPropertyNumber(type, row!.PropValues[i]!)).join(' ');
    };
    // Passives add up: with rows at levels 1, 5 and 10, an entry at level 6 lists the first two.
    // The line for the next level shows attributes alone.
    const passives = Object.values(HeartPassiveConfig.data?.[this.cardId]?.[entry] ?? {})
      .filter((row) => row.Level <= level)
      .map(passiveText);
    const now = [at(level), ...passives].join('，');
    return hasNext ? `${now}<br/>${GetHaveColorStr(`→ ${at(level + 1)}`)}` : now;
  }

  /** Levels an entry up. The player may pay missing items with the card's own pieces, after a question. */
  private raise(entry: number): void {
    const { cfg, cardId } = this;
    // Read at the press, not when the entry was drawn, so the price fits the level that the entry
    // has now.
    const level = this.levelOf(entry);
    const step = APP.DATA.GirlFlow.StepOf(entry, level, cfg.Rarity2);
    if (!step) return;
    const pieces = held(cfg.Chip);
    // The step's own pieces can't be replaced. Substitutes for other items are needed on top of
    // them.
    if (pieces < step.pieces) {
      toast(word('girl_flow_need_piece'));
      return;
    }
    // Runs either directly or as the dialog's callback. The level to celebrate is fixed here,
    // before the reply can change the player's data.
    const send = () =>
      askWithRetry(C2S('cultivate.KnightHeartUp'), { baseid: cardId, entry }, () =>
        this.celebrate(entry, level + 1),
      );
    if (step.hasOthers) {
      send();
      return;
    }
    const names = step.others.map(([item]) => GetItemName(item)).join('、');
    const words = word('girl_flow_merge_tip', names, step.substitutes, GetItemName(cfg.Chip));
    // With 30 pieces held and a step that takes 10, `rest_count` is 20: what remains to stand in
    // for the missing items.
    const exchange = {
      itemID: cfg.Chip,
      rest_count: pieces - step.pieces,
      rest_piece_num: step.substitutes,
      enough: APP.DATA.GirlFlow.RefreshMerge(entry, level, cfg.Rarity2, cardId),
    };
    const dialog = APP.BIZ.Additive('BIZDialog4GirlFlow');
    dialog?.ShowMsg(ENSURE_AND_CANCEL, words, send, null, null, null, 5, exchange);
  }

  private celebrate(entry: number, level: number): void {
    // Comes before the check below, since red points on other screens need the news even if the
    // player has left this one.
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    if (!this.IsActive) return;
    audioManager.playEffect('Break');
    this.ui.stage.Cheer();
    this.Refresh();
    const [goal, goalLevel] = SystemConfig.Get('GetNewQGirlNeed') ?? [];
    // Compares for equality, so a goal at level 5 is celebrated on the step from 4 to 5 and not
    // again on the step to 6.
    if (entry !== goal || level !== goalLevel) return;
    // Copied before the delay, as the player may switch to another card within that second.
    const { cardId } = this;
    this.ui.scheduleOnce(() => this.Additive('BIZGirlFlowSuccess', cardId), CELEBRATION_DELAY);
  }
}

registerController('BIZGirlFlow', BIZGirlFlow);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGirlFlow: BIZGirlFlow;
  }
}
