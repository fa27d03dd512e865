import { clone } from '../../../engine/assets/instantiate.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import { Label, type Node, tween } from '../../../ui/index.ts';
import { makeNode } from '../stage/prefabs.ts';
import { HudWorkerQueue } from './hud-worker-queue.ts';

/** Kinds of floating labels. The view `replay/JumpWord` has a template for each. */
export type HudKind = 'damage' | 'critical' | 'cure' | 'lasting' | 'amount' | 'good' | 'bad';

/** Heights and widths of floating labels, by which they are stacked and kept on the screen. */
const HEIGHTS: Partial<Record<HudKind, number>> = { critical: 74 };
const HEIGHT = 42;
const WIDTHS: Partial<Record<HudKind, number>> = { critical: 250 };
const WIDTH = 150;
/** Width of one letter of a word. */
const LETTER = 31;
/** Half the width of the narrowest screen. */
const EDGE = 370;
const SIGN = 42;
/** Height of the stack above which labels start at the bottom again. */
const HIGHEST = 240;
const JUMP = 0.12;
const STAY = 0.34;
const LEAVE = 0.22;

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
    const height = (HEIGHTS[kind] ?? HEIGHT) + (tag ? SIGN : 0);
    const spot = this.workerQueue.Record(place, height);
    const unit = this.take(kind);
    const label = unit.getChild('number')!.getComponent(Label)!;
    label.text = text;
    const sign = unit.getChild('tag');
    if (sign) {
      sign.active = tag !== '';
      sign.getComponentInChildren(Label)!.text = tag;
    }
    const from = y + (spot.from % HIGHEST);
    const width = kind === 'good' || kind === 'bad' ? LETTER * text.length : (WIDTHS[kind] ?? WIDTH);
    const most = EDGE - width / 2;
    unit.setPosition(Math.max(-most, Math.min(most, x)), from);
    unit.setScale(0.3);
    unit.opacity = 255;
    unit.active = true;
    const size = unit.name === 'critical' ? 1.5 : 1.25;
    tween(unit)
      .to(JUMP, { y: from + 26, scaleX: size, scaleY: size }, 'backOut')
      .to(JUMP / 2, { scaleX: 1, scaleY: 1 })
      .delay(STAY)
      .to(LEAVE, { y: from + 56, opacity: 0 }, 'quadIn')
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
