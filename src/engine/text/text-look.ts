import { type Color, WHITE } from '../look/color.ts';
import { Component } from '../node/component.ts';
import { breakLines, type Line, type Span } from './lines.ts';
import {
  clampLines,
  type HorizontalAlign,
  placeLines,
  shrinkLines,
  sizeOf,
  type VerticalAlign,
} from './place.ts';
import type { TextLayout, TextStyle } from './text-layout.ts';

/**
 * Who gives way, the text or the node's box. `none`: the box takes the text's size, and lines end only where
 * the text says so. `resize-height`: the text keeps to the box's width, the height follows. `clamp`: lines
 * that the box has no room for are left out. `clip`: the same, also inside a word. `shrink`: the text becomes as small as it must.
 */
export type Overflow = 'none' | 'resize-height' | 'clamp' | 'clip' | 'shrink';

/** What label and rich text have in common, and all that the drawing knows of them. */
export abstract class TextLook extends Component {
  // The text comes last, so that it is measured once.
  static override readonly saved: readonly string[] = [
    'fontSize',
    'lineHeight',
    'color',
    'hasOutline',
    'outlineColor',
    'outlineWidth',
    'horizontalAlign',
    'verticalAlign',
    'overflow',
    'isNumber',
    'text',
  ];

  /** Text that changes many times a second is drawn from ready-made digits ("0" to "9" and a few signs). */
  isNumber = false;

  private look = {
    text: '',
    fontSize: 24,
    lineHeight: 0,
    color: WHITE,
    hasOutline: false,
    outlineColor: 0x000000,
    outlineWidth: 2,
    horizontalAlign: 'center' as HorizontalAlign,
    verticalAlign: 'center' as VerticalAlign,
    overflow: 'none' as Overflow,
  };
  private placed: TextLayout | null = null;
  /** The size of the box for which it was placed. */
  private placedWidth = 0;
  private placedHeight = 0;
  /** The node's size before it took that of the text. */
  private ownSize: { width: number; height: number } | null = null;

  /** The text in its styles; `style` is that of the whole. */
  protected abstract spans(style: TextStyle): Span[];

  /** Fills the node's box: its places count from the box's top left corner. */
  get layout(): TextLayout {
    const { width, height } = this.node;
    if (!this.placed || width !== this.placedWidth || height !== this.placedHeight) {
      this.place(this.fit());
    }
    return this.placed!;
  }

  get text(): string {
    return this.look.text;
  }
  set text(value: string) {
    this.change('text', value);
  }

  get fontSize(): number {
    return this.look.fontSize;
  }
  set fontSize(value: number) {
    this.change('fontSize', value);
  }

  /** 0 follows the font size. */
  get lineHeight(): number {
    return this.look.lineHeight;
  }
  set lineHeight(value: number) {
    this.change('lineHeight', value);
  }

  get color(): Color {
    return this.look.color;
  }
  set color(value: Color) {
    this.change('color', value);
  }

  get hasOutline(): boolean {
    return this.look.hasOutline;
  }
  set hasOutline(value: boolean) {
    this.change('hasOutline', value);
  }

  get outlineColor(): Color {
    return this.look.outlineColor;
  }
  set outlineColor(value: Color) {
    this.change('outlineColor', value);
  }

  /** It lies around the letters and takes no room of its own. */
  get outlineWidth(): number {
    return this.look.outlineWidth;
  }
  set outlineWidth(value: number) {
    this.change('outlineWidth', value);
  }

  get horizontalAlign(): HorizontalAlign {
    return this.look.horizontalAlign;
  }
  set horizontalAlign(value: HorizontalAlign) {
    this.change('horizontalAlign', value);
  }

  get verticalAlign(): VerticalAlign {
    return this.look.verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    this.change('verticalAlign', value);
  }

  get overflow(): Overflow {
    return this.look.overflow;
  }
  set overflow(value: Overflow) {
    const { node, ownSize } = this;
    node.off('size-changed', this.followWidth, this);
    // The text may have been set before this was, and taken a box that isn't its own.
    const isTextsSize = node.width === this.placedWidth && node.height === this.placedHeight;
    if (value !== 'none' && ownSize && isTextsSize) node.setSize(ownSize.width, ownSize.height);
    this.ownSize = null;
    if (value === 'resize-height') node.on('size-changed', this.followWidth, this);
    this.change('overflow', value);
  }

  private change<K extends keyof TextLook['look']>(key: K, value: TextLook['look'][K]): void {
    if (this.look[key] === value) return;
    this.look[key] = value;
    // Before it has a text it has no say in its node's size.
    if (key === 'text' || this.text) this.refresh();
  }

  /** The text, its style or what it names has changed. Its size is known at once, the rest when it is asked for. */
  refresh(): void {
    this.placed = null;
    this.redraw();
    const { node, overflow } = this;
    if (overflow !== 'none' && overflow !== 'resize-height') return;
    if (overflow === 'none') this.ownSize ??= { width: node.width, height: node.height };
    const lines = this.fit();
    const { width, height } = sizeOf(lines);
    this.placedWidth = node.width;
    node.setSize(overflow === 'none' ? width : node.width, height);
    this.place(lines);
  }

  private followWidth(): void {
    if (this.isValid && this.node.width !== this.placedWidth) this.refresh();
  }

  private fit(): readonly Line[] {
    const { fontSize, lineHeight, color, hasOutline, outlineColor, outlineWidth, overflow } = this.look;
    const outline = hasOutline && outlineWidth > 0 ? { color: outlineColor, width: outlineWidth } : null;
    const spans = this.spans({ size: fontSize, color, outline });
    if (overflow === 'none') return breakLines(spans, { lineHeight });
    const options = { lineHeight, maxWidth: this.node.width, anywhere: overflow === 'clip' };
    if (overflow === 'shrink') return shrinkLines(spans, fontSize, options, this.node.height);
    const lines = breakLines(spans, options);
    return overflow === 'resize-height' ? lines : clampLines(lines, this.node.height);
  }

  private place(lines: readonly Line[]): void {
    const { width, height } = this.node;
    const { horizontalAlign, verticalAlign } = this.look;
    this.placed = placeLines(lines, { width, height, horizontalAlign, verticalAlign });
    this.placedWidth = width;
    this.placedHeight = height;
  }
}
