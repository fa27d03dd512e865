/*
 * Builds two kinds of rows whose inner positions are worked out from the row's width. A caller's
 * `place` is spread over the defaults, so it can change width and height, but only the width moves
 * the parts inside. Texts and pictures that depend on the cards start empty.
 */
import { type Place, panel, sprite } from '../../../views/kit/node.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { morning } from '../../style.ts';
import { roundFace } from './cards.ts';
import { tag } from './frames.ts';

/** Two cards that are stronger together, with their bonus: `pairRow('pair')`. For the widget `PairRow`. */
export function pairRow(name: string, place: Place = {}): ViewNode {
  const { width = 694 } = place;
  // The left edge plus a margin of 18: -329 for the default width.
  const left = -width / 2 + 18;
  // At 694 the texts are 394 wide around x = 128, from -69 to 325, where the state sign ends too.
  // The row has to be wider than 300, or nothing is left for them.
  const words = {
    horizontalAlign: 'left',
    width: width - 300,
    height: 40,
    x: left + 260 + (width - 300) / 2,
  } as const;
  return panel(name, 'card-game:panel/paper', { width, height: 152, ...place }, [
    roundFace('first', { size: 104, x: left + 62 }),
    roundFace('second', { size: 104, x: left + 194 }),
    sprite('heart', 'card-game:icon/heart', { x: left + 128, y: 2 }),
    label('title', '', { ...words, look: 'heading', y: 24 }),
    label('text', '', { ...words, y: -24, color: morning.textSoft }),
    tag('state', '已生效', { width: 112, height: 42, x: width / 2 - 78, y: 38 }),
  ]);
}

/**
 * An attribute of a card, now and after the next step: `attributeRow('attack', { x: -180 })`. For the widget
 * `AttributeRow`.
 */
export function attributeRow(name: string, place: Place = {}): ViewNode {
  const { width = 338 } = place;
  // Shared by both values. "next" sets its colour after the spread, so green replaces this teal.
  const number = { width: 84, height: 36, fontSize: 28, color: morning.textTeal } as const;
  // Icon and name follow the left edge and "next" the right one, while "now" and the arrow stay
  // near the middle. At 338 the name ends at -49 and "now" starts at -48, so a narrower row makes
  // them overlap.
  return panel(name, 'card-game:panel/card', { width, height: 66, ...place }, [
    sprite('icon', null, { width: 40, height: 40, x: 32 - width / 2 }),
    label('name', '', {
      horizontalAlign: 'left',
      width: 64,
      height: 36,
      x: 88 - width / 2,
      color: morning.textSoft,
    }),
    label('now', '', { ...number, horizontalAlign: 'right', x: -6 }),
    sprite('arrow', 'card-game:icon/next', { width: 30, height: 25, x: 53 }),
    label('next', '', { ...number, horizontalAlign: 'right', x: width / 2 - 58, color: 0x2d7d22 }),
  ]);
}
