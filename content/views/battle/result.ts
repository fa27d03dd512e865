import {
  button,
  component,
  FILL,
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

const WIDE = 680;
const ROOM = { width: 630, height: 190 };

/** How it went: code shows one of them. */
const title = (name: string, text: string, sign: string, ribbon = 'title'): ViewNode =>
  node(name, { width: 600, height: 150, active: name === 'battleSuccess' }, [
    // A lost battle has no shine.
    ...(ribbon === 'title' ? [sprite('light', 'ui:battle/spot', { width: 900, height: 520, y: 60 })] : []),
    panel('ribbon', `common:${ribbon}`, { width: 560, height: 92 }),
    label('text', text, { look: 'title', fontSize: 50, width: 400, height: 74, y: 7 }),
    sprite('sign', `ui:battle/${sign}`, { y: 92 }),
  ]);

const SKILL = { width: 304, height: 58 };
const ROWS = 7;

/** What one source of damage has done. */
function skill(order: number): ViewNode {
  const place = { x: order % 2 ? -157 : 157, y: 32 - 61 * Math.floor((order - 1) / 2) };
  const icon = { width: 44, height: 44, x: -122 };
  return panel(`skill${order}`, 'common:panel/well', { ...SKILL, ...place }, [
    sprite('qualityBg', null, icon),
    sprite('skillIcon', 'resources:Textures/SkillIcon/10130', icon),
    label('skillName', '火球术', { horizontalAlign: 'left', width: 126, height: 36, x: -26 }),
    label('damage', '12345', { horizontalAlign: 'right', width: 96, height: 36, x: 90 }),
  ]);
}

const skills = panel('skills', 'common:panel/paper', { width: WIDE, height: 810, y: -20 }, [
  panel('rewards', 'common:panel/well', { width: 644, height: ROOM.height + 54, y: 236 }, [
    label('rewardsTitle', '已获得奖励', { look: 'heading', y: 94 }),
    node('awardScrollH', { ...ROOM, y: -24 }, [
      layout('awardLayoutH', { ...ROOM, kind: 'horizontal', spacingX: 12 }),
    ]),
    scrollView(
      'awardScroll',
      { ...ROOM, y: -24, active: false },
      layout('', { width: ROOM.width, kind: 'vertical', resize: 'container' }, [
        layout('awardLayout', {
          width: ROOM.width,
          kind: 'grid',
          resize: 'container',
          spacingX: 12,
          spacingY: 12,
        }),
      ]),
    ),
    itemCell('ItemUnit', { active: false }),
  ]),
  label('skillsTitle', '技能', { look: 'heading', horizontalAlign: 'left', x: -300, y: 86 }),
  label('damageTitle', '总伤害', { look: 'heading', horizontalAlign: 'right', x: 300, y: 86 }),
  ...Array.from({ length: 2 * ROWS }, (_, i) => skill(i + 1)),
]);

const BESIDE = 165;

const buttons = node('bottomBtn', { width: 700, height: 120, y: -510 }, [
  button('quick', '退出', { color: 'red', width: 260, x: -BESIDE }),
  node('doubleRewards', { width: 280, height: 120, x: -BESIDE }, [
    button('getDouble', '双倍奖励', { color: 'yellow', width: 290 }),
    label('rewardTimes', '今日剩余次数:3/3', { look: 'count', y: -62 }),
  ]),
  button('confirm', '确定', { color: 'green', width: 260, x: BESIDE, textName: 'Label' }),
]);

export const battleResult = views('ui', {
  'battle/uiBattleResuld': screen([
    node('back', { width: 750, height: 1334, hold: FILL, with: [component('TouchBlocker')] }, [
      panel('dim', 'common:dim', { width: 750, height: 1334, hold: FILL }),
    ]),
    node('content', { width: 750, height: 1334 }, [
      node('resultBack', { width: 700, height: 180, y: 430 }, [
        title('battleResult', '战斗结果', 'cup'),
        title('battleSuccess', '战斗胜利', 'cup'),
        title('battlePerfectClear', '完美通关', 'crown'),
        title('battleClear', '战斗结束', 'medal'),
        title('battleFail', '战斗失败', 'broken', 'title-blue'),
        title('battlePause', '战斗暂停', 'rest', 'title-blue'),
      ]),
      skills,
      buttons,
    ]),
  ]),
});
