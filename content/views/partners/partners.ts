/*
 * Declares the views for partners: a hub with one tab, the page for choosing who fights, the
 * unlock pop-up, and the development pop-up with its two tab contents. The contents are views of
 * their own, built to the size of the pop-up's empty `root` node. Figures, portraits and cards
 * come from the shared builders, so this code mainly arranges them and adds headings, costs and
 * buttons.
 */
import { growingScene, room, STAGE } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  boostRow,
  button,
  COVER,
  column,
  component,
  costItem,
  costList,
  currencyBar,
  hub,
  iconButton,
  label,
  layout,
  list,
  node,
  panel,
  popup,
  press,
  ribbon,
  roleInfo,
  SAFE,
  screen,
  section,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { partnerCard, partnerFigure, partnerPortrait } from './figures.ts';

/** Distance of the list from the upper edge. */
const LIST = 744;

/**
 * Both lists of the page come from here and cover the same rectangle, so switching between them
 * moves nothing. Three cards of 212 with two gaps of 8 take 652 of the 670.
 */
const cards = (name: string) =>
  list(
    name,
    {
      width: 670,
      height: 400,
      columns: 3,
      spacingX: 8,
      spacingY: 6,
      hold: { left: 40, right: 40, top: LIST + 34, bottom: BACK_HEIGHT + 24 },
    },
    partnerCard(),
  );

/**
 * The figure is 450 high, so this top puts its lower edge 50 below STAGE. At -182 and 182 the two
 * figures, each 340 wide, stand 24 apart.
 */
const place = (name: string, centerX: number) =>
  partnerFigure(name, { hold: { top: STAGE + 50 - 450, centerX } });

/**
 * The edit button starts at STAGE + 68, which is 18 below the figures' lower edge. The red ribbon
 * starts 22 above LIST and so lies across the section's upper edge; it comes after the lists to
 * stay in front. `growingScene` gets both list paths, which count from below `content`.
 */
const edit = screen(
  [
    room('garden'),
    node('content', SAFE, [
      node('up', COVER, [place('left', -182), place('right', 182)]),
      roleInfo(),
      currencyBar(),
      node('down', COVER, [
        button('btnEdit', '上阵编辑', { width: 260, height: 80, hold: { top: STAGE + 68, centerX: 0 } }),
        section(
          'panel',
          '伙伴',
          {
            headName: 'heading',
            width: 718,
            height: 440,
            hold: { left: 16, right: 16, top: LIST, bottom: BACK_HEIGHT + 8 },
          },
          [],
        ),
        cards('list'),
        cards('editList'),
        label('NoData', '还没有伙伴', {
          look: 'soft',
          active: false,
          hold: { top: LIST + 200, centerX: 0 },
        }),
        ribbon('editTip', '请选择要上阵的伙伴', {
          color: 'red',
          width: 480,
          hold: { top: LIST - 22, centerX: 0 },
        }),
      ]),
    ]),
  ],
  { with: [component('TouchBlocker'), growingScene(['down/list', 'down/editList'], ['up', 'down'])] },
);

/**
 * Leaves 40 on each side of the development pop-up, which is 690 wide.
 */
const WIDE = 610;
/**
 * The node has no name, so this suits fixed captions that no code has to look up.
 */
const heading = (text: string) => label('', text, { look: 'heading', width: 400, height: 40 });
/**
 * Both tabs use the name `btnUp`. They are separate views, so the names don't collide.
 */
const upButton = (text: string) => button('btnUp', text, { color: ['green', 'grey'], width: 280 });

/**
 * The list is exactly one row high. In a row the name spans -190 to -10 and the value 10 to 190,
 * which leaves 20 between them and 30 at each edge.
 */
const unlock = popup({ width: 620, title: '解锁伙伴' }, [
  partnerFigure('figure'),
  heading('属性'),
  node('attrBoost', { width: 440, height: 56 }, [
    list(
      'attrList',
      { width: 440, height: 56 },
      panel('row', 'common:panel/card', { width: 440, height: 56 }, [
        label('attrName', '', { look: 'soft', width: 180, height: 40, x: -100 }),
        label('value', '', { width: 180, height: 40, x: 100 }),
      ]),
    ),
  ]),
  costItem('cost'),
  button('btnUnlock', '解锁', { color: 'green', width: 280 }),
]);

