import { layout, type Place, panel, sprite } from '../../../views/kit/node.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';

/**
 * A combat power, and what the next step adds to it: `powerMeter('power', { hold: { top: 90 } })`. For the widget
 * `PowerMeter`. `aside` is the x at which an increase appears above it.
 */
export function powerMeter(
  name = 'power',
  { aside = 0, ...place }: Place & { aside?: number } = {},
): ViewNode {
  const { width = 380 } = place;
  return panel(name, 'card-game:panel/power', { width, height: 66, ...place }, [
    layout('numbers', { width: width - 40, height: 56, spacingX: 10 }, [
      sprite('sign', 'card-game:icon/power', { width: 46, height: 46 }),
      label('now', '', { look: 'count', fontSize: 38, horizontalAlign: 'left' }),
      label('more', '', { look: 'count', fontSize: 32, horizontalAlign: 'left', color: 0xa6f07a }),
    ]),
    label('risen', '', {
      look: 'title',
      fontSize: 40,
      color: 0xa6f07a,
      width: 240,
      height: 56,
      x: aside,
      y: 60,
      active: false,
    }),
  ]);
}
