/*
 * Lets the player pick a number of one sugar item and passes it to the opener on OK. Every button
 * and every refresh goes through `ChangeCount`, which keeps the number within what is held and
 * what the gem can still use, then redraws it.
 */
import type { CardGem } from '../../data/worn/gems.ts';
import { experienceLeft } from '../../rules/gems.ts';
import { GemLevelCostConfig, ItemConfig } from '../../tables/goods.ts';
import {
  APP,
  at,
  Button,
  cardView,
  EventType,
  Label,
  onClick,
  registerController,
  shortCount,
  toast,
  withPopUp,
  word,
} from '../../toolbox/index.ts';
import { PieceCell } from '../look/piece.ts';

/** Asks how many sugar items a gem should eat. */
export class BIZGem_UseExpItem extends withPopUp({
  name: 'UIGemCount',
  load: cardView('wear/UIGemCount'),
  layer: 3,
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    title: Label,
    piece: PieceCell,
    note: at('content/head/note', Label),
    count: Label,
    btnMinusBig: Button,
    btnMinus: Button,
    btnAdd: Button,
    btnAddBig: Button,
    btnLevel: Button,
    btnOK: Button,
  },
}) {
  private item = 0;
  private buyCount = 1;
  /** The number that brings the gem to its last level. */
  private most = 1;

  /** `chosen` is the experience from other food that the player has selected. */
  override OnOpen(item: number, gem: CardGem, chosen: number, done: (count: number) => void): void {
    const { ui } = this;
    const { name = '', desc = '', ItemEffect = 1 } = ItemConfig.Get(item) ?? {};
    this.item = item;
    // Rounded up, as the last sugar may be used in part: with 500 left, 120 from other food and
    // 100 each, 380 / 100 gives 4. It is at least 1.
    this.most = Math.max(1, Math.ceil((experienceLeft(gem) - chosen) / ItemEffect));
    ui.title.text = name;
    ui.note.text = desc;
    // What is missing to the next level once the other food is counted. This can be negative, and
    // `ChangeCount` then raises the result to 1.
    const need = (GemLevelCostConfig.Get(gem.cfg.LevelCostQ, gem.level)?.ExpCost ?? 0) - gem.exp - chosen;
    // `step` is fixed for each button, but `buyCount` is read at the tap, so taps add up.
    for (const [button, step] of [
      [ui.btnMinusBig, -10],
      [ui.btnMinus, -1],
      [ui.btnAdd, 1],
      [ui.btnAddBig, 10],
    ] as const)
      onClick(button, () => this.ChangeCount(this.buyCount + step));
    onClick(ui.btnLevel, () => this.ChangeCount(Math.ceil(need / ItemEffect)));
    onClick(ui.btnOK, () => {
      // Closes first, so the opener's refresh runs after the pop-up has gone.
      this.Leave();
      done(this.buyCount);
    });
    this.buyCount = 1;
  }

  override OnRefresh(): void {
    // The number held may have changed, so the count is limited again.
    this.ChangeCount(this.buyCount);
  }

  private ChangeCount(count: number): void {
    const { ui, item, most } = this;
    const held = APP.DATA.ItemBag.GetCount(item);
    // The number held has the last word, even over the minimum of 1.
    this.buyCount = Math.min(held, Math.max(1, count));
    if (this.buyCount > most) {
      this.buyCount = most;
      toast(word('ExclusiveGem_38'));
    }
    ui.piece.Show({ item, level: shortCount(held) });
    ui.count.text = String(this.buyCount);
  }
}

registerController('BIZGem_UseExpItem', BIZGem_UseExpItem);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGem_UseExpItem: BIZGem_UseExpItem;
  }
}
