import { figureView } from '../../figures/kit/figure.ts';
import { COVER, component, node, panel, type ViewNode } from '../kit/index.ts';

/** Where something is made, and where people meet. */
type Workshop = 'wardrobe' | 'forge' | 'yard' | 'hangar' | 'garden' | 'shrine' | 'mine';
type Public = 'hall' | 'theatre' | 'lair' | 'arena';

/**
 * The place behind a whole screen. What it is about stands in its light, with its feet
 * `STAGE` below the upper edge; the floor goes on below the rest. What it hides can't be touched.
 */
export function room(name: Workshop | Public): ViewNode {
  return node('room', { ...COVER, with: [component('TouchBlocker')] }, [
    panel('picture', `ui:room/${name}`, { width: 1020, hold: { top: 0, bottom: 0, centerX: 0 } }),
  ]);
}

export const STAGE = 560;

/** A figure with its feet there, however high the screen is. */
export const onStage = (figure: string, name: string, animation?: string): ViewNode =>
  node('stage', { width: 2, height: 2, hold: { top: STAGE, centerX: 0 } }, [
    figureView(figure, name, animation),
  ]);
