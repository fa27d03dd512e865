import { APP } from '../../core/app.ts';
import type { Node } from '../../engine/node/node.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { guardStrayTaps, mustWait, openAwaited, watchOpenings } from '../controller/openings.ts';
import { withLoadingScreen } from '../loading/with-loading-screen.ts';
import { withSpinner } from '../loading/with-spinner.ts';
import { onClick } from '../nodes/clicks.ts';
import type { Parts } from './parts.ts';
import { nextOrder, openWithin } from './request-order.ts';
import type { UIViewBase } from './ui-view-base.ts';
import { View, type ViewOf, type ViewOptions } from './view.ts';

type AnyView = Parts | (new () => UIViewBase);

/** A controller with one view, which is open while the controller is active. */
export class Screen<V extends UIViewBase = UIViewBase> extends BIZBase {
  /** The view, from `OnOpen` on. After closing it can still be written to, without effect. */
  ui!: V;
  private openings = 0;
  /** Screens that were requested later lie above this one. 0 while closed; a retry doesn't change it. */
  private requestOrder = 0;

  /** A screen with several views sets `view` before it opens. */
  constructor(protected view: View) {
    super();
  }

  /** The layer for these arguments, or the node in which the view opens. Overrides the view's own layer. */
  protected layer?(...args: unknown[]): number | Node;

  /** Loads what the view needs for these arguments. `progress` moves the loading screen's bar, from 0 to 100. */
  protected Prepare?(progress: (percent: number) => void, ...args: unknown[]): Promise<void>;

  /**
   * Called once for each opening, before the view shows. Without arguments when the player comes back to this screen.
   */
  OnOpen?(...args: unknown[]): void | Promise<void>;

  override async OnActive(...args: unknown[]): Promise<void> {
    const { load, back = [], mask = 'mask', pop = 'content', refreshOn = [] } = this.view.options;
    const opening = ++this.openings;
    this.requestOrder ||= nextOrder();
    // A failed opening may have left its view.
    this.ui?.Close();
    const prepare = async (progress: (percent: number) => void) => {
      if (this.Prepare) progress(0);
      await load();
      await this.Prepare?.(progress, ...args);
    };
    const isWanted = () => this.IsActive && opening === this.openings;
    const isLatest = watchOpenings();
    const guard = guardStrayTaps();
    // The screen below a full one stays open until then, and the player may have tapped something else there.
    const isReplaced = () => this.isFull && this.typeName !== 'trunk' && !isLatest();
    const prepareQuietly = () => prepare(() => {});
    if (this.typeName === 'trunk' || this.isFull)
      await withLoadingScreen(prepare, () => isWanted() && !isReplaced());
    // The screen below a pop-up stays visible. If the pop-up opens by itself, the player can go on there.
    else if (mustWait()) await withSpinner(prepareQuietly, isWanted);
    else await prepareQuietly();
    // The player may have left meanwhile, or even opened the screen again.
    if (!isWanted()) return;
    if (isReplaced()) {
      APP.BIZ.BranchClose(this);
      return;
    }
    this.ui = this.view.open(this.layer?.(...args)) as V;
    this.ui.setCurrBiz(this);
    this.openBelowLater();
    if (this.isFull) APP.MainLayer?.SetBottomVisible(false);
    if (this.view.options.hidesBackground) APP.MainLayer?.SetBackgroundVisible(false);
    const leave = () => this.Leave();
    // Some pop-ups close at a tap anywhere, not only beside them.
    for (const path of back)
      onClick(this.ui.node.find(path)!, [mask, pop].includes(path) ? guard(leave) : leave);
    for (const event of refreshOn) this.Listen(event, () => this.Refresh());
    const opened = this.OnOpen?.(...args);
    this.OnRefresh?.(...args);
    this.ui.Show();
    await opened;
  }

  /** Opens a tab, whose view lies below this screen's frame. So it never counts as requested later than the screen. */
  protected openPart<T>(open: () => T): T {
    return openWithin(this.requestOrder, () => openAwaited(open));
  }

  /** Keeps what was requested after this screen above it, such as a reward that would stay unseen. */
  private openBelowLater(): void {
    const { node } = this.ui;
    const isLater = ({ ui }: Node) =>
      ui?.bizManager instanceof Screen && ui.bizManager.requestOrder > this.requestOrder;
    const later = node.parent?.children.find(isLater);
    if (later) node.siblingIndex = later.siblingIndex;
    APP.GUI.Lift(this.ui, isLater);
  }

  /**
   * Does nothing while the view loads. If the player has closed the screen and opened it again before a reply, the open
   * one refreshes.
   */
  override Refresh(...args: unknown[]): void {
    if (this.ui?.isOpen) super.Refresh(...args);
    else if (!this.IsActive) {
      const latest = APP.BIZ.Cache.get(this.Name);
      if (latest?.IsActive) latest.Refresh(...args);
    }
  }

  override OnPassive(): void {
    this.requestOrder = 0;
    this.ui?.Close();
    // The view may still be shrinking while the next one opens.
    this.ui?.setCurrBiz(null);
    if (this.view.options.hidesBackground) APP.MainLayer?.SetBackgroundVisible(true);
    if (!this.isFull) return;
    // A full-screen view below this one keeps the main bar hidden.
    const isLast = !APP.BIZ.Focus?.activeBranches().some(
      (branch) => branch instanceof Screen && branch.isFull,
    );
    if (isLast) APP.MainLayer?.SetBottomVisible(true);
  }

  private get isFull(): boolean {
    return this.view.options.isFull ?? false;
  }

  /** Closes the screen and returns to the previous one. Does nothing if the player has left it before a late reply. */
  Leave(): void {
    if (!this.IsActive) return;
    if (this.typeName === 'trunk') APP.BIZ.FallBack();
    else APP.BIZ.BranchClose(this);
  }
}

/**
 * Base class of most controllers:
 *
 *     class BIZMail extends withView({
 *       name: 'UIEmail',
 *       load: () => resourceManager.resPrefabHome.loadUIMail(),
 *       layer: 2,
 *       pop: 'content',
 *       back: ['mask', 'content/btnClose'],
 *       ui: { mails: rows({ title: Label, btnGet: Button }), btnGetAll: Button },
 *     }) {
 *       override OnOpen(): void {
 *         onClick(this.ui.btnGetAll, () => this.getAll());
 *       }
 */
export function withView<Ui extends AnyView>(options: ViewOptions<Ui>): new () => Screen<ViewOf<Ui>> {
  const view: View = new View(options);
  return class extends Screen<ViewOf<Ui>> {
    constructor() {
      super(view);
    }
  };
}

interface PopUpOptions<Ui extends AnyView>
  extends Pick<ViewOptions<Ui>, 'name' | 'load' | 'ui' | 'refreshOn'> {
  /** 2 by default; more for pop-ups over other pop-ups. */
  layer?: number;
  /** The node that grows from nothing, "content" by default. */
  pop?: string;
  /** Path of the close button, "btnClose" in `pop` by default. */
  close?: string;
}

/** Base class of a pop-up. Like `withView`, but a tap beside it also closes it. */
export function withPopUp<Ui extends AnyView>({
  layer = 2,
  pop = 'content',
  close = `${pop}/btnClose`,
  ...options
}: PopUpOptions<Ui>): new () => Screen<ViewOf<Ui>> {
  return withView({ ...options, layer, pop, back: ['mask', close] });
}
