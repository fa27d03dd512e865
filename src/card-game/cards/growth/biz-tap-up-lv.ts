/*
 * Runs the growth page of a card. Each refresh derives the present step from the card, shows the
 * parts that belong to it, and leaves the actions to `Feeding` or `Waking`. The step also decides
 * the preview: attributes, level and level cap here, and the gain in power at the host. The page's
 * own state is `isRaising`, which matters while the card can choose between eating and a higher
 * rarity. The tab registered at the end follows the same step for its name.
 */
import type { Card } from '../../data/cards/card.ts';
import { canAwake, canLevelUp, canRareUp } from '../../data/cards/card-actions.ts';
import { hasChoice, type Step, stepOf } from '../../data/cards/step.ts';
import { CARD_PAGES, registerCardTab, withCardPage } from '../../panels/card-pages.ts';
import { levelCap, nextAwakening } from '../../rules/levels.ts';
import { rareUpRows } from '../../rules/sheet.ts';
import { CharacterAwakeDataConfig, CharactorLevelDataConfig } from '../../tables/cards.ts';
import {
  APP,
  AttrUnit,
  at,
  Button,
  cardView,
  FunctionType,
  Label,
  Node,
  onClick,
  registerController,
  word,
} from '../../toolbox/index.ts';
import { Feeding } from './feeding.ts';
import { Waking } from './waking.ts';

/**
 * The card home's page for levels: feeds a card, and awakens it when its level is high enough. Costs:
 * `content/card-game/tables/growth.ts`. There is no daily limit. Highest level: `src/card-game/rules/levels.ts`.
 */
