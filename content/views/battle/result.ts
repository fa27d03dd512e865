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

/** The title of a result. The battle shows one of them. */
const title = (name: string, text: string, sign: string, ribbon = 'title'): ViewNode =>
  node(name, { width: 600, height: 150, y: -46, active: name === 'battleSuccess' }, [
    // Only a victory shines.
    ...(ribbon === 'title' ? [{ ...figureView('resources:Effect/shine', 'light', 'idle'), y: 60 }] : []),
    panel('ribbon', `common:${ribbon}`, { width: 560, height: 92 }),
    label('text', text, { look: 'title', fontSize: 50, width: 400, height: 74, y: 7 }),
    sprite('sign', `ui:battle/${sign}`, { y: 92 }),
  ]);

const WIDTH = 640;
/** Height for two rows of rewards and part of a third, so that players see that the list scrolls. */
const ROOM = { width: WIDTH, height: 276 };
const GAPS = { spacingX: 12, spacingY: 12 };

/** Layout of a column that resizes its node to its children. */
const stack = (paddingTop: number, paddingBottom: number, spacingY: number) =>
  component('Layout', { kind: 'vertical', resize: 'container', paddingTop, paddingBottom, spacingY });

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

const SKILL = { width: 315, height: 58 };
const SOURCES = 14;

/** The damage that one skill or partner has done. */
function skill(order: number): ViewNode {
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

const skills = panel('skills', 'common:panel/paper', { width: 700, height: 600, with: [stack(34, 38, 10)] }, [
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

const BESIDE = 165;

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

export const battleResult = views('ui', {
  'battle/uiBattleResuld': screen([
    node('back', { ...COVER, with: [component('TouchBlocker')] }, [panel('dim', 'common:dim', COVER)]),
    layout('content', { width: 750, height: 1334, kind: 'vertical' }, [
      node('resultBack', { width: 700, height: 226 }, [
        title('battleResult', '战斗结果', 'cup'),
        title('battleSuccess', '战斗胜利', 'cup'),
        title('battlePerfectClear', '完美通关', 'crown'),
        title('battleClear', '挑战完成', 'medal'),
        title('battleFail', '战斗失败', 'broken', 'title-blue'),
        title('battlePause', '战斗暂停', 'rest', 'title-blue'),
        { ...figureView('resources:Effect/gain', 'gain'), active: false },
      ]),
      skills,
      buttons,
    ]),
  ]),
});
