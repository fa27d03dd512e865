/*
 * Declares the guild boss screen and the pop-up with its rewards. Three night-coloured panels,
 * built once as constants, are stacked in the `down` node between the boss on its stage and the
 * buttons at the lower edge. Labels whose text changes are named and start empty, while captions
 * have their text here.
 */
import { palette } from '../../style.ts';
import { onStage, room, STAGE } from '../common/rooms.ts';
import {
  button,
  component,
  goodsList,
  iconButton,
  label,
  list,
  node,
  panel,
  popup,
  ribbon,
  SAFE,
  screen,
  sideButton,
  sprite,
  TASK_ROW,
  tabBar,
  taskRow,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 706;

/** A value with its caption above. */
function fact(name: string, text: string, width: number, x: number, y: number): ViewNode[] {
  // Caption and value share width and centre, so they stay aligned. With y = -52, the caption lies
  // at -32 and the value at -68.
  const box = { width, x };
  return [
    label('', text, { look: 'softLight', ...box, height: 32, y: y + 20 }),
    label(name, '', { look: 'light', fontSize: 30, ...box, height: 42, y: y - 16 }),
  ];
}

/**
 * The three panels fill the 544 of `down` exactly: 240 + 124 + 140, with two gaps of 20. This one
 * reaches from 272 to 32, so a new height means moving the others too.
 */
const boosts = panel('boosts', 'common:panel/night', { width: WIDTH, height: 240, y: 152 }, [
  label('caption', '强化技能', { look: 'light', fontSize: 32, color: palette.gold, x: -240, y: 60 }),
  button('btnStrengthen', '强化', { color: ['green', 'grey'], width: 180, height: 80, x: 228, y: 56 }),
  ...fact('bonus', '属性加成', 200, -232, -52),
  ...fact('layers', '叠加层数', 200, 0, -52),
  ...fact('buffTime', 'buff剩余时间', 220, 230, -52),
]);

/**
 * Two facts of 320 at -170 and 170 leave a gap of 20 in the middle.
 */
const damage = panel('damage', 'common:panel/night', { width: WIDTH, height: 124, y: -50 }, [
  ...fact('ownHurt', '今日累计伤害', 320, -170, 0),
  ...fact('guildHurt', '今日公会累计伤害', 320, 170, 0),
]);

/**
 * With `anchorX: 0`, the goods begin at x = -90 and extend to the right, clear of the caption,
 * however many there are.
 */
const prizes = panel('prizes', 'common:panel/night', { width: WIDTH, height: 140, y: -202 }, [
  label('caption', '今日挑战奖励', { look: 'light', horizontalAlign: 'left', x: -320 }),
  goodsList('awards', { size: 100, alignX: 'left', anchorX: 0, x: -90 }),
]);

/**
 * `down` is held at its top and bottom, while its panels are placed from its middle. In the reward
 * pop-up, the red dots on the tabs start inactive.
 */
export const guildBoss = views('ui', {
  'gang/UIGangBoss': screen(
    [
      room('lair'),
      onStage('resources:Animal/2021_Robot', 'boss', 'idle'),
      node('up', SAFE, [
        ribbon('titleBg', '机器人首领', { hold: { top: 30, centerX: 0 } }),
        label('timeLimit', '', { look: 'light', hold: { top: 108, centerX: 0 } }),
        sideButton('btnRank', 'ui:rank/crown', '排行', { right: 14, top: 130 }),
        sideButton('btnReward', 'ui:home/chest/3', '奖励', { right: 14, top: 246 }),
      ]),
      node('down', { width: WIDTH, height: 544, hold: { centerX: 0, top: STAGE + 32, bottom: 180 } }, [
        boosts,
        damage,
        prizes,
      ]),
      node('bottom', SAFE, [
        iconButton('btnBack', 'common:btn/back', { width: 84, height: 84, hold: { left: 28, bottom: 40 } }),
        button('btnChallenge', '挑战', { width: 300, height: 100, hold: { centerX: 0, bottom: 34 } }),
        label('caption', '今日可挑战次数:', { look: 'softLight', hold: { right: 52, bottom: 72 } }),
        label('left', '', { look: 'button', hold: { right: 24, bottom: 66 } }),
      ]),
    ],
    { with: [component('TouchBlocker')] },
  ),

  'gang/UIGangBossReward': popup({ width: 736, height: 1100, title: '公会首领奖励', content: 'root' }, [
    tabBar('tabs', ['个人奖励', '公会奖励'], { tabWidth: 240, x: 0, y: 454 }, () => [
      sprite('redDot', 'common:icon/dot', { x: 106, y: 28, active: false }),
    ]),
    list('list', { width: TASK_ROW.width, height: 900, spacingY: 10, x: 0, y: -52 }, taskRow('temp')),
  ]),
});
