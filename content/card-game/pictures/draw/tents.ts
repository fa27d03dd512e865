/*
 * Builds still pictures for a camp as strings of SVG: a sleeper's head, a sleeping bag, a tent, a
 * ring of stones with logs, and a flame. The functions work out coordinates from a few sizes, join
 * the pieces and hand the string to `draw` together with the picture's size. Pieces that come
 * later in a string cover earlier ones, so the order of the sums decides what lies in front.
 * Outlines come from a wide ink stroke under a fill, which hides the stroke's inner half.
 * `sleepyHead` is a building block for both the bag and the tent.
 */
import type { Color } from '../../../../src/engine/look/color.ts';
import { at, type Drawing, draw, gradient } from '../../../pictures/draw/drawing.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter, mix } from '../../../style.ts';
import { morning } from '../../style.ts';

const { ink } = morning;

/**
 * Strokes the outline first and fills the same path over it, so a rim of 7 shows about 3.5 outside
 * the shape. `face.defs` has to stay in the string, as the fill refers to the gradient in it.
 */
const shaded = (d: string, color: Color, rim = 7): string => {
  const face = gradient([
    [0, lighter(color, 0.22)],
    [1, darker(color, 0.1)],
  ]);
  return `${line(d, ink, rim)}${face.defs}<path d="${d}" fill="${face.paint}"/>`;
};

/** A sleep mask for a head of this size, whose middle is at 0, 0. */
const mask = (size: number, color: Color): string => {
  // Half the mask's width and height. A head of 72 gives about 23.8 and 9.4, and the curves below
  // bulge slightly beyond that.
  const [w, h] = [size * 0.33, size * 0.13];
  const cloth = `M${-w} ${-h} Q0 ${-h * 1.5} ${w} ${-h} Q${w * 1.12} ${h} ${w * 0.5} ${h} Q${w * 0.16} ${h} 0 ${h * 0.2} Q${-w * 0.16} ${h} ${-w * 0.5} ${h} Q${-w * 1.12} ${h} ${-w} ${-h} Z`;
  // Two closed eyelids, mirrored around 0: one runs from -0.72 to -0.28 of `w`, the other from
  // 0.28 to 0.72.
  const lids = `M${-w * 0.72} 0 q${w * 0.22} ${h * 0.6} ${w * 0.44} 0 M${w * 0.28} 0 q${w * 0.22} ${h * 0.6} ${w * 0.44} 0`;
  return line(cloth, ink, size * 0.05) + path(cloth, color) + line(lids, 0xffffff, size * 0.025, 0.9);
};

/** A head with a sleep mask. */
export const sleepyHead = (name: string, size: number, color: Color): Drawing =>
  draw(
    size,
    size,
    at(emoji(name, size, { rim: 0.9 }), size / 2, size / 2) +
      `<g transform="translate(${size / 2} ${size * 0.5})">${mask(size, color)}</g>`,
  );

/** A sleeping bag. Only the sleeper's head is visible. */
export function sleepingBag(name: string, color: Color, length = 190): Drawing {
  // `length` is the width of the whole picture, not of the cloth, which begins near x = 58 and
  // ends 6 before the right edge. The height is fixed, so only the right end moves with the
  // length.
  const [width, height] = [length, 104];
  const bag = `M58 16 H${width - 34} Q${width - 6} 18 ${width - 6} 52 Q${width - 6} 88 ${width - 34} 90 H58 Q42 52 58 16 Z`;
  // One seam per 30 units of cloth. A length of 190 gives 90 / 30 = 3 seams at x = 92, 122 and
  // 152. Very short bags get none, since `Array.from` treats a negative length as 0.
  const seams = Array.from(
    { length: Math.round((width - 100) / 30) },
    (_, i) => `M${92 + i * 30} 19 q9 34 0 68`,
  );
  // From back to front: shadow, pillow, bag, seams, sheen, hem, head. The hem is stroked twice
  // along the bag's open end, 14 wide in ink and 8 in a light colour, which leaves 3 of ink on
  // both sides. The head comes last because it spans x = 6 to 78 before it is turned and so
  // overlaps the hem.
  const svg =
    ellipse(width / 2, 92, width * 0.47, 11, 0x3f5a2a, 0.28) +
    shaded('M6 30 Q4 22 14 22 H60 Q70 22 68 32 V76 Q70 86 60 86 H14 Q4 86 6 76 Z', 0xfff4e0, 6) +
    shaded(bag, color, 7) +
    line(seams.join(' '), darker(color, 0.28), 4, 0.7) +
    line(`M76 24 H${width - 40}`, 0xffffff, 5, 0.35) +
    line('M60 18 Q46 52 60 88', ink, 14) +
    line('M60 18 Q46 52 60 88', lighter(color, 0.55), 8) +
    at(sleepyHead(name, 72, darker(color, 0.3)), 42, 46, { turn: -12 });
  return draw(width, height, svg, { density: 1.5 });
}

