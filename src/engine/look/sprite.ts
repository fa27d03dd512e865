import type { Picture } from '../assets/asset.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import { type Color, WHITE } from './color.ts';

/**
 * `simple` stretches the picture, `sliced` keeps its nine-slice borders, `tiled` repeats it. The fill modes show a
 * share of it: `bar` from the left, `column` from the bottom, `radial` clockwise from the top.
 */
export type SpriteMode = 'simple' | 'sliced' | 'tiled' | 'bar' | 'column' | 'radial';

/** Draws a picture. Without one, it draws a plain rectangle in `color` if `isPlain` is set. */
export class Sprite extends Component {
  static override readonly saved = [
    'mode',
    'takesPictureSize',
    'isPlain',
    'color',
    'isGrey',
    'share',
    'picture',
  ];

  /** Resizes the node to each picture that is set. */
  takesPictureSize = false;
  private shown: Picture | null = null;
  private look = { mode: 'simple' as SpriteMode, isPlain: false, color: WHITE, isGrey: false, share: 1 };

  get picture(): Picture | null {
    return this.shown;
  }
  set picture(value: Picture | null) {
    if (value === this.shown) return;
    this.shown = value;
    if (value && this.takesPictureSize) this.node.setSize(value.width, value.height);
    this.redraw();
  }

  get mode(): SpriteMode {
    return this.look.mode;
  }
  set mode(value: SpriteMode) {
    this.change('mode', value);
  }

  get isPlain(): boolean {
    return this.look.isPlain;
  }
  set isPlain(value: boolean) {
    this.change('isPlain', value);
  }

  get color(): Color {
    return this.look.color;
  }
  set color(value: Color) {
    this.change('color', value);
  }

  get isGrey(): boolean {
    return this.look.isGrey;
  }
  set isGrey(value: boolean) {
    this.change('isGrey', value);
  }

  /** Share of the picture, 0 to 1, that the modes `bar`, `column` and `radial` show. */
  get share(): number {
    return this.look.share;
  }
  set share(value: number) {
    this.change('share', Math.min(1, Math.max(0, value)));
  }

  private change<K extends keyof Sprite['look']>(key: K, value: Sprite['look'][K]): void {
    if (this.look[key] === value) return;
    this.look[key] = value;
    this.redraw();
  }
}

registerComponent('Sprite', Sprite);
