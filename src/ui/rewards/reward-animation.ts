import { audioManager } from '../../core/audio/audio-manager.ts';
import { stopTweens, type Tween, tween } from '../../engine/clock/tween.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Layout } from '../../engine/layout/layout.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';
import { at, type Bound } from '../view/parts.ts';
import { type Row, rows } from '../view/rows.ts';
import { ItemUnit } from '../widgets/item-unit.ts';
import type { Reward } from './show-ui-rewards.ts';

/** Up to this many rewards show as a list, all at once. */
export const MOST_IN_LIST = 5;
const COLUMNS = 5;
/** More rows than these can be scrolled. */
const ROWS_WITHOUT_SCROLLING = 2;
/** Most rows for which the views have room. */
const MOST_ROWS = 6;
/** Seconds between two rewards. */
const INTERVAL = 0.1;
/** Final scale of a cell. */
const CELL_SCALE = 0.9;

const CELL = { ItemUnit, flash: Node };
type Cell = Row<typeof CELL>;

/** The parts that a view needs for `RewardAnimation`. `revealing` of the view kit makes them. */
export const REVEAL_PARTS = {
  content: at('content', Node),
  bg: Node,
  celebration: at('content/effect/gain', Skeleton),
  list: rows(CELL),
  scroll: ScrollView,
  layout: Layout,
};

/** The animation of won items: few show at once, many one by one. */
export class RewardAnimation {
  /** All cells are placed; the last one may still be growing. */
  isPlaced = false;
  /** Number of cells in the grid. */
  private placed = 0;

  constructor(
    private readonly ui: Bound<typeof REVEAL_PARTS>,
    private readonly rewards: readonly Reward[],
    private readonly isList: boolean,
    /** Called when the last cell has its final size. */
    private readonly onDone: () => void,
  ) {
    const { content, bg, celebration, list, scroll } = ui;
    const rowCount = Math.ceil(rewards.length / COLUMNS);
    scroll.enabled = rowCount > ROWS_WITHOUT_SCROLLING;
    const more = Math.min(rowCount, MOST_ROWS) - 1;
    if (more > 0) content.height += more * list.rowHeight;
    bg.width = 0;
    tween(bg).to(0.3, { width: screen.width }, 'sineOut').start();
    celebration.onComplete = () => this.begin();
    celebration.setAnimation(0, 'VFX_UI_Congratulation_Gain');
    audioManager.playEffect('rewardOpen');
  }

  private begin(): void {
    audioManager.playEffect('reward');
    if (this.isList) this.showList();
    else this.placeNext();
  }

  private showList(): void {
    const { rewards } = this;
    const { list } = this.ui;
    this.isPlaced = true;
    let isFresh = true;
    list.list.node.active = true;
    list.list.columns = Math.max(1, Math.min(rewards.length, COLUMNS));
    list.show(rewards, (cell, reward, index) => {
      fill(cell, reward);
      if (isFresh) grow(cell, INTERVAL * (index + 1), index < rewards.length - 1).start();
    });
    list.list.scheduleOnce(() => {
      isFresh = false;
      this.onDone();
    }, INTERVAL * rewards.length);
  }

  /** Places a cell and schedules the next one, unless the player has skipped the animation. */
  private placeNext(): void {
    if (this.placed === this.rewards.length) this.isPlaced = true;
    if (this.isPlaced) return;
    this.place(this.placed < this.rewards.length - 1);
    this.ui.layout.scheduleOnce(() => this.placeNext(), INTERVAL);
    if (this.placed % COLUMNS === 1) this.ui.scroll.scrollToBottom(INTERVAL);
  }

  private place(isLoud = false): void {
    const { list, layout } = this.ui;
    const cell = list.newRow();
    fill(cell, this.rewards[this.placed++]!);
    layout.node.addChild(cell.node);
    layout.updateLayout();
    const landing = grow(cell, INTERVAL, isLoud);
    if (this.placed === this.rewards.length) landing.call(this.onDone);
    landing.start();
  }

  /** Skips the animation: places all remaining cells. */
  skip(): void {
    if (this.isList || this.isPlaced) return;
    this.isPlaced = true;
    if (this.placed < this.rewards.length) audioManager.playEffect('reward');
    while (this.placed < this.rewards.length) this.place();
  }
}

function fill({ ItemUnit, node }: Cell, { id, num }: Reward): void {
  ItemUnit.ShowGoods(id, num);
  stopTweens(node);
  node.setScale(CELL_SCALE);
}

/** Lets a cell grow from nothing after `delay` seconds. */
function grow({ node, flash }: Cell, delay: number, isLoud: boolean): Tween<Node> {
  node.setScale(0);
  return tween(node)
    .delay(delay)
    .call(() => {
      flash.active = true;
      if (isLoud) audioManager.playEffect('reward');
    })
    .to(0.1, { scaleX: 1, scaleY: 1 })
    .to(0.05, { scaleX: CELL_SCALE, scaleY: CELL_SCALE });
}
