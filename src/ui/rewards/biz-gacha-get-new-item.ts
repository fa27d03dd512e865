/*
 * Reveals the awards of a draw and then lets the player finish or draw again. `OnOpen` turns the
 * awards into rewards and gives them to a `RewardAnimation`, which brings up both buttons once it
 * is done. Each button closes the view before anything else: confirming goes on to the callback
 * and a held level-up, while drawing again returns to the draw data with the same pool and kind.
 * Callbacks are read at the tap, so they can be set after opening.
 */
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { GachaType } from '../../core/enums/game.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Button } from '../../engine/controls/button.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Label } from '../../engine/text/label.ts';
import { registerController } from '../controller/registry.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { textOf } from '../toolbox/texts.ts';
import { cell } from '../view/rows.ts';
import { withView } from '../view/screen.ts';
import { GumballMachine } from './gumball-machine.ts';
import { ShowLevelUpWhenFree } from './held-level-up.ts';
import { loadPartnerEntrance } from './partner-entrance.ts';
import { REVEAL_PARTS } from './reveal-parts.ts';
import { MOST_IN_LIST, RewardAnimation } from './reward-animation.ts';
import { type Award, rewardOf } from './show-ui-rewards.ts';

const AGAIN = 10773; // 再抽{0}次

/** The result of a draw, with a button for the next one. Prices and chances: `content/tables/goods/draws.ts`. */
export class BIZGachaGetNewItem extends withView({
  name: 'UIGachaAward',
  load: () => resourceManager.resBases.loadGachaAward(),
  layer: 2,
  ui: {
    mask: Button,
    ...REVEAL_PARTS,
    btnOneMore: cell({ icon: Sprite, num: Label, tip: Label }),
    btnConfirm: Button,
  },
}) {
  static readonly isRepeatable = true;
  /** Passed on to the next draw. */
  againCallback: (() => void) | null = null;
  /** Called after the player has closed the view, unless he draws again. */
  onConfirm: (() => void) | null = null;

  /**
   * Takes the same arguments as `OnOpen`, which ignores the fourth because it only matters here.
   */
  protected override layer(
    _awards: readonly Award[],
    _pool?: unknown,
    _kind?: unknown,
    layer?: number,
  ): number {
    return layer ?? 2;
  }

  protected override Prepare(): Promise<void> {
    return loadPartnerEntrance();
  }

  override OnOpen(
    awards: readonly Award[] = [],
    pool: RowOf<'TableDrawCard'> | null = null,
    kind = GachaType.One,
    _layer = 2,
  ): void {
    const { mask, content, btnOneMore, btnConfirm } = this.ui;
    // Rewards without a positive number are dropped, so there may be fewer rewards than awards.
    const rewards = awards.map(rewardOf).filter(({ num }) => num > 0);
    const showButtons = (areShown: boolean) => {
      btnOneMore.node.active = btnConfirm.node.active = areShown;
    };
    // The buttons react whenever they are visible, so they must be hidden before the reveal
    // starts. Otherwise a tap could close the view halfway.
    showButtons(false);
    // Counts the awards, not the rewards that remain. If none remain, the list is used whatever
    // the number of awards.
    const isList = awards.length <= MOST_IN_LIST || rewards.length === 0;
    const isMachineThere = resourceManager.resBases.isExist('GumballMachine');
    const revealing = new RewardAnimation(this.ui, rewards, {
      isList,
      opening: isMachineThere ? new GumballMachine(this.ui, rewards) : null,
      onDone: () => showButtons(true),
    });
    // A tap here only skips. Closing takes one of the buttons.
    for (const place of [mask, content]) onClick(place, () => revealing.skip());
    onClick(btnConfirm, () => {
      // Leaves first, as a held level-up doesn't open while this view is there.
      this.Leave();
      this.onConfirm?.();
      ShowLevelUpWhenFree();
    });
    onClick(btnOneMore.node, () => {
      // Closes first, as the next result only opens if the player hasn't left the screen.
      this.Leave();
      // Without a pool, the button just closes the view.
      if (pool) APP.DATA.DrawCard.Gacha(pool, kind, this.againCallback);
    });
    this.showPrice(pool, kind === GachaType.Ten ? 10 : 1);
  }

  private showPrice(pool: RowOf<'TableDrawCard'> | null, draws: number): void {
    const { icon, num, tip } = this.ui.btnOneMore;
    // The fourth entry of a cost is the number of draws it pays for. For `GachaType.Ten` this
    // finds the one with 10 there, and its second and third entries give the ticket and how many
    // are needed.
    const price = pool?.ncost.find(([, , , each]) => each === draws);
    // Without a matching price, the icon and labels stay as they were loaded, and the button still
    // works.
    if (!price) return;
    const [, ticket, count] = price;
    GetItemIcon$(ticket, null, icon);
    num.text = String(count);
    tip.text = textOf(AGAIN, draws);
  }
}

registerController('BIZGachaGetNewItem', BIZGachaGetNewItem);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGachaGetNewItem: BIZGachaGetNewItem;
  }
}
