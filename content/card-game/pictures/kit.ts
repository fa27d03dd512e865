/*
 * Draws the interface pictures of the card game and gathers them in one exported set: buttons,
 * panels, bars, tiles, card parts and icons. Small helpers return SVG strings or finished
 * drawings, and strings are joined from back to front, so a later shape covers an earlier one.
 * Colour tables from the style become keys, by name for buttons and by number for tiles, cards,
 * diamonds and races. The set is built while the module loads, so the constant helpers have to
 * stand above it.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import {
  at,
  boxed,
  type Drawing,
  draw,
  folder,
  gradient,
  layers,
  pictures,
  plain,
} from '../../pictures/draw/drawing.ts';
import { box, circle, frame, goldenTile, line, path } from '../../pictures/draw/shapes.ts';
import { emoji, sign, silhouette } from '../../pictures/draw/symbols.ts';
import { darker, lighter, palette } from '../../style.ts';
import { maskAt } from '../figures/asleep.ts';
import { buttonColors, cardRarities, morning, races, rarities } from '../style.ts';
import {
  band,
  bottomBar,
  button,
  filling,
  groove,
  key,
  knob,
  mount,
  pill,
  sheet,
  tile,
} from './draw/paper.ts';

/**
 * Here rim is a colour, as in the options of pill and sheet, whereas the rim option of emoji is a
 * number.
 */
const { ink, paper, paperDeep, paperEdge, rim, teal, tealLight, tealDeep, gold } = morning;

/**
 * Keeps the names of a record and replaces each value by what make returns. An entry gold with its
 * colour thus becomes gold with a button in that colour, and a new button colour gets its picture
 * without a change here.
 */
const mapped = <In, Out>(record: Readonly<Record<string, In>>, make: (value: In) => Out) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, make(value)]));

/**
 * Strokes the same path twice, wide in ink and narrow in colour. Both widths follow the size: at
 * 76 they are about 20.5 and 10.6, which leaves a border of almost 5 on either side.
 */
const inked = (d: string, size: number, color: Color = 0xffffff): Drawing =>
  draw(size, size, line(d, ink, size * 0.27) + line(d, color, size * 0.14));

/**
 * A rounded arrowhead on the 84 canvas of the back button. With flip 1 the points are 54, 26 and
 * 54, 58 and 26, 42, so it points left; -1 mirrors it around x 42. With 0 it would collapse to a
 * narrow sliver.
 */
const triangle = (flip: number): Drawing => {
  const d = `M${42 + 12 * flip} 26 V58 L${42 - 16 * flip} 42 Z`;
  // The fill is needed because the white stroke covers only a band along the edge. Outside the
  // path, white reaches 3.5 and ink 7.
  return draw(84, 84, line(d, ink, 14) + line(d, 0xffffff, 7) + path(d, 0xffffff));
};

/**
 * Kept in a constant because the switched-off star is a silhouette of this very drawing, so both
 * have the same outline and size.
 */
const star = emoji('star', 56, { rim: 1.4 });

/** One of the diamonds at a card's lower edge. */
const diamond = (color: Color): Drawing => {
  // The corners stay 2 away from the canvas edge, room for the outer half of the stroke of 4.
  const d = 'M17 2 L32 17 L17 32 L2 17 Z';
  // The right half is painted over the first tint, and a small translucent diamond comes last,
  // which gives the look of facets.
  return draw(
    34,
    34,
    line(d, darker(color, 0.55), 4) +
      path(d, lighter(color, 0.78)) +
      path('M17 2 L32 17 L17 32 Z', lighter(color, 0.45)) +
      path('M17 5 L24 17 L17 29 L10 17 Z', 0xffffff, 0.75),
  );
};

/**
 * The order has to match races in the style: races[0] gets the first sign and the key race1. A
 * longer list of races needs more signs here, because the lookup by index is marked as never
 * undefined and the type check wouldn't notice a gap.
 */
const raceSigns = ['three-leaves', 'moon', 'cog', 'big-wave'] as const;

