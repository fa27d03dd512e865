/*
 * Turns the strokes of a `Graphics` component into white quads that are stretched, rotated and
 * tinted. `paint` restarts the numbering at 0, and `line` takes the next quad for each segment,
 * filled box or border side, so quads are reused between paintings. `setCount` then removes those
 * left over from a longer one.
 */
import type { Graphics } from '../look/graphics.ts';
import { Painter } from './painter.ts';
import { white } from './texture-region.ts';

/** Line width of a box's border, drawn inside the box: thinner lines get lost on small screens. */
const BORDER = 2;

export class GraphicsPainter extends Painter<Graphics> {
  private next = 0;

  override paint(): void {
    this.next = 0;
    for (const stroke of this.component.strokes) {
      if (stroke.kind === 'line') {
        const { points, width, color } = stroke;
        // `points` holds x and y in turn, and `i` is the y of a segment's end: three points, six
        // numbers, give segments at 3 and 5. A single point draws nothing.
        for (let i = 3; i < points.length; i += 2) {
          this.line(points[i - 3]!, points[i - 2]!, points[i - 1]!, points[i]!, width, color);
        }
      } else {
        const { x, y, width, height, color, filled } = stroke;
        // A filled box is one horizontal line through its middle, as thick as the box is high.
        if (filled) this.line(x, y + height / 2, x + width, y + height / 2, height, color);
        else {
          // Centre lines lie 1 inside the edges, half of `BORDER`, so the border's outer side
          // meets the box's edge.
          const [left, right, bottom, top] = [x + 1, x + width - 1, y + 1, y + height - 1];
          this.line(x, bottom, x + width, bottom, BORDER, color);
          this.line(x, top, x + width, top, BORDER, color);
          this.line(left, y, left, y + height, BORDER, color);
          this.line(right, y, right, y + height, BORDER, color);
        }
      }
    }
    this.setCount(this.next);
  }

  private line(x0: number, y0: number, x1: number, y1: number, width: number, color: number): void {
    const quad = this.quad(this.next++);
    // A line without length divides by 1, which keeps NaN out of the matrix.
    const length = Math.hypot(x1 - x0, y1 - y0) || 1;
    const cos = (x1 - x0) / length;
    // Strokes have y pointing up and quads have it pointing down, hence the swapped difference
    // here and `-y0` below.
    const sin = (y0 - y1) / length;
    quad.setTexture(white, color);
    quad.setBounds(0, -width / 2, length, width / 2);
    quad.ownTransform.set(cos, sin, -sin, cos, x0, -y0);
  }
}
