/*
 * Declares the pop-up for changing the avatar or its frame: tabs at the top, a preview with name
 * and button in the middle, and a grid of choices below.
 */
import {
  button,
  label,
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

const WIDTH = 600;
const CELL = { width: 134, height: 134 };
/**
 * Four cells of 134 with three gaps of 10 take 566 of the 572. The height shows one full row and
 * 44 of the next.
 */
const LIST = { width: 572, height: 188, columns: 4, spacingX: 10, spacingY: 10, y: -190 };

/**
 * `size` is the picture's size, because frames are drawn larger (112) than heads (96) in the same
 * cell. Lock, tag and dot follow the icon so that they lie over it.
 */
const cell = (name: string, size: number): ViewNode =>
  panel(name, 'common:panel/card', { ...CELL, with: [press] }, [
    sprite('select', 'common:item/glow', { width: 130, height: 130, y: 2 }),
    sprite('icon', null, { width: size, height: size, y: 4 }),
    sprite('lock', 'common:icon/lock', { width: 40, height: 40, x: 42, y: -38 }),
    panel('cur', 'common:tag', { width: 72, height: 32, y: -42 }, [label('text', '当前', { look: 'count' })]),
    sprite('red', 'common:icon/dot', { x: 50, y: 50 }),
  ]);

/**
 * Both grids use the same rectangle; the frame grid starts inactive. The well takes its y from
 * LIST, and its 212 leaves 12 above and below the grid. In the preview the frame is larger than
 * the head and comes last, so it surrounds it.
 */
export const head = views('ui', {
  'home/UIChangeHead': popup({ width: 680, height: 688, title: '更换头像' }, [
    tabBar('tapGroup', ['头像', '头像框'], { tabWidth: 220, y: 234 }, () => [
      sprite('red', 'common:icon/dot', { x: 98, y: 26, active: false }),
    ]),
    panel('card', 'common:panel/card', { width: WIDTH, height: 250, y: 58 }),
    node('head', { width: 190, height: 190, x: -160, y: 60 }, [
      sprite('HeadBlock', 'common:head', { width: 160, height: 160 }),
      sprite('IconHead', null, { width: 128, height: 128 }),
      sprite('IconFrame', null, { width: 218, height: 218 }),
    ]),
    panel('nameBg', 'common:panel/pill', { width: 260, height: 54, x: 110, y: 108 }, [
      label('hName', '默认', { look: 'light', width: 236, height: 38 }),
    ]),
    button('btnUse', '使用', { color: 'green', width: 220, x: 110, y: 16, active: false }),
    panel('well', 'common:panel/well', { width: WIDTH, height: 212, y: LIST.y }),
    list('headList', LIST, cell('headItem', 96)),
    list('frameList', { ...LIST, active: false }, cell('frameItem', 112)),
  ]),
});
