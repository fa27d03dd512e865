import { APP } from '../../core/app.ts';
import type { ComponentClass } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { withParts } from './base-component.ts';
import type { Bound, Parts } from './parts.ts';
import { UIViewBase } from './ui-view-base.ts';

type ViewClass = new () => UIViewBase;

/** The component of an open view, with its parts as fields. */
export type ViewOf<Ui> = Ui extends new () => infer V ? V : Ui extends Parts ? UIViewBase & Bound<Ui> : never;

export interface ViewOptions<Ui extends Parts | ViewClass = Parts | ViewClass> {
  /** Name of the prefab. */
  name: string;
  /** Loads the prefab, through a registry of `src/core/resources/registries`. */
  load(): Promise<unknown>;
  layer: number;
  /** The view covers the main bar and has its own. */
  isFull?: boolean;
  /**
   * For a screen that covers everything: the background below isn't drawn, which saves up to half of the drawing
   * time.
   */
  hidesBackground?: boolean;
  /** For a pop-up: the node that grows from nothing. */
  pop?: string;
  /** The node that fades in behind the pop-up, "mask" by default. */
  mask?: string;
  /** Paths of the nodes that close the screen when tapped. */
  back?: readonly string[];
  /** Events that refresh the screen. */
  refreshOn?: readonly string[];
  /** The parts that code uses, or a class for a view with code of its own. */
  ui: Ui;
}

/** Declares a view. `src/start/features.test.ts` opens all of them and reports missing parts. */
export class View<Ui extends Parts | ViewClass = Parts | ViewClass> {
  static readonly all: View[] = [];

  constructor(readonly options: ViewOptions<Ui>) {
    const { name, ui } = options;
    const type = typeof ui === 'function' ? ui : withParts(UIViewBase, ui as Parts);
    registerComponent(name, type as unknown as ComponentClass);
    View.all.push(this);
  }

  /**
   * Opens a new view on a layer or inside a node of another view. It is hidden until `Show`. Its prefab must be
   * loaded.
   */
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
    // A pop-up opens above all others.
    return APP.GUI.PopOpen(name, Math.max(layer, APP.GUI.topPopUp), pop, mask);
  }
}
