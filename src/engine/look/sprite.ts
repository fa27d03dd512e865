import type { Picture } from '../assets/asset.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import { type Color, WHITE } from './color.ts';

/**
 * `sliced` keeps the picture's borders, `tiled` repeats it; the others show a share of it: from the left,
 * from the bottom, or clockwise from the top.
 */
export type SpriteMode = 'simple' | 'sliced' | 'tiled' | 'bar' | 'column' | 'radial';

/** Shows a picture, or with none a plain rectangle in its colour when `isPlain`. */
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

  /** The node takes the size of each picture it is given. */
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

  /** Of the picture that `bar`, `column` and `radial` show, 0 to 1. */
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
