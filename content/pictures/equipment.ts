/*
 * Draws six pieces of equipment for each of ten grades and offers them both as small icons and as
 * large stickers. Small functions build the pieces from SVG paths or recoloured emojis and take
 * colours, so that one shape can serve several grades. `SETS` calls them while the module loads,
 * `PARTS` names its columns, and `all` joins the two into keyed drawings. Both exports read `all`,
 * so an icon and its large picture come from the same drawing.
 */
import type { Color } from '../../src/engine/look/color.ts';
import type { AssetTable } from '../asset-table.ts';
import { darker, lighter, palette } from '../style.ts';
import { solid } from './draw/building.ts';
import { at, css, type Drawing, draw, folder, pictures } from './draw/drawing.ts';
import { circle, ellipse, line, path } from './draw/shapes.ts';
import { sticker } from './draw/sticker.ts';
import { emoji, recoloured } from './draw/symbols.ts';

const { ink, gold } = palette;
/**
 * Equals the default size of `emoji`, so an emoji fills the canvas without scaling. The paths
 * below are written for 96, with the middle at 48, so another value here would not resize them.
 */
const SIZE = 96;
/**
 * The pieces are painted in the order given and a later one covers an earlier one, so callers list
 * what lies at the back first.
 */
const thing = (...svg: string[]): Drawing => draw(SIZE, SIZE, svg.join(''));
/**
 * Only fills written as hex colours change, each by its own brightness. White has brightness 1 and
 * becomes `lighter(color, 0.72)`, as (1 - 0.55) * 1.6 = 0.72. The dark outline is a stroke and
 * stays.
 */
const made = (name: string, color: Color): Drawing => recoloured(emoji(name), color);

// --- Heads

/** The cone of the new player's character, on a brim: the drawing alone would need a face below it. */
const pointedHat = thing(
  `<ellipse cx="48" cy="70" rx="43" ry="15" fill="#0074ba" stroke="${css(ink)}" stroke-width="3.4"/>`,
  at(emoji('woman-mage', 182, { only: [0, 1], rim: 0.53 }), 48, 95),
);

const strawHat = (color: Color) =>
  thing(
    solid('M4 68 Q30 50 48 18 Q66 50 92 68 Q48 88 4 68 Z', color, 7),
    line(
      'M48 22 V78 M48 22 Q32 54 20 74 M48 22 Q64 54 76 74 M18 62 Q48 74 78 62',
      darker(color, 0.4),
      3,
      0.7,
    ),
  );

/**
 * The feather comes first, so that the crown hides its lower end. The brim then covers the bottom
 * of the crown.
 */
const featherHat = (color: Color) =>
  thing(
    solid('M60 46 Q66 8 90 4 Q94 32 70 52 Z', 0xe8574a, 6),
    line('M64 48 Q74 28 86 12', 0xffc3b0, 3),
    solid('M20 62 Q18 30 44 28 Q70 28 76 58 Z', color, 7),
    solid('M4 66 Q40 50 92 60 Q76 82 40 80 Q14 78 4 66 Z', darker(color, 0.15), 7),
    line('M22 58 Q48 48 74 55', gold, 6),
  );

/**
 * The crest is painted before the shell, which hides its lower edge. The opening for the face is a
 * T: a bar 48 wide with a stem 12 wide.
 */
const helm = (color: Color, crest: Color) =>
  thing(
    solid('M42 26 Q40 4 62 6 Q86 10 88 34 Q74 22 56 28 Z', crest, 6),
    solid('M16 88 V46 Q18 20 48 20 Q78 20 80 46 V88 L60 80 H36 Z', color, 7),
    path('M24 48 H72 V56 H54 V78 H42 V56 H24 Z', ink),
    line('M28 36 Q36 27 46 27', 0xffffff, 5, 0.6),
  );

/**
 * Horns and eyes are mirrored about x = 48, so a point at x on one side needs its partner at 96 -
 * x: 22 pairs with 74, and 4 with 92. Change both sides together.
 */