/**
 * Shrinking discs leave an ink ring of 2.5 and a white ring of 3 around the coloured disc, and the
 * sign is centred at 24, 24.
 */
const raceBadge = (color: Color, name: string): Drawing =>
  draw(
    48,
    48,
    circle(24, 24, 23, ink) +
      circle(24, 24, 20.5, 0xffffff) +
      circle(24, 24, 17.5, color) +
      at(sign(name, 27, 0xffffff), 24, 24),
  );

/** The background of a card: a coloured frame, and rays behind the figure. */
function cardBack(color: Color): Drawing {
  // The empty place for a card has the same 184 by 262, so either fits the same spot. The list of
  // card rarities is cut at its first entry, so card/1 belongs to cardRarities[1].
  const [width, height] = [184, 262];
  // The height gives up 8 instead of 4 to make room for the shadow: the card ends at y 256, and
  // its shadow, 4 lower, at 260.
  const shape = { x: 2, y: 2, width: width - 4, height: height - 8, radius: 20 };
  // This area of 160 by 234 is repeated as plain numbers in the clip path below, so both have to
  // change together.
  const field = { x: 12, y: 12, width: width - 24, height: height - 28, radius: 12 };
  const face = gradient([
    [0, lighter(color, 0.3)],
    [1, lighter(color, 0.78)],
  ]);
  // Twelve beams with gaps of equal angle between them: a beam starts every 30 degrees and is 15
  // wide.
  const beams = Array.from({ length: 12 }, (_, i) => {
    // Angles are counted in half turns. For i = 3 the pair is 0.5 and 0.583, which is 90 to 105
    // degrees.
    const [a, b] = [i / 6, (i + 0.5) / 6].map((turn) => turn * Math.PI);
    // A length of 260 from the centre 92, 140 reaches past the field's farthest corner, about 151
    // away, so the clip path decides where the beams end.
    const end = (angle: number) => `${92 + 260 * Math.cos(angle)} ${140 + 260 * Math.sin(angle)}`;
    return `M92 140 L${end(a!)} L${end(b!)} Z`;
  });
  // An id counts for a whole SVG document. With the colour in it, cards of different colours don't
  // share one.
  const clip = `card-face-${color}`;
  // The insets 0, 3.5 and 6 on one shape leave two rings around the coloured frame. The gradient's
  // definition has to be part of the string, because the paint only refers to it.
  const svg =
    box({ ...shape, y: 6 }, plain(palette.shade), 0, 0.25) +
    box(shape, plain(darker(color, 0.62))) +
    box(shape, plain(lighter(color, 0.55)), 3.5) +
    box(shape, plain(color), 6) +
    box(field, plain(darker(color, 0.55)), -1.5) +
    `<clipPath id="${clip}"><rect x="12" y="12" width="160" height="234" rx="11"/></clipPath>` +
    `<g clip-path="url(#${clip})">${face.defs}<rect width="${width}" height="${height}" fill="${face.paint}"/>` +
    `${path(beams.join(' '), 0xffffff, 0.3)}</g>`;
  return draw(width, height, svg, { density: 1.6 });
}

/** The field for a card's name. */
function cardFoot(): Drawing {
  // The upper edge is an arch: it starts at y 16 on both sides and rises to 8 in the middle. The
  // width of 160 is that of the field in the card's background.
  const d = 'M0 16 Q80 0 160 16 V66 Q160 77 149 77 H11 Q0 77 0 66 Z';
  const fill = gradient([
    [0, 0xffffff],
    [1, paperDeep],
  ]);
  // Only the arch gets a line, which repeats the first part of the path, so a change to the curve
  // has to be made in both.
  return draw(
    160,
    78,
    `${fill.defs}<path d="${d}" fill="${fill.paint}"/>${line('M0 16 Q80 0 160 16', morning.textTeal, 2.5, 0.8)}`,
    { density: 1.6 },
  );
}

/**
 * The shadow has the radius of the ink disc and lies 3 lower, ending at y 91 of 92.
 */
