/*
 * Holds the geometry and opacity of a node and turns position, rotation and scale into a matrix.
 * The setters of single coordinates go through the method for the pair, which returns early if
 * nothing changes and otherwise stores both values before it reports them. The subclass decides
 * what a report does.
 */
import { Change } from './change.ts';
import type { Matrix } from './matrix.ts';

/**
 * Degrees times this give radians, and radians divided by it give degrees: 90 becomes about
 * 1.5708.
 */
export const RADIANS = Math.PI / 180;

/** Position, rotation, scale, size and opacity of a node. */
export abstract class Transform {
  private px = 0;
  private py = 0;
  private sx = 1;
  private sy = 1;
  private turn = 0;
  private w = 0;
  private h = 0;
  private ax = 0.5;
  private ay = 0.5;
  private alpha = 255;

  /** Reports a change (bits of `Change`) to the drawing. */
  abstract changed(change: number): void;
  protected abstract resized(): void;

  get x(): number {
    return this.px;
  }
  set x(value: number) {
    this.setPosition(value, this.py);
  }
  get y(): number {
    return this.py;
  }
  set y(value: number) {
    this.setPosition(this.px, value);
  }
  setPosition(x: number, y: number): void {
    if (x === this.px && y === this.py) return;
    this.px = x;
    this.py = y;
    this.changed(Change.place);
  }

  get scaleX(): number {
    return this.sx;
  }
  set scaleX(value: number) {
    this.setScale(value, this.sy);
  }
  get scaleY(): number {
    return this.sy;
  }
  set scaleY(value: number) {
    this.setScale(this.sx, value);
  }
  /** A negative scale mirrors the node. */
  setScale(x: number, y = x): void {
    if (x === this.sx && y === this.sy) return;
    this.sx = x;
    this.sy = y;
    this.changed(Change.place);
  }

  /** Rotation in degrees, counter-clockwise. */
  get angle(): number {
    return this.turn;
  }
  /**
   * Kept as given, without reduction to one turn: 370 stays 370.
   */
  set angle(value: number) {
    if (value === this.turn) return;
    this.turn = value;
    this.changed(Change.place);
  }

  get width(): number {
    return this.w;
  }
  set width(value: number) {
    this.setSize(value, this.h);
  }
  get height(): number {
    return this.h;
  }
  set height(value: number) {
    this.setSize(this.w, value);
  }
  /** Emits "size-changed", to which layouts and widgets listen. */
  setSize(width: number, height: number): void {
    // Also ends the recursion when a listener sets the same size again from within `resized`.
    if (width === this.w && height === this.h) return;
    this.w = width;
    this.h = height;
    this.changed(Change.look);
    this.resized();
  }

  get anchorX(): number {
    return this.ax;
  }
  set anchorX(value: number) {
    this.setAnchor(value, this.ay);
  }
  get anchorY(): number {
    return this.ay;
  }
  set anchorY(value: number) {
    this.setAnchor(this.ax, value);
  }
  setAnchor(x: number, y: number): void {
    if (x === this.ax && y === this.ay) return;
    this.ax = x;
    this.ay = y;
    // Reported as look, not as place, since the anchor doesn't enter `matrix`.
    this.changed(Change.look);
  }

  /** 0 to 255. Descendants fade with their node. */
  get opacity(): number {
    return this.alpha;
  }
  set opacity(value: number) {
    // Bounded before the comparison, so that setting 300 on a node at 255 reports no change.
    const bounded = Math.min(255, Math.max(0, value));
    if (bounded === this.alpha) return;
    this.alpha = bounded;
    this.changed(Change.opacity);
  }

  /** Maps this node's coordinates to its parent's. */
  matrix(): Matrix {
    // Scales first, then rotates, then moves. With a scale of 2, an angle of 90 and the position
    // (100, 50), a and d are about 0, b is 2 and c is -2, so the point (0, 10) maps to (80, 50).
    const cos = Math.cos(this.turn * RADIANS);
    const sin = Math.sin(this.turn * RADIANS);
    return {
      a: cos * this.sx,
      b: sin * this.sx,
      c: -sin * this.sy,
      d: cos * this.sy,
      x: this.px,
      y: this.py,
    };
  }
}
