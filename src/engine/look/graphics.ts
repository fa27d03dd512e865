import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import type { Color } from './color.ts';

/** Coordinates are relative to the node's anchor, y pointing up. */
export type Stroke =
  | { kind: 'line'; points: readonly number[]; color: Color; width: number }
  | { kind: 'box'; x: number; y: number; width: number; height: number; color: Color; filled: boolean };

/** Draws lines and boxes, for example to make invisible areas visible while debugging. */
export class Graphics extends Component {
  readonly strokes: Stroke[] = [];

  draw(stroke: Stroke): void {
    this.strokes.push(stroke);
    this.redraw();
  }

  clear(): void {
    this.strokes.length = 0;
    this.redraw();
  }
}

registerComponent('Graphics', Graphics);
