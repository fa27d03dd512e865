import type { Button } from '../../engine/controls/button.ts';

/** Seconds until a held button repeats its action, and then between two repetitions. */
const FIRST_DELAY = 1;
const INTERVAL = 0.1;

/** Calls `step` when a button is pressed, and repeatedly while it is held. */
export function onHold(button: Button, step: () => void): void {
  const again = () => step();
  const stop = () => button.unschedule(again);
  button.node.on('touch-start', () => {
    step();
    button.schedule(again, INTERVAL, Number.POSITIVE_INFINITY, FIRST_DELAY);
  });
  button.node.on('touch-end', stop);
  button.node.on('touch-cancel', stop);
}
