import { bagCell } from './cells.ts';
import { button, list } from './controls.ts';
import { FILL, panel } from './node.ts';
import { tabBar } from './tabs.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

// Parts that the gem screens and the rune screens share.

/**
 * The upper bar of the gem and rune lists: a caption, the tabs of the player's plans, the filter and the merge button.
 */
export const planBar = (caption: string): ViewNode[] => [
  label('label', caption, { look: 'heading', horizontalAlign: 'left', hold: { left: 30, top: 46 } }),
  tabBar('SchemeTapGroup', ['1', '2', '3'], {
    tabWidth: 80,
    scaleX: 0.8,
    scaleY: 0.8,
    hold: { left: 92, top: 28 },
  }),
  button('BtnScreen', '全部', {
    color: 'blue',
    width: 140,
    height: 60,
    textName: 'Label',
    hold: { right: 178, top: 36 },
  }),
  button('BtnSynthesis', '合成', { width: 150, height: 60, hold: { right: 18, top: 36 } }),
];

/** A list of the player's gems or runes, for the widget `BagList`, with a text for an empty one. */
export const bagList = (): ViewNode[] => [
  panel('well', 'common:panel/well', { hold: FILL }),
  label('NoData', '空空如也', { look: 'soft', active: false }),
  list(
    'itemList',
    {
      width: 698,
      height: 384,
      columns: 6,
      spacingX: 5,
      spacingY: 6,
      contentName: 'items',
      hold: { left: 8, right: 8, top: 8, bottom: 8 },
    },
    bagCell(),
  ),
];
