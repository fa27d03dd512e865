import { registerController, tween } from '../toolbox/index.ts';
import { DrawReveal } from './biz-draw-reveal.ts';
import { lightOf } from './drawn-card.ts';

/** Seconds from one core to the next, and from the last one to the results. */
const [SECONDS_FOR_A_CORE, SECONDS_FOR_THE_LAST] = [2, 2.5];
/** Seconds for which the alarm clock rings, the same for every core. */
const RING_SECONDS = 0.14;

/**
 * Shows drawn cores. Several follow each other by themselves, then the results open. After a single one, a tap leads
 * back, as this screen already tells what else the draw has given.
 */
class BIZDrawCore extends DrawReveal {
  private extra = '';

  override OnOpen(
    ids?: readonly number[],
    layer?: number,
    newIds?: readonly number[],
    became?: readonly (string | undefined)[],
    extra = this.extra,
  ): void {
    this.extra = extra;
    super.OnOpen(ids, layer, newIds, became);
    // The results would only repeat it. They open if this screen couldn't be loaded
    if (this.isSingle) this.onBack = null;
    const { btnNext, btnSkip } = this.ui;
    btnNext.node.active = this.isSingle;
    btnSkip.node.active = !this.isSingle;
  }

  private get isSingle(): boolean {
    return this.ids.length === 1;
  }

  protected override rings(id: number): [number, number][] {
    return [[lightOf(id), RING_SECONDS]];
  }

  protected override begin(): void {
    super.begin();
    if (this.isSingle) return;
    const isLast = this.index + 1 === this.ids.length;
    tween(this.ui.place.node)
      .delay(isLast ? SECONDS_FOR_THE_LAST : SECONDS_FOR_A_CORE)
      .call(() => this.next())
      .start();
  }

  protected override reveal(): void {
    super.reveal();
    const { hint, extra } = this.ui;
    hint.active = this.isSingle;
    extra.text = this.isSingle ? this.extra : '';
  }
}

registerController('BIZDrawCore', BIZDrawCore);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZDrawCore: BIZDrawCore;
  }
}
