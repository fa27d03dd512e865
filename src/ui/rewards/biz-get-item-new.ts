/*
 * Reveals rewards and closes on a tap once they have all been shown. The optional origin picks an
 * entry of `OPENINGS`: `Prepare` loads its files, and `OnOpen` makes the opening from it if they
 * exist. A `RewardAnimation` then runs the reveal, and its state decides what a tap does. Closing
 * runs the two callbacks and then lets a held level-up appear.
 */
import { APP } from '../../core/app.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Button } from '../../engine/controls/button.ts';
import { registerController } from '../controller/registry.ts';
import { loadCommonViews } from '../loading/common-views.ts';
import { onClick } from '../nodes/clicks.ts';
import { withView } from '../view/screen.ts';
import { GemChest, loadGemChest } from './gem-chest.ts';
import { ShowLevelUpWhenFree } from './held-level-up.ts';
import { loadPartnerEntrance } from './partner-entrance.ts';
import { REVEAL_PARTS, type RevealParts } from './reveal-parts.ts';
import { MOST_IN_LIST, RewardAnimation } from './reward-animation.ts';
import type { Origin, Reward } from './show-ui-rewards.ts';
import { SummonedPartner } from './summoned-partner.ts';

/** Openings of goods that have their own. Without their files, the usual one plays. */
const OPENINGS = {
  gems: gemChest('blue'),
  advancedGems: gemChest('purple'),
  partner: {
    load: loadPartnerEntrance,
    isThere: () => resourceManager.resBases.isExist('GumballMachine'),
    make: (ui: RevealParts, rewards: readonly Reward[]) => new SummonedPartner(ui, rewards),
  },
};

/**
 * A function declaration, so that `OPENINGS` can call it further up. The paint becomes the start
 * of the chest's skin name: `blue` with a best quality of 5 gives `blue5`.
 */
function gemChest(paint: 'blue' | 'purple') {
  return {
    load: loadGemChest,
    isThere: () => resourceManager.resPrefabShop.isExist('GemChest'),
    make: (ui: RevealParts, rewards: readonly Reward[]) => new GemChest(ui, rewards, paint),
  };
}

/** Shows what the player has won. A tap skips the animation, the next one closes the view. */
export class BIZGetItemNew extends withView({
  name: 'UIGetItemNew',
  load: loadCommonViews,
  layer: 1,
  ui: { mask: Button, ...REVEAL_PARTS },
}) {
  static readonly isRepeatable = true;
  /** Called after the player has closed the view, after the callback in its arguments. */
  onConfirm: (() => void) | null = null;
  private onClosed: (() => void) | null = null;
  /**
   * True until the animation reports its end. In between, taps on rewards that are already placed
   * do nothing.
   */
  private exitBlock = true;

  /**
   * Gets the progress before the arguments of `OnOpen`, so the origin is sixth here but fifth
   * there. Keep the two in step.
   */
  protected override async Prepare(
    _progress: unknown,
    _rewards?: unknown,
    _onClosed?: unknown,
    _layer?: unknown,
    _showKind?: unknown,
    origin?: Origin,
  ): Promise<void> {
    if (origin) await OPENINGS[origin].load();
  }

  /** Above all screens, also those that have opened since the reward arrived. */
  protected override layer(_rewards: readonly Reward[], _onClosed?: unknown, layer?: number | null): number {
    // With a top screen of 3, a requested layer of 1 becomes 3, while 4 stays 4. Null counts as 1.
    return Math.max(layer ?? 1, APP.GUI.topScreen);
  }

  override OnOpen(
    rewards: readonly Reward[] = [],
    onClosed: (() => void) | null = null,
    _layer?: number | null,
    showKind = 0,
    origin?: Origin,
  ): void {
    this.onClosed = onClosed;
    // A `showKind` of 1 forces the list, however many rewards there are.
    const isList = showKind === 1 || rewards.length <= MOST_IN_LIST;
    const special = origin && OPENINGS[origin];
    // Passes a copy, so the caller's array stays as it is. Without an origin or its files, the
    // opening is null.
    const revealing = new RewardAnimation(this.ui, [...rewards], {
      isList,
      opening: special?.isThere() ? special.make(this.ui, rewards) : null,
      onDone: () => {
        this.exitBlock = false;
      },
    });
    for (const place of [this.ui.mask, this.ui.content]) onClick(place, () => this.tapped(revealing));
  }

  private tapped(revealing: RewardAnimation): void {
    // The first tap places everything, and a later one closes the view, but only after `onDone`
    // has lifted the block.
    if (!revealing.isPlaced) revealing.skip();
    else if (!this.exitBlock) {
      // Closes before the callbacks, so that whatever they open doesn't find this view still
      // active. The held level-up comes last.
      this.Leave();
      this.onClosed?.();
      this.onConfirm?.();
      ShowLevelUpWhenFree();
    }
  }
}

registerController('BIZGetItemNew', BIZGetItemNew);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGetItemNew: BIZGetItemNew;
  }
}
