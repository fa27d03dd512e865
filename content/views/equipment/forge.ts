import { component, panel, type ViewNode } from '../kit/index.ts';

/** Behind screens that keep clear of notches: it reaches up behind those. */
export const forge = (): ViewNode =>
  panel('room', 'ui:room/forge', {
    width: 1020,
    hold: { top: -100, bottom: 0, centerX: 0 },
    with: [component('TouchBlocker')],
  });
