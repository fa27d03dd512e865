import type { Color } from '../../src/engine/look/color.ts';
import { type AssetTable, mixedAssetTable } from '../asset-table.ts';
import { at, css, type Drawing, draw } from '../pictures/draw/drawing.ts';
import { halo } from '../pictures/draw/glow.ts';
import { type EmojiLook, emoji } from '../pictures/draw/symbols.ts';
import { node, views } from '../views/kit/node.ts';
import { creature } from './kit/creature.ts';
import { type AnimationPlan, type FigurePlan, figures, figureView, footBox } from './kit/figure.ts';
import { float, type Move, sequence, sway, together } from './kit/moves.ts';

/** The battle shows characters at about a third of this size. */
const SIZE = 400;
const fine = (drawing: Drawing): Drawing => ({ ...drawing, density: 1.25 });
/** Outline of large drawings, thinner than usual. */
const RIM = 0.7;
const large = (name: string, look: EmojiLook = {}): Drawing => emoji(name, SIZE, { rim: RIM, ...look });

// Parts of the drawing, as indices of its shapes. Each keeps its position in the drawing
const FIST = [17, 21];
const STAFF = [18];
const ORB = [19, 20];
const whole = { y: SIZE / 2 + SIZE * 0.1 };
/** Hand and weapon turn around the shoulder. */
const shoulder = [SIZE * 0.16, -SIZE * 0.2] as const;

/** The arm swings back, then forward. The battle starts this a third of a second in, when the arm is at its highest. */
const strike: Move = sequence(
  [0.33, (t) => ({ angle: 22 * Math.sin((t * Math.PI) / 2) })],
  [0.12, (t) => ({ angle: 22 - 62 * t })],
  [0.25, (t) => ({ angle: -40 * (1 - t) ** 2 })],
);

const armAnimations = (part: string): Record<string, AnimationPlan> => ({
  idle: { seconds: 1.2, moves: { [part]: float(4) } },
  walk: { seconds: 0.6, moves: { [part]: together(float(7, 2), sway(3)) } },
  atk: { seconds: 0.7, moves: { [part]: strike } },
  show: { seconds: 2.4, moves: { [part]: together(float(12), sway(4)) } },
});

const arm = (part: string, drawing: Drawing): FigurePlan => ({
  width: SIZE,
  height: SIZE,
  parts: { [part]: { ...whole, drawing, pivot: shoulder } },
  animations: armAnimations(part),
});

function body(drawing: Drawing, feet: Color): FigurePlan {
  const plan = creature(fine(drawing), { feet });
  const { idle, walk } = plan.animations;
  return { ...plan, animations: { idle: idle!, walk: { ...walk!, seconds: 0.6 } }, view: undefined };
}

/** A character. Body and hand are separate figures, so that the weapon can be drawn between them. */
function hero(name: string, drawing: Drawing, feet: Color, hand: Drawing): AssetTable {
  const path = `Role/${name}`;
  const parts = figures('resources', {
    [`${path}/body`]: body(drawing, feet),
    [`${path}/hand`]: arm('hand', hand),
  });
  const view = views('resources', {
    [path]: node('', footBox({ width: SIZE, height: SIZE * 1.05 }), [
      figureView(`resources:${path}/body`, 'body'),
      figureView(`resources:${path}/hand`, 'hand'),
    ]),
  });
  return mixedAssetTable('resources', [...parts.sources, ...view.sources]);
}

const WRINKLES = 16;

/** The drawing of an old magician, without wrinkles and with brown hair. */
export function youngMage(size: number, look: EmojiLook = {}): Drawing {
  const drawing = emoji('woman-mage', size, { ...look, without: [...(look.without ?? []), WRINKLES] });
  return { ...drawing, svg: drawing.svg.replaceAll('#d3d3d3', '#a5562f').replaceAll('#9b9b9b', '#7d4533') };
}

/** Parts of a new player's character, to be drawn on top of each other. */
export function mageParts(size: number) {
  const part = (...only: number[]) => emoji('woman-mage', size, { rim: RIM, only });
  return {
    body: youngMage(size, { rim: RIM, without: [...FIST, ...STAFF, ...ORB] }),
    staff: part(...STAFF, ...ORB),
    hand: part(...FIST),
  };
}

const fist = (skin?: Color): Drawing => {
  const drawing = fine(large('woman-mage', { only: FIST }));
  return skin === undefined ? drawing : { ...drawing, svg: drawing.svg.replaceAll('#ffc83d', css(skin)) };
};

const apprenticeParts = mageParts(SIZE);
export const apprentice = hero('9001_Mage', apprenticeParts.body, 0x0074ba, fine(apprenticeParts.hand));
export const astronaut = hero('9002_Astronaut', large('woman-astronaut'), 0xd3d3d3, fist(0xe6e6e6));
export const elf = hero('9003_Elf', large('woman-elf'), 0x7d4533, fist());
export const count = hero('9004_Vampire', large('man-vampire'), 0x321b41, fist());

/** The magician's staff, with another colour and another thing at its top. */
function staff(wood: Color, top: string, glow: Color): Drawing {
  const pole = large('woman-mage', { only: STAFF });
  const [x, y] = [SIZE * 0.79, SIZE * 0.2];
  const shine = at(halo(glow, 170, 0.8), x, y);
  const svg = shine + pole.svg.replaceAll(/fill="#\w+"/g, `fill="${css(wood)}"`) + at(emoji(top, 104), x, y);
  return draw(SIZE, SIZE, svg, { density: 1.25 });
}

export const staffs = {
  '4001_Mage': fine(apprenticeParts.staff),
  '4002_Star': staff(0x8a63d2, 'glowing-star', 0xffe27a),
  '4003_Flame': staff(0x5b2a22, 'fire', 0xff7a1f),
  '4004_Frost': staff(0xa9dcf5, 'snowflake', 0x46b8ff),
};

/** A square picture of a character with a staff in its hand. */
export function withStaff(who: string, name: keyof typeof staffs): Drawing {
  return draw(SIZE, SIZE, large(who).svg + staffs[name].svg + fist().svg);
}

/** Position of the staff in a character's drawing. Shown alone, it is centred. */
const STAFF_BOX = { left: 56, bottom: 90, width: 120, height: 315 };

function weapon(drawing: Drawing): FigurePlan {
  const { left, bottom, width, height } = STAFF_BOX;
  const box = { width, height, anchorX: -left / width, anchorY: -bottom / height };
  return { ...arm('staff', drawing), view: (figure) => ({ ...figureView(figure), ...box }) };
}

export const weapons = figures(
  'resources',
  Object.fromEntries(
    Object.entries(staffs).map(([name, drawing]) => [`Role/Weapon/${name}`, weapon(drawing)]),
  ),
);
