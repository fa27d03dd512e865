import { figureView } from '../../figures/kit/figure.ts';
import { BACK_HEIGHT, component, node, type Place, panel, type ViewNode } from '../kit/index.ts';

/** From the lower edge of the screen: its picture reaches so high, and lies on the floor of a short phone. */
const TOP = 1334 + 520;
const ANVIL = 760;
const SMITH = 594;

/** Of a piece on the anvil. */
export const PIECE = 260;
export const onAnvil = (rise = 0): Place['hold'] => ({ bottom: ANVIL + rise, centerX: 25 });

/** Behind screens that keep clear of notches: it reaches beyond those. On tall phones more of its chimney shows. */
export const smithy = (rise = 0): ViewNode =>
  panel('smithy', 'ui:lived/smithy', {
    width: 1020,
    height: TOP - BACK_HEIGHT + rise,
    hold: { bottom: BACK_HEIGHT, centerX: 0 },
    with: [component('TouchBlocker')],
  });

export const smith = (rise = 0): ViewNode =>
  node('smith', { width: 2, height: 2, hold: { bottom: SMITH + rise, centerX: -255 } }, [
    figureView('ui:lived/smith', 'figure', 'idle'),
  ]);
