/*
 * Shows the worn piece and the selected one side by side in a popup. `detail` builds both cards
 * with the same child names, so they can be filled in the same way; what differs, such as the
 * buttons, comes in through `more`. Positions count from a card's centre.
 */
import {
  bagCell,
  button,
  label,
  list,
  node,
  panel,
  partSilhouette,
  popup,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

const SIDE = { width: 326, height: 520 };
/**
 * Upper edge of a card, 260 above its centre. Subtract from it to place something at a distance
 * from the top.
 */
const TOP = SIDE.height / 2;
const INSIDE = SIDE.width - 16;
const HEAD = 176;
const CELL = { x: -92, y: TOP - 118 };
const ROW = 42;
/**
 * The centre of a small button lies 54 above the card's lower edge, at -206. Two of them at x -78
 * and 78 leave 8 between them.
 */
const SMALL = { width: 148, height: 76, y: 54 - TOP };

/**
 * `top` is the list's upper edge, while `y` is its centre, hence the half height. The extra
 * attributes have `top` -12 and three rows of 42, so they are centred at -75 and end at -138,
 * above the buttons, which start at -168.
 */
const attributes = (name: string, count: number, top: number): ViewNode => {
  const text = { height: 34, y: 0 };
  return list(
    name,
    { width: INSIDE, height: count * ROW, y: top - (count * ROW) / 2 },
    node('row', { width: INSIDE, height: ROW }, [
      label('attrName', '', { ...text, horizontalAlign: 'left', width: 180, x: -52 }),
      label('value', '', { ...text, horizontalAlign: 'right', width: 96, x: 94 }),
    ]),
  );
};

/** One of the two compared pieces, with its attributes. */
const detail = (name: string, x: number, more: ViewNode[]): ViewNode =>
  panel(name, 'common:panel/card', { ...SIDE, x, y: 0 }, [
    sprite('banner', null, { width: INSIDE, height: HEAD, y: TOP - 8 - HEAD / 2 }),
    label('equipName', '', { look: 'button', fontSize: 28, width: INSIDE - 20, height: 40, y: TOP - 34 }),
    sprite('slot', 'ui:growth/slot', CELL),
    partSilhouette(CELL),
    bagCell(undefined, CELL),
    label('quality', '', { look: 'button', width: 160, height: 44, x: 60, y: TOP - 96 }),
    label('equipGrade', '', { look: 'button', fontSize: 28, width: 160, height: 40, x: 60, y: TOP - 142 }),
    label('nothing', '尚未穿戴装备', { look: 'soft', y: 20, active: false }),
    attributes('base', 1, TOP - HEAD - 18),
    label('extraTitle', '附加属性', { look: 'soft', y: TOP - HEAD - ROW - 38 }),
    attributes('extra', 3, TOP - HEAD - ROW - 54),
    ...more,
  ]);

export const compareViews = views('ui', {
  'bag/UIEquipCompare': popup({ width: 730, height: 616, title: '装备对比' }, [
    detail('curEquipRoot', -170, [
      panel('curMark', 'common:panel/count', { width: 76, height: 34, x: CELL.x, y: CELL.y - 62 }, [
        label('curText', '当前', { look: 'count', width: 66, height: 28 }),
      ]),
      button('btnForge', '锻造', { ...SMALL, width: 220 }),
    ]),
    detail('curSelectRoot', 170, [
      button('btnDecompose', '分解', { ...SMALL, color: 'blue', x: -78 }),
      button('btnReplace', '替换', { ...SMALL, color: 'green', x: 78 }, [
        sprite('red', 'common:icon/dot', { x: 62, y: 30, active: false }),
      ]),
    ]),
  ]),
});
