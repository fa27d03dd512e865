import { APP } from '../../core/app.ts';
import type { ComponentClass } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { withParts } from './base-component.ts';
import type { Bound, Parts } from './parts.ts';
import { UIViewBase } from './ui-view-base.ts';

type ViewClass = new () => UIViewBase;

/** What code has in hand of an open view: its component, with the parts as fields. */
export type ViewOf<Ui> = Ui extends new () => infer V ? V : Ui extends Parts ? UIViewBase & Bound<Ui> : never;

export interface ViewOptions<Ui extends Parts | ViewClass = Parts | ViewClass> {
  /** The prefab's name. */
  name: string;
  /** Brings the prefab: a loader of a prefab registry. */
  load(): Promise<unknown>;
  layer: number;
  /** It takes the main bar's place with a strip of its own. */
  isFull?: boolean;
  /** For a trunk that covers the whole screen: the background below isn't drawn, which takes up to half of the time. */
  hidesBackground?: boolean;
  /** For a pop-up: the node that grows from nothing. */
  pop?: string;
  /** What fades in behind it; "mask" unless it is called otherwise. */
  mask?: string;
  /** The nodes that take the player back, by their paths. */
  back?: readonly string[];
  /** Events that may change what it shows: it is refreshed then. */
  refreshOn?: readonly string[];
  /** The parts that code uses, or a class of its own for a view that does something by itself. */
  ui: Ui;
}

/** A view that code knows: the tests open each one and see that it has all its parts. */
export class View<Ui extends Parts | ViewClass = Parts | ViewClass> {
  static readonly all: View[] = [];

  constructor(readonly options: ViewOptions<Ui>) {
    const { name, ui } = options;
    const type = typeof ui === 'function' ? ui : withParts(UIViewBase, ui as Parts);
    registerComponent(name, type as unknown as ComponentClass);
    View.all.push(this);
  }

  /** A new one on a layer or inside a node of another view, not yet shown. Its prefab must be loaded. */
  open(place: number | Node = this.options.layer): ViewOf<Ui> {
    const { name } = this.options;
    const node = typeof place === 'number' ? this.openOn(place) : APP.GUI.Make(name);
    if (!node) throw new Error(`there is no view "${name}"`);
    if (typeof place !== 'number') place.addChild(node);
    return node.ui as ViewOf<Ui>;
  }

  private openOn(layer: number): Node | null {
    const { name, pop, mask = 'mask' } = this.options;
    if (!pop) return APP.GUI.Get(name, layer);
    // Whoever opens another one wants to see it.
    return APP.GUI.PopOpen(name, Math.max(layer, APP.GUI.topPopUp), pop, mask);
  }
}
