import type { Picture } from '../../engine/assets/asset.ts';
import type { Color } from '../../engine/look/color.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** A sprite with several states, each with its own picture or tint, such as lit and unlit stars. */
export class ImageChange extends Component {
  static override readonly saved = ['image', 'sprites', 'colors'];

  /** By default the sprite on the same node. */
  image: Sprite | null = null;
  sprites: Picture[] = [];
  colors: Color[] = [];

  /** Shows a state. Without a picture or tint for it, the present one stays. */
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
