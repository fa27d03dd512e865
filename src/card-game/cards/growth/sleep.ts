import type { Point } from '../../../engine/node/matrix.ts';
import { madeOf, Node, putOnMask, tween } from '../../toolbox/index.ts';

/** Largest scale of the foam, for figures with large eyes. */
const MOST_FOAM = 1.1;
/** The view's nodes for what stars cost. */
const PAID: Readonly<Record<number, string>> = { 111: 'toothbrush', 112: 'alarmClock', 113: 'sunbeam' };

/** What a sleeping card has in its face: a mask, and the thing with which it brushes its teeth. */
export class Sleep extends madeOf({ mask: Node, mouth: Node, paid: Node, foam: Node, zzz: Node }) {
  /**
   * Puts the mask on the figure's eyes, and the item `paid` at its mouth, which it brushes for some seconds. Returns the
   * position of its eyes in the world.
   */
  Begin(figure: Node, paid: number, seconds: number): Point {
    const { node, ui } = this;
    node.active = true;
    node.setScale(figure.scaleX);
    const { x, y, width } = putOnMask(ui.mask, figure);
    ui.mouth.setPosition(x, y - width * 0.45);
    ui.mouth.setScale(Math.min(MOST_FOAM, ui.mask.scaleX));
    ui.zzz.setPosition(x - width, y + width);
    for (const thing of ui.paid.children) thing.active = thing.name === PAID[paid];
    this.brush(seconds);
    return node.toWorld(x, y);
  }

  private brush(seconds: number): void {
    const { paid, foam, zzz } = this.ui;
    const brushing = tween(paid);
    for (let i = 0; i < 3; i++) brushing.by(seconds / 6, { x: -24, y: 9 }).by(seconds / 6, { x: 24, y: -9 });
    brushing.start();
    tween(foam).to(seconds, { scaleX: 0.85, scaleY: 0.85 }).start();
    tween(zzz).by(seconds, { x: -10, y: 24 }).start();
  }

  /** The card wakes up: everything flies off. */
  End(seconds: number): void {
    const { mask, mouth, paid, zzz } = this.ui;
    tween(mask).by(seconds, { x: -230, y: 190, angle: 50 }, 'quadOut').start();
    tween(zzz).by(seconds, { x: 460, y: 60, angle: -30 }, 'quadOut').start();
    tween(paid).by(seconds, { x: 150, y: -260, angle: -110 }, 'quadIn').start();
    tween(mouth).delay(0.1).to(0.15, { opacity: 0 }).start();
  }
}
