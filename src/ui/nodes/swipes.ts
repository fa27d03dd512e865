import type { Touch } from '../../engine/input/touch.ts';
import type { WheelTurn } from '../../engine/input/wheel.ts';
import type { Node } from '../../engine/node/node.ts';

/** Distance, in units of the screen, up to which a touch is a tap. */
const LONGEST_TAP = 10;

/**
 * Distinguishes taps from horizontal swipes. `turn` gets -1 for a swipe to the right, 1 for one to the left. The mouse
 * wheel turns, too.
 */
export function onTapOrSwipe(node: Node, tap: () => void, turn: (step: -1 | 1) => void): void {
  const end = ({ x, y, startX, startY }: Touch) => {
    const [dx, dy] = [x - startX, y - startY];
    if (Math.hypot(dx, dy) < LONGEST_TAP) tap();
    else if (Math.abs(dx) > Math.abs(dy)) turn(dx > 0 ? -1 : 1);
  };
  node.on('wheel', (wheel: WheelTurn) => {
    if (Math.abs(wheel.dx) <= Math.abs(wheel.dy)) return;
    wheel.isTaken = true;
    if (wheel.isStart) turn(wheel.dx > 0 ? 1 : -1);
  });
  node.on('touch-end', end);
  node.on('touch-cancel', end);
}
