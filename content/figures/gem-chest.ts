/*
 * Draws a chest that jumps with its lid shut and then opens, and a separate beam of light. `piece`
 * cuts each bit of SVG to a box and turns it into a part that is placed relative to the chest's
 * foot. The parts of both states are in the figure all the time, and the one animation hides or
 * shows them at the moment given by `SHUT`. Skins exchange only drawings, so a part must be cut to
 * the same box in each colour and quality.
 */
import { lightOfQuality } from '../../src/config/quality-lights.ts';
import type { Color } from '../../src/engine/look/color.ts';
import { mixedAssetTable } from '../asset-table.ts';
import { at, draw, type Fill, gradient, pictures, plain } from '../pictures/draw/drawing.ts';
import { halo } from '../pictures/draw/glow.ts';
import { box, circle, ellipse, line, path } from '../pictures/draw/shapes.ts';
import { cutGem } from '../pictures/gems.ts';
import { darker, lighter, palette, QUALITIES } from '../style.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { type Move, sequence, still, together } from './kit/moves.ts';

const { ink } = palette;
const PURPLE = 0xb45ad6;
const BLUE = 0x4f8fd6;
const BRASS = 0xe08d24;
const painted = (color: Color) =>
  gradient([
    [0, lighter(color, 0.28)],
    [1, darker(color, 0.24)],
  ]);
const brass = gradient([
  [0, 0xffeda6],
  [0.55, 0xffc34a],
  [1, BRASS],
]);
const shaded = (color: Color) =>
  gradient([
    [0, darker(color, 0.72)],
    [1, darker(color, 0.5)],
  ]);

/**
 * A part of the chest, drawn around its foot with y pointing down, and cut to this box. It moves around the foot, or
 * around another height.
 */
function piece(svg: string, left: number, top: number, right: number, bottom: number, pivotY = 0): PartPlan {
  const [width, height] = [right - left, bottom - top];
  // The middle of the box, with y turned to point up. The open lid's box from -326 to -168 gives y
  // 247, and its `pivotY` of 176 gives a pivot of 176 - 247 = -71, which is the lid's lower edge.
  const [x, y] = [(left + right) / 2, -(top + bottom) / 2];
  const drawing = draw(width, height, `<g transform="translate(${-left} ${-top})">${svg}</g>`, {
    density: 1.4,
  });
  return { drawing, x, y, pivot: [-x, pivotY - y] };
}

/**
 * The fill comes after the ink and covers the inner part of the line, so the outline shows only
 * outside the shape.
 */
const filled = (shape: string, { defs, paint: fill }: Fill, rim = 14) =>
  `${line(shape, ink, rim)}${defs}<path d="${shape}" fill="${fill}"/>`;

const bar = (x: number, y: number, width: number, height: number, radius = 8): string => {
  const shape = { x, y, width, height, radius };
  return box(shape, plain(ink)) + box(shape, brass, 6);
};
const rivet = (x: number, y: number) =>
  circle(x, y, 6, darker(BRASS, 0.35)) + circle(x - 1, y - 1.5, 4, 0xfff3c4);

/**
 * The straps reach from -122 to -78 and from 78 to 122, so their middles are at -100 and 100,
 * where the rivets sit. Both lids must fit this trunk, and the closed one has its straps at the
 * same x.
 */
const trunk = (color: Color) =>
  filled('M-164 -146 H164 L154 -18 Q152 0 134 0 H-134 Q-152 0 -154 -18 Z', painted(color)) +
  line('M-150 -74 H150 M-146 -36 H146', darker(color, 0.5), 5, 0.45) +
  path('M-150 -112 H150 L149 -100 H-149 Z', 0xffffff, 0.18) +
  bar(-122, -140, 44, 140) +
  bar(78, -140, 44, 140) +
  [-100, 100].map((x) => rivet(x, -84) + rivet(x, -26)).join('');

const lock = (() => {
  const plate = { x: -34, y: -166, width: 68, height: 76, radius: 22 };
  const hole = circle(0, -134, 11, ink) + path('M-5 -130 h10 l5 24 h-20 Z', ink);
  return box(plate, plain(ink)) + box(plate, brass, 7) + hole;
})();

