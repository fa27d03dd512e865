/*
 * Builds the core's main screen with its grid of skills, the pop-up that upgrades a skill, a small
 * panel describing a skill, and the screen for equipping skin skills. The main screen puts the
 * figure and shelf together itself, while the last one comes from `skinSkills`. Both show the same
 * `Subject`, so the core looks alike in them. The trees are built once, when the module loads.
 */
import { palette } from '../../style.ts';
import { room } from '../common/rooms.ts';
import { BAR_HEIGHT } from '../home/bottom.ts';
import {
  button,
  component,
  costList,
  currencyBar,
  label,
  list,
  node,
  panel,
  popup,
  press,
  progressBar,
  richText,
  roleInfo,
  SAFE,
  scrollView,
  sideButton,
  sprite,
  textStates,
  tintStates,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { skinSkills } from './skin-skills.ts';
import { type Subject, stageFigure } from './strengthen.ts';

/**
 * `skins-views.ts` has a subject with the same values, and `core/UICore` names its room directly.
 * Change the three together, or the core stands in different rooms.
 */
const core: Subject = { room: 'hangar', figure: 'spine', nameLabel: 'cName' };

/**
 * Four cards with three gaps of 12 take 700 of the list's 706.
 */
const SKILL = { width: 166, height: 196 };

/**
 * `lock` starts hidden and has the card's full size to cover it, with its `tip` at the height of
 * `level`. The red dot comes after it and so stays visible on a locked skill.
 */
const skill = (): ViewNode =>
  node('skill', { ...SKILL, with: [press] }, [
    panel('card', 'common:panel/card', SKILL),
    sprite('iconBg', 'ui:growth/slot-round', { width: 112, height: 112, y: 26 }, [
      sprite('icon', null, { width: 92, height: 92 }),
    ]),
    label('level', '', { look: 'count', y: -44 }),
    progressBar('progressBg', { width: 136, height: 22, y: -72, color: 'green', progress: 0 }),
    node('lock', { ...SKILL, active: false }, [
      panel('shade', 'ui:growth/block', SKILL),
      sprite('lockIcon', 'common:icon/lock', { y: 26 }),
      label('tip', '', { look: 'count', width: 150, height: 34, y: -44 }),
    ]),
    sprite('redDot', 'common:icon/dot', { x: 66, y: 80, active: false }),
  ]);

/**
 * Must stay above `coreViews`, whose initializer calls `attribute` and `milestone`, and both read
 * it. Further down it would still be uninitialized and loading the module would throw.
 */
const LINE = { width: 560, height: 56 };

/**
 * The shelf begins at 640 and the list at 664, so the list keeps 24 from the shelf's upper edge.
 * At the bottom the shelf goes 14 below the bar's upper edge, while the list stops 8 above it.
 */
export const coreViews = views('ui', {
  'core/UICore': node('', SAFE, [
    room('hangar'),
    stageFigure(core),
    sideButton('btnSkin', 'ui:growth/tab/skin', '外观', { right: 14, top: 230 }),
    panel('shelf', 'common:panel/paper', { hold: { left: 0, right: 0, top: 640, bottom: BAR_HEIGHT - 14 } }),
    list(
      'list',
      {
        width: 706,
        height: 500,
        columns: 4,
        spacingX: 12,
        spacingY: 12,
        hold: { left: 22, right: 22, top: 664, bottom: BAR_HEIGHT + 8 },
      },
      skill(),
    ),
    roleInfo(),
    currencyBar(),
  ]),

  'core/UICoreUp': popup({ width: 660, close: null }, [
    node('head', { width: 580, height: 132 }, [
      sprite('iconBg', 'ui:growth/slot-round', { width: 120, height: 120, x: -226 }, [
        sprite('icon', null, { width: 98, height: 98 }),
      ]),
      node('layout', { width: 430, height: 132, x: 70 }, [
        richText('skillName', '', {
          look: 'heading',
          width: 430,
          height: 40,
          y: 44,
          horizontalAlign: 'left',
        }),
        scrollView(
          'descScroll',
          { width: 430, height: 82, y: -24 },
          label('desc', '', { look: 'soft', width: 430, horizontalAlign: 'left' }),
        ),
      ]),
    ]),
    list('attrList', { width: LINE.width, height: 56, spacingY: 6 }, attribute()),
    list('levelDescList', { width: LINE.width, height: 280, spacingY: 6 }, milestone()),
    costList('costList'),
    button('btnUp', '升级', { color: ['green', 'grey'], width: 260 }, [
      sprite('redDot', 'common:icon/dot', { x: 118, y: 36, active: false }),
    ]),
    node('unlockTip', { width: 400, height: 60, active: false }, [label('tip', '', { color: palette.bad })]),
  ]),

  'core/UIskillDescPanel': node('', SAFE, [
    node('mask', { ...SAFE, with: [component('Button')] }),
    panel('bg', 'common:panel/night', { width: 540, height: 260, with: [component('TouchBlocker')] }, [
      sprite('icon', null, { width: 92, height: 92, x: -196, y: 60 }),
      label('skillName', '', {
        look: 'light',
        width: 360,
        height: 44,
        x: 46,
        y: 76,
        horizontalAlign: 'left',
      }),
      scrollView(
        'descScroll',
        { width: 360, height: 130, x: 46, y: -30 },
        label('desc', '', { look: 'softLight', width: 360, horizontalAlign: 'left' }),
      ),
    ]),
  ]),

  'core/UICoreSkillEquip': skinSkills(core),
});

/**
 * A function declaration, as it is hoisted and `coreViews` calls it before this point. An arrow
 * function in a `const` would fail there. The same holds for `milestone`.
 */
function attribute(): ViewNode {
  return panel('attribute', 'common:panel/card', LINE, [
    label('attrName', '', { width: 400, height: 40, x: -60, horizontalAlign: 'left' }),
    label('boost', '', { width: 110, height: 40, x: 210, color: palette.good }),
  ]);
}

/** A level with a special effect. It is grey until the player reaches it. */
function milestone(): ViewNode {
  // Both helpers take the state before the level is reached first, then the one after. The white
  // tint leaves the panel's colours unchanged.
  const look = [tintStates(0xbfae9c, 0xffffff), textStates('level', [palette.textSoft, palette.text])];
  // Takes just the width from `LINE`, as the height after the spread wins. Four of these rows with
  // gaps of 6 need 274 of the list's 280.
  return panel('milestone', 'common:panel/well', { ...LINE, height: 64, with: [press, ...look] }, [
    label('level', '', { look: 'heading', width: 90, height: 40, x: -222 }),
    richText('desc', '', { width: 364, height: 56, x: 16, horizontalAlign: 'left' }),
    sprite('more', 'common:btn/help', { width: 44, height: 44, x: 240 }),
  ]);
}
