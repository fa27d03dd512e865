/*
 * Declares the weapon's hub, its strengthening screen and the pop-up that lists its attributes.
 * The strengthening screen comes from the shared `workshop` builder and gets two more side buttons
 * when the views are registered. The pop-up starts with an empty vertical layout; its two kinds of
 * rows are views of their own.
 */
import { onStage, STAGE } from '../common/rooms.ts';
import {
  component,
  currencyBar,
  hub,
  label,
  layout,
  node,
  panel,
  popup,
  ribbon,
  roleInfo,
  SAFE,
  scrollView,
  sideButton,
  views,
} from '../kit/index.ts';
import {
  growButtons,
  growingAttribute,
  lowerSection,
  milestone,
  type Subject,
  workshop,
} from './strengthen.ts';

const weapon: Subject = { room: 'forge', figure: 'weapon', nameLabel: 'wpName' };

/**
 * The effect from `onStage` is copied under the name `burst` and stands before the grow buttons.
 * The single attribute is given the full 480 of its row.
 */
const strengthening = workshop(weapon, {
  up: [
    roleInfo(),
    currencyBar(),
    label('level', '', { look: 'button', width: 160, height: 44, hold: { top: 190, centerX: 0 } }),
    node('attrs', { width: 480, height: 56, hold: { top: STAGE + 62, centerX: 0 } }, [
      growingAttribute('attr1', '普通子弹伤害', 480),
    ]),
  ],
  mid: [{ ...onStage('resources:Effect/10007', '10007'), name: 'burst' }, ...growButtons()],
  down: [lowerSection('强化效果', milestone())],
});

const more = node('top_area', SAFE, [
  sideButton('btn_attri', 'ui:growth/tab/level', '属性', { right: 14, top: 230 }),
  sideButton('btnAchievement', 'ui:growth/tab/task', '成就', { right: 14, top: 346 }),
]);

/**
 * Shared by the row and its label: the label takes 540 - 40 = 500, which leaves 20 on either side.
 */
const LINE = { width: 540, height: 72 };

/**
 * `more` is appended to a copy, so `strengthening` itself stays unchanged. The spread needs
 * `workshop` to return a node with children; without them, loading this module would throw.
 */
export const weaponViews = views('ui', {
  'weapon/UIWeapon': hub(
    [
      ['强化', 'ui:growth/tab/strengthen'],
      ['外观', 'ui:growth/tab/skin'],
      ['符文', 'ui:growth/tab/rune'],
    ],
    { strip: 'bottom_area', bar: 'tapGroup', back: 'btn_close' },
  ),
  'weapon/UIWeaponUpgrade': { ...strengthening, children: [...strengthening.children!, more] },

  'weapon/UIWeaponAttr': popup({ width: 640, title: '属性总览', close: null }, [
    scrollView(
      'scroll',
      { width: 580, height: 700, with: [component('HugRows')] },
      layout('layout', { width: 580, kind: 'vertical', resize: 'container', spacingY: 16 }),
    ),
  ]),
  'weapon/UIWeaponAttrItem1': layout(
    'UIWeaponAttrItem1',
    { width: 580, kind: 'vertical', resize: 'container', spacingY: 8 },
    [ribbon('titleBg', '', { width: 360 })],
  ),
  'weapon/UIWeaponAttrItem2': panel('UIWeaponAttrItem2', 'common:panel/card', LINE, [
    label('attr_title', '', { width: LINE.width - 40, height: 60 }),
  ]),
});
