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
const INNER = WIDTH - 60;

/** What makes room for what it holds. */
const growing = { kind: 'vertical', resize: 'container' } as const;

const head = node('up', { width: WIDTH - 28, height: 170 }, [
  sprite('qualityBg', null, { mode: 'sliced', width: WIDTH - 28, height: 170 }),
  itemCell('item', { x: -206, scaleX: 1.15, scaleY: 1.15 }),
  label('itemName', '', { look: 'title', horizontalAlign: 'left', width: 390, height: 46, x: 68, y: 42 }),
  label('quality', '', { look: 'count', horizontalAlign: 'left', x: -126, y: 0 }),
  row('numNode', { x: -126, y: -38 }, [
    label('caption', '数量:', { look: 'count', horizontalAlign: 'left', x: 0 }),
    label('num', '', { look: 'count', horizontalAlign: 'left', x: 60 }),
  ]),
]);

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
