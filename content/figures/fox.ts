/*
 * Takes the common plan of a pet and adds a tail with a flame at its tip. The tail's parts are
 * made once, then `fox` puts them among the pet's parts, shifts everything to the left and adds a
 * wagging move to each of the pet's animations.
 */
import { draw } from '../pictures/draw/drawing.ts';
import { line, path } from '../pictures/draw/shapes.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { palette } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { sway } from './kit/moves.ts';
import { PET_SIZE, pet } from './kit/pet.ts';

/** The fox's tail, whose tip always burns. It moves around its root. */
const foxTail: Record<string, PartPlan> = (() => {
  const fur = 0xff822d;
  const shape =
    'M0 -100 C90 -96 138 -112 146 -166 C152 -214 140 -244 172 -312 C238 -280 268 -216 258 -146 C246 -56 160 -12 40 -14 Z';
  const tip = path('M100 -214 L146 -206 L172 -232 L198 -198 L226 -226 L280 -196 V-400 H100 Z', 0xffdea7);
  // The light tip is drawn larger than the tail, up to x 280 and y -400, and the clip path cuts it
  // to the tail's outline.
  const clip = `<clipPath id="fox-tail"><path d="${shape}"/></clipPath><g clip-path="url(#fox-tail)">${tip}</g>`;
  const svg = `<g transform="translate(12 326)">${line(shape, palette.ink, 20) + path(shape, fur) + clip}</g>`;
  // Gives both parts one turning point, at 40, 50. The tail at 130, 163 gets the pivot -90, -113,
  // the flame at 180, 352 gets -140, -302.
  const around = (x: number, y: number) => ({ x, y, pivot: [40 - x, 50 - y] as const });
  return {
    tail: { drawing: draw(284, 326, svg, { density: 1.25 }), ...around(130, 163) },
    flame: { drawing: { ...emoji('fire', 124), density: 1.25 }, angle: -8, ...around(180, 352) },
  };
})();

function fox(): FigurePlan {
  const plan = pet(emoji('fox', PET_SIZE), { feet: 0x5b3222 });
  // Further left, as the tail reaches far to the right.
  const moved = ([name, part]: [string, PartPlan]) => [name, { ...part, x: (part.x ?? 0) - 24 }] as const;
  // Taken out so that tail and flame can come after the shadow but before the body.
  const { shadow, ...others } = plan.parts;
  const animations = Object.entries(plan.animations).map(([name, { seconds, moves }]) => {
    // Tail and flame need the same move, or the flame would leave the tip.
    const wag = sway(name === 'idle' ? 3 : 6);
    return [name, { seconds, moves: { ...moves, tail: wag, flame: wag } }] as const;
  });
  return {
    ...plan,
    parts: Object.fromEntries(Object.entries({ shadow: shadow!, ...foxTail, ...others }).map(moved)),
    animations: Object.fromEntries(animations),
  };
}

/** Apart from the other partners, so that his large tail doesn't load with them. */
export const foxPartner = figures('resources', { 'Pet/1006_Fox': fox() });