/**
 * Measures of the cloth alone: `width` at the foot and `height` from tip to foot. The finished
 * picture is larger, as it also holds ropes, poles and shadow.
 */
export interface TentLook {
  width: number;
  height: number;
  color: Color;
  /** An animal with a sleep mask that looks out of the tent. */
  guest?: string;
  /**
   * Replaces the crossed poles with a mast and a flag of this colour, and makes the picture 42
   * taller. The code compares with `undefined`, so black, which is 0, still counts as a flag.
   */
  flag?: Color;
  /** Adds a patch. */
  isMended?: boolean;
}

/** A tent, seen from the front. */
export function tent({ width, height, color, guest, flag, isMended = false }: TentLook): Drawing {
  // Space beside the cloth for the ropes. Their pegs stand 18 outside the wall, which leaves 8 to
  // the picture's edge.
  const side = 26;
  const top = flag === undefined ? 20 : 62;
  // The middle line and the ground, on which the shapes below are based. A tent of 200 by 150
  // without a flag has x = 126 and foot = 170, in a picture of 252 by 196.
  const [x, foot] = [side + width / 2, top + height];
  const half = width / 2;
  // The sides sag inwards because their control points lie at only 0.36 of the half width, 62
  // percent of the way down. `stripe` repeats both factors so that its edges follow the same sag;
  // change them together.
  const wall = `M${x} ${top} Q${x + half * 0.36} ${top + height * 0.62} ${x + half} ${foot} Q${x} ${foot + 13} ${x - half} ${foot} Q${x - half * 0.36} ${top + height * 0.62} ${x} ${top} Z`;
  const pale = mix(color, 0xfff6e4, 0.78);
  // Takes fractions of the half width, where 1 is the wall's edge and negative values lie on the
  // left. At a width of 200, 0.34 to 0.62 covers 34 to 62 right of the middle at the foot. The
  // stripe reaches below the cloth and relies on the clip path to trim it.
  const stripe = (from: number, to: number) =>
    path(
      `M${x} ${top} Q${x + half * from * 0.36} ${top + height * 0.62} ${x + half * from} ${foot + 12} H${x + half * to} Q${x + half * to * 0.36} ${top + height * 0.62} ${x} ${top} Z`,
      pale,
      0.92,
    );
  // Half the door's width at the ground: 40 for a tent of 200, so the door is 80 wide there.
  const gap = width * 0.2;
  const door = `M${x} ${top + height * 0.3} Q${x + gap * 0.5} ${top + height * 0.72} ${x + gap} ${foot + 8} H${x - gap} Q${x - gap * 0.5} ${top + height * 0.72} ${x} ${top + height * 0.3} Z`;
  // A door flap folded outwards, from the door's edge to 1.75 times `gap`. The sign `to` mirrors
  // it: 1 is right, -1 is left.
  const flap = (to: 1 | -1) =>
    shaded(
      `M${x} ${top + height * 0.3} Q${x + to * gap * 0.5} ${top + height * 0.72} ${x + to * gap} ${foot + 8} L${x + to * gap * 1.75} ${foot + 4} Q${x + to * gap * 1.5} ${top + height * 0.74} ${x} ${top + height * 0.3} Z`,
      lighter(color, 0.3),
      5,
    );
  const inside = gradient([
    [0, 0x3a2245],
    [1, 0x7a4a4a],
  ]);
  const id = `tent-${width}-${color}`;
  const rope = (to: 1 | -1) => {
    const peg = x + to * (half + 18);
    return (
      line(`M${x} ${top + 4} L${peg} ${foot + 4}`, ink, 3.5, 0.75) +
      line(`M${peg - 4 * to} ${foot - 4} l${6 * to} 14`, 0x7a4a2c, 6)
    );
  };
  // Both variants reach a little below the tip, where the wall is drawn over them, so no loose
  // ends show. The mast ends at y = 6, within the 62 units that `top` keeps free for it.
  const pole =
    flag === undefined
      ? line(
          `M${x - 8} ${top - 12} L${x + 6} ${top + 8} M${x + 8} ${top - 12} L${x - 6} ${top + 8}`,
          ink,
          8,
        ) +
        line(
          `M${x - 8} ${top - 12} L${x + 6} ${top + 8} M${x + 8} ${top - 12} L${x - 6} ${top + 8}`,
          0xa9703f,
          3.5,
        )
      : line(`M${x} ${top + 4} V6`, ink, 8) +
        line(`M${x} ${top + 4} V6`, 0xa9703f, 3.5) +
        shaded(`M${x + 3} 7 q18 -6 30 3 t26 2 v24 q-14 8 -26 0 t-30 -2 Z`, flag, 6);
  const patch = isMended
    ? `<g transform="translate(${x + half * 0.5} ${top + height * 0.78}) rotate(14)">${line('M-13 -11 H13 V11 H-13 Z', ink, 4)}${path('M-13 -11 H13 V11 H-13 Z', 0xf6c25a)}${line('M-9 -11 v-5 M0 -11 v-5 M9 -11 v-5 M-9 11 v5 M0 11 v5 M9 11 v5', 0xffffff, 2.5)}</g>`
    : '';
  // The guest must come after the dark inside and before the flaps, so that it sits in the doorway
  // with the flaps in front. Its size of 1.75 times `gap` is a bit less than the door's width at
  // the ground: 70 against 80 for a tent of 200. An empty name leaves the tent empty.
  const svg =
    ellipse(x, foot + 8, half * 1.08, height * 0.09, 0x3f5a2a, 0.3) +
    rope(-1) +
    rope(1) +
    pole +
    shaded(wall, color, 8) +
    `<clipPath id="${id}"><path d="${wall}"/></clipPath><g clip-path="url(#${id})">${stripe(0.34, 0.62)}${stripe(-0.34, -0.62)}${line(wall, 0xffffff, 6, 0.3)}</g>` +
    line(door, ink, 6) +
    `${inside.defs}<path d="${door}" fill="${inside.paint}"/>` +
    (guest ? at(sleepyHead(guest, gap * 1.75, 0x3d6fb0), x, foot - gap * 0.62) : '') +
    flap(-1) +
    flap(1) +
    patch;
  return draw(width + 2 * side, foot + 26, svg, { density: 1.4 });
}

