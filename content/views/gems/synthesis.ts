/*
 * Builds the pop-up for merging gems or runes into one of higher quality. The hint takes its
 * number from `MERGE_COUNT`, so the text follows the configuration. The list is 12 smaller than
 * its well in both directions, which leaves a rim of 6.
 */
import { MERGE_COUNT } from '../../../src/config/gems.ts';
import { bagCell, button, FILL, label, list, node, panel, popup, views } from '../kit/index.ts';

export const synthesis = views('ui', {
  'bag/UISynthesis': popup({ width: 660, height: 760, title: '合成', gap: 18, down: 'top' }, [
    label('hint', `${MERGE_COUNT}个同位置、同品质的，合成1个更高品质的`, {
      look: 'soft',
      width: 560,
      height: 30,
    }),
    node('Items', { width: 580, height: 490 }, [
      panel('well', 'common:panel/well', { hold: FILL }),
      list('itemList', { width: 568, height: 478, columns: 4, spacingX: 20, spacingY: 14 }, bagCell()),
    ]),
    button('btnCancel', '取消', { color: 'blue', x: -130, y: -302 }),
    button('btnConfirm', '合成', { color: 'green', x: 130, y: -302 }),
  ]),
});
