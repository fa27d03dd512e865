/*
 * Draws a blackboard on legs and four round marks, each on a canvas of its own, and gathers them
 * in one set while the module loads.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { block } from '../../pictures/draw/building.ts';
import { type Drawing, draw, folder, gradient, pictures } from '../../pictures/draw/drawing.ts';
import { circle, line } from '../../pictures/draw/shapes.ts';
import { darker, lighter } from '../../style.ts';
import { morning } from '../style.ts';

const { ink } = morning;

/** The blackboard behind the owl's lines. */
function board(): Drawing {
  const face = gradient([
    [0, 0x2f7d63],
    [1, 0x1a5546],
  ]);
  // The legs are painted first so that the board hides their upper ends. The short strokes at y
  // 206 lie on the wooden edge below the green face, which ends at 196.
  const svg =
    line('M60 190 L44 268 M400 190 L416 268', ink, 17) +
    line('M60 190 L44 268 M400 190 L416 268', 0xa9703f, 9) +
    block(230, 212, 446, 198, 0xb97c48, 12) +
    `${face.defs}<rect x="22" y="28" width="416" height="168" rx="7" fill="${face.paint}"/>` +
    line('M40 44 h70 M352 182 h66', 0xffffff, 4, 0.35) +
    line('M300 206 h34', 0xffffff, 9) +
    line('M350 206 h22', 0xffb7a0, 9);
  return draw(460, 276, svg, { density: 1.4 });
}

/**
 * Without a path for the sign, as for open and now, the mark stays a bare disc. The radii 30, 26.5
 * and 23.5 leave an ink ring of 3.5 and a white one of 3.
 */
const mark = (color: Color, d = ''): Drawing => {
  const face = gradient([
    [0, lighter(color, 0.3)],
    [1, darker(color, 0.08)],
  ]);
  return draw(
    64,
    64,
    circle(32, 32, 30, ink) +
      circle(32, 32, 26.5, 0xffffff) +
      `${face.defs}<circle cx="32" cy="32" r="23.5" fill="${face.paint}"/>` +
      (d ? line(d, ink, 13) + line(d, 0xffffff, 7) : ''),
    { density: 1.6 },
  );
};

export const quiz = pictures('card-game', {
  ...folder('quiz/', {
    board: board(),
    open: mark(0xb9a98f),
    now: mark(0xffb62a),
    right: mark(0x5fb94a, 'M19 33 L28 42 L45 23'),
    wrong: mark(0xea5a45, 'M22 22 L42 42 M42 22 L22 42'),
  }),
});
