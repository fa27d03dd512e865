import { canAwake, canLevelUp } from '../../data/cards/card-actions.ts';
import { registerCardTab, withCardPage } from '../../panels/card-pages.ts';
import { levelCap, nextAwakening } from '../../rules/levels.ts';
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
import { type Step, stepOf } from './step.ts';
import { Waking } from './waking.ts';

/**
 * The card home's page for levels: feeds a card, and awakens it when its level is high enough. Costs:
 * `content/card-game/tables/growth.ts`.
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
    costRow: at('well/cost', Node),
    awake: Node,
    full: Node,
    fullText: Label,
    btnLent: Button,
  },
}) {
  override OnPassive(): void {
    this.ui?.feeding.sendEaten();
    super.OnPassive();
  }

  override OnRefresh(): void {
    const { ui, card, host } = this;
    const step = stepOf(card);
    const [isFeeding, isWaking] = [step === 'feed', step === 'wake'];
    ui.foodRow.active = ui.levelUp.active = isFeeding;
    ui.costRow.active = ui.awake.active = isWaking;
    ui.full.active = !isFeeding && !isWaking;
    ui.btnLent.node.active = step === 'lent';
    ui.feeding.Show(card, host, isFeeding);
    if (isWaking) ui.waking.Show(card, host);
    this.showGrowth(Number(isFeeding), Number(isWaking));
    this.showStep(step);
  }

  /** Shows the present attributes, and those after `levels` more levels and `stars` more stars. */
  private showGrowth(levels: number, stars: number): void {
    const { ui, card } = this;
    const { cfg, level, awakeLevel } = card;
    const rowsAt = (more: number, moreStars: number) => [
      CharactorLevelDataConfig.Get(cfg.LevelQ, level + more),
      CharacterAwakeDataConfig.Get(cfg.AwakeQ, awakeLevel + moreStars),
    ];
    const [now, next] = [rowsAt(0, 0), rowsAt(levels, stars)];
    const sum = (rows: typeof now, place: number) =>
      rows.reduce((total, row) => total + (row?.PropValues[place] ?? 0), 0);
    const [cap, nextCap] = [awakeLevel, awakeLevel + stars].map((awake) => levelCap(cfg.Rarity, awake));
    for (const [i, attr] of ui.attr.entries()) {
      const type = now[0]?.PropTypes[i];
      if (type !== undefined) attr.SetGrowth(type, sum(now, i), sum(next, i));
      else attr.Show(word('lv_cap'), 'item/ladder', String(cap), stars ? String(nextCap) : undefined);
    }
    ui.level.text = `Lv.${level}`;
    ui.nextLevel.text = levels ? `Lv.${level + levels}` : '';
    this.host.ShowNext(
      levels + stars ? card.powerGain({ level: level + levels, awake: awakeLevel + stars }) : 0,
    );
  }

  private showStep(step: Step): void {
    const { ui, card } = this;
    const least = nextAwakening(card.id, card.awakeLevel)?.playerLevel ?? 0;
    const isYoung = step === 'wake' && APP.DATA.Player.level < least;
    ui.hint.text = isYoung ? word('need_player_level', least) : word(HINTS[step]);
    ui.fullText.text = step === 'lent' ? word('card_is_lent', card.level) : word('card_is_grown');
    onClick(ui.btnLent, () => APP.BIZ.Active('BIZGirlResonance'));
  }
}

const HINTS: Readonly<Record<Step, string>> = {
  feed: 'hold_to_feed',
  wake: 'time_to_awake',
  lent: 'GirlResonance_11',
  grown: 'MAX',
};

registerController('BIZTapUpLv', BIZTapUpLv);
registerCardTab({
  index: 1,
  screen: 'BIZTapUpLv',
  name: '升级',
  picture: 'tab/grow',
  // At the level limit, the tab is named after the awakening, which is on the same page
  lookFor: (card) => (stepOf(card) === 'wake' ? { name: '觉醒', picture: 'tab/awaken' } : undefined),
  opensWith: FunctionType.CardLevelUp,
  hasNews: (card) => canAwake(card) || (APP.DATA.Team.CardInsIsLineUp(card.uniqueId) && canLevelUp(card)),
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapUpLv: BIZTapUpLv;
  }
}
