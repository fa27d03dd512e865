import type { Touch } from '../../engine/input/touch.ts';
import type { Node } from '../../engine/node/node.ts';

/** Units that a finger may travel in a tap. */
const TAP = 10;

/** Tells taps on a node from swipes to its sides: `turn` gets -1 for a finger that went to the right, 1 for one to the left. */
export function onTapOrSwipe(node: Node, tap: () => void, turn: (step: -1 | 1) => void): void {
  const end = ({ x, y, startX, startY }: Touch) => {
    const [dx, dy] = [x - startX, y - startY];
    if (Math.hypot(dx, dy) < TAP) tap();
    else if (Math.abs(dx) > Math.abs(dy)) turn(dx > 0 ? -1 : 1);
  };
  node.on('touch-end', end);
  node.on('touch-cancel', end);
}
