import { Widget } from '../../engine/layout/widget.ts';
import { Component } from '../../engine/node/component.ts';
import { screen } from '../../engine/platform/screen.ts';

/** A field on which a battle runs keeps its measures: a window that changes shows all of it smaller or larger. */
export class KeptField extends Component {
  private readonly width = screen.width;
  private readonly height = screen.height;
  private x = 0;
  private y = 0;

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

  private fit(): void {
    const scale = Math.min(screen.width / this.width, screen.height / this.height);
    this.node.setScale(scale);
    this.node.setPosition(this.x * scale, this.y * scale);
  }
}
