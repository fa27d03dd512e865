import { APP } from '../../core/app.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import type { Point } from '../../engine/node/matrix.ts';
import type { Node } from '../../engine/node/node.ts';
import { componentByName } from '../../engine/node/registry.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import { getOrAdd } from '../nodes/get-or-add.ts';
import { UIViewBase } from './ui-view-base.ts';

type ViewHook = (view: UIViewBase) => void;

/** Views that `CheckIsOnTop` ignores. */
const ALWAYS_ABOVE = [
  'UIGuideMask',
  'UIGuideClick',
  'UIGuideDialogue',
  'UITouchLayer',
  'ClickEffect',
  'UITestGM',
];
/** From this layer on, views cover no screen: messages, the marquee, the guide. */
const MESSAGES = 5;
/** Screens that may lie below the main bar. */
const TAB_SCREENS = ['UIShop', 'UIBag', 'UIHomeNewNew', 'UICore', 'UIBases'];

/** Creates views from their prefabs and adds them to one of seven layers. Layer 6 is on top. */
export class BIZGUIManager extends BIZBase {
  private Container!: Node;
  private readonly GUILayers: Node[] = [];
  private readonly onUIShowEvents = new Map<string, ViewHook>();
  private readonly onUICloseEvents = new Map<string, ViewHook>();

  /** `container` has the layers as children "0" to "6". */
  override OnActive(container: Node): void {
    this.Container = container;
    container.children.forEach((_, i) => this.GUILayers.push(container.getChild(String(i))!));
    APP.notchHeight = container.width > 2 * container.height ? 55 : 0;
  }

  // --- Views

  /** Creates a view on a layer. Its prefab must be loaded. The view's component is the node's `ui`. */
  Get(name: string, layer: number): Node | null {
    const node = this.Make(name);
    // The components load when the node is added: from then on the view has its parts.
    if (node) this.getGUILayers(layer).addChild(node);
    return node;
  }

  /** Like `Get`, for a pop-up: the node `popRoot` grows from nothing, and the "Image" of `mask` fades in behind it. */
  PopOpen(name: string, layer: number, popRoot: string, mask?: string | null): Node | null {
    const node = this.Get(name, layer);
    if (!node?.ui) return null;
    node.ui.popRoot = node.getChild(popRoot);
    node.ui.popMask = mask ? node.find(`${mask}/Image`) : null;
    return node;
  }

  /** The layer of the topmost open pop-up, or -1. */
  get topPopUp(): number {
    const isPopUp = ({ active, ui }: Node) => active && ui?.isOpen && ui.popRoot;
    return this.GUILayers.findLastIndex(({ children }) => children.some(isPopUp));
  }

  /** The highest layer with an open screen. */
  get topScreen(): number {
    const isOpen = ({ active, ui }: Node) => active && ui?.isOpen;
    return this.GUILayers.slice(0, MESSAGES).findLastIndex(({ children }) => children.some(isOpen));
  }

  /** Creates a view without adding it to a layer. */
  Make(name: string): Node | null {
    const node = ResLoadBase.getNode(name);
    if (!node) return null;
    const view = getOrAdd(node, viewClass(name));
    view.onShow = (shown) => this.OnUIShow(shown);
    view.onUIClose = (closed) => this.OnUIClose(closed);
    node.ui = view;
    return node;
  }

  SetLayer(layer: number, view: UIViewBase): void {
    view.node.removeFromParent();
    this.getGUILayers(layer).addChild(view.node);
  }

  /** Moves those views directly above `view` that lie on lower layers and belong above it. */
  Lift({ node }: UIViewBase, belongsAbove: (view: Node) => boolean): void {
    const { parent } = node;
    const layer = this.GUILayers.indexOf(parent!);
    if (layer >= MESSAGES) return;
    const hidden = this.GUILayers.slice(0, Math.max(0, layer)).flatMap(({ children }) =>
      children.filter(belongsAbove),
    );
    for (const view of hidden.reverse()) parent!.insertChild(view, node.siblingIndex + 1);
  }

  getGUILayers(layer: number): Node {
    return this.GUILayers[layer]!;
  }

  // --- Hooks for opened and closed views

  AddOnUIShowEvent(key: string, hook: ViewHook): void {
    this.onUIShowEvents.set(key, hook);
  }

  AddOnUICloseEvent(key: string, hook: ViewHook): void {
    this.onUICloseEvents.set(key, hook);
  }

  OnUIShow(view: UIViewBase): void {
    for (const hook of this.onUIShowEvents.values()) hook(view);
  }

  OnUIClose(view: UIViewBase): void {
    for (const hook of this.onUICloseEvents.values()) hook(view);
  }

  // --- Searching

  /** Finds the topmost open view of this name, or the node at `path` in it. */
  Search(name: string, path?: string | null): Node | null {
    let view: Node | undefined;
    for (const layer of this.GUILayers) {
      view = layer.children.findLast((each) => each.name === name) ?? view;
    }
    if (!view) return null;
    if (!path) return view.isValid && view.active ? view : null;
    const node = view.find(path);
    return node?.isValid ? node : null;
  }

  GetNodePosInUISpace(node: Node): Point {
    const { x, y } = node.worldPosition;
    return this.ConvertToUISpace(x, y);
  }

  ConvertToUISpace(x: number, y: number): Point {
    return this.Container.toLocal(x, y);
  }

  /** Whether a view isn't covered by another one. */
  CheckIsOnTop(name: string): boolean {
    const views = this.GUILayers.flatMap((layer) =>
      layer.children.filter((view) => view.isValid && view.active),
    );
    const place = views.findLastIndex((view) => view.name === name);
    if (place < 0) return false;
    const ignored = TAB_SCREENS.includes(name) ? [...ALWAYS_ABOVE, 'UIBottom'] : ALWAYS_ABOVE;
    return views.slice(place + 1).every((view) => ignored.includes(view.name));
  }

  // Not called in this client

  getGUIContainer(): Node {
    return this.getGUILayers(0);
  }
}

registerController('BIZGUIManager', BIZGUIManager);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGUIManager: BIZGUIManager;
  }
}

/** The component registered under the prefab's name, or `UIViewBase`. */
function viewClass(name: string): new () => UIViewBase {
  return (componentByName(name) as (new () => UIViewBase) | undefined) ?? UIViewBase;
}

declare module '../../core/app.ts' {
  interface Views extends BIZGUIManager {}
}

declare module '../../engine/node/node.ts' {
  interface Node {
    /** On a view's root node: the view's component. */
    ui?: UIViewBase;
  }
}
