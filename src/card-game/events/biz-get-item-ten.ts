/*
 * Reuses the general reward pop-up with a title and tips of its own.
 */
import type { Goods } from '../toolbox/index.ts';
import { registerController } from '../toolbox/index.ts';
import { BIZGetItem } from '../toolbox/pop-ups/biz-get-item.ts';

/** The rewards of ten draws from a capsule machine. */
class BIZGetItem_Ten extends BIZGetItem {
  /**
   * Waits for the base class to finish opening, so that these two texts are set last and stay.
   */
  override async OnActive(award: readonly Goods[], onClose?: (() => void) | null): Promise<void> {
    await super.OnActive(award, onClose);
    this.SetTitle('倒出来看看');
    this.SetTips('盒子也归你，装袜子用');
  }
}

registerController('BIZGetItem_Ten', BIZGetItem_Ten);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGetItem_Ten: BIZGetItem_Ten;
  }
}
