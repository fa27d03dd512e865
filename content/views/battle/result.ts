/*
 * Builds the screen that closes a battle: a title, the rewards, a table of the damage done by each
 * skill, and the buttons. The heights are not fixed, as `rewards` and `table` grow with their
 * children and `skills` grows with them in turn. All variants are present from the start, such as
 * six titles and two places for rewards, and the battle chooses by node name. The positions of the
 * main parts are left to `ResultLayout`.
 */
import { figureView } from '../../figures/kit/figure.ts';
import {
  button,
  COVER,
  component,
  ITEM_SIZE,
  itemCell,
  label,
  layout,
  node,
  panel,
  screen,
  scrollView,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** The title of a result. The battle shows one of them. Its sign stands behind the ribbon. */
const title = (name: string, text: string, sign: string, ribbon = 'title'): ViewNode =>
  node(name, { width: 600, height: 150, active: name === 'battleSuccess' }, [
    sprite('sign', `ui:battle/${sign}`, { anchorY: 0, y: 32 }),
    panel('ribbon', `common:${ribbon}`, { width: 600, height: 98 }),
    label('text', text, { look: 'title', fontSize: 54, width: 400, height: 78, y: 7 }),
  ]);

const WIDTH = 640;
/** `ResultLayout` changes its height. */
const ROOM = { width: WIDTH, height: 236 };
const GAPS = { spacingX: 12, spacingY: 12 };

/** Layout of a column that resizes its node to its children. */
const stack = (paddingTop: number, paddingBottom: number, spacingY: number) =>
  component('Layout', { kind: 'vertical', resize: 'container', paddingTop, paddingBottom, spacingY });

/**
 * The height of 200 holds only until the layout has run. Inactive children take no room in a
 * layout, so with `awardScroll` in place of `awardScrollH` the panel is 12 + 44 + 10 + 236 + 20 =
 * 322 high. `ItemUnit` starts inactive and therefore adds nothing either.
 */
const rewards = panel(
  'rewards',
  'common:panel/well',
  { width: WIDTH, height: 200, with: [stack(12, 20, 10)] },
  [
    label('rewardsTitle', '已获得奖励', { look: 'heading', height: 44 }),
    node('awardScrollH', { width: WIDTH, height: ITEM_SIZE }, [
      layout('awardLayoutH', { width: WIDTH, height: ITEM_SIZE, ...GAPS }),
      label('noAwards', '空空如也', { look: 'soft', active: false }),
    ]),
    scrollView(
      'awardScroll',
      { ...ROOM, active: false },
      layout('', { width: WIDTH, kind: 'vertical', resize: 'container' }, [
        layout('awardLayout', { width: WIDTH, kind: 'grid', resize: 'container', ...GAPS }),
      ]),
    ),
    itemCell('ItemUnit', { active: false }),
  ],
);

/**
 * Two of these and the grid's gap fill the width exactly: 2 * 315 + 10 = 640. A wider entry would
 * leave only one column.
 */
const SKILL = { width: 315, height: 58 };
/**
 * With all entries shown, the table has 7 rows and is 7 * 58 + 6 * 4 = 430 high.
 */
const SOURCES = 14;

/** The damage that one skill or partner has done. */
function skill(order: number): ViewNode {
  // Shared, so that the quality's background lies exactly behind the icon. Icon, name and damage
  // follow each other without overlap: -150 to -106, -98 to 16, and 20 to 144.
  const icon = { width: 44, height: 44, x: -128 };
  return panel(`skill${order}`, 'common:panel/well', SKILL, [
    sprite('qualityBg', null, icon),
    sprite('skillIcon', 'resources:Textures/SkillIcon/10130', icon),
    label('skillName', '火球术', { horizontalAlign: 'left', width: 114, height: 36, x: -41 }),
    label('damage', '12345', { isNumber: true, horizontalAlign: 'right', width: 124, height: 36, x: 82 }),
  ]);
}

/** A tip after a defeat. */
const advice = node('advice', { width: WIDTH, height: 64, active: false }, [
  sprite('lamp', 'ui:battle/lamp', { x: -286 }),
  label('adviceText', '', { look: 'body', horizontalAlign: 'left', width: 560, height: 60, x: 30 }),
]);

/**
 * The children's order is their order from top to bottom. `advice` starts inactive and takes no
 * room; showing it makes the panel 64 + 10 = 74 higher and pushes the rest down.
 */
const skills = panel('skills', 'common:panel/paper', { width: 700, height: 600, with: [stack(56, 38, 10)] }, [
  advice,
  rewards,
  node('tableHead', { width: WIDTH, height: 40 }, [
    label('skillsTitle', '技能', { look: 'heading', horizontalAlign: 'left', x: -300 }),
    label('damageTitle', '总伤害', { look: 'heading', horizontalAlign: 'right', x: 300 }),
  ]),
  layout(
    'table',
    { width: WIDTH, kind: 'grid', resize: 'container', alignX: 'left', spacingX: 10, spacingY: 4 },
    Array.from({ length: SOURCES }, (_, i) => skill(i + 1)),
  ),
]);

/**
 * Distance of the buttons from the middle. Two buttons of 260 then cover -295 to -35 and 35 to
 * 295, with 70 between them.
 */
const BESIDE = 165;

/**
 * `quick` and `doubleRewards` stand at the same place and both start visible, so one has to be
 * hidden before the screen is shown.
 */
const buttons = node('bottomBtn', { width: 700, height: 130 }, [
  button('quick', '退出', { color: 'red', width: 260, x: -BESIDE }),
  node('doubleRewards', { width: 280, height: 120, x: -BESIDE }, [
    button('getDouble', '双倍奖励', { color: 'yellow', width: 290 }, [
      sprite('ad', 'ui:battle/ad', { x: -108, y: 4 }),
    ]),
    label('rewardTimes', '今日剩余次数:3/3', { look: 'count', y: -62 }),
  ]),
  button('confirm', '确定', { color: 'green', width: 260, x: BESIDE, textName: 'Label' }),
]);

/**
 * The view is looked up by this key, so its spelling has to stay as it is. `back` comes first and
 * lies behind everything else; within `content`, the honours are behind the table, and titles and
 * buttons in front of it. Figures are spread into new objects to add a position or scale, which
 * `figureView` is not given here. Of the titles, only `battleSuccess` starts active.
 */
export const battleResult = views('ui', {
  'battle/uiBattleResuld': screen([
    node('back', { ...COVER, with: [component('TouchBlocker')] }, [panel('dim', 'common:dim', COVER)]),
    // `ResultLayout` places these.
    node('content', COVER, [
      node('honours', { active: false }, [
        { ...figureView('resources:Effect/shine', 'light', 'idle'), y: 140, scaleX: 2, scaleY: 2 },
        node('sky', { y: 500 }),
        node('character', { x: -204, y: -10 }),
        node('partner', { x: 192 }),
      ]),
      skills,
      node('resultBack', {}, [
        { ...figureView('resources:Effect/gain', 'gain'), y: 46, active: false },
        title('battleResult', '战斗结果', 'cup'),
        title('battleSuccess', '战斗胜利', 'cup'),
        title('battlePerfectClear', '完美通关', 'crown'),
        title('battleClear', '挑战完成', 'medal'),
        title('battleFail', '战斗失败', 'broken', 'title-blue'),
        title('battlePause', '战斗暂停', 'rest', 'title-blue'),
      ]),
      buttons,
    ]),
  ]),
});
