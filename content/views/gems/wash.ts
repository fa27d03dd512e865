/*
 * Builds two gem pop-ups: one for rerolling a gem at a cost, and one that lists the effects of the
 * inlaid gems. The first shows the gem, its effect, the price and the button from top to bottom,
 * while the second repeats `line` for each entry.
 */
import {
  button,
  costItem,
  FILL,
  ITEM_SIZE,
  label,
  list,
  node,
  panel,
  popup,
  sprite,
  views,
} from '../kit/index.ts';

/**
 * Eight lines with gaps of 8 take 8 * 72 + 7 * 8 = 632, so that many fit into the list's 640
 * without scrolling.
 */
const line = panel('line', 'common:panel/card', { width: 540, height: 72 }, [
  label('text', '', { width: 500, height: 60 }),
]);

export const gemGains = views('ui', {
  'bag/UIGemWash': popup({ width: 620, height: 720, title: '宝石洗炼', gap: 26 }, [
    node('gem', { width: 140, height: 140 }, [
      sprite('qualityBg', null, { width: ITEM_SIZE, height: ITEM_SIZE }),
      sprite('icon', null, { width: 88, height: 88 }),
      sprite('partBg', null, { width: 40, height: 40, x: -36, y: 36 }, [
        sprite('partIcon', null, { width: 32, height: 32 }),
      ]),
    ]),
    panel('bg', 'common:panel/well', { width: 520, height: 110 }, [
      label('desc', '', { look: 'heading', width: 480, height: 90 }),
    ]),
    costItem('cost'),
    button('btnWash', '洗炼', { color: 'green', width: 260 }),
  ]),
  'bag/UIGemOverview': popup({ width: 640, height: 800, title: '宝石总览' }, [
    node('Items', { width: 572, height: 660 }, [
      panel('well', 'common:panel/well', { hold: FILL }),
      list('itemList', { width: 552, height: 640, spacingY: 8 }, line),
      label('NoData', '还没有镶嵌宝石', { look: 'soft', active: false }),
    ]),
  ]),
});
