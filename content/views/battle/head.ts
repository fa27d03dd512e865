/*
 * Builds what stays at the battle's upper edge and left side: the bar with level, progress, time
 * and buttons, and a column of skill timers. The whole is as large as the screen instead of the
 * battle's view, because the view begins only below the bar. Things that exclude each other share
 * one place, and the second starts inactive: `level` and `arenaName`, `nextCard` and `bottles`,
 * `pauseIcon` and `continueIcon`. Whoever shows one has to hide the other.
 */
import {
  column,
  iconButton,
  label,
  node,
  panel,
  press,
  progressBar,
  row,
  sprite,
  type ViewNode,
} from '../kit/index.ts';
import { WHOLE_SCREEN } from './places.ts';

const TIMER = 50;
const GAP = 4;
/**
 * Sets both the number of timers and the height of their column, so the two cannot drift apart.
 */
const SKILLS = 8;
/**
 * There is no gap after the last timer, hence the subtraction: 8 * (50 + 4) - 4 = 428. With its
 * top at 83, the column ends 511 below the screen's upper edge.
 */
const TIMERS = SKILLS * (TIMER + GAP) - GAP;

/** One of the robot's skills, with the time until it fires again. */
function timer(order: number): ViewNode {
  // Icon and both radial frames share this box of 44, which leaves a rim of 3 of the slot visible
  // on each side.
  const box = { width: TIMER - 6, height: TIMER - 6 };
  // The two radial sprites lie over the icon, and `share` is the part of the circle they fill at
  // first. The level comes last, so that neither of them hides it.
  return node(`skillTimer${order}`, { width: TIMER, height: TIMER }, [
    panel('slot', 'ui:battle/slot', { width: TIMER, height: TIMER }),
    sprite('skillIcon', null, box),
    sprite('attackingFrame', 'ui:battle/working', { ...box, mode: 'radial', share: 0 }),
    sprite('nextAttackFrame', 'ui:battle/cooling', { ...box, mode: 'radial', share: 0.4 }),
    label('skillLevel', '2', { look: 'count', horizontalAlign: 'right', width: 48, height: 26, y: -15 }),
  ]);
}

/**
 * The icons lie 80 apart along x, from -160 to 160. Turning their parent by -90 makes this a
 * column with `specialModeInfo1` at the top, and turning each icon by 90 sets it upright again, so
 * both angles have to change together. At the parent's scale of 0.85, icons are about 54 large and
 * 68 apart.
 */
const RULE = 64;

/**
 * The bar at the upper edge: level, progress to the next card, time, and buttons that leave the battle. It is low, as
 * enemies appear right below it; larger things stand at the sides.
 */
const bar = node('head', { width: 750, height: 150, hold: { centerX: 0, top: 0 } }, [
  panel('levelBack', 'common:panel/tip', { width: 196, height: 46, x: -273, y: 51 }),
  row('level', { gap: 2, x: -318, y: 51, width: 100, height: 32 }, [
    label('levelBefore', '第', { look: 'count' }),
    label('lev', '1', { look: 'count', width: 36, height: 30 }),
    label('levelAfter', '关', { look: 'count' }),
  ]),
  label('arenaName', '竞技场', { look: 'count', x: -318, y: 51, width: 90, height: 32, active: false }),
  label('battleFrame', '00:00', { look: 'light', isNumber: true, width: 76, height: 30, x: -222, y: 50 }),

  progressBar('selectSkill', { width: 256, height: 34, x: -30, y: 51, color: 'gold', progress: 0.4 }, [
    node('waves', { width: 200, height: 30, x: -6 }, [
      label('value1', '1', { look: 'count', horizontalAlign: 'right', width: 60, height: 30, x: -42 }),
      label('valueLine', '/', { look: 'count' }),
      label('value2', '8', { look: 'count', horizontalAlign: 'left', width: 60, height: 30, x: 42 }),
    ]),
  ]),
  // What the bar's progress leads to: a card pick, or bottles
  sprite('nextCard', 'ui:battle/cards', { width: 50, height: 50, x: 106, y: 50 }),
  sprite('bottles', 'ui:battle/bottles', { width: 50, height: 50, x: 106, y: 50, active: false }),

  iconButton('autoBtn', 'ui:battle/round', { x: 180, y: 32 }, [
    sprite('autoIcon', 'ui:battle/turning'),
    label('autoText', 'A', { look: 'count', y: 1 }),
  ]),
  iconButton('accelerateBtn', 'ui:battle/speed', { x: 254, y: 32 }, [
    label('accelerateValue', '1', { look: 'count', x: 22, y: -20 }),
  ]),
  node('pauseBtn', { width: 68, height: 68, x: 328, y: 32, with: [press] }, [
    sprite('pauseIcon', 'ui:battle/pause'),
    sprite('continueIcon', 'ui:battle/continue', { active: false }),
  ]),

  // Date and debugging information
  node('instruments', { x: -316, y: 14, scaleX: 0.8, scaleY: 0.8, opacity: 180 }, [
    label('curDate', '2024.12.31', { look: 'count', horizontalAlign: 'left' }),
    label('frame', '帧数：60.00', { look: 'count', isNumber: true, horizontalAlign: 'left', x: 130 }),
    label('animalCounts', '怪物：100', { look: 'count', isNumber: true, horizontalAlign: 'left', x: 266 }),
  ]),
  iconButton('battleLog', 'ui:battle/log', { x: 342, y: -32, scaleX: 0.9, scaleY: 0.9, opacity: 130 }),

  node('damageNode', { width: 180, height: 60, x: 218, y: -32 }, [
    panel('damageBack', 'common:panel/tip', { width: 180, height: 62 }),
    label('damageTitle', '累积伤害', { look: 'softLight', y: 14 }),
    label('damageValue', '0', { look: 'count', isNumber: true, width: 170, height: 30, y: -12 }),
  ]),
  // The battle places these side by side. The node is rotated to put them below each other
  node('specialModeInfoNode', { x: 342, y: -262, scaleX: 0.85, scaleY: 0.85, angle: -90 }, [
    ...Array.from({ length: 5 }, (_, i) =>
      sprite(`specialModeInfo${i + 1}`, null, { width: RULE, height: RULE, x: 80 * (i - 2), angle: 90 }),
    ),
  ]),
]);

/**
 * The mist comes first, so that it lies behind the bar and the timers. Array positions start at 0
 * but the names at 1, hence `i + 1`: `skillTimer1` to `skillTimer8`.
 */
export const head = node('heaven', WHOLE_SCREEN, [
  sprite('mist', 'ui:battle/mist', { width: 750, hold: { left: 0, right: 0, top: 0 } }),
  bar,
  column(
    'skillTimers',
    { gap: GAP, width: TIMER, height: TIMERS, hold: { left: 4, top: 83 } },
    Array.from({ length: SKILLS }, (_, i) => timer(i + 1)),
  ),
]);
