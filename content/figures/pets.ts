import { at, type Drawing, draw } from '../pictures/draw/drawing.ts';
import { line, path } from '../pictures/draw/shapes.ts';
import { emoji } from '../pictures/draw/symbols.ts';
import { palette } from '../style.ts';
import { node } from '../views/kit/node.ts';
import { type CreatureLook, creature } from './kit/creature.ts';
import { type FigurePlan, figures, figureView, footBox, type PartPlan } from './kit/figure.ts';
import { lunge, squash, sway, together } from './kit/moves.ts';

/** The battle shows partners at about a third of this size. */
const SIZE = 340;

/** Partners shoot upwards, at the enemies above them, and recoil. */
const kick = together(lunge(0, SIZE * 0.14), squash(0.1));

/** A partner in battle. The battle's code reads the points where its shots start and where its middle is. */
function pet(drawing: Drawing, look: CreatureLook): FigurePlan {
  const plan = creature({ ...drawing, density: 1.25 }, look);
  const { idle, walk } = plan.animations;
  return {
    ...plan,
    animations: { idle: idle!, walk: walk!, atk1: { seconds: 0.45, moves: { body: kick } } },
    view: (figure) => ({
      ...figureView(figure, '', '', [
        node('attackPosition', { x: 0, y: plan.height * 0.9 }),
        node('cenerPoint', { x: 0, y: plan.height / 2 }),
      ]),
      ...footBox(plan),
    }),
  };
}

/** The fox's tail, whose tip always burns. It moves around its root. */
const foxTail: Record<string, PartPlan> = (() => {
  const fur = 0xff822d;
  const shape =
    'M0 -100 C90 -96 138 -112 146 -166 C152 -214 140 -244 172 -312 C238 -280 268 -216 258 -146 C246 -56 160 -12 40 -14 Z';
  const tip = path('M100 -214 L146 -206 L172 -232 L198 -198 L226 -226 L280 -196 V-400 H100 Z', 0xffdea7);
  const clip = `<clipPath id="fox-tail"><path d="${shape}"/></clipPath><g clip-path="url(#fox-tail)">${tip}</g>`;
  const svg = `<g transform="translate(12 326)">${line(shape, palette.ink, 20) + path(shape, fur) + clip}</g>`;
  const around = (x: number, y: number) => ({ x, y, pivot: [40 - x, 50 - y] as const });
  return {
    tail: { drawing: draw(284, 326, svg, { density: 1.25 }), ...around(130, 163) },
    flame: { drawing: { ...emoji('fire', 124), density: 1.25 }, angle: -8, ...around(180, 352) },
  };
})();

function fox(): FigurePlan {
  const plan = pet(emoji('fox', SIZE), { feet: 0x5b3222 });
  // Further left, as the tail reaches far to the right.
  const moved = ([name, part]: [string, PartPlan]) => [name, { ...part, x: (part.x ?? 0) - 24 }] as const;
  const { shadow, ...others } = plan.parts;
  const animations = Object.entries(plan.animations).map(([name, { seconds, moves }]) => {
    const wag = sway(name === 'idle' ? 3 : 6);
    return [name, { seconds, moves: { ...moves, tail: wag, flame: wag } }] as const;
  });
  return {
    ...plan,
    parts: Object.fromEntries(Object.entries({ shadow: shadow!, ...foxTail, ...others }).map(moved)),
    animations: Object.fromEntries(animations),
  };
}

/** A drawing with others on top: name, position and size. */
function joined(main: string, ...others: [string, number, number, number][]): Drawing {
  const on = others.map(([name, x, y, size]) => at(emoji(name, size), x, y));
  return draw(SIZE, SIZE, emoji(main, SIZE).svg + on.join(''));
}

export const pets = figures('resources', {
  'Pet/2101_Robot': pet(emoji('robot', SIZE), { feet: 0x8f8a9e }),
  'Pet/2102_Lucky': pet(joined('grinning-cat', ['coin', 170, 270, 104]), { feet: 0xd9a441 }),
  'Pet/2103_Archer': pet(joined('robot', ['bow-and-arrow', 190, 262, 170]), { feet: 0x7d4533 }),
  'Pet/1001_Ninja': pet(emoji('ninja', SIZE), { feet: 0x321b41 }),
  'Pet/1002_Panda': pet(emoji('panda', SIZE), { feet: 0x3d3a4a }),
  'Pet/1003_Phoenix': pet(emoji('phoenix-bird', SIZE), { flies: 50 }),
  'Pet/1004_Owl': pet(emoji('owl', SIZE), { flies: 30 }),
  'Pet/1005_Mushroom': pet(emoji('mushroom', SIZE), { feet: 0xf3ad61 }),
  'Pet/1006_Fox': fox(),
});
