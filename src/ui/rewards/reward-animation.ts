import { audioManager } from '../../core/audio/audio-manager.ts';
import { addTreasureGlow } from '../widgets/treasure-glow.ts';
import { COLUMNS, hideBand, makeRoom, type RevealParts } from './reveal-parts.ts';
import { fill, grow, INTERVAL, type RewardCell } from './reward-cell.ts';
import { Celebration, type RewardOpening } from './reward-opening.ts';
import type { Reward } from './show-ui-rewards.ts';
import { STAR_SOUND, StarFlight } from './star-flight.ts';

/** Up to this many rewards show as a list, all at once. */
export const MOST_IN_LIST = 5;

interface Options {
  /** Shows all at once instead of one by one. */
  isList: boolean;
  /** Plays first. By default a flash and confetti. */
  opening?: RewardOpening | null;
  /** Called when the last cell has its final size. */
  onDone(): void;
}

/** The animation of won items: few show at once, many one by one. */
export class RewardAnimation {
  /** All cells are placed; the last one may still be growing. */
  isPlaced = false;
  /** Number of cells in the grid. */
  private placed = 0;
  private readonly opening: RewardOpening;
  /** The last reward is so precious that it flies into its cell. */
  private readonly hasStar: boolean;
  private flight: StarFlight | null = null;
  /** The sound of treasures has played. Several of them ring once. */
  private hasRung = false;

  constructor(
    private readonly ui: RevealParts,
    private readonly rewards: readonly Reward[],
    private readonly options: Options,
  ) {
    const { celebration } = ui;
    makeRoom(ui, rewards.length);
    celebration.node.active = !options.opening;
    const showBand = hideBand(ui);
    this.opening = options.opening ?? new Celebration(celebration);
    this.opening.play(showBand, () => this.begin());
    const last = rewards.at(-1);
    this.hasStar = Boolean(this.opening.star && last && this.opening.isPrecious?.(last));
    audioManager.playEffect('rewardOpen');
  }

  private begin(): void {
    audioManager.playEffect('reward');
    if (this.options.isList) this.showList();
    else this.placeNext();
  }

  private showList(): void {
    const { rewards, hasStar } = this;
    const { list } = this.ui;
    const last = rewards.length - 1;
    this.isPlaced = !hasStar;
    let isFresh = true;
    list.list.node.active = true;
    list.list.columns = Math.max(1, Math.min(rewards.length, COLUMNS));
    list.show(rewards, (cell, reward, index) => {
      fill(cell, reward);
      if (!isFresh) return;
      this.adorn(cell, reward);
      if (hasStar && index === last) this.raiseStar(cell, reward, INTERVAL * index);
      else grow(cell, INTERVAL * (index + 1), this.soundOf(reward, index < last)).start();
    });
    list.list.scheduleOnce(() => {
      isFresh = false;
      if (!hasStar) this.options.onDone();
    }, INTERVAL * rewards.length);
  }

  /** Places a cell and schedules the next one, unless the player has skipped the animation. */
  private placeNext(): void {
    if (this.isPlaced || this.flight) return;
    this.isPlaced = this.placed === this.rewards.length;
    if (this.isPlaced) return;
    this.place(this.placed < this.rewards.length - 1);
    this.ui.layout.scheduleOnce(() => this.placeNext(), INTERVAL);
    if (this.placed % COLUMNS === 1) this.ui.scroll.scrollToBottom(INTERVAL);
  }

  private place(isLoud = false): void {
    const { list, layout } = this.ui;
    const reward = this.rewards[this.placed++]!;
    const isStar = this.hasStar && this.placed === this.rewards.length;
    const cell = list.newRow();
    fill(cell, reward);
    this.adorn(cell, reward);
    layout.node.addChild(cell.node);
    layout.updateLayout();
    if (isStar && !this.isPlaced) {
      this.raiseStar(cell, reward);
      return;
    }
    const landing = grow(cell, INTERVAL, isStar ? STAR_SOUND : this.soundOf(reward, isLoud));
    if (this.placed === this.rewards.length) landing.call(this.options.onDone);
    landing.start();
  }

  private soundOf(reward: Reward, isLoud: boolean): string | null {
    const { opening } = this;
    if (opening.hasTreasureSound && !this.hasRung && opening.isPrecious?.(reward)) {
      this.hasRung = true;
      return STAR_SOUND;
    }
    return isLoud ? 'reward' : null;
  }

  private adorn({ node }: RewardCell, reward: Reward): void {
    if (this.opening.isPrecious?.(reward)) addTreasureGlow(node, reward.id);
  }

  private raiseStar(cell: RewardCell, reward: Reward, delay = 0): void {
    const { content, list } = this.ui;
    const star = list.newRow();
    fill(star, reward);
    star.ItemUnit.SetInteractable(false);
    this.adorn(star, reward);
    this.flight = new StarFlight(star.node, cell, { content, delay, stage: this.opening.star! }, () => {
      this.isPlaced = true;
      this.flight = null;
      this.options.onDone();
    });
  }

  /** A tap: ends the opening, or places all remaining cells. */
  skip(): void {
    if (this.flight) this.flight.land();
    else if (!this.opening.skip?.() && !this.options.isList && !this.isPlaced) {
      this.isPlaced = true;
      this.opening.finish?.();
      if (this.placed < this.rewards.length) audioManager.playEffect('reward');
      while (this.placed < this.rewards.length) this.place();
    }
  }
}
