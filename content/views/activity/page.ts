import {
  BACK_HEIGHT,
  hubPage,
  label,
  list,
  node,
  type Place,
  panel,
  sprite,
  TASK_ROW,
  taskRow,
  type ViewNode,
} from '../kit/index.ts';

/** Below the currencies. */
const HEAD = 112;
const HEAD_SIZE = { width: 700, height: 280 };

/** The time that an activity has left, for code's `ActivityTime`. */
export function leftTime(place: Place = {}): ViewNode {
  return panel('time', 'common:panel/pill', { width: 300, height: 48, ...place }, [
    sprite('clock', 'common:icon/clock', { width: 38, height: 38, x: -124 }),
    label('left_time', '', { look: 'light', width: 236, height: 36, x: 16 }),
  ]);
}

export interface PageOptions {
  /** One of the pictures in "ui:head/". */
  head: string;
  /** What the activity is about, in a line or two. */
  words: string;
  /** Stands below the head; the list begins `moreHeight` lower. */
  more?: ViewNode[];
  moreHeight?: number;
  row?: ViewNode;
}

/** A page of the hub of activities: what it is about, how long it goes on, and its list. */
export function activityPage({ head, words, more = [], moreHeight = 0, row }: PageOptions): ViewNode {
  const right = { x: 140, y: 0 };
  const top = HEAD + HEAD_SIZE.height + 12 + moreHeight;
  const size = { width: TASK_ROW.width, height: 1334 - top - BACK_HEIGHT - 4 };
  return hubPage([
    node('top', { ...HEAD_SIZE, hold: { top: HEAD, centerX: 0 } }, [
      sprite('head', `ui:head/${head}`),
      label('name', '', { ...right, look: 'title', width: 380, height: 56, y: 74 }),
      label('words', words, { ...right, look: 'light', width: 380, height: 76, y: 4 }),
      leftTime({ ...right, y: -78 }),
    ]),
    ...more,
    list(
      'scroll',
      { ...size, spacingY: 10, hold: { top, bottom: BACK_HEIGHT + 4, centerX: 0 } },
      row ?? taskRow('temp'),
    ),
  ]);
}