const closedLid = (color: Color) =>
  filled('M-168 -152 V-186 Q-168 -284 -76 -284 H76 Q168 -284 168 -186 V-152 Z', painted(color)) +
  path(
    'M-142 -214 Q-132 -262 -76 -264 H76 Q120 -264 134 -232 Q110 -250 70 -250 H-70 Q-122 -250 -142 -214 Z',
    0xffffff,
    0.4,
  ) +
  bar(-122, -284, 44, 134) +
  bar(78, -284, 44, 134) +
  bar(-178, -172, 356, 34, 12);

/**
 * The brass shape is the lid's edge, and the smaller, darker one on top of it shows the lid's
 * inner side.
 */
const openLid = (color: Color) =>
  filled('M-160 -176 V-236 Q-160 -316 -70 -316 H70 Q160 -316 160 -236 V-176 Z', brass) +
  filled('M-128 -176 V-226 Q-128 -284 -62 -284 H62 Q128 -284 128 -226 V-176 Z', shaded(color), 9) +
  [-1, 1].map((side) => rivet(144 * side, -206) + rivet(112 * side, -298)).join('');

/**
 * Later gems cover earlier ones, so the one in the middle comes last.
 */
const heap = (
  [
    ['heal', -118, -172, 62, -14],
    ['attack', 112, -172, 64, 12],
    ['luck', -62, -184, 70, 8],
    ['crit', 58, -186, 72, -8],
    ['life', 0, -182, 66, 4],
  ] as const
)
  .map(([cut, x, y, size, turn]) => at(cutGem(cut, size), x, y, { turn }))
  .join('');

/** The light of the best gem inside, in the open chest. */
function inside(quality: number): PartPlan {
  const color = lightOfQuality(quality);
  const mouth = { x: -166, y: -196, width: 332, height: 66, radius: 20 };
  const svg =
    at(halo(color, 300, 1), 0, -176, { scale: 0.8, scaleX: 0.84 }) +
    box(mouth, plain(ink)) +
    box(mouth, plain(color), 8);
  return piece(svg, -168, -276, 168, -128);
}

/** The same light in the gap below the lid. */
function gap(quality: number): PartPlan {
  const color = lightOfQuality(quality);
  // Three boxes on top of each other, each with a larger inset: the light's colour at the edge, a
  // lighter tone, then white in the middle.
  const slit = (inset: number, fill: Color) =>
    box({ x: -160, y: -192, width: 320, height: 60, radius: 6 }, plain(fill), inset);
  return piece(slit(0, color) + slit(7, lighter(color, 0.55)) + slit(15, 0xffffff), -162, -194, 162, -130);
}

/** The painted parts. */
const wood = (color: Color) => ({
  openLid: piece(openLid(color), -170, -326, 170, -168, 176),
  trunk: piece(trunk(color), -174, -156, 174, 8),
  closedLid: piece(closedLid(color), -182, -294, 182, -134),
});
const purple = wood(PURPLE);
/**
 * Only the drawings, as skins replace nothing else. Positions and pivots stay those of the purple
 * parts, which works because `wood` uses the same boxes for both colours.
 */
const blue = Object.fromEntries(Object.entries(wood(BLUE)).map(([name, { drawing }]) => [name, drawing]));

const lit = (quality: number) => ({ inside: inside(quality).drawing, gap: gap(quality).drawing });

const wiggle = (side: 1 | -1): PartPlan => {
  const arcs = 'M206 -210 q16 22 4 46 M234 -230 q24 34 4 82';
  const svg = `<g transform="scale(${side} 1)">${line(arcs, 0xfff3c4, 8, 0.85)}</g>`;
  // For the left side the bounds are swapped as well as negated, as `piece` needs the smaller one
  // first. Otherwise the width would be negative.
  return side > 0 ? piece(svg, 200, -236, 260, -140) : piece(svg, -260, -236, -200, -140);
};

/** Share of the animation after which the lid swings open. */
const SHUT = 0.72;
/**
 * The two shares make up the whole animation: of 0.6 seconds, the chest is shut for 0.432 and open
 * for 0.168.
 */
