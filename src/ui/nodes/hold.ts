import type { Button } from '../../engine/controls/button.ts';

/** Seconds until a button that is held repeats, and from then on from one time to the next. */
const PATIENCE = 1;
const PERIOD = 0.1;

/** Does something when a finger comes down on a button, and again and again while it stays there. */
export function onHold(button: Button, step: () => void): void {
  const again = () => step();
  const stop = () => button.unschedule(again);
  button.node.on('touch-start', () => {
    step();
    button.schedule(again, PERIOD, Number.POSITIVE_INFINITY, PATIENCE);
  });
  button.node.on('touch-end', stop);
  button.node.on('touch-cancel', stop);
}
