import { Events } from '../node/events.ts';

/** What must show of the design: all of it, or its whole width or height whatever becomes of the other. */
export type ScreenFit = 'all' | 'width' | 'height';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The window as the system gives it, in its own points. */
export interface WindowSize {
  width: number;
  height: number;
  pixelRatio?: number;
  /** Kept free of what must be read or touched: notches and rounded corners. */
  insets?: { left: number; top: number; right: number; bottom: number };
}

/**
 * The window, and the part of the game's world that it shows. The display keeps it up to date; a headless
 * run sets it. Events: "resize", "show" and "hide".
 */
export class Screen extends Events {
  readonly designWidth = 750;
  readonly designHeight = 1334;
  /** In the design's units, like the safe area, whose y points up. */
  width = this.designWidth;
  height = this.designHeight;
  safeArea: Box = { x: 0, y: 0, width: this.width, height: this.height };
  /** Points of the window that one unit of the design takes. */
  scale = 1;
  isShown = true;

  private size: Required<WindowSize> = {
    width: this.designWidth,
    height: this.designHeight,
    pixelRatio: 1,
    insets: { left: 0, top: 0, right: 0, bottom: 0 },
  };
  private fitted: ScreenFit = 'all';

  get window(): Readonly<Required<WindowSize>> {
    return this.size;
  }

  get fit(): ScreenFit {
    return this.fitted;
  }
  set fit(value: ScreenFit) {
    if (value === this.fitted) return;
    this.fitted = value;
    this.resize(this.size);
  }

  resize(size: WindowSize): void {
    this.size = { pixelRatio: 1, insets: { left: 0, top: 0, right: 0, bottom: 0 }, ...size };
    const { width, height, insets } = this.size;
    if (width <= 0 || height <= 0) return;
    const byWidth = width / this.designWidth;
    const byHeight = height / this.designHeight;
    if (this.fitted === 'all') this.scale = Math.min(byWidth, byHeight);
    else this.scale = this.fitted === 'width' ? byWidth : byHeight;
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

  /** The game has come to the front, or has left it. */
  setShown(isShown: boolean): void {
    if (isShown === this.isShown) return;
    this.isShown = isShown;
    this.emit(isShown ? 'show' : 'hide');
  }
}

export const screen = new Screen();
