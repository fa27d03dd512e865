/*
 * Draws each character of a laid-out text as one quad that shows a region of a shared glyph sheet.
 * `paint` walks through the runs, gets the face for each run's style and moves right by each
 * character's advance. The painter stays in `density.users` from construction to release.
 */
import type { TextLook } from '../text/text-look.ts';
import { density } from './density.ts';
import { faceOf } from './glyphs.ts';
import type { NodeView } from './node-view.ts';
import { Painter } from './painter.ts';

/** Draws a text from prepared characters, so that it may change in every frame without a new texture. */
export class NumberPainter extends Painter<TextLook> {
  constructor(component: TextLook, view: NodeView) {
    super(component, view);
    density.users.add(this);
  }

  override paint(): void {
    const { left, top } = this.box();
    let count = 0;
    for (const { text, x, baseline, style } of this.component.layout.runs) {
      // Looked up in each painting: `faceOf` discards its faces and sheets when the density
      // changes, so a stored face could point to a destroyed texture.
      const face = faceOf(style);
      let at = left + x;
      const base = top + baseline;
      for (const char of text) {
        const glyph = face.glyph(char);
        const quad = this.quad(count++);
        quad.setTexture(glyph.region);
        const { size } = style;
        // Glyph boxes are measured at font size 1: at size 40, a `left` of 0.05 becomes 2 units.
        quad.setBounds(
          at + glyph.left * size,
          base + glyph.top * size,
          at + glyph.right * size,
          base + glyph.bottom * size,
        );
        at += glyph.advance * size;
      }
    }
    // When "100" becomes "99", the third quad goes.
    this.setCount(count);
  }

  override release(): void {
    super.release();
    density.users.delete(this);
  }
}
