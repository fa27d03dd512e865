import { Events } from '../node/events.ts';

/** How the design is scaled to the window: `all` of it fits, or its `width` or `height` fills the window's. */
export type ScreenFit = 'all' | 'width' | 'height';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Size of the window in CSS pixels. */
export interface WindowSize {
  width: number;
  height: number;
  pixelRatio?: number;
  /** Margins with notches and rounded corners, where nothing may have to be read or touched. */
  insets?: { left: number; top: number; right: number; bottom: number };
}

/**
 * The window, and the area of the game that it shows. The display updates it; headless runs call `resize` themselves.
 * Emits "resize", "show" and "hide".
 */
export class Screen extends Events {
  readonly designWidth = 750;
  readonly designHeight = 1334;
  /** Size of the visible area in design units. So is the safe area, whose y points up. */
  width = this.designWidth;
  height = this.designHeight;
  safeArea: Box = { x: 0, y: 0, width: this.width, height: this.height };
  /** CSS pixels per design unit. */
  scale = 1;
  isShown = true;
  private freezes = 0;

  private windowSize: Required<WindowSize> = {
    width: this.designWidth,
    height: this.designHeight,
    pixelRatio: 1,
    insets: { left: 0, top: 0, right: 0, bottom: 0 },
  };
  private fitMode: ScreenFit = 'all';

  get window(): Readonly<Required<WindowSize>> {
    return this.windowSize;
  }

  get fit(): ScreenFit {
    return this.fitMode;
  }
  set fit(value: ScreenFit) {
    if (value === this.fitMode) return;
    this.fitMode = value;
    this.resize(this.windowSize);
  }

  resize(size: WindowSize): void {
    this.windowSize = { pixelRatio: 1, insets: { left: 0, top: 0, right: 0, bottom: 0 }, ...size };
    const { width, height, insets } = this.windowSize;
    if (width <= 0 || height <= 0) return;
    const byWidth = width / this.designWidth;
    const byHeight = height / this.designHeight;
    if (this.fitMode === 'all') this.scale = Math.min(byWidth, byHeight);
    else this.scale = this.fitMode === 'width' ? byWidth : byHeight;
    this.width = width / this.scale;
    this.height = height / this.scale;
    this.safeArea = {
      x: insets.left / this.scale,
      y: insets.bottom / this.scale,
      width: (width - insets.left - insets.right) / this.scale,
      height: (height - insets.top - insets.bottom) / this.scale,
    };
    this.emit('resize');
  }

  /** Whether the display shows the last frame, though nodes have changed. */
  get isFrozen(): boolean {
    return this.freezes > 0;
  }

  /**
   * Keeps the last frame visible, for example between a screen that has closed and one that still loads. Returns the
   * function that ends it.
   */
  freeze(): () => void {
    let isOver = false;
    this.freezes++;
    return () => {
      if (!isOver) this.freezes--;
      isOver = true;
    };
  }

  /** Called when the game comes to the foreground or leaves it. */
  setShown(isShown: boolean): void {
    if (isShown === this.isShown) return;
    this.isShown = isShown;
    this.emit(isShown ? 'show' : 'hide');
  }
}

export const screen = new Screen();
