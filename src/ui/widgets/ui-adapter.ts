import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { screen } from '../../engine/platform/screen.ts';

/**
 * Fits a centred node to the screen. `Background` scales it until it covers the whole screen. `Content` gives it the
 * size and position of the area without notches and round corners.
 */
export class UIAdapter extends Component {
  static override readonly saved = ['adaptType'];

  adaptType: 'Background' | 'Content' = 'Content';

  override onEnable(): void {
    screen.on('resize', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    screen.off('resize', this.fit, this);
  }

  private fit(): void {
    const { node } = this;
    if (this.adaptType === 'Background') {
      node.setScale(Math.max(screen.width / node.width, screen.height / node.height));
    } else {
      const { x, y, width, height } = screen.safeArea;
      node.setSize(width, height);
      node.setPosition(x + (width - screen.width) / 2, y + (height - screen.height) / 2);
    }
  }
}

registerComponent('UIAdapter', UIAdapter);
