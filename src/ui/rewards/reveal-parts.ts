import { tween } from '../../engine/clock/tween.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Layout } from '../../engine/layout/layout.ts';
import { Mask } from '../../engine/look/mask.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';
import { at, type Bound } from '../view/parts.ts';
import { rows } from '../view/rows.ts';
import { REWARD_CELL } from './reward-cell.ts';

export const COLUMNS = 5;
/** More rows than these can be scrolled. */
const ROWS_WITHOUT_SCROLLING = 2;
/** Most rows for which the views have room. */
const MOST_ROWS = 6;

/** Seconds in which the band widens. */
const BAND_SECONDS = 0.3;

/** The parts that a view needs for `RewardAnimation`. `revealing` of the view kit makes them. */
export const REVEAL_PARTS = {
  content: at('content', Node),
  bg: Node,
  shine: Node,
  heading: Node,
  celebration: at('content/effect/gain', Skeleton),
  list: rows(REWARD_CELL),
  scroll: ScrollView,
  layout: Layout,
};
export type RevealParts = Bound<typeof REVEAL_PARTS>;

/** Adds height for the rows of so many rewards. */
export function makeRoom({ content, list, scroll }: RevealParts, count: number): void {
  const rowCount = Math.ceil(count / COLUMNS);
  scroll.enabled = rowCount > ROWS_WITHOUT_SCROLLING;
  // Precious goods shine beyond the grid.
  const masks = [list.list.node, scroll.node].flatMap((node) => node.getComponentsInChildren(Mask));
  for (const mask of masks) mask.enabled = scroll.enabled;
  const more = Math.min(rowCount, MOST_ROWS) - 1;
  if (more > 0) content.height += more * list.rowHeight;
}

/** Hides the band behind the rewards. The returned function lets it widen to both edges of the screen. */
export function hideBand({ content, bg }: RevealParts): () => void {
  // The hint stands on the band: without it, texts of the screen below would show through.
  const hint = content.getChild('next');
  const showHint = (isShown: boolean) => {
    if (hint) hint.active = isShown;
  };
  bg.width = 0;
  showHint(false);
  return () =>
    tween(bg)
      .to(BAND_SECONDS, { width: screen.width }, 'sineOut')
      .call(() => {
        // Still reaches both edges after the device was turned.
        bg.width = Math.max(screen.width, screen.height);
        showHint(true);
      })
      .start();
}