/** The logs and stones of a campfire. Its flames are pictures of their own, because they move. */
export function hearth(): Drawing {
  // Thirteen stones on a flat ellipse around 90, 62, with radii of 13, 15 and 17 in turn.
  const stones = Array.from({ length: 13 }, (_, i) => {
    const angle = (2 * Math.PI * i) / 13;
    return [90 + 74 * Math.cos(angle), 62 + 32 * Math.sin(angle), 13 + (i % 3) * 2] as const;
  });
  const stone = ([x, y, r]: (typeof stones)[number]) =>
    ellipse(x, y, r + 3.5, r * 0.8 + 3.5, ink) +
    ellipse(x, y, r, r * 0.8, 0xa9a6b8) +
    ellipse(x - 3, y - 4, r * 0.55, r * 0.3, 0xd9d6e4);
  const log = (d: string) => line(d, ink, 25) + line(d, 0x8a552f, 17) + line(d, 0xb97c48, 5, 0.7);
  // Splits the ring at its middle height so that the fire can be drawn between the halves. Stone 0
  // has y = 62 exactly and counts as a front one, which makes seven in front and six behind.
  const behind = stones.filter(([, y]) => y < 62);
  const before = stones.filter(([, y]) => y >= 62);
  const svg =
    ellipse(90, 68, 88, 38, 0x3f5a2a, 0.25) +
    behind.map(stone).join('') +
    ellipse(90, 62, 60, 24, 0x4a3340) +
    ellipse(90, 62, 46, 17, 0xff8a3a, 0.75) +
    log('M52 72 L122 46') +
    log('M128 72 L58 46') +
    circle(52, 72, 9, 0xe7bd86) +
    circle(128, 72, 9, 0xe7bd86) +
    before.map(stone).join('');
  return draw(180, 112, svg, { density: 1.5 });
}

/**
 * `grow` moves the tip sideways and changes neither height nor foot: 1 puts it at x = 56, -1 at x
 * = 44. Calls with different values give frames that share their base.
 */
export function flame(grow: number): Drawing {
  const tongue = (wide: number, high: number) =>
    `M50 112 Q${50 - wide} 108 ${50 - wide} 78 Q${50 - wide} 56 ${50 - wide * 0.35} 46 Q${50 - wide * 0.5} 64 ${50 - wide * 0.1} 66 Q${50 - wide * 0.2} 34 ${50 + 6 * grow} ${112 - high} Q${50 + wide * 0.35} 44 ${50 + wide * 0.45} 62 Q${50 + wide * 0.7} 58 ${50 + wide * 0.7} 50 Q${50 + wide * 1.1} 70 ${50 + wide} 86 Q${50 + wide} 108 50 112 Z`;
  const outer = tongue(38, 104);
  // The inner flames are the outer shape, scaled around its foot at 50, 112. The tips therefore
  // lie at y = 8, about 41 and about 70, while the bases stay together.
  const svg =
    line(outer, ink, 8) +
    path(outer, 0xff7a2e) +
    `<g transform="translate(50 112) scale(0.72 0.68) translate(-50 -112)">${path(outer, 0xffb22e)}</g>` +
    `<g transform="translate(50 112) scale(0.42 0.4) translate(-50 -112)">${path(outer, 0xfff2a0)}</g>`;
  return draw(100, 120, svg, { density: 1.5 });
}
