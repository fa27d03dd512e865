import { figureView } from '../../figures/kit/figure.ts';
import { BACK_HEIGHT, component, node, type Place, panel, type ViewNode } from '../kit/index.ts';

/** Height of the picture's upper edge above the lower edge of a short phone's screen. */
const TOP = 1334 + 520;
const ANVIL = 760;
const SMITH = 594;

/** Size of a piece on the anvil. */
export const PIECE = 260;
export const onAnvil = (rise = 0): Place['hold'] => ({ bottom: ANVIL + rise, centerX: 25 });

/** The smithy as a background. It reaches beyond the safe area, and tall phones show more of its chimney. */
export const smithy = (rise = 0): ViewNode =>
  panel('smithy', 'ui:backdrops/smithy', {
    width: 1020,
    height: TOP - BACK_HEIGHT + rise,
    hold: { bottom: BACK_HEIGHT, centerX: 0 },
    with: [component('TouchBlocker')],
  });

export const smith = (rise = 0): ViewNode =>
  node('smith', { width: 2, height: 2, hold: { bottom: SMITH + rise, centerX: -255 } }, [
    figureView('ui:backdrops/smith', 'figure', 'idle'),
  ]);