const OPEN = 1 - SHUT;

/** The closed chest jumps twice. */
const jump: Move = (t) => ({
  y: 30 * Math.abs(Math.sin(2 * Math.PI * t)),
  angle: 3.5 * Math.sin(4 * Math.PI * t),
});
/**
 * Squeezes to 0.92 halfway and returns to 1. It starts at 1 and the jump ends at height 0, so the
 * trunk passes from one to the other without a jolt.
 */
const settle: Move = (t) => ({ scaleY: 1 - 0.08 * Math.sin(Math.PI * t) });
const hidden: Move = () => ({ alpha: 0 });
/**
 * Three pulses, from invisible back to invisible, so nothing blinks when `hidden` takes over.
 */
const rattle: Move = (t) => ({ alpha: 0.5 - 0.5 * Math.cos(6 * Math.PI * t) });
const body = sequence([SHUT, jump], [OPEN, settle]);
/** The lid rattles above the gap. */
const lifted: Move = (t) => ({ y: 20 + 16 * Math.abs(Math.sin(5 * t)), angle: -2 * Math.sin(9 * t) });
/**
 * Starts at 0.2, overshoots to about 1.06 at t = 0.63, and the last term brings it back to exactly
 * 1 at the end.
 */
const swing: Move = (t) => ({ scaleY: Math.min(1.08, 0.2 + 1.4 * t) - 0.08 * Math.max(0, 2 * t - 1) });

/**
 * Trunk, rim, gap, closed lid and lock all contain `jump` while the chest is shut, so they stay
 * together, and `lifted` is added just for lid and lock. Without a skin, the chest is purple with
 * the light of quality 5.
 */
const chest: FigurePlan = {
  width: 360,
  height: 330,
  parts: {
    shadow: piece(ellipse(0, 2, 190, 20, palette.shade, 0.45), -192, -20, 192, 24),
    openLid: purple.openLid,
    inside: inside(5),
    heap: piece(heap, -156, -226, 156, -134),
    trunk: purple.trunk,
    gap: gap(5),
    rim: piece(bar(-178, -158, 356, 40, 12), -180, -160, 180, -116),
    closedLid: purple.closedLid,
    lock: piece(lock, -36, -168, 36, -88),
    left: wiggle(-1),
    right: wiggle(1),
  },
  isBrief: true,
  animations: {
    open: {
      seconds: 0.6,
      moves: {
        shadow: still,
        trunk: body,
        rim: body,
        openLid: sequence([SHUT, hidden], [OPEN, swing]),
        inside: sequence([SHUT, hidden], [OPEN, settle]),
        heap: sequence([SHUT, hidden], [OPEN, swing]),
        gap: sequence([SHUT, jump], [OPEN, hidden]),
        closedLid: sequence([SHUT, together(jump, lifted)], [OPEN, hidden]),
        lock: sequence([SHUT, together(jump, lifted)], [OPEN, settle]),
        left: sequence([SHUT, rattle], [OPEN, hidden]),
        right: sequence([SHUT, rattle], [OPEN, hidden]),
      },
    },
  },
  // The two pools have chests of their own.
  skins: Object.fromEntries(
    QUALITIES.flatMap((quality) => [
      [`purple${quality}`, lit(quality)],
      [`blue${quality}`, { ...blue, ...lit(quality) }],
    ]),
  ),
};

/** Light that shines up from the open chest. White, so that the node's colour decides. */
const beam = (() => {
  const fill = gradient([
    [0, 0xffffff, 0],
    [0.5, 0xffffff, 0.4],
    [1, 0xffffff, 0.95],
  ]);
  // Narrows from 530 at the top to 408 - 122 = 286 at the bottom.
  const svg = `${fill.defs}<path d="M0 0 H530 L408 550 H122 Z" fill="${fill.paint}"/>`;
  return pictures('ui', { 'draw/beam': draw(530, 550, svg, { density: 0.4 }) });
})();

export const gemChest = mixedAssetTable('ui', [
  ...figures('ui', { 'draw/chest': chest }).sources,
  ...beam.sources,
]);
