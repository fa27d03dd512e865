import type { Picture } from '../../engine/assets/asset.ts';
import type { Color } from '../../engine/look/color.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** Shows a sprite in one of its prepared states: a star lit or not, a button for use or greyed. */
export class ImageChange extends Component {
  static override readonly saved = ['image', 'sprites', 'colors'];

  /** The node's own one unless the view names another. */
  image: Sprite | null = null;
  sprites: Picture[] = [];
  colors: Color[] = [];

  /** What the state has no picture or no tint for stays as it is. */
  ShowImage(index: number): void {
    if (!this.image) this.Reset();
    const { image, sprites, colors } = this;
    if (!image) return;
    image.picture = sprites[index] ?? image.picture;
    image.color = colors[index] ?? image.color;
  }

  Reset(): void {
    this.image = this.node.getComponent(Sprite);
  }
}

registerComponent('ImageChange', ImageChange);
