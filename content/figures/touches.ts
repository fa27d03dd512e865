/*
 * A short burst of 0.4 seconds for a touch: a halo and a ring grow from the middle while five
 * small stars fly outwards, and everything fades to nothing. Parts and moves share their names,
 * which ties them together.
 */
import { halo, ring } from '../pictures/draw/glow.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { palette } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { drift, fade, grow, type Move, together, turn } from './kit/moves.ts';

const SPARKS = 5;

/** Plays where the player touches the screen: a ring that grows, and sparks. */
const click: FigurePlan = (() => {
  const parts: Record<string, PartPlan> = {
    halo: { drawing: halo(palette.gold, 110, 0.6), pivot: [0, 0] },
    ring: { drawing: ring(0xffffff, 110, 0.1), pivot: [0, 0] },
  };
  const moves: Record<string, Move> = {
    halo: together(grow(0.4, 1), fade(1, 0)),
    ring: together(grow(0.2, 1.1), fade(1, 0)),
  };
  for (let i = 0; i < SPARKS; i++) {
    // Sparks leave 72 degrees apart. Sine for x and cosine for y send the first one straight up,
    // to 0, 66, and the second to about 63, 20.
    const angle = (2 * Math.PI * i) / SPARKS;
    const name = `spark${i}`;
    parts[name] = { drawing: emoji('star', 22, { rim: 0 }), pivot: [0, 0] };
    moves[name] = together(
      drift(66 * Math.sin(angle), 66 * Math.cos(angle)),
      turn(140),
      grow(1, 0.4),
      fade(1, 0),
    );
  }
  return { width: 110, height: 110, parts, animations: { VFX_UI_Click: { seconds: 0.4, moves } } };
})();

export const touches = figures('resources', { 'Effect/10003': click });
