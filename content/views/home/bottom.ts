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

/** Height of the tab bar. Screens behind it keep their own content above this. */
export const BAR_HEIGHT = 146;
const TAB = 144;
/** The bar continues below the safe area, so that nothing shows beside round corners. */
const BELOW = 100;

/** A tab. The selected one rises out of the bar. */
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

/** The tab bar that switches between the five main screens. */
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