/** Size of a tab's content in the pop-up. */
const TAB = { width: WIDE, height: 790 };
/**
 * `children` are stacked by the column, while `over` is added beside the column and after it.
 * Nodes in `over` therefore keep their own position and lie in front; inside the column they would
 * take up a place in the stack. The quality tab passes the skill description this way, and the
 * level tab passes nothing.
 */
const tab = (children: ViewNode[], over: ViewNode[] = []) =>
  node('', TAB, [column('parts', { ...TAB, gap: 12 }, children), ...over]);

/**
 * Template for the cells of the skill list. Two cells of 300 and the gap of 10 fill WIDE exactly,
 * so a wider cell would no longer fit in two columns. The whole cell is pressable, and the icon
 * sits in its frame with a rim of 9.
 */
const skill = node('skill', { width: 300, height: 104, with: [press] }, [
  panel('back', 'common:panel/well', { width: 290, height: 104 }),
  sprite('frame', 'resources:Quality/pic_jny_3', { width: 84, height: 84, x: -90 }),
  sprite('icon', null, { width: 66, height: 66, x: -90 }),
  label('sName', '', { width: 170, height: 40, x: 46, y: 18 }),
  panel('quality', 'resources:Quality/pic_pzmz_3', { width: 100, height: 34, x: 46, y: -24 }, [
    label('text', '卓越', { look: 'count', width: 84, height: 28 }),
  ]),
]);

/** Description of a skill, in front of its tab. */
const skillDesc = panel(
  'skillDesc',
  'common:panel/night',
  { width: WIDE, height: 260, y: -40, active: false, with: [component('TouchBlocker')] },
  [
    sprite('frame', 'resources:Quality/pic_jny_3', { x: -220, y: 20 }),
    sprite('icon', null, { width: 74, height: 74, x: -220, y: 20 }),
    label('sName', '', { look: 'button', width: 380, height: 44, x: 60, y: 76 }),
    label('desc', '', { look: 'light', width: 400, height: 130, x: 60, y: -20 }),
    iconButton('quit', 'common:btn/close', { hold: { top: -14, right: -12 } }),
  ],
);

/**
 * In `grades` the two portraits (230 each) and two gaps of 20 take 500 of 610, which leaves 110
 * for the arrow. The tab bar's order is quality first, then level. `skillDesc` starts inactive and
 * has a touch blocker, so while it is open, presses on it don't reach the skills behind.
 */
export const partnerViews = views('ui', {
  'partner/UIPartner': hub([['伙伴', 'ui:growth/tab/partner']]),
  'partner/UIPartnerEdit': edit,
  'partner/UIPartnerUnlock': unlock,
  'partner/UIPartnerDevelop': popup({ width: 690, height: 1020, title: '伙伴培养' }, [
    tabBar('tapRoot', ['升品', '升级'], { tabWidth: 220 }),
    node('root', TAB),
  ]),
  'partner/UIPartnerQualityUpComp': tab(
    [
      layout('grades', { width: WIDE, height: 180, spacingX: 20 }, [
        partnerPortrait('cur'),
        sprite('arrow', 'common:icon/next'),
        partnerPortrait('next'),
      ]),
      heading('属性'),
      boostRow('boostAttrList', { width: WIDE }),
      heading('技能'),
      list('skillList', { width: WIDE, height: 104, columns: 2, spacingX: 10 }, skill),
      column('costRoot', { width: WIDE, height: 196, gap: 4 }, [heading('升品消耗'), costItem('cost')]),
      upButton('升品'),
    ],
    [skillDesc],
  ),
  'partner/UIPartnerLevelUpComp': tab([
    partnerPortrait('pet'),
    boostRow('levelBoost', { width: WIDE }),
    heading('属性'),
    list(
      'attrList',
      { width: WIDE, height: 56, spacingY: 8 },
      boostRow('boost', { width: WIDE, height: 56 }),
    ),
    costList('costList', {}, costItem('cost')),
    upButton('升级'),
  ]),
});
