import { Widget } from '../../engine/layout/widget.ts';
import { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';

/**
 * Keeps the size that the field has when a battle begins. If the window changes, the field is scaled to fit, and its
 * overlays are resized to cover the window.
 */
export class FixedField extends Component {
  private readonly width = screen.width;
  private readonly height = screen.height;
  private x = 0;
  private y = 0;
  /** Width and height that the window shows beyond each edge of the field, in the field's units. */
  private beyond = { x: 0, y: 0 };
  private readonly overlays: Node[] = [];

  override onEnable(): void {
    const { node } = this;
    this.x = node.x;
    this.y = node.y;
    node.getComponent(Widget)!.enabled = false;
    screen.on('resize', this.fit, this);
  }

  override onDisable(): void {
    screen.off('resize', this.fit, this);
  }

  /** `overlay`: a node whose `Widget` holds it at the field's edges. */
  addOverlay(overlay: Node): void {
    this.overlays.push(overlay);
    this.cover(overlay);
  }

  private fit(): void {
    const scale = Math.min(screen.width / this.width, screen.height / this.height);
    this.node.setScale(scale);
    this.node.setPosition(this.x * scale, this.y * scale);
    this.beyond = {
      x: (screen.width / scale - this.width) / 2,
      y: (screen.height / scale - this.height) / 2,
    };
    for (const overlay of this.overlays) this.cover(overlay);
  }

  private cover(overlay: Node): void {
    const { x, y } = this.beyond;
    const widget = overlay.getComponent(Widget)!;
    // The field ends below the bar at the top of the screen.
    const head = this.height - this.node.height;
    Object.assign(widget, { left: -x, right: -x, top: -y - head, bottom: -y });
    widget.updateAlignment();
  }
}
