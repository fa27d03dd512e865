import { I18nHelper } from '../../core/language/i18n-helper.ts';
import type { List } from '../../engine/controls/list.ts';
import type { Node } from '../../engine/node/node.ts';
import { UIViewBase } from './ui-view-base.ts';

type DrawRow = (row: Node, index: number) => void;

function bind(view: UIViewBase, draw: DrawRow, slot: number): void {
  view._bindloop ??= [];
  view._bindloop[slot] = draw;
}

/** A method that draws a row of the list in a slot, from 1 to 5. */
function drawIn(slot: number): (this: UIViewBase, row: Node, index: number) => void {
  return function (row, index) {
    this._bindloop?.[slot]?.(row, index);
  };
}

const methods = {
  /** Sets all texts by key again. They set themselves when the view loads. */
  LoadI18nData(this: UIViewBase): void {
    for (const node of [this.node, ...this.node.descendants()]) node.getComponent(I18nHelper)?.onLoad();
  },

  DOPlayForward(this: UIViewBase): void {
    for (const animation of this.viewAnimSet ?? []) animation.PlayForward();
  },

  DOPlayBackwards(this: UIViewBase): void {
    for (const animation of this.viewAnimSet ?? []) animation.PlayBackwards();
  },

  /** Sets how the rows of the list in a slot are drawn. For new lists use `rows`. */
  BindLoop(this: UIViewBase, draw: DrawRow, slot: number): void {
    bind(this, draw, slot);
  },

  /** Like `BindLoop`, and connects the list to the slot. */
  BindLoop$(this: UIViewBase, target: UIViewBase, list: List, draw: DrawRow, slot: number): void {
    list.renderEvent = { target: target.node, component: 'UIViewBase', method: `scrollerHandler${slot}` };
    bind(this, draw, slot);
  },

  scrollerHandler1: drawIn(1),
  scrollerHandler2: drawIn(2),
  scrollerHandler3: drawIn(3),
  scrollerHandler4: drawIn(4),
  scrollerHandler5: drawIn(5),
};

Object.assign(UIViewBase.prototype, methods);

type Methods = typeof methods;

declare module './ui-view-base.ts' {
  interface UIViewBase extends Methods {
    /** Animations of the whole view. */
    viewAnimSet?: readonly Record<'PlayForward' | 'PlayBackwards', () => void>[];
    /** Callbacks of up to five lists, by their slots. */
    _bindloop?: DrawRow[];
  }
}
