import {
  component,
  FILL,
  label,
  node,
  panel,
  press,
  SAFE,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** Of the tab bar along the lower edge: screens that stand behind it keep their own things above. */
export const BAR_HEIGHT = 146;
const TAB = 144;
/** Where the screen has round corners, the bar goes on below its buttons. */
const BELOW = 100;

/** The chosen one rises out of the bar. */
function tab(name: string, icon: string, text: string): ViewNode {
  const picture = `ui:home/tab/${icon}`;
  return node(name, { width: TAB, height: 126, with: [press] }, [
    sprite('down', picture, { width: 70, height: 70, y: 14 }),
    label('name', text, { look: 'count', y: -38 }),
    panel('select', 'common:tab/chosen', { width: TAB, height: 168, y: 16, active: false }, [
      sprite('icon', picture, { width: 96, height: 96, y: 24 }),
      label('name', text, { look: 'button', y: -50 }),
    ]),
  ]);
}

/** The way between the five main screens. */
export const bottom = views('ui', {
  UIBottom: node('', SAFE, [
    node('bottom_area', { width: 750, height: BAR_HEIGHT, hold: { left: 0, right: 0, bottom: 0 } }, [
      panel('shelf', 'common:panel/shelf', {
        hold: { ...FILL, bottom: -BELOW },
        with: [component('TouchBlocker')],
      }),
      ...[
        tab('btn_shop', 'shop', '商店'),
        tab('btn_role', 'role', '角色'),
        tab('btn_battle', 'battle', '战斗'),
        tab('btn_core', 'core', '机甲'),
        tab('btn_family', 'family', '基地'),
      ].map((each, i) => ({ ...each, x: (i - 2) * (TAB + 4), y: 0 })),
    ]),
  ]),
});
