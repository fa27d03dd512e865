/*
 * Describes the world boss screen and two popups with rewards, one by rank and one for the
 * progress of the whole server. On the screen, the room and the boss come first, and three layers
 * of full size lie over them: title and side buttons, the panel with the damage list, and the
 * controls at the lower edge. The layers pin their children to edges or centre lines, so these
 * follow the screen's real shape. Texts such as `rank`, `damage` and `timeLimit` start empty.
 */
import { onStage, room, STAGE } from '../common/rooms.ts';
import {
  button,
  iconButton,
  itemCell,
  label,
  list,
  node,
  PLACE_AWARD,
  panel,
  pictureStates,
  placeAward,
  popup,
  ribbon,
  richText,
  roleHead,
  screen,
  sideButton,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

const FILL = { width: 750, height: 1334, hold: { left: 0, right: 0, top: 0, bottom: 0 } } as const;
const ROW = { width: 640, height: 132 };

const states = pictureStates('common:panel/card', 'common:panel/well');

/**
 * `achieve` and `notAchieve` take up the same left part of the row and both start visible, as does
 * the dot on `btnGet`, so the code that fills a row has to hide what does not apply. The row takes
 * only its width from `ROW`, as the later `height` of 150 wins.
 */
const first = (): ViewNode =>
  panel('first', 'common:panel/card', { ...ROW, height: 150, with: [states] }, [
    label('title', '', { look: 'heading', width: 590, height: 38, y: 48, horizontalAlign: 'left' }),
    node('achieve', { width: 300, height: 84, x: -150, y: -22 }, [
      roleHead('head', { size: 80, x: -110 }),
      label('roleName', '', { width: 200, height: 36, x: 40, horizontalAlign: 'left' }),
    ]),
    label('notAchieve', '等你来为全服开启', { look: 'soft', x: -180, y: -22 }),
    itemCell('award', { scaleX: 0.8, scaleY: 0.8, x: 80, y: -20 }),
    button('btnGet', '领取', { color: 'green', width: 140, height: 72, x: 232, y: -10 }, [
      sprite('red', 'common:icon/dot', { x: 62, y: 30 }),
    ]),
  ]);

/**
 * The damage panel keeps 22 from both sides. At a width of 750 it is 706 wide, and the list, 26
 * inside each edge, gets 654, just enough for lines of 650. The panel ends 170 above the lower
 * edge, clear of the challenge button, whose top is at 34 + 100 = 134.
 */
export const worldBoss = views('ui', {
  'bases/competition/UIWorldBoss': screen([
    room('lair'),
    onStage('resources:Animal/2020_StoneBoss', 'boss', 'idle'),
    node('up', FILL, [
      ribbon('titleBg', '世界BOSS', { hold: { top: 30, centerX: 0 } }),
      label('timeLimit', '', { look: 'light', hold: { top: 108, centerX: 0 } }),
      sideButton('btnTip', 'ui:growth/tab/task', '规则', { left: 14, top: 130 }),
      sideButton('btnRank', 'ui:rank/crown', '排行', { right: 14, top: 130 }),
      sideButton('btnShop', 'ui:shop/tab/coin', '商店', { right: 14, top: 246 }),
      sideButton('btnAward', 'ui:home/chest/3', '奖励', { right: 14, top: 362 }),
    ]),
    node('down', FILL, [
      panel('bg', 'common:panel/night', { hold: { left: 22, right: 22, top: STAGE + 40, bottom: 170 } }, [
        label('rank', '', { look: 'light', hold: { left: 30, top: 24 }, horizontalAlign: 'left' }),
        label('damage', '', { look: 'light', hold: { right: 30, top: 24 }, horizontalAlign: 'right' }),
        list(
          'list',
          { width: 660, height: 300, spacingY: 4, hold: { left: 26, right: 26, top: 76, bottom: 20 } },
          richText('line', '', { look: 'softLight', width: 650, height: 40, horizontalAlign: 'left' }),
        ),
        label('noData', '暂无数据', { look: 'light', hold: { centerX: 0, centerY: 0 } }),
      ]),
    ]),
    node('bottom', FILL, [
      iconButton('btnBack', 'common:btn/back', { width: 84, height: 84, hold: { left: 28, bottom: 40 } }),
      button('btnChallenge', '挑战', { width: 300, height: 100, hold: { centerX: 0, bottom: 34 } }),
      label('caption', '今日剩余', { look: 'softLight', hold: { right: 76, bottom: 70 } }),
      label('challengeTime', '1', { look: 'button', hold: { right: 44, bottom: 66 } }),
    ]),
  ]),

  'bases/worldBoss/UIWorldBossRankAward': popup(
    { width: 700, height: 980, title: '排名奖励', frame: 'boarder' },
    [
      list('list', { ...PLACE_AWARD, height: 860, spacingY: 10 }, placeAward('band')),
      label('empty', '暂无奖励', { look: 'soft', x: 0, y: 0, active: false }),
    ],
  ),

  'bases/rank/UIProgressAwards': popup({ width: 700, height: 1000, title: '全服进度奖励' }, [
    list('list', { width: ROW.width, height: 880, spacingY: 10 }, first()),
  ]),
});
