import type { Picture } from '../assets/asset.ts';
import type { Touch } from '../input/touch.ts';
import { registerComponent } from '../node/registry.ts';
import type { Span } from './lines.ts';
import { parseMarkup } from './markup.ts';
import type { TextRun, TextStyle } from './text-layout.ts';
import { TextLook } from './text-look.ts';

/** What `<img src='name'/>` shows, by name. A text that was set before its pictures came needs a `refresh`. */
export const textPictures = new Map<string, Picture>();

/**
 * A text with tags, see `parseMarkup`. A touch on what stands inside `<on click='name' param='x'>` makes its
 * node emit "text-click" with the name and the param.
 */
export class RichText extends TextLook {
  /** 0: lines end only where the text says so, and the node takes the text's size. */
  get maxWidth(): number {
    return this.overflow === 'none' ? 0 : this.node.width;
  }
  set maxWidth(value: number) {
    this.overflow = value > 0 ? 'resize-height' : 'none';
    if (value > 0) this.node.width = value;
  }

  override refresh(): void {
    super.refresh();
    // Only then: a node that listens to touches keeps them from what lies below it.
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
      // The whole line counts, also above and below the letters: fingers are thick.
      const isInLine = y > baseline - style.size * 1.2 && y < baseline + style.size * 0.5;
      return click && isInLine && x >= left && x <= left + width;
    });
    return run?.click ?? null;
  }
}

registerComponent('RichText', RichText);
