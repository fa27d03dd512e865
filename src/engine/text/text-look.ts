import { type Color, WHITE } from '../look/color.ts';
import { Component } from '../node/component.ts';
import {
  clampLines,
  type HorizontalAlign,
  placeLines,
  shrinkLines,
  sizeOf,
  type VerticalAlign,
} from './fit-lines.ts';
import { breakLines, type Line, type Span } from './lines.ts';
import type { TextLayout, TextStyle } from './text-layout.ts';

/**
 * How text and node fit each other. `none`: the node takes the text's size, and lines break only at "\ ".
 * `resize-height`: lines break at the node's width, and its height follows. `clamp`: lines that don't fit are
 * dropped. `clip`: the same, but lines may break inside words. `shrink`: the font size is reduced until the text
 * fits.
 */
export type Overflow = 'none' | 'resize-height' | 'clamp' | 'clip' | 'shrink';

/** Common base of labels and rich texts; the drawing uses only this class. */
export abstract class TextLook extends Component {
  // The text comes last, so that setting the other properties doesn't measure it again.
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
    'isBalanced',
    'isNumber',
    'text',
  ];

  /**
   * For numbers that change many times a second: draws the text from prepared characters instead of a texture of its
   * own.
   */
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
    isBalanced: false,
  };
  private placed: TextLayout | null = null;
  /** Size of the node for which `placed` was calculated. */
  private placedWidth = 0;
  private placedHeight = 0;
  /** Size of the node before it took the text's size. */
  private ownSize: { width: number; height: number } | null = null;

  /** The text split into styled parts; `style` is the style of the component. */
  protected abstract spans(style: TextStyle): Span[];

  /** The laid out text. Recalculated if the node's size has changed. */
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

  /** 0 for a height derived from the font size. */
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

  /** The outline is drawn around the letters and doesn't change the text's size. */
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
    // If the node only has the text's size, restore its own size first.
    const isTextsSize = node.width === this.placedWidth && node.height === this.placedHeight;
    if (value !== 'none' && ownSize && isTextsSize) node.setSize(ownSize.width, ownSize.height);
    this.ownSize = null;
    if (value === 'resize-height') node.on('size-changed', this.followWidth, this);
    this.change('overflow', value);
  }

  /** For short texts: breaks lines behind phrases, or into similar widths, so that none has a single word. */
  get isBalanced(): boolean {
    return this.look.isBalanced;
  }
  set isBalanced(value: boolean) {
    this.change('isBalanced', value);
  }

  private change<K extends keyof TextLook['look']>(key: K, value: TextLook['look'][K]): void {
    if (this.look[key] === value) return;
    this.look[key] = value;
    // Without a text, the component doesn't resize its node.
    if (key === 'text' || this.text) this.refresh();
  }

  /**
   * Call this when something that the text refers to has changed, such as a picture. Measures the text at once if its
   * node's size depends on it, otherwise when the layout is next read.
   */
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
    const { fontSize, lineHeight, color, hasOutline, outlineColor, outlineWidth, overflow, isBalanced } =
      this.look;
    const outline = hasOutline && outlineWidth > 0 ? { color: outlineColor, width: outlineWidth } : null;
    const spans = this.spans({ size: fontSize, color, outline });
    if (overflow === 'none') return breakLines(spans, { lineHeight });
    const options = { lineHeight, maxWidth: this.node.width, anywhere: overflow === 'clip', isBalanced };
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
