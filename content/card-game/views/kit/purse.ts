/*
 * Builds the item counters and the player's portrait block as view trees with empty texts and null
 * pictures, to be filled through the node names. Both spread the caller's `place` over defaults,
 * so a given `hold` replaces the default one whole.
 */
import { press } from '../../../views/kit/controls.ts';
import { layout, node, type Options, type Place, panel, sprite } from '../../../views/kit/node.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { roundFace } from './cards.ts';
import { progressBar } from './controls.ts';
import { tag } from './frames.ts';

/** The player's counts of some items, at the upper edge: `purse()`. For the widget `Purse`, which gets the items. */
export function purse(name = 'purse', place: Options<'Layout'> = {}): ViewNode {
  // Three entries of 160 with gaps of 10 take 500 of the 520; a fourth needs 670, so pass a larger
  // width.
  const box = {
    width: 520,
    height: 64,
    hold: { right: 12, top: 14 },
    spacingX: 10,
    alignX: 'right',
  } as const;
  // `money` is the one entry described here, and `press` sits on it, not on the layout.
  return layout(name, { ...box, ...place }, [
    node('money', { width: 160, height: 64, with: [press] }, [
      panel('pill', 'card-game:panel/pill', { width: 150, height: 46, x: 4 }),
      sprite('icon', null, { width: 48, height: 48, x: -58 }),
      label('count', '', { look: 'count', fontSize: 24, width: 78, height: 38, x: 2, y: 1 }),
      sprite('more', 'card-game:btn/plus', { width: 42, height: 42, x: 58 }),
    ]),
  ]);
}

/** The player's portrait, name, level and experience: `playerPlate('player')`. For the widget `PlayerPlate`. */
export function playerPlate(name = 'player', place: Place = {}): ViewNode {
  // `with` comes after `place`, so a caller's own `with` is dropped.
  return node(name, { width: 230, height: 112, hold: { left: 8, top: 6 }, ...place, with: [press] }, [
    panel('sheet', 'card-game:panel/bubble', { width: 166, height: 74, x: 34, y: 4 }),
    label('name', '', { fontSize: 21, width: 116, height: 32, x: 46, y: 17 }),
    progressBar('exp', { width: 120, height: 18, x: 46, y: -12 }),
    sprite('frame', null, { width: 124, height: 124, x: -66, y: 4 }),
    roundFace('head', { size: 92, x: -66, y: 4 }),
    tag('level', '1', { width: 54, height: 36, x: -66, y: -38 }),
  ]);
}
