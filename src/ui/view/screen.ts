import { APP } from '../../core/app.ts';
import type { Node } from '../../engine/node/node.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { covered } from '../loading/covered.ts';
import { onClick } from '../nodes/clicks.ts';
import type { Parts } from './parts.ts';
import type { UIViewBase } from './ui-view-base.ts';
import { View, type ViewOf, type ViewOptions } from './view.ts';

type AnyView = Parts | (new () => UIViewBase);

/** A controller with one view, which is open for as long as the controller is active. */
export class Screen<V extends UIViewBase = UIViewBase> extends BIZBase {
  /**
   * From `OnOpen` on. A view that has been closed stays here: what still comes in may be written to it, and shows
   * nowhere.
   */
  ui!: V;
  private openings = 0;

  /** One with several views chooses before it opens. */
  constructor(protected view: View) {
    super();
  }

  /** For a screen that opens on one layer or another, or inside a node of the one that opens it: by its arguments. */
  protected layer?(...args: unknown[]): number | Node;

  /** Loads what the view needs for these arguments before it opens. `progress` moves the loading screen, from 0 to 100. */
  protected Prepare?(progress: (percent: number) => void, ...args: unknown[]): Promise<void>;

  /** Once for each opening, before the view shows. Without arguments when the player comes back to this screen. */
  OnOpen?(...args: unknown[]): void | Promise<void>;

  override async OnActive(...args: unknown[]): Promise<void> {
    const { load, back = [], refreshOn = [] } = this.view.options;
    const opening = ++this.openings;
    // An opening that failed half-way has left its view
    this.ui?.Close();
    const prepare = async (progress: (percent: number) => void) => {
      if (this.Prepare) progress(0);
      await load();
      await this.Prepare?.(progress, ...args);
    };
    // A pop-up leaves something to see meanwhile.
    await (this.typeName === 'trunk' || this.isFull ? covered(prepare) : prepare(() => {}));
    // The player may have left meanwhile, and even have come back.
    if (!this.IsActive || opening !== this.openings) return;
    this.ui = this.view.open(this.layer?.(...args)) as V;
    this.ui.setCurrBiz(this);
    if (this.isFull) APP.MainLayer?.SetBottomVisible(false);
    if (this.view.options.hidesBackground) APP.MainLayer?.SetBackgroundVisible(false);
    for (const path of back) onClick(this.ui.node.find(path)!, () => this.Leave());
    for (const event of refreshOn) this.Listen(event, () => this.Refresh());
    const opened = this.OnOpen?.(...args);
    this.OnRefresh?.(...args);
    this.ui.Show();
    await opened;
  }

  /** Only while there is a view to refresh. */
  override Refresh(...args: unknown[]): void {
    if (this.ui?.isOpen) super.Refresh(...args);
  }

  override OnPassive(): void {
    this.ui?.Close();
    // It may still shrink away while the next one is open.
    this.ui?.setCurrBiz(null);
    if (this.view.options.hidesBackground) APP.MainLayer?.SetBackgroundVisible(true);
    if (!this.isFull) return;
    // One such screen may lead into another.
    const isLast = !APP.BIZ.Focus?.awake().some((branch) => branch instanceof Screen && branch.isFull);
    if (isLast) APP.MainLayer?.SetBottomVisible(true);
  }

  private get isFull(): boolean {
    return this.view.options.isFull ?? false;
  }

  /** Back to where the player came from. */
  Leave(): void {
    if (this.typeName === 'trunk') APP.BIZ.FallBack();
    else APP.BIZ.BranchClose(this);
  }
}

/**
 * What most controllers begin with:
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
  /** 2, unless it opens over others. */
  layer?: number;
  /** The node that grows from nothing, "content" unless it is called otherwise. */
  pop?: string;
  /** The button that closes it, "btnClose" in that node unless it stands elsewhere. */
  close?: string;
}

/** For what opens over a screen. A tap beside it closes it, too. */
export function withPopUp<Ui extends AnyView>({
  layer = 2,
  pop = 'content',
  close = `${pop}/btnClose`,
  ...options
}: PopUpOptions<Ui>): new () => Screen<ViewOf<Ui>> {
  return withView({ ...options, layer, pop, back: ['mask', close] });
}