const hornedHelm = (color: Color) =>
  thing(
    solid('M22 48 Q2 40 4 10 Q14 28 34 32 Z', 0xfff0cf, 6),
    solid('M74 48 Q94 40 92 10 Q82 28 62 32 Z', 0xfff0cf, 6),
    solid('M18 84 V52 Q20 26 48 26 Q76 26 78 52 V84 L62 72 H34 Z', color, 7),
    line('M30 48 q6 7 12 0 q6 7 12 0 q6 7 12 0 M36 38 q6 6 12 0 q6 6 12 0', darker(color, 0.4), 3),
    path('M26 58 H44 L40 66 H28 Z M70 58 H52 L56 66 H68 Z', ink),
  );

/**
 * The far side of the band is painted first, as half an ellipse: its ends are 76 apart, twice the
 * radius of 38. The near side then covers those ends, and the stone goes on top.
 */
const circlet = (color: Color) =>
  thing(
    line('M10 44 A38 17 0 0 1 86 44', ink, 15),
    line('M10 44 A38 17 0 0 1 86 44', darker(color, 0.3), 8),
    solid('M6 44 Q20 62 48 64 Q76 62 90 44 L88 58 Q74 76 48 78 Q22 76 8 58 Z', color, 7),
    line('M14 54 Q28 66 46 68', 0xffffff, 3, 0.8),
    solid('M48 34 L62 54 L48 80 L34 54 Z', 0x46d2f5, 6),
    path('M48 38 L58 54 L48 58 Z', 0xffffff, 0.6),
  );

const hood = (color: Color) =>
  thing(
    solid('M48 6 Q86 18 84 62 Q84 80 90 90 H6 Q12 80 12 62 Q10 18 48 6 Z', color, 7),
    path('M48 24 Q70 34 68 62 Q66 80 48 84 Q30 80 28 62 Q26 34 48 24 Z', 0x140d24),
    ellipse(39, 58, 4.5, 6, 0xd58aff),
    ellipse(57, 58, 4.5, 6, 0xd58aff),
  );

// --- Bodies

/** Surface patterns of armour. */
type Weave = 'plain' | 'rings' | 'scales' | 'laces' | 'cracks';

/**
 * Returns only the markings, without a background, so `cuirass` has to paint its body first.
 * `laces` and `cracks` have fixed colours and ignore `color`.
 */
function weave(kind: Weave, color: Color): string {
  const dark = darker(color, 0.38);
  if (kind === 'rings') {
    // Odd rows have one ring fewer and start 5 further right, half a step: row 0 has centres at 28
    // to 68, row 1 at 33 to 63. With the stroke a ring reaches 5.4 from its centre, so neighbours
    // 10 apart overlap slightly.
    const rows = [36, 46, 56, 66, 76].flatMap((y, row) =>
      Array.from({ length: 5 - (row % 2) }, (_, i) => [28 + i * 10 + (row % 2) * 5, y] as const),
    );
    return rows
      .map(
        ([x, y]) =>
          `<circle cx="${x}" cy="${y}" r="4.4" fill="none" stroke="${css(dark)}" stroke-width="2"/>`,
      )
      .join('');
  }
  if (kind === 'scales') {
    // The curves are relative, so four repeats join into a row 48 wide. Odd rows start at 20
    // instead of 26, half a scale to the side, which makes the rows interlock.
    const rows = [38, 50, 62, 74].map((y, row) => `M${row % 2 ? 20 : 26} ${y} ${'q6 9 12 0 '.repeat(4)}`);
    return line(rows.join(' '), dark, 3);
  }
  if (kind === 'laces') return line('M40 32 L56 44 M56 32 L40 44 M40 48 L56 60 M56 48 L40 60', 0xfff0cf, 4);
  if (kind === 'cracks')
    return line('M30 36 L42 50 L34 64 L48 82 M66 34 L58 48 L68 62 M42 50 L58 48', 0xffc04a, 4);
  // Every other kind has returned by now, so this is `plain`: a seam down the middle and the curve
  // of the chest.
  return line('M48 30 V80 M26 50 Q38 60 48 52 Q58 60 70 50', dark, 4);
}

/**
 * Shoulders go first, so that the body overlaps their inner edges. The trim follows the neck and
 * the hem and comes after the pattern, to stay unbroken where they meet.
 */
