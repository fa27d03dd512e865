/*
 * Builds the two drop-down filters, one for the equipment part of gems and one for the slot number
 * of runes. `filter` derives the panel's size from the number of choices and columns, so adding a
 * choice needs no change to the layout.
 */
import { grid, node, option, panel, screen, type ViewNode, views } from '../kit/index.ts';

const PARTS = ['全部', '帽子', '衣服', '裤子', '项链', '戒指', '鞋子'];
/**
 * The entry for everything comes first, so an index equals its slot number: `Button3` reads "3号位".
 */
const SLOTS = ['全部', ...Array.from({ length: 10 }, (_, i) => `${i + 1}号位`)];

const LINE = 60;
const EDGE = 12;

/** A list of options that opens above its button, for controllers made with `withFilter`. */
function filter(choices: readonly string[], columns: number): ViewNode {
  const width = 150;
  // Eleven slots in two columns take ceil(11 / 2) = 6 lines, hence 300 by 360, and 324 by 384 with
  // the edges. The seven parts in one column give 150 by 420.
  const inner = { width: columns * width, height: Math.ceil(choices.length / columns) * LINE };
  const outer = { width: inner.width + 2 * EDGE, height: inner.height + 2 * EDGE };
  // With `anchorY` 0 the panel's origin lies on its lower edge and it extends upwards. The grid is
  // therefore raised by half the outer height to be centred, 222 for the parts.
  return screen([
    node('mask', { width: 3000, height: 4000 }),
    panel('panel', 'common:panel/card', { ...outer, anchorY: 0 }, [
      grid(
        'content',
        { ...inner, columns, gap: 0, y: outer.height / 2 },
        choices.map((text, i) => option(`Button${i}`, 'Label', text, width)),
      ),
    ]),
  ]);
}

export const filters = views('ui', {
  'bag/UIGemScreen': filter(PARTS, 1),
  'weapon/UIRuneScreen': filter(SLOTS, 2),
});
