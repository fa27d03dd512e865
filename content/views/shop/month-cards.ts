import {
  button,
  component,
  FILL,
  itemCell,
  label,
  list,
  node,
  panel,
  pictureStates,
  richText,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 716;

/** A month card: what it grants at the right of its picture, its daily reward and its button below. */
function card(name: string, picture: string): ViewNode {
  const text = { x: 152, width: 364 } as const;
  return panel(name, 'common:panel/night', { width: WIDTH, height: 480 }, [
    node('bg', { width: WIDTH, height: 480 }, [
      sprite('head', `ui:head/${picture}`, { width: 700, height: 280, y: 90 }),
      label('name', '', { look: 'title', ...text, height: 48, y: 188 }),
      label('privileges', '', { look: 'light', ...text, height: 180, y: 62, horizontalAlign: 'left' }),
      panel(
        'active',
        'common:btn/grey',
        {
          width: 130,
          height: 48,
          x: -262,
          y: 192,
          with: [pictureStates('common:btn/grey', 'common:btn/green')],
        },
        [label('tip', '未激活', { look: 'count', width: 110, height: 34, y: 3 })],
      ),
      label('label-001', '每日可领', { look: 'softLight', horizontalAlign: 'left', x: -326, y: -106 }),
      label('price', '', { look: 'title', width: 180, height: 50, x: 226, y: -90 }),
      sprite('red', 'common:icon/dot', { x: 330, y: -130, active: false }),
    ]),
    node('mask', { width: 330, height: 124, x: -161, y: -174 }, [
      list(
        'scroll',
        { width: 330, height: 120, columns: 3 },
        node('cell', { width: 110, height: 116 }, [itemCell('ItemUnit', { scaleX: 0.9, scaleY: 0.9 })]),
      ),
    ]),
    button('btnBuy', '', { color: ['yellow', 'grey'], width: 230, height: 84, x: 226, y: -166 }),
    richText('time', '', { look: 'light', horizontalAlign: 'left', width: 330, height: 36, x: -161, y: -72 }),
  ]);
}

const page = component('Layout', { kind: 'vertical', spacingY: 16 });

export const monthCards = views('ui', {
  'shop/UIShopTap3': node('', { width: 750, height: 1000, hold: FILL, with: [page] }, [
    card('0', 'monthCard'),
    card('1', 'lifeCard'),
  ]),
});