const cuirass = (color: Color, kind: Weave, trim: Color = lighter(color, 0.5)) =>
  thing(
    solid('M10 24 Q12 10 30 10 L34 34 Q22 44 8 40 Z', darker(color, 0.1), 6),
    solid('M86 24 Q84 10 66 10 L62 34 Q74 44 88 40 Z', darker(color, 0.1), 6),
    solid('M30 10 Q48 26 66 10 L76 22 Q72 44 78 60 L72 90 H24 L18 60 Q24 44 20 22 Z', color, 7),
    weave(kind, color),
    line('M31 12 Q48 27 65 12 M24 86 H72', trim, 5),
  );

// --- Legs

const trousers = (color: Color, plates?: Color) => {
  // Compares with `undefined` because black is the number 0, which a plain truth test would take
  // for no plates. The two knees are centred at x = 31 and x = 65.
  const knees =
    plates === undefined
      ? ''
      : [31, 65]
          .map((x) =>
            solid(`M${x - 10} 48 Q${x} 40 ${x + 10} 48 L${x + 7} 64 Q${x} 70 ${x - 7} 64 Z`, plates, 5),
          )
          .join('');
  return thing(made('jeans', color).svg, knees);
};

/**
 * The belt is painted last and covers the waist down to y = 22, where the pleats begin.
 */
const skirt = (color: Color, trim: Color) =>
  thing(
    solid('M28 14 H68 L90 80 Q48 96 6 80 Z', color, 7),
    line('M38 22 L26 84 M48 22 V88 M58 22 L70 84', darker(color, 0.35), 4),
    line('M12 76 Q48 90 84 76', trim, 6),
    solid('M26 10 H70 V22 H26 Z', trim, 5),
  );

// --- Necks: a chain and what hangs on it

const chain = (color: Color, pendant: Drawing | string) =>
  thing(
    line('M18 8 Q16 48 48 58 Q80 48 78 8', ink, 10),
    line('M18 8 Q16 48 48 58 Q80 48 78 8', color, 5),
    at(typeof pendant === 'string' ? emoji(pendant, 54, { rim: 1.6 }) : pendant, 48, 66),
  );

/**
 * Pendants drawn here use a box of 54, the size `chain` also asks for when it gets the name of an
 * emoji, so both kinds hang alike.
 */
const fang = draw(
  54,
  54,
  solid('M14 6 H40 Q40 34 22 50 Q18 26 14 6 Z', 0xfff0cf, 6) + line('M16 12 H38', gold, 6),
);
/**
 * Full discs from the largest to the smallest. Each leaves a ring of the one below visible, 4 wide
 * for the dark rim, so the order matters.
 */
const woodDisc = draw(
  54,
  54,
  circle(27, 27, 24, ink) +
    circle(27, 27, 20, 0xb9763f) +
    circle(27, 27, 12, 0xd89a5c) +
    circle(27, 27, 5, 0x8a5230),
);

/**
 * Two arcs between the same end points enclose the crescent. The ends are about 42.4 apart, so SVG
 * widens the inner radius of 20 to half of that, about 21.2, and a smaller number there would
 * change nothing.
 */
const moon = draw(54, 54, solid('M20 4 A24 24 0 1 0 50 34 A20 20 0 0 1 20 4 Z', 0xffe27a, 6));

// --- Rings

const ringOf = (band: Color, stone: Color) =>
  thing(
    `<circle cx="48" cy="60" r="26" fill="none" stroke="${css(ink)}" stroke-width="19"/>`,
    `<circle cx="48" cy="60" r="26" fill="none" stroke="${css(band)}" stroke-width="12"/>`,
    line('M28 50 A24 24 0 0 1 36 39', 0xffffff, 5, 0.7),
    solid('M34 10 H62 L70 22 L48 42 L26 22 Z', stone, 6),
    path('M36 12 H50 L46 24 H29 Z', 0xffffff, 0.55),
  );

