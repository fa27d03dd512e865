/*
 * Turns component names and settings into the plain data that views store, and checks them against
 * the engine's own classes while compiling. The imports are types only, so building views loads
 * none of these classes. `Components` links each name to a class, `Settings` derives from it what
 * may be set, and `component` accepts just that. Assets and nodes can't appear in such data
 * directly, so settings hold references made by `asset` and `ref` in their place.
 */
import type { Named } from '../../../src/engine/assets/asset.ts';
import type { AssetRef, ComponentData, NodeRef } from '../../../src/engine/assets/node-data.ts';
import type { Button } from '../../../src/engine/controls/button.ts';
import type { EditBox } from '../../../src/engine/controls/edit-box.ts';
import type { List, ListItem } from '../../../src/engine/controls/list.ts';
import type { PageView } from '../../../src/engine/controls/page-view.ts';
import type { ProgressBar } from '../../../src/engine/controls/progress-bar.ts';
import type { ScrollView } from '../../../src/engine/controls/scroll-view.ts';
import type { Slider } from '../../../src/engine/controls/slider.ts';
import type { Toggle, ToggleGroup } from '../../../src/engine/controls/toggle.ts';
import type { TouchBlocker } from '../../../src/engine/input/touch-blocker.ts';
import type { Layout } from '../../../src/engine/layout/layout.ts';
import type { Widget } from '../../../src/engine/layout/widget.ts';
import type { Graphics } from '../../../src/engine/look/graphics.ts';
import type { Mask } from '../../../src/engine/look/mask.ts';
import type { Sprite } from '../../../src/engine/look/sprite.ts';
import type { Animation } from '../../../src/engine/motion/animation.ts';
import type { Skeleton } from '../../../src/engine/motion/skeleton.ts';
import type { Component } from '../../../src/engine/node/component.ts';
import type { Node } from '../../../src/engine/node/node.ts';
import type { AudioSource } from '../../../src/engine/sound/audio-source.ts';
import type { Label } from '../../../src/engine/text/label.ts';
import type { RichText } from '../../../src/engine/text/rich-text.ts';
import type { ActivitySign } from '../../../src/ui/widgets/activity-sign.ts';
import type { Dropdown } from '../../../src/ui/widgets/dropdown.ts';
import type { ExtendScroll } from '../../../src/ui/widgets/extend-scroll.ts';
import type { FitColumns } from '../../../src/ui/widgets/fit-columns.ts';
import type { GrowingScene } from '../../../src/ui/widgets/growing-scene.ts';
import type { HugRows } from '../../../src/ui/widgets/hug-rows.ts';
import type { HugWidth } from '../../../src/ui/widgets/hug-width.ts';
import type { ImageChange } from '../../../src/ui/widgets/image-change.ts';
import type { RankTypeDropdown } from '../../../src/ui/widgets/rank-type-dropdown.ts';
import type { RichTextWithOutline } from '../../../src/ui/widgets/rich-text-with-outline.ts';
import type { TallPlace } from '../../../src/ui/widgets/tall-place.ts';
import type { TapGroup, TapGroupItemBase } from '../../../src/ui/widgets/tap-group.ts';
import type { TapGroupItemNormal } from '../../../src/ui/widgets/tap-group-item-normal.ts';
import type { TextChange } from '../../../src/ui/widgets/text-change.ts';
import type { UIAdapter } from '../../../src/ui/widgets/ui-adapter.ts';

/**
 * Types of all components that views use, by registered name. Add a new component here, so that the compiler checks its
 * settings.
 */
