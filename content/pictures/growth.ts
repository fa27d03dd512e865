/*
 * Draws the interface pictures for the screens where things are upgraded: the pedestal and its
 * light, empty slots, badges, arrows, and icons of parts, attributes and tabs. Helpers with
 * several steps or uses come first, and the exported table calls them once while the module loads.
 * Outlines are mostly made by painting a shape in ink and then a smaller or thinner copy over it,
 * so the order of the pieces matters throughout. Tab icons also pass through `twoStates`, which
 * adds the dull copies.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter, mix, palette } from '../style.ts';
import { at, boxed, type Drawing, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { box, circle, ellipse, line, path } from './draw/shapes.ts';
import { emoji, recoloured, sign, silhouette } from './draw/symbols.ts';

const { ink, gold, night, nightEdge, shade } = palette;

/** Each picture twice: `NAME` for the selected tab, and a dull `NAME-off` for the others. */
export const twoStates = (things: Record<string, Drawing>): Record<string, Drawing> =>
  Object.fromEntries(
    Object.entries(things).flatMap(([name, thing]) => [
      [name, thing],
      [`${name}-off`, recoloured(thing, 0xb79a86)],
    ]),
  );

/** The pedestal on which workshop screens show their subject. */
function stage(): Drawing {
  // Dark at both ends and light in the middle, which makes the flat side of the drum look round.
  const stone = gradient(
    [
      [0, 0x8b7aa8],
      [0.5, 0xc9bddc],
      [1, 0x8b7aa8],
    ],
    'right',
  );
  const disc = (y: number, rx: number, ry: number, color: Color) => ellipse(180, y, rx, ry, color);
  // The lower edge is half an ellipse: its ends at 12 and 348 are 336 apart, twice the radius of
  // 168. The straight upper edge at y = 44 disappears under the discs centred at that height.
  const drum = 'M12 44 V74 A168 38 0 0 0 348 74 V44 Z';
  // Painted from the ground up: shadow, side of the drum, gold line, then the top as ever smaller
  // discs. Each disc leaves a ring of the previous one visible.
  const svg =
    ellipse(180, 88, 178, 36, shade, 0.4) +
    line(drum, ink, 9) +
    `${stone.defs}<path d="${drum}" fill="${stone.paint}"/>` +
    line('M14 64 A166 38 0 0 0 346 64', gold, 6) +
    disc(44, 172, 42, ink) +
    disc(44, 168, 38, 0xe6dcf2) +
    disc(44, 146, 31, gold) +
    disc(44, 140, 28.5, 0xb9a9d2) +
    disc(40, 96, 17, 0xfff3c4);
  return draw(360, 128, svg, { density: 1.25 });
}

/** Light that rises from the pedestal. */
function light(): Drawing {
  // The third number of a stop is its opacity, so the light is strongest at the bottom, where it
  // meets the pedestal, and fades out upwards.
  const fill = gradient([
    [0, 0xfff3c4, 0],
    [1, 0xfff3c4, 0.6],
  ]);
  // The beam is 320 wide at the top and 180 at the bottom, from x = 70 to x = 250, with a curved
  // lower edge to suit the round pedestal.
  const svg = `${fill.defs}<path d="M0 0 H320 L250 330 Q160 356 70 330 Z" fill="${fill.paint}"/>`;
  return draw(320, 350, svg, { density: 0.6 });
}

/** Silhouettes for empty slots, by part of the equipment from 2; the first is a hat. */
const PARTS = ['coat', 'jeans', 'prayer-beads', 'ring', 'hiking-boot'];
/**
 * Shared by the hat, which comes from `sign`, and the silhouettes of the other parts, so that all
 * six match although they come from two icon sets.
 */
const PART_SHADE = mix(nightEdge, night, 0.2);

const hollow = (size: number, radius: number): Drawing => {
  // One unit of margin on each side, so the box is `size - 2` wide. For the round slot that is 94
  // with a radius of 47, exactly half, which turns the square into a circle.
  const shape = { x: 1, y: 1, width: size - 2, height: size - 2, radius };
  const inner = gradient([
    [0, darker(night, 0.35)],
    [1, lighter(night, 0.08)],
  ]);
  // The same box three times, further in by 0, 3 and 6: a ring of ink, a ring of the edge colour,
  // and the dark inside.
  return draw(size, size, box(shape, plain(ink)) + box(shape, plain(nightEdge), 3) + box(shape, inner, 6));
};

/**
 * The discs have radii of 21 and 18, which leaves a dark rim 3 wide around the colour.
 */
const badge = (color: Color, name: string): Drawing =>
  draw(44, 44, circle(22, 22, 21, ink) + circle(22, 22, 18, color) + at(sign(name, 27, 0xffffff), 22, 21.5));

