import {
  BACK_HEIGHT,
  hubPage,
  ITEM_SIZE,
  itemCell,
  label,
  layout,
  list,
  node,
  type Place,
  panel,
  pictureStates,
  progressBar,
  sprite,
  TASK_ROW,
  taskRow,
  type ViewNode,
} from '../kit/index.ts';

/** Distance of the head from the upper edge, below the currencies. */
const HEAD = 112;
const HEAD_SIZE = { width: 700, height: 280 };
/** Distance from the upper edge at which the content below the head begins. */
export const BELOW_HEAD = HEAD + HEAD_SIZE.height + 12;

/** The time that is left of an activity, filled by `ActivityTime`. */
export function leftTime(x: number, y: number, name = 'left_time', active = true): ViewNode[] {
  return [
    panel('timeBg', 'common:panel/pill', { width: 300, height: 48, x, y, active }, [
      sprite('clock', 'common:icon/clock', { width: 38, height: 38, x: -124 }),
    ]),
    label(name, '', { look: 'light', width: 236, height: 36, x: x + 16, y, active }),
  ];
}

const CHEST = 84;

/** Rewards along a progress bar, filled by `ChestTrack`, which copies the chest for each. */
export function chestTrack(name: string, place: Place = {}): ViewNode {
  const width = 700;
  const length = 545;
  const begin = 84 - width / 2;
  const middle = begin + length / 2;
  return panel(name, 'common:panel/night', { width, height: 170, ...place }, [
    progressBar('progress', { width: length, height: 24, x: middle, y: -22 }),
    sprite('star', 'common:icon/star', { x: begin - 24, y: -22 }),
    label('progress_0', '0', { look: 'count', x: begin - 24, y: -24 }),
    layout('chests', { width: length, height: 150, x: middle, resize: 'children' }, [
      node('chest', { width: length, height: 150 }, [
        // At the end of this chest's part of the bar
        node('spot', { width: CHEST, height: 150, hold: { right: -CHEST / 2 } }, [
          itemCell('award', { scaleX: CHEST / ITEM_SIZE, scaleY: CHEST / ITEM_SIZE, y: 34 }),
          sprite('jindu', 'ui:track/step-off', {
            width: 36,
            height: 36,
            y: -22,
            with: [pictureStates('ui:track/step-off', 'ui:track/step')],
          }),
          label('need', '', { look: 'softLight', width: 104, height: 28, y: -54 }),
        ]),
      ]),
    ]),
  ]);
}

export interface PageOptions {
  /** Name of a picture in "ui:head/". */
  head: string;
  /** Describes the activity in one or two lines. */
  words: string;
  /** Nodes between the head and the list; `moreHeight` is the space that they need. */
  more?: ViewNode[];
  moreHeight?: number;
  row?: ViewNode;
  /** Hides the remaining time, for activities without an end. */
  isEndless?: boolean;
}

/** The usual page of an activity: head, remaining time and list. */
export function activityPage({
  head,
  words,
  more = [],
  moreHeight = 0,
  row,
  isEndless,
}: PageOptions): ViewNode {
  const right = { x: 140, y: 0 };
  const top = BELOW_HEAD + moreHeight;
  const size = { width: TASK_ROW.width, height: 1334 - top - BACK_HEIGHT - 4 };
  return hubPage([
    node('top', { ...HEAD_SIZE, hold: { top: HEAD, centerX: 0 } }, [
      sprite('head', `ui:head/${head}`),
      label('name', '', { ...right, look: 'title', width: 380, height: 56, y: 74 }),
      label('words', words, { ...right, look: 'light', width: 380, height: 76, y: 4 }),
      ...leftTime(right.x, -78, 'left_time', !isEndless),
    ]),
    ...more,
    list(
      'scroll',
      { ...size, spacingY: 10, hold: { top, bottom: BACK_HEIGHT + 4, centerX: 0 } },
      row ?? taskRow('temp'),
    ),
  ]);
}
