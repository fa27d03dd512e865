/*
 * Clips a node's view to the shape of its `Mask` component, using a stencil that is a child of the
 * view and follows the node's box.
 */
import type { Mask } from '../look/mask.ts';
import { Painter } from './painter.ts';
import { Stencil } from './stencil.ts';

export class MaskPainter extends Painter<Mask> {
  private readonly stencil = new Stencil();

  override paint(): void {
    const { stencil, view } = this;
    const { left, top, width, height } = this.box();
    stencil.setShape(this.component.shape, left, top, width, height);
    // Later paintings only reshape the stencil that is already attached.
    if (view.mask === stencil) return;
    view.addChild(stencil);
    view.mask = stencil;
  }

  override release(): void {
    // Clears the view's mask before the stencil is destroyed, but leaves a different mask alone.
    if (this.view.mask === this.stencil) this.view.mask = null;
    this.stencil.destroy();
  }
}
