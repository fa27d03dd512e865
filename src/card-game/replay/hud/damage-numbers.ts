import { clone } from '../../../engine/assets/instantiate.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import { Label, type Node, tween } from '../../../ui/index.ts';
import { makeNode } from '../stage/prefabs.ts';
import { HudWorkerQueue } from './label-stack.ts';

/** How long a damage number takes to appear, stays visible and fades, in seconds at normal speed. */
const SECONDS_APPEARING = 0.12;
const SECONDS_VISIBLE = 0.34;
const SECONDS_FADING = 0.22;

/** Kinds of floating labels. The view `replay/JumpWord` has a template for each. */
export type HudKind = 'damage' | 'critical' | 'cure' | 'lasting' | 'amount' | 'good' | 'bad';

/** Heights of floating labels. `label-stack.ts` uses them to prevent overlaps. */
const HEIGHTS: Partial<Record<HudKind, number>> = { critical: 74 };
const LABEL_HEIGHT = 42;
/** Widths at the largest size, which labels have while they appear. They keep labels on the screen. */
const WIDTHS: Partial<Record<HudKind, number>> = { critical: 290 };
const LABEL_WIDTH = 200;
/** Width of each letter in a label that shows a word. */
const LETTER_WIDTH = 42;
/** Half the width of the narrowest screen. */
const HALF_SCREEN = 370;
const TAG_HEIGHT = 42;
/** Height of the stack above which labels start at the bottom again. */
const STACK_HEIGHT = 240;

/**
 * Damage numbers and other floating labels of a replay: they pop up beside a fighter and fade. Their nodes are
 * reused.
 */
export class HudDriver {
  private readonly templates: Node;
  private readonly unused = new Map<HudKind, Node[]>();
  private readonly workerQueue = new HudWorkerQueue();

  constructor(private readonly parent: Node) {
    this.templates = makeNode('replay/JumpWord')!;
    this.templates.active = false;
    parent.addChild(this.templates);
  }

  /** Shows a label. Labels with the same `place` are stacked. */
  Jump(kind: HudKind, place: object, { x, y }: Point, text: string, tag = ''): void {
    const height = (HEIGHTS[kind] ?? LABEL_HEIGHT) + (tag ? TAG_HEIGHT : 0);
    const spot = this.workerQueue.Record(place, height);
    const unit = this.take(kind);
    const label = unit.getChild('number')!.getComponent(Label)!;
    label.text = text;
    const sign = unit.getChild('tag');
    if (sign) {
      sign.active = tag !== '';
      sign.getComponentInChildren(Label)!.text = tag;
    }
    const from = y + (spot.from % STACK_HEIGHT);
    const width =
      kind === 'good' || kind === 'bad' ? LETTER_WIDTH * text.length : (WIDTHS[kind] ?? LABEL_WIDTH);
    const most = HALF_SCREEN - width / 2;
    unit.setPosition(Math.max(-most, Math.min(most, x)), from);
    unit.setScale(0.3);
    unit.opacity = 255;
    unit.active = true;
    const size = unit.name === 'critical' ? 1.5 : 1.25;
    tween(unit)
      .to(SECONDS_APPEARING, { y: from + 26, scaleX: size, scaleY: size }, 'backOut')
      .to(SECONDS_APPEARING / 2, { scaleX: 1, scaleY: 1 })
      .delay(SECONDS_VISIBLE)
      .to(SECONDS_FADING, { y: from + 56, opacity: 0 }, 'quadIn')
      .call(() => this.recycle(kind, unit))
      .call(() => this.workerQueue.Cancel(place, spot))
      .start();
  }

  private take(kind: HudKind): Node {
    const unit = this.unused.get(kind)?.shift() ?? clone(this.templates.getChild(kind)!);
    // Added again, to be drawn above the others
    unit.setParent(null);
    this.parent.addChild(unit);
    return unit;
  }

  private recycle(kind: HudKind, unit: Node): void {
    unit.active = false;
    const unused = this.unused.get(kind) ?? [];
    this.unused.set(kind, unused);
    unused.push(unit);
  }
}
