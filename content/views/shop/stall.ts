import { BAR_HEIGHT } from '../home/bottom.ts';
import { COVER, component, node, panel, sprite, type ViewNode } from '../kit/index.ts';

/** Below the tabs of the shop, where its pages begin. */
export const GOODS = 182;

/** Of a page, where it leaves the seller in sight. */
export const BELOW_COUNTER = '18.4%';

/** Behind all that is sold: the counter with whoever sells it. On a tall phone there is more room over it. */
export const stall = (): ViewNode =>
  node('stall', { ...COVER, with: [component('TouchBlocker')] }, [
    panel('dusk', 'ui:lived/dusk', { width: 1020, hold: { top: -160, bottom: '70%', centerX: 0 } }),
    node('page', { width: 750, height: 1000, hold: { left: 0, right: 0, top: GOODS, bottom: BAR_HEIGHT } }, [
      node('counter', { width: 750, hold: { left: 0, right: 0, top: '18%', bottom: 0 } }, [
        panel('seller', 'ui:lived/counter', { width: 1020, hold: { top: -150, bottom: -20, centerX: 0 } }),
      ]),
      sprite('awning', 'ui:lived/awning', { hold: { top: -4, centerX: 0 } }),
    ]),
  ]);
