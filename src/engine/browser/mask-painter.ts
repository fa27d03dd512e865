import { Graphics } from 'pixi.js';
import type { Mask } from '../look/mask.ts';
import { Painter } from './painter.ts';

export class MaskPainter extends Painter<Mask> {
  private readonly shape = new Graphics();

  override paint(): void {
    const { shape, view } = this;
    const { left, top, width, height } = this.box();
    shape.clear();
    if (this.component.shape === 'box') shape.rect(left, top, width, height);
    else shape.ellipse(left + width / 2, top + height / 2, width / 2, height / 2);
    shape.fill();
    if (view.mask === shape) return;
    view.addChild(shape);
    view.mask = shape;
  }

  override release(): void {
    if (this.view.mask === this.shape) this.view.mask = null;
    this.shape.destroy();
  }
}