const medal = (): Drawing =>
  draw(
    92,
    92,
    circle(46, 49, 42, palette.shade, 0.2) +
      circle(46, 46, 42, ink) +
      circle(46, 46, 38, gold) +
      circle(46, 46, 32, 0xd7efe9) +
      circle(46, 46, 29.5, 0xeefaf4),
  );

/**
 * The fill ends in the paper colour, which also fills the separate tail. Change both together, or
 * the tail will stand out from the bubble.
 */
const bubble = (): Drawing =>
  sheet({ rim: ink, line: 0xffffff, fill: [0xffffff, paper], radius: 22, shadow: 4 });

/** Pictures of the view kit (`content/card-game/views/kit`). */
export const kit = pictures('card-game', {
  ...folder('btn/', {
    ...mapped(buttonColors, (color) => button(color)),
    back: layers(knob(buttonColors.gold, 84), triangle(1)),
    help: layers(knob(buttonColors.blue, 76), sign('help', 46, 0xffffff, ink)),
    left: layers(knob(buttonColors.gold, 76), inked('M45 21 L29 34 L45 47', 76)),
    right: layers(knob(buttonColors.gold, 76), inked('M31 21 L47 34 L31 47', 76)),
    plus: layers(knob(buttonColors.green, 60), inked('M30 18 V36 M21 27 H39', 60)),
    close: layers(knob(buttonColors.coral, 76), inked('M28 24 L48 44 M48 24 L28 44', 76)),
  }),
  ...folder('panel/', {
    paper: sheet(),
    /** Background of rows and cards. */
    card: sheet({
      rim: paperEdge,
      rimWidth: 3,
      line: 0xffffff,
      radius: 22,
      shadow: 4,
      fill: [0xfffdf8, 0xfef0d9],
    }),
    /** The same for the chosen or next one. */
    next: sheet({
      rim: 0xd97a12,
      rimWidth: 5,
      line: 0xffe58a,
      radius: 22,
      shadow: 4,
      fill: [0xfffbe6, 0xffe9a6],
    }),
    well: sheet({
      rim: 0xcfa271,
      rimWidth: 3,
      line: 0xe9c79a,
      lineWidth: 2,
      radius: 20,
      shadow: 0,
      fill: [0xf2d9b2, 0xf6e2c0],
    }),
    /** Background of large buttons with pictures. */
    key: key({
      face: [0xfffdf8, 0xfff0d6],
      rim: ink,
      lip: 0xdcb98a,
      edge: 0xffffff,
      radius: 26,
      lipHeight: 12,
    }),
    /** Background of the home screen's largest button. */
    grand: key({
      face: [0xffd75a, 0xff9c33],
      rim: ink,
      lip: 0xb8421f,
      edge: 0xfff0a8,
      height: 150,
      radius: 32,
      rimWidth: 6,
      lipHeight: 16,
    }),
    grandTeal: key({
      face: [0x4fc3b5, 0x1d8f8d],
      rim: ink,
      lip: 0x0d4c58,
      edge: 0xa9efe0,
      height: 150,
      radius: 32,
      rimWidth: 6,
      lipHeight: 16,
    }),
    /** Frame around the chosen item. */
    chosen: draw(120, 120, frame(0xff9420), { slice: [40, 40, 40, 40] }),
    bubble: bubble(),
    /** Tail of a speech bubble. */
    tail: draw(
      40,
      34,
      line('M3 4 Q16 24 36 31 Q26 16 25 4', ink, 5) + path('M0 0 H25 V6 Q27 18 36 31 Q16 24 4 6 Z', paper),
    ),
    mount: mount(),
    shelf: bottomBar(),
    /** Caption below a picture, with a golden line above it. */
    caption: draw(
      40,
      62,
      box({ x: -4, y: 0, width: 48, height: 62, radius: 0 }, plain(gold)) +
        box({ x: -4, y: 4, width: 48, height: 60, radius: 0 }, plain(0x135a66)),
      { slice: [8, 8, 8, 8] },
    ),
    pill: pill(48),
    /** Field for the price on a button. */
    price: draw(52, 36, box({ x: 0, y: 0, width: 52, height: 36, radius: 18 }, plain(ink), 0, 0.5), {
      slice: [18, 0, 18, 0],
    }),
    /** Field for a total, with a golden line. */
    power: pill(64, { rim, line: gold }),
    /** Name plate below a figure. */
    plate: key({
      face: [0xffe9a0, 0xffb73c],
      rim: ink,
      lip: 0xc96a20,
      edge: 0xfff6cf,
      radius: 18,
      height: 72,
      lipHeight: 5,
    }),
    /** Background of a short text over pictures. */
    tag: sheet({
      rim: ink,
      rimWidth: 3,
      line: tealLight,
      lineWidth: 1.5,
      fill: [teal, tealDeep],
      radius: 14,
      shadow: 0,
    }),
    news: sheet({
      rim: ink,
      rimWidth: 3,
      line: 0xff9a82,
      lineWidth: 1.5,
      fill: [0xf8705c, 0xe2402f],
      radius: 14,
      shadow: 0,
    }),
    night: sheet({
      rim: ink,
      rimWidth: 3,
      line: 0x8069b8,
      lineWidth: 1.5,
      fill: [0x54417f, 0x36285c],
      radius: 14,
      shadow: 0,
    }),
  }),
  ...folder('band/', { teal: band(teal), blue: band(0x3a86cf), coral: band(0xe8694a) }),
  ...folder('bar/', {
    well: groove(36),
    teal: filling(tealLight, 28),
    gold: filling(0xffab27, 28),
    green: filling(0x62bd3d, 28),
    blue: filling(0x4aa9f0, 28),
    red: filling(0xef5b4a, 28),
  }),
  ...folder('tile/', Object.fromEntries(rarities.map((color, i) => [i, tile(color)]))),
  ...folder('card/', {
    ...Object.fromEntries(cardRarities.slice(1).map((color, i) => [i + 1, cardBack(color)])),
    foot: cardFoot(),
    ...Object.fromEntries(cardRarities.slice(1).map((color, i) => [`diamond${i + 1}`, diamond(color)])),
    ...Object.fromEntries(races.map((color, i) => [`race${i + 1}`, raceBadge(color, raceSigns[i]!)])),
    /** An empty place for a card. */
    empty: draw(
      184,
      262,
      `<rect x="5" y="5" width="174" height="250" rx="22" fill="#ffffff" fill-opacity="0.4" stroke="#2a7a5a" stroke-width="5" stroke-dasharray="20 13" stroke-linecap="round"/>`,
    ),
  }),
  ...folder('icon/', {
    star,
    'star-off': silhouette(star, 0xcdbb9c),
    dot: draw(
      34,
      34,
      circle(17, 17, 16.5, 0xffffff) + circle(17, 17, 13, 0xe8352b) + circle(13, 12, 4, 0xffffff, 0.55),
    ),
    heart: emoji('red-heart', 48),
    next: draw(
      44,
      36,
      line('M6 18 H34 M23 7 L35 18 L23 29', 0x2d6d22, 11) +
        line('M6 18 H34 M23 7 L35 18 L23 29', 0x62bd3d, 6),
    ),
    more: draw(20, 28, line('M5 5 L14 14 L5 23', teal, 5)),
    lock: emoji('locked', 48),
    power: emoji('crossed-swords', 56),
    clock: emoji('alarm-clock', 56),
    zzz: emoji('zzz', 84),
    /** A sleep mask for a figure's eyes. */
    mask: draw(176, 88, `<g transform="scale(8) translate(11 5.5)">${maskAt([0, 0, 9.6], 0x3b6ea5)}</g>`, {
      density: 1.5,
    }),
  }),
  'tab/chosen': goldenTile(),
  medal: medal(),
  /** The shadow below a figure. */
  shadow: draw(240, 56, `<ellipse cx="120" cy="28" rx="118" ry="26" fill="#5b4a2e" opacity="0.28"/>`, {
    density: 1,
  }),
  play: boxed(sign('play-button', 40), 40),
  line: draw(12, 4, box({ x: 0, y: 0, width: 12, height: 4, radius: 2 }, plain(0xdcb98a)), {
    slice: [3, 0, 3, 0],
  }),
});
