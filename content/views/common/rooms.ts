import { figureView } from '../../figures/kit/figure.ts';
import { COVER, component, node, panel, type ViewNode } from '../kit/index.ts';

/** Pictures of rooms: workshops, and places where people meet. */
type Workshop = 'wardrobe' | 'forge' | 'yard' | 'hangar' | 'garden' | 'shrine' | 'mine';
type Public = 'hall' | 'theatre' | 'lair' | 'arena';

/**
 * The background of a full screen, with a floor that reaches down to its end. The screen's subject stands in the
 * light, with its feet `STAGE` below the upper edge. Taps don't reach the screens behind it.
 */
export function room(name: Workshop | Public): ViewNode {
  return node('room', { ...COVER, with: [component('TouchBlocker')] }, [
    panel('picture', `ui:room/${name}`, { width: 1020, hold: { top: 0, bottom: 0, centerX: 0 } }),
  ]);
}

export const STAGE = 560;

/** A figure that stands in a room's light, at the same height on every screen. */
export const onStage = (figure: string, name: string, animation?: string): ViewNode =>
  node('stage', { width: 2, height: 2, hold: { top: STAGE, centerX: 0 } }, [
    figureView(figure, name, animation),
  ]);
