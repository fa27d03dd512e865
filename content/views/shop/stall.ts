import { BAR_HEIGHT } from '../home/bottom.ts';
import { COVER, component, node, panel, sprite, type ViewNode } from '../kit/index.ts';

/** Distance from the upper edge at which the shop's pages begin, below the tabs. */
export const GOODS = 182;

/** Distance from a page's upper edge to its content, if the merchant should stay visible. */
export const BELOW_COUNTER = '18.4%';

/** Background of the shop: the merchant behind a counter. Tall phones have more space above it. */
export const stall = (): ViewNode =>
  node('stall', { ...COVER, with: [component('TouchBlocker')] }, [
    panel('dusk', 'ui:backdrops/dusk', { width: 1020, hold: { top: -160, bottom: '70%', centerX: 0 } }),
    node('page', { width: 750, height: 1000, hold: { left: 0, right: 0, top: GOODS, bottom: BAR_HEIGHT } }, [
      node('counter', { width: 750, hold: { left: 0, right: 0, top: '18%', bottom: 0 } }, [
        panel('seller', 'ui:backdrops/counter', {
          width: 1020,
          hold: { top: -150, bottom: -20, centerX: 0 },
        }),
      ]),
      sprite('awning', 'ui:backdrops/awning', { hold: { top: -4, centerX: 0 } }),
    ]),
  ]);
