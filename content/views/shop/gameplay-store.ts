/*
 * Builds a store popup with currencies at the top, goods in two columns in the middle and a strip
 * of four tabs at the bottom. `goods` and `currency` each build one cell, which is handed to its
 * list as the pattern for the entries. Apart from the sold-out text, the labels are empty here,
 * the popup's title included.
 */
import {
  itemCell,
  label,
  layout,
  list,
  node,
  panel,
  popup,
  press,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 700;

/**
 * Two cells and the gap fill the list exactly: 2 * 316 + 12 = 644. `btnBuy` and `soldOut` both sit
 * at y -78, so one must be hidden while the other is shown.
 */
const goods = (): ViewNode =>
  panel('goodsCell', 'common:panel/card', { width: 316, height: 250 }, [
    label('title', '', { look: 'heading', fontSize: 28, width: 290, height: 38, y: 96 }),
    node('goods', { width: 112, height: 112, x: -84, y: 14 }, [itemCell('content')]),
    label('limitLabel', '', { look: 'soft', width: 160, height: 60, x: 64, y: 14 }),
    panel('btnBuy', 'common:btn/yellow', { width: 220, height: 72, y: -78, with: [press] }, [
      layout('price', { width: 200, height: 56, y: 4, spacingX: 6 }, [
        sprite('icon', null, { width: 42, height: 42 }),
        label('num', '', { look: 'button' }),
      ]),
    ]),
    label('soldOut', '已售罄', { look: 'heading', y: -78 }),
  ]);

/**
 * Two of these and the gap take 2 * 190 + 10 = 390 of the list's 400, so a wider cell would no
 * longer fit twice.
 */
const currency = (): ViewNode =>
  panel('currency', 'common:panel/count', { width: 190, height: 60, with: [press] }, [
    sprite('icon', null, { width: 48, height: 48, x: -62 }),
    label('num', '', { look: 'light', width: 116, height: 36, x: 26 }),
  ]);

/**
 * The three areas must not overlap: the currencies reach down to 408, the goods span 397 to -389,
 * and the tabs begin at -410. Four tabs of 154 take 616 of the strip's 644.
 */
export const gameplayStore = views('ui', {
  'common/UIGameplayStore': popup({ width: WIDTH, height: 1060, title: '', frame: 'boarder' }, [
    list('currencyList', { width: 400, height: 64, columns: 2, spacingX: 10, x: -110, y: 440 }, currency()),
    node('scroll', { width: 644, height: 80, y: -450 }, [
      tabBar('tapGroup', ['', '', '', ''], { tabWidth: 154, textName: 'Label' }),
    ]),
    list('list', { width: 644, height: 786, columns: 2, spacingX: 12, spacingY: 12, y: 4 }, goods()),
  ]),
});