/** A green corner with a tick, for something in use. */
function worn(): Drawing {
  // A diagonal strip across the upper left corner. The ink below it starts 4 earlier and ends 4
  // later on both axes, so a rim shows along the two slanted edges. Its far end at 66 lies outside
  // the canvas of 64 and is cut off.
  const band = 'M0 26 L26 0 H62 L0 62 Z';
  const tick = 'M17 26 L23 32 L33 17';
  return draw(
    64,
    64,
    path('M0 22 L22 0 H66 L0 66 Z', ink) +
      path(band, palette.green) +
      line(tick, ink, 10) +
      line(tick, 0xffffff, 5.5),
  );
}

/**
 * Open lines for arrows, each drawn twice by the table: a wide one in ink, then a narrower one in
 * colour. Widths of 17 and 10 leave a rim of 3.5 on each side.
 */
const STEP = 'M8 24 H44 M30 8 L48 24 L30 40';
const FALL = 'M20 8 V29 M9 20 L20 31 L31 20';

const rune = (): Drawing => {
  const slab = 'M26 8 H74 L88 30 V74 L70 92 H30 L12 74 V30 Z';
  const svg = line(slab, ink, 9) + path(slab, 0x7c7590) + path('M28 13 H72 L83 31 V50 H17 V31 Z', 0x9d96b2);
  // Inside the scaled group, so 50 is the middle here, unlike in `badge`, where positions are in
  // final units.
  const mark = at(sign('rune-stone', 56, 0x8fe3ff, 0x2a2545), 50, 50);
  // The result is 96 wide, and the tab for runes shows it at a scale of 0.75, which gives the 72
  // of the other tabs.
  return draw(96, 96, `<g transform="scale(0.96)">${svg}${mark}</g>`);
};

/** Pictures of the screens on which the player upgrades the character, equipment and partners. */
export const growth = pictures('ui', {
  ...folder('growth/', {
    stage: stage(),
    light: light(),
    /** Empty slots: for equipment, and for a skill or partner. */
    slot: hollow(112, 18),
    'slot-round': hollow(96, 47),
    'slot-gem': layers(
      hollow(84, 14),
      draw(
        60,
        60,
        line('M30 8 L52 22 L30 52 L8 22 Z M8 22 H52 M30 8 V52', nightEdge, 4) +
          path('M8 22 H52 L30 52 Z', nightEdge, 0.25),
      ),
    ),
    add: draw(
      64,
      64,
      line('M32 14 V50 M14 32 H50', ink, 17, 0.5) + line('M32 14 V50 M14 32 H50', 0xfff4dc, 9),
    ),
    /** Covers something that is locked. */
    closed: layers(
      draw(112, 112, box({ x: 0, y: 0, width: 112, height: 112, radius: 18 }, plain(shade), 0, 0.6)),
      emoji('locked', 50),
    ),
    block: draw(40, 40, box({ x: 0, y: 0, width: 40, height: 40, radius: 17 }, plain(shade), 0, 0.55), {
      slice: [18, 18, 18, 18],
    }),
    lock: badge(palette.red, 'padlock'),
    unlock: badge(0x8f86a3, 'padlock-open'),
    worn: worn(),
    /** An arrow from a present value to the next one. */
    next: draw(56, 48, line(STEP, ink, 17) + line(STEP, 0x8be25c, 10)),
    worse: draw(40, 40, line(FALL, ink, 13) + line(FALL, 0xff6b57, 7)),
    power: emoji('crossed-swords', 56),
    glow: halo(gold, 260, 0.8),
  }),
  ...folder(
    'growth/part/',
    Object.fromEntries(
      [
        // From the other icon set, whose silhouettes of hats look like bottles.
        sign('pointy-hat', 76, PART_SHADE),
        ...PARTS.map((name) => silhouette(emoji(name, 76, { rim: 0 }), PART_SHADE)),
      ].map((shade, i) => [i + 1, shade]),
    ),
  ),
  ...folder('growth/attribute/', {
    attack: emoji('dagger', 48),
    life: emoji('red-heart', 48),
    defence: emoji('shield', 48),
    speed: emoji('dashing-away', 48),
    critical: emoji('bullseye', 48),
    luck: emoji('four-leaf-clover', 48),
    wall: emoji('brick', 48),
  }),
  ...folder(
    'growth/tab/',
    twoStates({
      bag: emoji('backpack', 72),
      equipment: emoji('crossed-swords', 72),
      gem: emoji('gem-stone', 72),
      rune: boxed(rune(), 72, 72, { scale: 0.75 }),
      strengthen: emoji('hammer', 72),
      quality: emoji('glowing-star', 72),
      level: emoji('flexed-biceps', 72),
      decompose: emoji('recycling-symbol', 72),
      merge: emoji('alembic', 72),
      skin: emoji('artist-palette', 72),
      skill: emoji('crystal-ball', 72),
      task: emoji('clipboard', 72),
      partner: emoji('panda', 72),
      wall: emoji('brick', 72),
      weapon: emoji('magic-wand', 72),
      core: emoji('robot', 72),
    }),
  ),
});