export class BIZTapUpLv extends withCardPage({
  name: 'TapUpLv',
  load: cardView('cards/TapUpLv'),
  ui: {
    feeding: at('', Feeding),
    waking: at('', Waking),
    level: Label,
    nextLevel: Label,
    attr: [AttrUnit],
    hint: Label,
    foodRow: at('well/food', Node),
    levelUp: Node,
    btnRareUp: Button,
    rareUpDot: at('levelUp/btnRareUp/dot', Node),
    btnFeed: Button,
    costRow: at('well/cost', Node),
    awake: Node,
    full: Node,
    fullText: Label,
    btnLent: Button,
  },
}) {
  /** The player has opened the price of a higher rarity, although the card could also eat. */
  private isRaising = false;

  /**
   * Compares with the card of the previous call, so it has to come before `super.FillData`.
   * Refilling with the same card keeps the player's choice.
   */
  override FillData(card: Card): void {
    if (card !== this.card) this.isRaising = false;
    super.FillData(card);
  }

  /**
   * Sends food that was eaten but not yet sent before the page goes passive. `ui` may still be
   * missing then.
   */
  override OnPassive(): void {
    this.ui?.feeding.sendEaten();
    super.OnPassive();
  }

  override OnRefresh(): void {
    const { ui, card, host } = this;
    const canChoose = hasChoice(card);
    // `isRaising` counts only while there is a choice; otherwise `stepOf` decides, and a leftover
    // true has no effect.
    const step = canChoose && this.isRaising ? 'rareUp' : stepOf(card);
    const isFeeding = step === 'feed';
    const isWaking = step === 'wake' || step === 'rareUp';
    ui.foodRow.active = ui.levelUp.active = isFeeding;
    ui.costRow.active = ui.awake.active = isWaking;
    // Covers the two remaining steps, `lent` and `grown`.
    ui.full.active = !isFeeding && !isWaking;
    ui.btnLent.node.active = step === 'lent';
    // Called for the other steps too: with false it ends a hold and still updates the experience
    // bar.
    ui.feeding.Show(card, host, isFeeding);
    if (isWaking) ui.waking.Show(card, host);
    // Both buttons share one handler: `btnRareUp` opens the price of the higher rarity, `btnFeed`
    // returns to the food.
    for (const button of [ui.btnRareUp, ui.btnFeed]) {
      button.node.active = canChoose;
      onClick(button, () => {
        this.isRaising = button === ui.btnRareUp;
        this.Refresh();
      });
    }
    ui.rareUpDot.active = canRareUp(card);
    this.showGrowth(step);
    this.showStep(step);
  }

  /** Shows the present attributes, and those after the next step. */
  private showGrowth(step: Step): void {
    const { ui, card } = this;
    const { cfg, level, awakeLevel, limitLevel } = card;
    // At most one of these three is 1, since a step has one value. For `lent` and `grown` all are
    // 0, so `next` equals `now`.
    const levels = Number(step === 'feed');
    const stars = Number(step === 'wake');
    const rareUps = Number(step === 'rareUp');
    const rowsAt = (more: number, moreStars: number, moreRareUps: number) => [
      CharactorLevelDataConfig.Get(cfg.LevelQ, level + more),
      CharacterAwakeDataConfig.Get(cfg.AwakeQ, awakeLevel + moreStars),
      ...rareUpRows(limitLevel + moreRareUps),
    ];
    const [now, next] = [rowsAt(0, 0, 0), rowsAt(levels, stars, rareUps)];
    // Adds the values at one place over all rows; a missing row counts as 0. This needs
    // `PropValues` in the same order in the level, awakening and rarity tables, because the type
    // is read from the level row alone. Values of 100, 20 and 5 at place 0 give 125.
    const sum = (rows: typeof now, place: number) =>
      rows.reduce((total, row) => total + (row?.PropValues[place] ?? 0), 0);
    // The two caps can differ only when the next step is an awakening.
    const [cap, nextCap] = [awakeLevel, awakeLevel + stars].map((awake) => levelCap(cfg.Rarity, awake));
    // Units beyond the level row's types show the level cap: with three types, that is the fourth.
    for (const [i, attr] of ui.attr.entries()) {
      const type = now[0]?.PropTypes[i];
      if (type !== undefined) attr.SetGrowth(type, sum(now, i), sum(next, i));
      else attr.Show(word('lv_cap'), 'item/ladder', String(cap), stars ? String(nextCap) : undefined);
    }
    ui.level.text = `Lv.${level}`;
    ui.nextLevel.text = levels ? `Lv.${level + levels}` : '';
    // `powerGain` gets the levels to reach, not the increases: a card at level 20 with 2 stars
    // that is about to awaken passes level 20 and awake 3.
    const grown = { level: level + levels, awake: awakeLevel + stars, rareUp: limitLevel + rareUps };
    this.host.ShowNext(levels + stars + rareUps ? card.powerGain(grown) : 0);
  }

  private showStep(step: Step): void {
    const { ui, card } = this;
    // Without a further awakening this is 0, so the hint about the player's level stays away.
    const least = nextAwakening(card.id, card.awakeLevel)?.playerLevel ?? 0;
    const isYoung = step === 'wake' && APP.DATA.Player.level < least;
    ui.hint.text = isYoung ? word('need_player_level', least) : word(HINTS[step]);
    ui.fullText.text = step === 'lent' ? word('card_is_lent', card.level) : word('card_is_grown');
    onClick(ui.btnLent, () => APP.BIZ.Active('BIZGirlResonance'));
  }
}

/**
 * Keys of words. The type demands an entry for each `Step`, so a new step doesn't compile without
 * its hint.
 */
const HINTS: Readonly<Record<Step, string>> = {
  feed: 'hold_to_feed',
  wake: 'time_to_awake',
  rareUp: 'time_to_rare_up',
  lent: 'GirlResonance_11',
  grown: 'MAX',
};

registerController('BIZTapUpLv', BIZTapUpLv);
registerCardTab({
  index: CARD_PAGES.growth,
  screen: 'BIZTapUpLv',
  name: '升级',
  picture: 'tab/grow',
  // At the level limit, the tab is named after the step that follows on the same page
  lookFor(card) {
    const step = stepOf(card);
    if (step === 'wake') return { name: '觉醒', picture: 'tab/awaken' };
    return step === 'rareUp' ? { name: '突破', picture: 'tab/awaken' } : undefined;
  },
  opensWith: FunctionType.CardLevelUp,
  // An awakening or a higher rarity is news for any card, a possible level-up only for a card in
  // the line-up.
  hasNews: (card) =>
    canAwake(card) || canRareUp(card) || (APP.DATA.Team.CardInsIsLineUp(card.uniqueId) && canLevelUp(card)),
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapUpLv: BIZTapUpLv;
  }
}
