/*
 * Builds parts for using items, comparing values, and choosing teams and counts. Their values
 * start empty, and only the buttons for counts have fixed captions. Each function spreads the
 * caller's place over its own defaults, so a part can be moved or resized, though most inner
 * positions are fixed numbers that suit the default size.
 */
import { press } from '../../../views/kit/controls.ts';
import { layout, node, type Options, type Place, panel, sprite } from '../../../views/kit/node.ts';
import { pictureStates } from '../../../views/kit/states.ts';
import { label, richText } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { morning } from '../../style.ts';
import { button } from './controls.ts';
import { tag } from './frames.ts';
import { TILE_PICTURES } from './goods.ts';

/**
 * An item that is used again and again while it is held, with a text below: `heldCell('bread')`. For the widget
 * `RepeatTriggerItemUnit`.
 */
export function heldCell(name: string, place: Place = {}): ViewNode {
  // One picture for each rarity, with state 0 as the lowest. The tile starts with
  // "card-game:tile/1", as `goodsCell` does.
  const tiles = pictureStates(...TILE_PICTURES);
  // `with` stands after the place, so the cell keeps `press` whatever the place holds, and a
  // `with` in the place is not used. Press is on the outer node, which makes the text below the
  // tile react as well.
  return node(name, { width: 146, height: 146, ...place, with: [press] }, [
    sprite('Block', 'card-game:tile/1', { width: 104, height: 104, y: 20, with: [tiles] }, [
      sprite('Icon', null, { width: 78, height: 78, y: 2 }),
    ]),
    tag('RBNum', '', { width: 62, height: 36, x: 32, y: -20, color: 'night' }),
    richText('BNum', '', { fontSize: 24, width: 146, height: 36, y: -52, color: morning.textTeal }),
  ]);
}

/** A value before and after a change: `compareRow('attack', { width: 560 })`. For the widget `CompareUnit`. */
export function compareRow(name: string, place: Place = {}): ViewNode {
  const { width = 620 } = place;
  // The left edge itself, without the margin that `pairRow` adds: -310 for the default width.
  const left = -width / 2;
  // Keeps the four texts at one height and font size, so that the values line up.
  const number = { height: 38, fontSize: 28 } as const;
  // Everything but the added value is placed from the left edge. At 620 the name ends at -115, the
  // old value spans -113 to 17, the arrow 34 to 70, and the new value starts at 82. The old value
  // is aligned right and the new one left, so both stay close to the arrow. A narrower row brings
  // the added value nearer to the new one.
  return panel(name, 'card-game:panel/card', { width, height: 66, ...place }, [
    label('Name', '', {
      ...number,
      horizontalAlign: 'left',
      width: 170,
      x: left + 110,
      color: morning.textSoft,
    }),
    label('NowValue', '', {
      ...number,
      horizontalAlign: 'right',
      width: 130,
      x: left + 262,
      color: morning.textTeal,
    }),
    sprite('Arrow', 'card-game:icon/next', { width: 36, height: 30, x: left + 362 }),
    label('NextValue', '', {
      ...number,
      horizontalAlign: 'left',
      width: 120,
      x: left + 452,
      color: 0x2d7d22,
    }),
    label('AddValue', '', {
      ...number,
      horizontalAlign: 'right',
      width: 110,
      x: width / 2 - 70,
      color: 0x2d7d22,
    }),
  ]);
}

/**
 * Buttons for choosing one of the player's teams: `teamChoice('teams', { hold: { top: 90 } })`. For the widget
 * `TeamChoice`.
 */
export function teamChoice(name: string, place: Options<'Layout'> = {}): ViewNode {
  // Holds one sample button. Five of them take 5 * 128 + 4 * 8 = 672 of the 694, and a sixth would
  // not fit. State 0 is teal and state 1 gold.
  return layout(name, { width: 694, height: 72, spacingX: 8, ...place }, [
    panel(
      'team',
      'card-game:btn/teal',
      { width: 128, height: 68, with: [press, pictureStates('card-game:btn/teal', 'card-game:btn/gold')] },
      [label('name', '', { look: 'count', fontSize: 24, width: 108, height: 40, y: 4 })],
    ),
  ]);
}

/** A count with buttons to change it: `countChoice('count')`. For the widget `CountChoice`. */
export function countChoice(name: string, place: Place = {}): ViewNode {
  // Common to the four step buttons. A height of 84 stays below the limit of 100 above which
  // `button` enlarges its text.
  const step = { width: 78, height: 84, look: 'button', tone: 'teal' } as const;
  // The parts stand 4 or 5 apart: the well spans -133 to 13, between "-" ending at -137 and "+"
  // starting at 17. The last button ends at 290, inside the half width of 300, so a wider button
  // means moving its neighbours.
  return node(name, { width: 600, height: 90, ...place }, [
    button('btnLess10', '-10', { ...step, x: -258 }),
    button('btnLess', '-', { ...step, x: -176 }),
    panel('well', 'card-game:panel/pill', { width: 146, height: 60, x: -60 }, [
      label('count', '', { look: 'count', fontSize: 28, width: 134, height: 44 }),
    ]),
    button('btnMore', '+', { ...step, x: 56 }),
    button('btnMore10', '+10', { ...step, x: 138 }),
    button('btnMost', '最多', { width: 108, height: 84, tone: 'teal', x: 236 }),
  ]);
}