/** Equipment of each grade, in the order of the parts. Each picture fits the name in the tables. */
const SETS: readonly (readonly Drawing[])[] = [
  [
    pointedHat,
    made('coat', 0x4a8fd0),
    trousers(0x6f8fc0),
    chain(0xb98b5e, woodDisc),
    ringOf(0xd08a4a, 0xb9763f),
    made('thong-sandal', 0xd9b36a),
  ],
  [
    strawHat(0xe0b868),
    made('coat', 0xc09a68),
    trousers(0xa8845a),
    chain(0xb98b5e, 'compass'),
    ringOf(0xc9a06a, 0x6cc644),
    made('hiking-boot', 0xb07c48),
  ],
  [
    featherHat(0x5d9440),
    cuirass(0x9a6238, 'laces', 0x5d9440),
    trousers(0x5d8a4a),
    chain(0x8a5230, fang),
    ringOf(0xf2e4c4, 0x5d9440),
    made('hiking-boot', 0x6a9448),
  ],
  [
    helm(0xa3b2c8, 0xe8413c),
    cuirass(0xa3b2c8, 'plain', gold),
    trousers(0x7c8ca6, 0xb9c6da),
    chain(0x9fb0c6, 'shield'),
    ringOf(0x9fb0c6, 0xe8413c),
    made('hiking-boot', 0x9fb0c6),
  ],
  [
    circlet(0xdfeaf8),
    cuirass(0xc4d6ec, 'rings', 0x7fd8f5),
    trousers(0xa9c0dc, 0xe6f0fc),
    chain(0xdfeaf8, moon),
    ringOf(0xdfeaf8, 0x8fe3ff),
    made('hiking-boot', 0xc9dcf2),
  ],
  [
    helm(0x6a3a40, 0xff9a2e),
    cuirass(0x6a3a40, 'cracks', 0xff7a2e),
    trousers(0x7a3c3c, 0xe0532f),
    chain(0x6a3a40, 'fire'),
    ringOf(0x7a4046, 0xff6a2e),
    made('hiking-boot', 0xb5432f),
  ],
  [
    hornedHelm(0x3fa56a),
    cuirass(0x3fa56a, 'scales', gold),
    trousers(0x3c8a5c, 0x5cc486),
    chain(gold, fang),
    ringOf(0x3fa56a, 0xffc83d),
    made('hiking-boot', 0x3fa56a),
  ],
  [
    made('crown', 0xb08af5),
    made('martial-arts-uniform', 0x9a7ae8),
    skirt(0x8a6fe0, 0xffe27a),
    chain(0xc9b0ff, 'glowing-star'),
    ringOf(0xc9b0ff, 0xffe27a),
    made('hiking-boot', 0xa88af0),
  ],
  [
    hood(0x4a3a78),
    made('martial-arts-uniform', 0x5a4690),
    trousers(0x54438a, 0x8a5ac8),
    chain(0x6a52a8, 'nazar-amulet'),
    ringOf(0x54438a, 0xd58aff),
    made('hiking-boot', 0x5f4a98),
  ],
  [
    emoji('crown'),
    cuirass(0xffcf4a, 'plain', 0xffffff),
    skirt(0xfff0cf, 0xffc83d),
    chain(0xffcf4a, 'sun'),
    ringOf(0xffcf4a, 0xffffff),
    made('hiking-boot', 0xffcf4a),
  ],
];
/**
 * Must keep the order of the drawings within each row of `SETS`, as only the position links a
 * drawing to its part.
 */
const PARTS = ['head', 'body', 'legs', 'neck', 'ring', 'feet'];

/**
 * Grades count from 1 in the keys: the first drawing of the fourth row becomes `head4`. Inserting
 * a row therefore renumbers all the rows after it.
 */
const all = Object.fromEntries(
  SETS.flatMap((set, grade) => set.map((drawing, part) => [`${PARTS[part]}${grade + 1}`, drawing])),
);

export const equipment = pictures('resources', folder('Textures/EquipIcon/', all));

/** Large pictures for the detail panel. Each has a page of its own, as a screen shows only one. */
export const shown: AssetTable[] = Object.entries(all).map(([name, drawing]) =>
  pictures('resources', { [`Textures/EquipImage/${name}`]: sticker(drawing, 260) }),
);
