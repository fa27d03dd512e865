import { audioManager } from '../../core/audio/audio-manager.ts';
import { Platform } from '../../core/platform/platform.ts';
import { stopTweens, type Tween, tween } from '../../engine/clock/tween.ts';
import { Button } from '../../engine/controls/button.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Layout } from '../../engine/layout/layout.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';
import { registerController } from '../controller/registry.ts';
import { common } from '../loading/common.ts';
import { onClick } from '../nodes/clicks.ts';
import { at } from '../view/parts.ts';
import { type Row, rows } from '../view/rows.ts';
import { withView } from '../view/screen.ts';
import { ItemUnit } from '../widgets/item-unit.ts';
import { ShowLevelUpWhenFree } from './held-level-up.ts';
import type { Reward } from './show-ui-rewards.ts';

/** Up to here they come as a list, all at once. */
const FEW = 5;
const COLUMNS = 5;
/** A grid of more rows than these can be scrolled. */
const STILL_ROWS = 2;
/** The view has room for so many. */
const MOST_ROWS = 6;
/** Seconds from one to the next. */
const STEP = 0.1;
/** Cells land a little smaller than they are. */
const REST = 0.9;

const play = (sound: string) => Platform.audio.play(`sounds/${sound}`, false, audioManager.sfxVolume);

const CELL = { ItemUnit, flash: Node };
type Cell = Row<typeof CELL>;

/** What the player has won: a moment of joy, which a tap makes shorter. */
export class BIZGetItemNew extends withView({
  name: 'UIGetItemNew',
  load: common,
  layer: 1,
  ui: {
    mask: Button,
    content: at('content', Button),
    bg: Node,
    celebration: at('content/effect/gain', Skeleton),
    list: rows(CELL),
    scroll: ScrollView,
    layout: Layout,
  },
}) {
  /** Runs when a tap has closed it, after the callback that it was opened with. */
  onConfirm: (() => void) | null = null;
  private onClosed: (() => void) | null = null;
  private rewards: readonly Reward[] = [];
  private isList = true;
  /** How many have their place in the grid. */
  private placed = 0;
  /** All have their place; the last one may still grow. */
  private showOver = false;
  private exitBlock = true;

  protected override layer(_rewards: readonly Reward[], _onClosed?: unknown, layer?: number | null): number {
    return layer ?? 1;
  }

  override OnOpen(
    rewards: readonly Reward[] = [],
    onClosed: (() => void) | null = null,
    _layer?: number | null,
    showKind = 0,
  ): void {
    const { mask, content, bg, celebration, list, scroll } = this.ui;
    this.rewards = [...rewards];
    this.onClosed = onClosed;
    this.isList = showKind === 1 || rewards.length <= FEW;
    const rowCount = Math.ceil(rewards.length / COLUMNS);
    scroll.enabled = rowCount > STILL_ROWS;
    const more = Math.min(rowCount, MOST_ROWS) - 1;
    if (more > 0) content.node.height += more * list.rowHeight;
    for (const place of [mask, content]) onClick(place, () => this.tapped());

    bg.width = 0;
    tween(bg).to(0.3, { width: screen.width }, 'sineOut').start();
    celebration.onComplete = () => this.reveal();
    celebration.setAnimation(0, 'VFX_UI_Congratulation_Gain');
    play('rewardOpen');
  }

  private reveal(): void {
    play('reward');
    if (this.isList) this.showList();
    else this.placeNext();
  }

  private showList(): void {
    const { rewards } = this;
    const { list } = this.ui;
    this.showOver = true;
    let isFresh = true;
    list.list.node.active = true;
    list.list.columns = Math.max(1, Math.min(rewards.length, COLUMNS));
    list.show(rewards, (cell, reward, index) => {
      fill(cell, reward);
      if (isFresh) pop(cell, STEP * (index + 1), index < rewards.length - 1).start();
    });
    this.ui.scheduleOnce(() => {
      isFresh = false;
      this.exitBlock = false;
    }, STEP * rewards.length);
  }

  /** One into the grid, and so on until all are there or the player is in a hurry. */
  private placeNext(): void {
    if (this.placed === this.rewards.length) this.showOver = true;
    if (this.showOver) return;
    this.place(this.placed < this.rewards.length - 1);
    this.ui.scheduleOnce(() => this.placeNext(), STEP);
    if (this.placed % COLUMNS === 1) this.ui.scroll.scrollToBottom(STEP);
  }

  private place(isLoud = false): void {
    const { list, layout } = this.ui;
    const cell = list.newRow();
    fill(cell, this.rewards[this.placed++]!);
    layout.node.addChild(cell.node);
    layout.updateLayout();
    const landing = pop(cell, STEP, isLoud);
    if (this.placed === this.rewards.length) landing.call(() => (this.exitBlock = false));
    landing.start();
  }

  private tapped(): void {
    if (!this.showOver) this.skip();
    else if (!this.exitBlock) {
      this.Leave();
      this.onClosed?.();
      this.onConfirm?.();
      ShowLevelUpWhenFree();
    }
  }

  /** All that is left, at once. */
  private skip(): void {
    if (this.isList) return;
    this.showOver = true;
    if (this.placed < this.rewards.length) play('reward');
    while (this.placed < this.rewards.length) this.place();
  }
}

registerController('BIZGetItemNew', BIZGetItemNew);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGetItemNew: BIZGetItemNew;
  }
}

function fill({ ItemUnit, node }: Cell, { id, num }: Reward): void {
  ItemUnit.ShowGoods(id, num);
  stopTweens(node);
  node.setScale(REST);
}

/** Lets a cell grow from nothing, after a while. */
function pop({ node, flash }: Cell, delay: number, isLoud: boolean): Tween<Node> {
  node.setScale(0);
  return tween(node)
    .delay(delay)
    .call(() => {
      flash.active = true;
      if (isLoud) play('reward');
    })
    .to(0.1, { scaleX: 1, scaleY: 1 })
    .to(0.05, { scaleX: REST, scaleY: REST });
}
