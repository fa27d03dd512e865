import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Mask } from '../../engine/look/mask.ts';
import { Node } from '../../engine/node/node.ts';
import { at, type Bound, bindParts } from '../../ui/view/parts.ts';

const PARTS = {
  content: at('content', Node),
  skills: Node,
  resultBack: Node,
  bottomBtn: Node,
  awardScroll: ScrollView,
  awardLayout: Node,
};

const MARGIN = 20;
/** Height of the buttons with the space around them. */
const BUTTONS = 170;
/** Distance of the buttons' middle from the panel above them. */
const TO_BUTTONS = 88;
/** How far the panel begins below the title's middle. */
const BELOW_TITLE = 8;
/** Heights above the title's middle: for the sign alone, and for the character and a partner beside it. */
const SIGN = 152;
const FIGURES = 320;
/** Smallest scale of the figures; a shorter screen shows only the sign. */
const LEAST_SCALE = 0.85;
/** Height of a row of rewards with its gap. */
const ROW = 124;
const GAP = 12;
/** Height of the next row that shows if the rewards scroll. */
const PART = 40;

/**
 * Distributes the height of the result panel: first to the rewards, so that as many rows as possible show without
 * scrolling, then to the figures above the title.
 */
export class ResultLayout {
  /** Scale of the figures above the title, 0 if there is no room for them. */
  figureScale = 0;
  private readonly ui: Bound<typeof PARTS>;

  /** `onFit` runs after each change, with `figureScale`. */
  constructor(
    view: Node,
    private readonly onFit: (figureScale: number) => void,
  ) {
    this.ui = bindParts(view, PARTS);
    const { content, skills, awardLayout } = this.ui;
    for (const node of [content, skills, awardLayout]) node.on('size-changed', this.fit, this);
    this.fit();
  }

  private fit(): void {
    const { content, skills, resultBack, bottomBtn, awardScroll } = this.ui;
    const height = content.height - 2 * MARGIN - BUTTONS - BELOW_TITLE;
    if (awardScroll.node.active) this.fitRewards(height - SIGN - (skills.height - awardScroll.node.height));
    const scale = Math.min(1, (height - skills.height) / FIGURES);
    this.figureScale = scale >= LEAST_SCALE ? scale : 0;
    const above = this.figureScale * FIGURES || SIGN;
    const free = height - skills.height - above;
    resultBack.y = content.height / 2 - MARGIN - free / 2 - above;
    skills.y = resultBack.y - BELOW_TITLE - skills.height / 2;
    bottomBtn.y = skills.y - skills.height / 2 - TO_BUTTONS;
    this.onFit(this.figureScale);
  }

  private fitRewards(room: number): void {
    const { awardScroll, awardLayout } = this.ui;
    const isAllSeen = awardLayout.height <= room;
    const rows = Math.max(2, Math.floor((room - PART) / ROW));
    awardScroll.node.height = isAllSeen ? awardLayout.height : rows * ROW + PART - GAP;
    // Precious pieces shine beyond the grid.
    for (const mask of awardScroll.node.getComponentsInChildren(Mask)) mask.enabled = !isAllSeen;
  }
}
