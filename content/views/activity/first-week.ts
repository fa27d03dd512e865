/*
 * Lays out two screens for a player's first days: a page with tasks for each of seven days, and a
 * popup with a login reward for each day. Both are built from `DAYS`, which supplies the tabs, the
 * cards and the pictures. The page stacks its parts by distances from the upper edge, while the
 * popup places its parts around its centre.
 */
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  component,
  goodsList,
  hubPage,
  ITEM_SIZE,
  itemCell,
  label,
  layout,
  list,
  node,
  panel,
  pictureStates,
  popup,
  press,
  ref,
  sprite,
  TASK_ROW,
  tabBar,
  taskRow,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { chestTrack, leftTime } from './page.ts';

/**
 * The numbers are also part of picture names and of the names of the card nodes, so another day
 * needs its own picture in `ui:prize/sevenDay/`.
 */
const DAYS = [1, 2, 3, 4, 5, 6, 7] as const;
const CARD = { width: 92, height: 168 };

/**
 * The name of the node must match the `ref` in the `TapGroup` of the popup. `select` exceeds the
 * card by 6 on each side, so that it frames the card. Seven cards with gaps of 4 take 7 × 92 + 6 ×
 * 4 = 668 of the 700 in the row.
 */
const dayCard = (day: number): ViewNode =>
  panel(
    `award_node_${day}`,
    'common:panel/card',
    {
      ...CARD,
      with: [press, component('TapGroupItemNormal', { selectedActiveObjs: [ref('select')] })],
    },
    [
      label('day', `第${day}天`, { look: 'soft', width: 84, height: 32, y: 60 }),
      itemCell('item', { scaleX: 78 / ITEM_SIZE, scaleY: 78 / ITEM_SIZE, y: 0 }),
      panel('mask', 'common:panel/tip', { width: 88, height: 164, active: false }, [
        sprite('check', 'common:icon/check'),
      ]),
      label('tip_txt', '可领取', { look: 'soft', width: 88, height: 30, y: -60, active: false }),
      panel('select', 'common:panel/chosen', { width: 104, height: 180, active: false }),
    ],
  );

/**
 * The chest track begins at 244 and is 170 high, so it ends at 414, which leaves 14 above the
 * tabs.
 */
const TABS = 428;
/**
 * Used for both the height and the `hold` of the list, which have to agree.
 */
const LIST = 516;

/**
 * In the popup, `get_btn` and `daysLeft` share one place, so only one of them should have
 * something to show at a time.
 */
export const firstWeek = views('ui', {
  'activity/UIActSevenDay': hubPage([
    node('head', { width: 700, height: 280, hold: { top: 16, centerX: 0 } }, [
      sprite('picture', 'ui:head/sevenDay'),
      label('name', '', { look: 'title', width: 380, height: 56, x: 140, y: 84 }),
      ...leftTime(140, 24),
    ]),
    chestTrack('track', { hold: { top: 244, centerX: 0 } }),
    tabBar(
      'week_group',
      DAYS.map((day) => `第${day}天`),
      { tabWidth: 94, hold: { top: TABS, centerX: 0 } },
      () => [sprite('dayDot', 'common:icon/dot', { x: 38, y: 30, active: false })],
    ),
    list(
      'scroll',
      {
        width: TASK_ROW.width,
        height: 1334 - LIST - BACK_HEIGHT - 4,
        spacingY: 10,
        hold: { top: LIST, bottom: BACK_HEIGHT + 4, centerX: 0 },
      },
      taskRow('temp'),
    ),
    bottomBack([], { strip: 'bottom', back: 'closeBtn', isFlat: true }),
  ]),

  'activity/UIActQiRiDengLu': popup(
    { width: 736, height: 1010, title: '登录有礼', content: 'root', close: 'closeBtn' },
    [
      sprite('di_1', 'ui:prize/sevenDay/1', {
        x: 0,
        y: 262,
        with: [pictureStates(...DAYS.map((day) => `ui:prize/sevenDay/${day}`))],
      }),
      label('goal', '', { look: 'heading', width: 600, height: 44, x: 0, y: 46 }),
      goodsList('awards', { x: 0, y: -44 }),
      layout(
        'days',
        {
          width: 700,
          height: CARD.height,
          spacingX: 4,
          x: 0,
          y: -214,
          with: [
            component('TapGroup', {
              items: DAYS.map((day) => ref(`award_node_${day}`, 'TapGroupItemNormal')),
            }),
          ],
        },
        DAYS.map(dayCard),
      ),
      button('get_btn', '领取', {
        color: ['green', 'grey'],
        textName: 'Label',
        width: 300,
        height: 92,
        x: 0,
        y: -392,
      }),
      label('daysLeft', '', { look: 'heading', width: 600, height: 44, x: 0, y: -392 }),
    ],
  ),
});
