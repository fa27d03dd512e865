import { FunctionUtils } from '../../core/utils/function-utils.ts';
import { clone } from '../../engine/assets/instantiate.ts';
import { Button } from '../../engine/controls/button.ts';
import { List } from '../../engine/controls/list.ts';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import type { Touch } from '../../engine/input/touch.ts';
import { Layout } from '../../engine/layout/layout.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { RichTextWithOutline } from '../widgets/rich-text-with-outline.ts';
import { TapGroup } from '../widgets/tap-group.ts';
import { BaseEventComponent } from './base-event-component.ts';
import { onClick } from './clicks.ts';
import { getOrAdd } from './get-or-add.ts';

// Finds nodes by path, and their components. New screens declare their parts instead (`bindParts`).

type MaybeNode = Node | null | undefined;

export const Find = (node: MaybeNode, path = ''): Node | null => node?.find(path) ?? null;

export const GetUIComponent = <T extends Component>(
  node: MaybeNode,
  path: string,
  type: new () => T,
): T | null => Find(node, path)?.getComponent(type) ?? null;

/** Makes a function that finds a component by its node's path, and adds a missing one. */
const getter =
  <T extends Component>(type: new () => T) =>
  (node: MaybeNode, path = ''): T | null => {
    const found = Find(node, path);
    return found && getOrAdd(found, type);
  };

export const GetImageComponent = getter(Sprite);
export const GetLayoutComponent = getter(Layout);
export const GetListComponent = getter(List);
export const GetLoopScrollComponent = getter(ScrollView);
export const GetRichTextComponent = getter(RichText);
export const GetRichTextWithOutLineComponent = getter(RichTextWithOutline);
export const GetSkeletonComponent = getter(Skeleton);
export const GetSliderComponent = getter(ProgressBar);
export const GetTapGroupComponent = getter(TapGroup);
export const getOrAddBEC = (node: Node): BaseEventComponent => getOrAdd(node, BaseEventComponent);

/** A label or a rich text. */
export const GetTextComponent = (node: MaybeNode, path = ''): Label | RichText | null =>
  GetUIComponent(node, path, Label) ?? GetUIComponent(node, path, RichText) ?? getter(Label)(node, path);

export function GetButtonComponent(
  node: MaybeNode,
  path = '',
  callback?: ((touch: Touch) => void) | null,
): Button | null {
  const button = getter(Button)(node, path);
  if (button && callback) onClick(button, callback);
  return button;
}

/**
 * Fills a scroll view with copies of a template, replacing its content. For long lists use `rows`, which reuses its
 * cells.
 */
export function fillCellsLoopScroll(
  scroll: ScrollView,
  count: number,
  template: Node,
  fill: (index: number, cell: Node) => void,
  active = true,
): void {
  const { content } = scroll;
  content?.destroyAllChildren();
  content?.removeAllChildren();
  for (let index = 0; index < count; index++) {
    const cell = clone(template);
    cell.active = active;
    cell.setPosition(0, 0);
    content?.addChild(cell);
    fill(index, cell);
  }
}

// --- Lists and numbers

/** Whether a list or record contains a value. The number 2 equals the text "2". */
export const IsInTable = (value: unknown, table: object): boolean =>
  Object.values(table).some((each) => String(each) === String(value));
export const IsInTable_IgnoreSort = IsInTable;

export function insert<T>(list: T[], item: T): void {
  list.push(item);
}

export function removeItem<T>(list: T[], item: T): T | null {
  const index = list.indexOf(item);
  return index < 0 ? null : list.splice(index, 1)[0]!;
}

/** A random whole number from `low` up to `high - 1`. */
export const Random = (low: number, high: number): number => low + Math.floor((high - low) * Math.random());

export const { GetNumberByBitLength } = FunctionUtils;

// Further global names, beside those in `src/start/globals.ts`
Object.assign(globalThis, { Find, GetButtonComponent, GetImageComponent, GetTextComponent, GetUIComponent });
