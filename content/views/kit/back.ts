import { component } from './component.ts';
import { iconButton } from './controls.ts';
import { FILL, node, panel } from './node.ts';
import type { ViewNode } from './view-node.ts';

/** Of the strip along the lower edge of a full screen that the player leaves by it. */
export const BACK_HEIGHT = 116;

/** Where the screen has round corners, it goes on. */
const BELOW = 100;

export interface BackNames {
  strip?: string;
  /** Null where it comes with `over`. */
  back?: string | null;
  /** Its parts stand beside the strip's picture, not in it. */
  isFlat?: boolean;
}

interface BackOptions extends BackNames {
  /** What stands on the strip and may rise above it. */
  over?: ViewNode[];
}

export const backButton = (name: string): ViewNode =>
  iconButton(name, 'common:btn/back', { hold: { left: 24, top: 22 }, width: 84, height: 84 });

/** The way back, at the left; what else belongs to the strip, such as tabs, comes with `children`. */
export function bottomBack(
  children: ViewNode[] = [],
  { strip = 'BottomBack', back = 'CommonBack', isFlat = false, over = [] }: BackOptions = {},
): ViewNode {
  const box = { width: 750, height: BACK_HEIGHT };
  const parts = [...(back ? [backButton(back)] : []), ...children];
  return node(strip, { ...box, hold: { left: 0, right: 0, bottom: 0 } }, [
    panel(
      'bg',
      'common:panel/shelf',
      { ...box, hold: { ...FILL, bottom: -BELOW }, with: [component('TouchBlocker')] },
      isFlat ? [] : parts,
    ),
    ...(isFlat ? parts : []),
    ...over,
  ]);
}
