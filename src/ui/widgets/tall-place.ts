import { Widget } from '../../engine/layout/widget.ts';
import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { screen } from '../../engine/platform/screen.ts';

/** Height of a usual tall phone, without notch and round corners. */
const TALL = 1624;
/** A screen that is hardly higher than a short phone's shows the view as it is drawn. */
const LEAST = 0.3;
const MOST = 1.25;

const DISTANCES = ['top', 'bottom', 'centerX'] as const;

/** How tall the screen is: 0 for short phones and tablets, 1 for usual tall phones, up to `MOST` for the tallest. */
export function tallness(): number {
  const share = (screen.safeArea.height - screen.designHeight) / (TALL - screen.designHeight);
  return share < LEAST ? 0 : Math.min(MOST, share);
}

/**
 * Gives its node another place and size on tall phones. The settings are those for a height of 1624 units; others get
 * values in proportion.
 *
 *     sprite('disc', 'ui:wheel/disc', { hold: { top: 286 }, with: [component('TallPlace', { top: 340, scale: 1.03 })] })
 */
export class TallPlace extends Component {
  static override readonly saved = ['top', 'bottom', 'centerX', 'y', 'scale', 'isTallOnly'];

  /** Distances of the node's `Widget`, where they change. */
  top: number | null = null;
  bottom: number | null = null;
  centerX: number | null = null;
  y: number | null = null;
  /** Multiplies the node's scale. */
  scale = 1;
  /** Short phones don't show the node. */
  isTallOnly = false;

  /** The node as it is drawn, for short phones. */
  private drawn: Record<(typeof DISTANCES)[number] | 'y' | 'scaleX' | 'scaleY', number> | null = null;

  override onEnable(): void {
    screen.on('resize', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    screen.off('resize', this.fit, this);
  }

  private fit(): void {
    const { node, y, scale } = this;
    const widget = node.getComponent(Widget);
    this.drawn ??= {
      top: Number(widget?.top),
      bottom: Number(widget?.bottom),
      centerX: Number(widget?.centerX),
      y: node.y,
      scaleX: node.scaleX,
      scaleY: node.scaleY,
    };
    const { drawn } = this;
    const share = tallness();
    const between = (short: number, tall: number) => short + share * (tall - short);
    for (const side of DISTANCES) {
      const tall = this[side];
      if (widget && tall !== null) widget[side] = between(drawn[side], tall);
    }
    widget?.updateAlignment();
    if (y !== null) node.y = between(drawn.y, y);
    const grown = between(1, scale);
    node.setScale(grown * drawn.scaleX, grown * drawn.scaleY);
    if (this.isTallOnly) node.opacity = share ? 255 : 0;
  }
}

registerComponent('TallPlace', TallPlace);
