/*
 * Declares the views for arcane skills: a hub with one tab, the page with two equipment slots
 * above a list of skills, and the pop-ups to equip and to upgrade a skill. One builder makes the
 * skill rows of both the page and the equip pop-up, which differ in text width and in the extras
 * at the right. Pictures and texts that depend on a skill start as null or empty.
 */
import { growingScene, room, STAGE } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  boostRow,
  button,
  COVER,
  component,
  hub,
  label,
  list,
  node,
  type Place,
  panel,
  popup,
  press,
  priceChoice,
  ribbon,
  SAFE,
  screen,
  section,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Upper edge of the section on the page. The list starts 40 below it, so the heading has room, and
 * both move together when this changes.
 */
const LIST = 650;
/**
 * The icon is 26 smaller, 124, which leaves a rim of 13 all round.
 */
const SLOT = 150;
/**
 * Paths below the `content` node. They have to follow the names given to the slots in the page.
 */
const SLOTS = ['up/btnAdd1', 'up/btnAdd2'];

/** The slot of an equipped arcane skill. */
const slot = (name: string, centerX: number): ViewNode =>
  node(name, { width: 260, height: 300, anchorY: 0, hold: { top: STAGE - 250, centerX }, with: [press] }, [
    sprite('stage', 'ui:growth/stage', { width: 250, height: 89, y: 50 }),
    sprite('glow', 'ui:growth/glow', { y: 160 }),
    sprite('place', 'ui:growth/slot-round', { width: SLOT, height: SLOT, y: 160 }),
    sprite('add', 'ui:growth/add', { y: 160 }),
    sprite('icon', null, { width: SLOT - 26, height: SLOT - 26, y: 160 }),
  ]);

/**
 * Positions in a row count from its middle, so `- ROW.width / 2` turns a distance from the left
 * edge into an x. With a text width of 370 the description is centred at 128 + 185 - 335 = -22 and
 * spans -207 to 163, clear of the upgrade button that starts at 188. With 510 it reaches 303,
 * still inside the edge at 335.
 */
const ROW = { width: 670, height: 128 };

/** Icon, name and description of a skill (`skill-row.ts`), with space for `more` at the right. */
const skill = (place: Place, width: number, more: ViewNode[]): ViewNode =>
  panel('skill', 'common:panel/well', { ...ROW, ...place }, [
    sprite('iconBg', 'ui:growth/slot-round', { x: 64 - ROW.width / 2 }),
    sprite('icon', null, { width: 78, height: 78, x: 64 - ROW.width / 2 }),
    label('skillName', '', { look: 'heading', horizontalAlign: 'left', x: 128 - ROW.width / 2, y: 34 }),
    label('desc', '', {
      look: 'soft',
      horizontalAlign: 'left',
      width,
      height: 64,
      x: 128 + width / 2 - ROW.width / 2,
      y: -20,
    }),
    ...more,
  ]);

/**
 * The section is only a backdrop; the list is its sibling, which keeps the path `down/list` short
 * and valid for `growingScene`. In a row the half-transparent lock panel comes after the button
 * and has the full row size, so it covers the button too.
 */
const overview = screen(
  [
    room('shrine'),
    node('content', SAFE, [
      node('up', COVER, [
        ribbon('titleBg', '奥术', { hold: { top: 128, centerX: 0 } }),
        slot('btnAdd1', -160),
        slot('btnAdd2', 160),
      ]),
      node('down', COVER, [
        section(
          'panel',
          '奥术技能',
          { width: 718, height: 560, hold: { left: 16, right: 16, top: LIST, bottom: BACK_HEIGHT + 8 } },
          [],
        ),
        list(
          'list',
          {
            ...ROW,
            height: 490,
            spacingY: 8,
            hold: { left: 40, right: 40, top: LIST + 40, bottom: BACK_HEIGHT + 26 },
          },
          skill({}, 370, [
            button('btnUp', '升级', { color: 'green', width: 132, height: 76, x: 254 }),
            panel('lock', 'ui:growth/block', { ...ROW, opacity: 150 }, [
              sprite('lockIcon', 'common:icon/lock', { x: 264 }),
            ]),
          ]),
        ),
      ]),
    ]),
  ],
  {
    with: [component('TouchBlocker'), growingScene(['down/list'], ['down', ...SLOTS], SLOTS)],
  },
);

const frame = { frame: 'boarder' };

/**
 * In the equip pop-up `press` comes in through the row's place, so the whole row reacts rather
 * than a button in it. The `select` panel has the row's size and starts inactive. In the upgrade
 * pop-up the attribute list is as high as one of its rows, 100.
 */
export const arcaneViews = views('ui', {
  'arcaneSkill/UIArcaneSkill': hub([['奥术', 'ui:growth/tab/skill']], { strip: 'bottom', back: 'btnClose' }),
  'arcaneSkill/UIArcaneSkillShow': overview,
  'arcaneSkill/UIArcaneSkillEquip': popup({ ...frame, width: 716, height: 700, title: '选择奥术' }, [
    list(
      'list',
      { ...ROW, height: 460, spacingY: 8 },
      skill({ with: [press] }, 510, [panel('select', 'common:panel/chosen', { ...ROW, active: false })]),
    ),
    button('btnEquip', '装备', { color: ['green', 'blue'], width: 280 }),
  ]),
  'arcaneSkill/UIArcaneSkillUp': popup({ ...frame, width: 660, title: '奥术升级' }, [
    sprite('arcaneSkill', 'ui:growth/slot-round', { width: 124, height: 124 }, [
      sprite('icon', null, { width: 100, height: 100 }),
    ]),
    boostRow('levelBoost'),
    node('attrBoost', { width: 580, height: 100 }, [
      list('attrList', { width: 580, height: 100 }, boostRow('boost', { height: 100 })),
    ]),
    priceChoice('costRoot'),
    button('btnUp', '升级', { color: ['green', 'grey'], width: 280 }),
  ]),
});
