/*
 * Builds the pages on which rewards are earned step by step, most of them as a track with a free
 * column and paid ones. `columns` divides the width, and both `level` and `trackPage` use it, so
 * that the buttons stand above the rewards to which they belong. Extra parts between head and list
 * are stacked by hand, and `moreHeight` tells the page how far to push the list down.
 */
import {
  button,
  hub,
  ITEM_SIZE,
  itemCell,
  label,
  node,
  type Place,
  panel,
  press,
  progressBar,
  sprite,
  TASK_ROW,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { activityPage, BELOW_HEAD, chestTrack, type PageOptions } from './page.ts';

/** Width of the column on the left that names the levels. Rewards follow on its right. */
const NAMES = 112;
const GAP = 8;
const ROW = { width: TASK_ROW.width, height: 128 };
const STEP = 48;
/**
 * Height reserved for the line of buttons. They are 76 high, which leaves 16 of space.
 */
const BUTTONS = 92;

/**
 * Each column has a gap before it, and the last ends at the right edge. With a row 712 wide and
 * two columns, each is 600 / 2 - 8 = 292 wide. Their centres are at -90 and 210, and 210 + 146 =
 * 356 is half the row.
 */
function columns(count: number): Place[] {
  const width = (ROW.width - NAMES) / count - GAP;
  return Array.from({ length: count }, (_, i) => ({
    width,
    x: NAMES + GAP + i * (width + GAP) + width / 2 - ROW.width / 2,
  }));
}

/**
 * A level of the track, with the progress bar that leads to it from the level above. `paid` is the number of paid
 * rewards.
 */
function level(paid: number): ViewNode {
  const x = (NAMES - ROW.width) / 2;
  // Column 0 is the free reward, so `item1` belongs to `btnBuy1`.
  const rewards = columns(1 + paid).map((place, i) =>
    panel(
      `item${i}`,
      i ? 'ui:track/gold' : 'common:panel/card',
      { ...place, height: ROW.height, with: [press] },
      [
        itemCell('award', { scaleX: 96 / ITEM_SIZE, scaleY: 96 / ITEM_SIZE }),
        sprite('closed', 'common:icon/lock', { width: 44, height: 44, x: 46, y: 36 }),
      ],
    ),
  );
  // Turned by 90 degrees, the bar spans y = 94 to 46. It leaves its own row, whose edge is at 64,
  // and ends just above the step at 44. With rows 128 high and 10 apart, the label of the level
  // above ends at 97, so a new height or spacing needs a new bar.
  return node('temp', ROW, [
    progressBar('pro', { width: 48, height: 20, angle: -90, x, y: 70 }),
    sprite('step', 'ui:track/step-off', { width: STEP, height: STEP, x, y: 20 }, [
      sprite('num_liang', 'ui:track/step', { width: STEP, height: STEP }),
    ]),
    label('pro_txt', '', { look: 'count', fontSize: 26, width: NAMES, height: 34, x, y: -24 }),
    ...rewards,
  ]);
}

interface TrackOptions extends PageOptions {
  /** Number of tracks that players can buy. */
  paid: number;
}

/** The page of an activity made with `withTrack`. */
function trackPage({ paid, more = [], moreHeight = 0, ...options }: TrackOptions): ViewNode {
  const [free, ...others] = columns(1 + paid);
  // Below the extra parts, whose height the caller has to give correctly, or the buttons overlap
  // them.
  const top = { ...ROW, height: BUTTONS, hold: { top: BELOW_HEAD + moreHeight, centerX: 0 } };
  const buttons = node('buttons', top, [
    button('btnGetAll', '一键领取', { ...free, color: 'green', height: 76 }),
    ...others.map((place, i) =>
      button(`btnBuy${i + 1}`, '', { ...place, color: ['yellow', 'grey'], height: 76 }),
    ),
  ]);
  // `row` comes after the spread, so a row given in the options has no effect.
  return activityPage({
    ...options,
    more: [...more, buttons],
    moreHeight: moreHeight + BUTTONS,
    row: level(paid),
  });
}

const TABS = 84;
/**
 * The track is 170 high, which leaves 10 above the list.
 */
const CHESTS = 180;

export const tracks = views('ui', {
  'activity/UIActMeiri': activityPage({
    head: 'daily',
    words: '每天充一点，天天有好礼',
    more: [
      tabBar(
        'tapRoot',
        ['每日6元', '每日30元'],
        { tabWidth: 240, hold: { top: BELOW_HEAD, centerX: 0 } },
        () => [sprite('red', 'common:icon/dot', { x: 108, y: 28, active: false })],
      ),
      chestTrack('track', { hold: { top: BELOW_HEAD + TABS, centerX: 0 } }),
    ],
    moreHeight: TABS + CHESTS,
  }),
  'activity/UIActLeiji': activityPage({ head: 'total', words: '累计充值达标，豪礼相送' }),

  'activity/UIActLevelFund': trackPage({
    head: 'fund',
    words: '等级越高，领得越多',
    paid: 1,
    isEndless: true,
  }),
  'activity/UIActZuoZhan': trackPage({ head: 'plan', words: '登录就有奖，能领七天', paid: 1 }),
  'activity/tehui/TonMainLayer': hub([['', 'ui:activity/tab/pass']], {
    strip: 'bottom',
    back: 'closeBtn',
    isFlat: true,
    bar: 'tap_group',
  }),
  'activity/tehui/UITonPower': trackPage({
    head: 'pass',
    words: '消耗体力，提升等级',
    paid: 2,
    more: [
      panel('season', 'common:panel/night', { ...ROW, height: 64, hold: { top: BELOW_HEAD, centerX: 0 } }, [
        sprite('crown', 'ui:track/paid', { width: 48, height: 48, x: -296 }),
        label('top_level', '', { look: 'button', width: 60, height: 44, x: -238 }),
        progressBar('progress', { width: 500, height: 34, x: 64 }, [
          label('progress_txt', '', { look: 'count', width: 300, height: 30 }),
        ]),
      ]),
    ],
    moreHeight: 74,
  }),
});
