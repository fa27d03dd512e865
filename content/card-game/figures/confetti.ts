/*
 * Creates 30 coloured bits and a move for each, joined by the name `bit0` to `bit29`, as one
 * figure with a looping idle animation.
 */
import { type FigurePlan, figures, type PartPlan } from '../../figures/kit/figure.ts';
import type { Move } from '../../figures/kit/moves.ts';
import { css, draw } from '../../pictures/draw/drawing.ts';

const COLORS = [0xffb62a, 0xa85ce6, 0x3d9df0, 0x2aa89e, 0xff7f59];
const COUNT = 30;
const HEIGHT = 760;

/** Confetti that falls in an endless loop. */
const confetti: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {};
  const moves: Record<string, Move> = {};
  for (let i = 0; i < COUNT; i++) {
    const name = `bit${i}`;
    const drawing = draw(
      18,
      12,
      `<rect width="18" height="12" rx="2.5" fill="${css(COLORS[i % COLORS.length]!)}"/>`,
      { density: 1.5 },
    );
    // Two unrelated irrational factors spread the bits without visible rows
    const x = 740 * ((i * 0.618) % 1) - 370;
    const begin = (i * 0.7548) % 1;
    parts[name] = { drawing, x, y: 0, pivot: [0, 0] };
    // Sway and spin complete whole cycles while `t` goes from 0 to 1, so the loop closes without a
    // jump.
    moves[name] = (t) => {
      // Bit 1 begins at 0.7548, so at `t` = 0 it is at 760 * (0.5 - 0.7548), about -194. Alpha is
      // 0 at both ends, which hides the leap back to the top.
      const fallen = (t + begin) % 1;
      return {
        y: HEIGHT * (0.5 - fallen),
        x: 22 * Math.sin(2 * Math.PI * (2 * t + begin)),
        angle: 360 * (t + begin) * (i % 2 ? 1 : -1),
        alpha: Math.min(1, 6 * fallen, 6 * (1 - fallen)),
      };
    };
  }
  return { width: 750, height: HEIGHT, parts, animations: { idle: { seconds: 7, moves } } };
})();

export const party = figures('card-game', { 'figure/confetti': confetti });
