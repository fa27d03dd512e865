/*
 * Builds node trees for a strip of rewards and for a task card that contains such a strip. The
 * card holds a node for every state of a task, stacked in one spot at the right, and starts with
 * only `foward_btn` active. Nothing here reacts to a task: controllers find the nodes by name and
 * switch them.
 */
import { ITEM_SIZE, itemCell } from './cells.ts';
import { button, press, progressBar } from './controls.ts';
import { layout, node, type Options, type Place, panel, sprite } from './node.ts';
import { pictureStates } from './states.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

/**
 * A row of rewards, for the widget `GoodsList`, which copies the cell for each. `size` is the width of a cell.
 *
 *     goodsList('awards', { size: 84, y: -44 })
 */
export function goodsList(
  name: string,
  { size = ITEM_SIZE, ...place }: Options<'Layout'> & { size?: number } = {},
): ViewNode {
  // Shrinks the whole strip instead of each cell, so width and gap shrink too: at half of
  // `ITEM_SIZE`, the 600 units cover 300 and the gap of 14 becomes 7.
  const scale = size / ITEM_SIZE;
  const box = { width: 600, height: ITEM_SIZE, scaleX: scale, scaleY: scale, spacingX: 14 };
  // `place` comes last and can replace any default, but a `scaleX` given there doesn't reach
  // `parentScale`; change the scale through `size`.
  return layout(name, { ...box, ...place }, [itemCell('item', { parentScale: scale })]);
}

/** Size of a `taskRow`. */
export const TASK_ROW = { width: 670, height: 168 };

/**
 * Shared by all states, so that they cover each other exactly. It spans x 140 to 316, within the
 * card's right edge at 335.
 */
const BUTTON = { width: 176, height: 76, x: 228, y: -26 };

/**
 * A task in a list, for the widget `TaskRow`: title, rewards, progress, and a button for each state.
 *
 *     list('tasks', { ...TASK_ROW, height: 800, spacingY: 8 }, taskRow('task'))
 */
export function taskRow(name: string, place: Place = {}): ViewNode {
  // `with` is taken out so that further components join the picture states instead of replacing
  // them.
  const { with: more = [], ...rest } = place;
  // -335 + 22 = -313. The title, 420 wide around -103, begins there too. It follows `TASK_ROW`, so
  // another width in `place` doesn't move the children.
  const left = -TASK_ROW.width / 2 + 22;
  const mark = { ...BUTTON, active: false };
  const words = { look: 'soft', width: BUTTON.width, height: 34 } as const;
  // Index 0 is the picture that the card has from the start.
  const states = pictureStates('common:panel/card', 'common:panel/well');
  return panel(name, 'common:panel/card', { ...TASK_ROW, ...rest, with: [states, ...more] }, [
    label('title', '', { horizontalAlign: 'left', width: 420, height: 40, x: left + 210, y: 52 }),
    goodsList('content', { size: 84, alignX: 'left', anchorX: 0, x: left, y: -24 }),
    progressBar('progress', { width: BUTTON.width, height: 34, x: BUTTON.x, y: 50 }, [
      label('text', '', { look: 'count', width: BUTTON.width - 20, height: 30 }),
    ]),
    button('foward_btn', '前 往', { ...BUTTON, color: 'blue' }),
    button('get_btn', '领 取', { ...mark, color: 'green' }, [
      sprite('redDot', 'common:icon/dot', { x: 80, y: 32 }),
    ]),
    panel('buy_btn', 'common:btn/yellow', { ...mark, with: [press] }, [
      layout('price', { width: 150, height: 60, y: 4, spacingX: 6 }, [
        sprite('icon', null, { width: 42, height: 42 }),
        sprite('ad', 'ui:shop/ad', { width: 67, height: 36 }),
        label('num', '', { look: 'button' }),
      ]),
    ]),
    node('has_buy_btn', mark, [
      sprite('check', 'common:icon/check', { y: 12 }),
      label('done', '已领取', { ...words, y: -28 }),
    ]),
    node('unfinished', mark, [label('unfinishedText', '未完成', words)]),
    panel('zhekou', 'common:btn/red', { width: 84, height: 44, x: 80, y: 54, active: false }, [
      label('txt', '', { look: 'count', width: 70, height: 30, y: 2 }),
    ]),
  ]);
}
