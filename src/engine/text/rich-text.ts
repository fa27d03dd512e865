import type { Picture } from '../assets/asset.ts';
import type { Touch } from '../input/touch.ts';
import { registerComponent } from '../node/registry.ts';
import type { Span } from './lines.ts';
import { parseMarkup } from './markup.ts';
import type { TextRun, TextStyle } from './text-layout.ts';
import { TextLook } from './text-look.ts';

/**
 * Pictures for `<img src='name'/>`, by name. Call `refresh` on texts that were set before their pictures were added.
 */
export const textPictures = new Map<string, Picture>();

/**
 * A text with tags, see `parseMarkup`. Tapping text inside `<on click='name' param='x'>` emits "text-click" on its
 * node, with the name and the parameter.
 */
export class RichText extends TextLook {
  /** 0 for no automatic line breaks: the node then takes the text's size. */
  get maxWidth(): number {
    return this.overflow === 'none' ? 0 : this.node.width;
  }
  set maxWidth(value: number) {
    this.overflow = value > 0 ? 'resize-height' : 'none';
    if (value > 0) this.node.width = value;
  }

  override refresh(): void {
    super.refresh();
    // Listens only if there is something to tap, because a node with touch listeners blocks the nodes behind it.
    this.node.off('touch-end', this.onTouchEnd, this);
    if (/<on\b/i.test(this.text)) this.node.on('touch-end', this.onTouchEnd, this);
  }

  protected override spans(style: TextStyle): Span[] {
    return parseMarkup(this.text, style, (name) => textPictures.get(name));
  }

  private onTouchEnd(touch: Touch): void {
    const start = this.clickAt(touch.startX, touch.startY);
    const end = this.clickAt(touch.x, touch.y);
    if (!this.isRunning || !start || start.name !== end?.name || start.param !== end.param) return;
    this.node.emit('text-click', end.name, end.param);
  }

  private clickAt(worldX: number, worldY: number): TextRun['click'] {
    const { node } = this;
    const point = node.toLocal(worldX, worldY);
    const x = point.x + node.anchorX * node.width;
    const y = (1 - node.anchorY) * node.height - point.y;
    const run = this.layout.runs.find(({ click, baseline, width, style, x: left }) => {
      // The touch area is higher than the letters, because fingers are thick.
      const isInLine = y > baseline - style.size * 1.2 && y < baseline + style.size * 0.5;
      return click && isInLine && x >= left && x <= left + width;
    });
    return run?.click ?? null;
  }
}

registerComponent('RichText', RichText);
