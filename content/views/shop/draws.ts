import {
  button,
  component,
  costUnit,
  FILL,
  iconButton,
  label,
  layout,
  node,
  panel,
  row,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 716;
const HEAD = { width: 700, height: 280 };

/** An example of a prize. They are listed from the cheapest to the best. */
type Gem = readonly [icon: string, quality: number];
const GEM = { width: 78, height: 78 };

/** A kind of gem draw. The controller shows the free draw only while there is one, and moves the other buttons. */
function pool(name: string, title: string, picture: string, gems: readonly Gem[]): ViewNode {
  const text = { x: 150, width: 340 };
  const place = { width: 200, height: 84, y: -172 };
  return panel(name, 'common:panel/night', { width: WIDTH, height: 470 }, [
    sprite('head', `ui:head/${picture}`, { ...HEAD, y: 85 }),
    label('title', title, { look: 'title', ...text, height: 52, y: 178 }),
    layout('sure', { width: 340, height: 40, x: 150, y: 122, spacingX: 6 }, [
      label('before', '再抽', { look: 'light' }),
      label('counter', '10', { look: 'title', fontSize: 34 }),
      label('after', '次必得稀有宝石', { look: 'light' }),
    ]),
    row(
      'prizes',
      { x: 150, y: 36, gap: 4 },
      gems.map(([icon, quality]) =>
        sprite('', `resources:Quality/pic_Qualitybox_${quality}`, GEM, [
          sprite('', `resources:Textures/GemIcon/${icon}`, { width: 62, height: 62 }),
        ]),
      ),
    ),
    iconButton('btnTip', 'common:btn/help', { x: 312, y: 184 }),
    button('btnFree', '免费', { ...place, color: 'green', x: -235, active: false }, [
      sprite('ad', 'ui:shop/ad', { y: 76 }),
      sprite('red', 'common:icon/dot', { x: 90, y: 30, scaleX: 1.1, scaleY: 1.1 }),
    ]),
    costUnit('costOne', { x: -125, y: -96 }),
    button('btnOne', '抽1次', { ...place, x: -125 }),
    costUnit('costTen', { x: 145, y: -96 }),
    button('btnTen', '抽10次', { ...place, color: 'purple', x: 145 }),
  ]);
}

/** Aligned at the bottom, so that tall phones show the merchant above. */
const page = component('Layout', { kind: 'vertical', alignY: 'bottom', spacingY: 16, paddingBottom: 10 });

export const draws = views('ui', {
  'shop/UIShopTap0': node('', { width: 750, height: 1000, hold: FILL, with: [page] }, [
    pool('normal', '普通宝石箱', 'equipmentDraw', [
      ['life', 1],
      ['attack', 2],
      ['heart10210', 3],
      ['speed', 4],
    ]),
    pool('advanced', '高级宝石箱', 'gemDraw', [
      ['heal', 3],
      ['luck', 4],
      ['crit', 5],
      ['boss', 6],
    ]),
  ]),
});
