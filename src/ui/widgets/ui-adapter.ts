import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { screen } from '../../engine/platform/screen.ts';

/**
 * Fits a node in the middle of the screen to the window. `Background` scales it until it covers everything, as large as
 * its picture's shape asks for; `Content` gives it the size and place of what neither notches nor round corners take.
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
