import { component } from './component.ts';
import { iconButton } from './controls.ts';
import { FILL, node, panel } from './node.ts';
import type { ViewNode } from './view-node.ts';

/** Height of the strip with the back button, at the lower edge of full screens. */
export const BACK_HEIGHT = 116;

/** The strip continues below the safe area, so that nothing shows through beside round corners. */
const BELOW = 100;

export interface BackNames {
  /** Name of the strip's node. */
  strip?: string;
  /** Name of the back button; null if `over` contains one. */
  back?: string | null;
  /**
   * Puts the button and `children` beside the strip's picture instead of into it, where some controllers look for them.
   */
  isFlat?: boolean;
}

interface BackOptions extends BackNames {
  /** Nodes on top of the strip, which may be higher than it. */
  over?: ViewNode[];
}

/** The round button that leaves a screen. `bottomBack` contains one. */
export const backButton = (name: string): ViewNode =>
  iconButton(name, 'common:btn/back', { hold: { left: 24, top: 22 }, width: 84, height: 84 });

/**
 * The strip at the lower edge of a full screen, with the back button at its left. `children` stand on the strip, for
 * example tabs.
 *
 *     screen([sprite('back', 'common:hall', COVER), node('', SAFE, [list, bottomBack()])])
 */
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
