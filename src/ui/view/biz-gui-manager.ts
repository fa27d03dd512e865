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

/** What may lie above a view that is on top all the same. */
const ALWAYS_ABOVE = [
  'UIGuideMask',
  'UIGuideClick',
  'UIGuideDialogue',
  'UITouchLayer',
  'ClickEffect',
  'UITestGM',
];
/** These stand above the bottom bar's buttons. */
const TAB_SCREENS = ['UIShop', 'UIBag', 'UIHomeNewNew', 'UICore', 'UIBases'];

/** Makes views from their prefabs and puts them on seven layers, of which 6 lies on top. */
export class BIZGUIManager extends BIZBase {
  private Container!: Node;
  private readonly GUILayers: Node[] = [];
  private readonly onUIShowEvents = new Map<string, ViewHook>();
  private readonly onUICloseEvents = new Map<string, ViewHook>();

  /** Gets the node whose children "0" to "6" are the layers. */
  override OnActive(container: Node): void {
    this.Container = container;
    container.children.forEach((_, i) => this.GUILayers.push(container.getChild(String(i))!));
    APP.notchHeight = container.width > 2 * container.height ? 55 : 0;
  }

  // --- Views

  /** A new view; its component is the node's `ui`. Its prefab must be loaded. */
  Get(name: string, layer: number): Node | null {
    const node = this.Make(name);
    // Its components load here: from now on the view has its parts.
    if (node) this.getGUILayers(layer).addChild(node);
    return node;
  }

  /** As `Get`, for a view of which a part grows from nothing, before a mask whose "Image" fades in. */
  PopOpen(name: string, layer: number, popRoot: string, mask?: string | null): Node | null {
    const node = this.Get(name, layer);
    if (!node?.ui) return null;
    node.ui.popRoot = node.getChild(popRoot);
    node.ui.popMask = mask ? node.find(`${mask}/Image`) : null;
    return node;
  }

  /** The layer of the topmost pop-up that is open; -1 while none is. */
  get topPopUp(): number {
    const isPopUp = ({ active, ui }: Node) => active && ui?.isOpen && ui.popRoot;
    return this.GUILayers.findLastIndex(({ children }) => children.some(isPopUp));
  }

  /** A new view that is nowhere yet. */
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

  getGUILayers(layer: number): Node {
    return this.GUILayers[layer]!;
  }

  getGUIContainer(): Node {
    return this.getGUILayers(0);
  }

  // --- Who wants to know of views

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

  // --- Where things are

  /** The topmost open view of a name, or a node in it by its path. One that is opened again lies over its last one. */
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

  /** Whether nothing lies above a view but what always does. */
  CheckIsOnTop(name: string): boolean {
    const views = this.GUILayers.flatMap((layer) =>
      layer.children.filter((view) => view.isValid && view.active),
    );
    const place = views.findLastIndex((view) => view.name === name);
    if (place < 0) return false;
    const ignored = TAB_SCREENS.includes(name) ? [...ALWAYS_ABOVE, 'UIBottom'] : ALWAYS_ABOVE;
    return views.slice(place + 1).every((view) => ignored.includes(view.name));
  }
}

registerController('BIZGUIManager', BIZGUIManager);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGUIManager: BIZGUIManager;
  }
}

/** Views that do something by themselves have a class under their prefab's name. */
function viewClass(name: string): new () => UIViewBase {
  return (componentByName(name) as (new () => UIViewBase) | undefined) ?? UIViewBase;
}

declare module '../../core/app.ts' {
  interface Views extends BIZGUIManager {}
}

declare module '../../engine/node/node.ts' {
  interface Node {
    /** On the root of a view: its component. */
    ui?: UIViewBase;
  }
}