export interface Components {
  /**
   * The key is the string that ends up in the data, and the value is the type of an instance,
   * whose writable properties become the permitted settings.
   */
  ActivitySign: ActivitySign;
  Animation: Animation;
  AudioSource: AudioSource;
  Button: Button;
  Dropdown: Dropdown;
  EditBox: EditBox;
  ExtendScroll: ExtendScroll;
  FitColumns: FitColumns;
  Graphics: Graphics;
  GrowingScene: GrowingScene;
  HugRows: HugRows;
  HugWidth: HugWidth;
  ImageChange: ImageChange;
  Label: Label;
  Layout: Layout;
  List: List;
  ListItem: ListItem;
  Mask: Mask;
  PageView: PageView;
  ProgressBar: ProgressBar;
  RankTypeDropdown: RankTypeDropdown;
  RichText: RichText;
  RichTextWithOutline: RichTextWithOutline;
  ScrollView: ScrollView;
  Skeleton: Skeleton;
  Slider: Slider;
  Sprite: Sprite;
  TallPlace: TallPlace;
  TapGroup: TapGroup;
  TapGroupItemBase: TapGroupItemBase;
  TapGroupItemNormal: TapGroupItemNormal;
  TextChange: TextChange;
  Toggle: Toggle;
  ToggleGroup: ToggleGroup;
  TouchBlocker: TouchBlocker;
  UIAdapter: UIAdapter;
  Widget: Widget;
}

/** What a view can set on a component: its writable properties, except for methods. */
export type Settings<Name extends keyof Components> = {
  /**
   * Keys that every component inherits are dropped, which is why `enabled` is added back by hand.
   * `Stored` works on each member of a union separately, so a property of type `Sprite | null`
   * takes a `NodeRef` or null.
   */
  [K in Exclude<WritableKeys<Components[Name]>, keyof Component>]?: Stored<Components[Name][K]>;
} & { enabled?: boolean };

/** Views store assets, nodes and components as references. */
type Stored<V> = V extends Named
  ? AssetRef
  : V extends Node | Component
    ? NodeRef
    : V extends (...args: never[]) => unknown
      ? never
      : V extends readonly (infer Each)[]
        ? readonly Stored<Each>[]
        : V extends object
          ? { [K in keyof V]: Stored<V[K]> }
          : V;

/**
 * Maps each key to itself or to `never`, then looks up all keys at once, which yields a union
 * without the `never` ones. For `{ readonly a: number; b: number; c(): void }` the result is
 * `'b'`. The `-?` keeps optional properties from adding `undefined`.
 */
type WritableKeys<T> = {
  /**
   * Methods go first, as they would otherwise count as writable. The test then compares a property
   * with a copy stripped of `readonly`: the first mapped type keeps the modifier because K is a
   * key of T, so the two are the same only for a writable property.
   */
  [K in keyof T]-?: T[K] extends (...args: never[]) => unknown
    ? never
    : Same<{ [P in K]: T[K] }, { -readonly [P in K]: T[K] }> extends true
      ? K
      : never;
}[keyof T];

/**
 * Tests for identical types, not just assignable ones. Assignability ignores `readonly`, so `{
 * readonly a: number }` and `{ a: number }` would pass in both directions; wrapped in these
 * generic functions, they differ.
 */
type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;

/**
 * A further component for a node's `with`:
 *
 *     node('list', { with: [component('Layout', { kind: 'vertical', spacingY: 8 })] })
 */
export function component<Name extends keyof Components>(
  name: Name,
  settings: Settings<Name> = {},
): ComponentData {
  // Without settings the data is the name alone: `component('Mask')` gives `['Mask']`. A key set
  // to undefined still counts as a setting. The settings object is stored, not copied, and results
  // such as `press` are shared by many nodes, so neither may be changed later.
  return Object.keys(settings).length ? [name, settings] : [name];
}

/**
 * Refers to an asset by "bundle:path", in a component's settings:
 *
 *     component('Sprite', { picture: asset('common:icon/coin') })
 */
export const asset = (address: string): AssetRef => ({ asset: address });
/**
 * Refers to a node by its path from the component's own node, or to a component on that node:
 *
 *     component('ScrollView', { content: ref('view/content') })
 *     component('ProgressBar', { bar: ref('bar', 'Sprite') })
 */
export const ref = (node: string, name?: keyof Components): NodeRef =>
  name ? { node, component: name } : { node };
