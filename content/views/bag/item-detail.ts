/*
 * Builds the popup that describes an item: its picture, quality and number, a text and the ways to
 * get it. The parts are stacked with a gap, and those of unknown length grow with their content.
 */
import {
  button,
  itemCell,
  label,
  layout,
  node,
  panel,
  popup,
  press,
  row,
  sprite,
  views,
} from '../kit/index.ts';

const WIDTH = 620;
/**
 * Leaves a margin of 30 on each side.
 */
const INNER = WIDTH - 60;

/** Layout that resizes a node to its children. */
const growing = { kind: 'vertical', resize: 'container' } as const;

/**
 * The third argument is the name of the label that receives the value, not its text, which starts
 * empty.
 */
const fact = (name: string, caption: string, value: string, y: number) =>
  row(name, { x: -126, y }, [
    label('caption', caption, { look: 'count', horizontalAlign: 'left', x: 0 }),
    label(value, '', { look: 'count', horizontalAlign: 'left', x: 60 }),
  ]);

/**
 * The background has no picture yet, because it depends on the item's quality. Sliced mode lets it
 * stretch to this size.
 */
const head = node('up', { width: WIDTH - 28, height: 170 }, [
  sprite('qualityBg', null, { mode: 'sliced', width: WIDTH - 28, height: 170 }),
  itemCell('item', { x: -206, scaleX: 1.15, scaleY: 1.15 }),
  label('itemName', '', { look: 'title', horizontalAlign: 'left', width: 390, height: 46, x: 68, y: 42 }),
  fact('qualityNode', '品质:', 'quality', 0),
  fact('numNode', '数量:', 'num', -38),
]);

/**
 * Text wraps at 540 and pushes its container open. The ways form a grid of two columns, since 2 *
 * 272 + 12 = 556 fits into 560, and the growing grid in turn enlarges the layout around it.
 */
export const itemDetail = views('ui', {
  'bag/UIItemDetail': popup({ width: WIDTH, title: '道具说明', gap: 22 }, [
    head,
    layout('desc', { width: INNER, ...growing }, [label('desc', '', { width: INNER - 20 })]),
    layout('getWay', { width: INNER, ...growing, spacingY: 12 }, [
      label('title', '获取途径', { look: 'soft' }),
      layout('ways', { width: INNER, kind: 'grid', resize: 'container', spacingX: 12, spacingY: 12 }, [
        panel('ItemGetWay', 'common:panel/card', { width: 272, height: 72, with: [press] }, [
          label('text', '', { width: 200, height: 40, x: -10 }),
          sprite('arrow', 'common:icon/more', { angle: 90, x: 112 }),
        ]),
      ]),
    ]),
    button('btnUse', '使用', { color: 'green' }),
  ]),
});
