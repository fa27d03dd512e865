/*
 * Draws the pictures of gems and runes, their small slot icons, and the icons and numbers of
 * equipment slots. Most stones follow one recipe: a thick dark line along an outline, the same
 * outline filled over it, a highlight, and often a symbol on top. Tables in this module give the
 * shapes, colours and symbols, while the lists of gems and runes decide which skill gems and runes
 * are drawn. All of it is joined into one asset table when the module loads, so a missing symbol
 * stops the loading.
 */
import { darker, lighter, palette, QUALITIES, qualityColor } from '../style.ts';
import { allGems } from '../tables/growth/gems.ts';
import { allRunes } from '../tables/growth/runes.ts';
import { digits } from './draw/digits.ts';
import { at, type Drawing, draw, folder, pictures } from './draw/drawing.ts';
import { circle, line, path, tile } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';
import { skillColor, skillSigns } from './skills.ts';

const { ink } = palette;

/** A cut gem in one colour. `shape` is its outline in a box of 100. */
function stone(shape: string, color: number, size = 96): Drawing {
  // The facets have fixed places in the box of 100 and do not depend on `shape`. Only their tones
  // follow `color`.
  const facets =
    path('M50 12 L70 38 L30 38 Z', lighter(color, 0.6), 0.75) +
    path('M30 38 L70 38 L50 82 Z', lighter(color, 0.25), 0.8) +
    path('M70 38 L84 44 L50 82 Z', darker(color, 0.25), 0.6);
  // The line of width 9 goes first and the fill then hides its inner half, which leaves a rim of
  // 4.5 outside the shape.
  const svg = line(shape, ink, 9) + path(shape, color) + facets + line('M32 24 L24 36', 0xffffff, 4, 0.8);
  // Everything shrinks together, the rim too: at size 36 the scale is 0.36 and the rim of 4.5
  // becomes about 1.6.
  return draw(size, size, `<g transform="scale(${size / 100})">${svg}</g>`);
}

/**
 * The keys become file names and are also the names that `cutGem` accepts. Two outlines are used
 * again elsewhere: `attack` for the small slot icons and `heal` for the gems of single skills, so
 * a change to them shows there as well. `as const` keeps each entry a pair, so that unpacking
 * gives a string and a number.
 */
const CUTS = {
  attack: ['M50 8 L88 42 L50 92 L12 42 Z', 0xe8413c],
  life: ['M50 10 L84 28 L84 68 L50 90 L16 68 L16 28 Z', 0x3fbf4f],
  speed: ['M50 8 L74 30 L86 62 L50 92 L14 62 L26 30 Z', 0xf2b32c],
  crit: ['M30 10 H70 L90 36 L50 92 L10 36 Z', 0xb054e8],
  luck: ['M50 8 L80 22 L92 52 L72 84 L28 84 L8 52 L20 22 Z', 0x26c4c4],
  rage: ['M50 8 L92 50 L50 92 L8 50 Z', 0xe83c8c],
  boss: ['M50 6 L66 34 L94 40 L74 62 L78 92 L50 78 L22 92 L26 62 L6 40 L34 34 Z', 0xe8962e],
  heal: ['M50 90 C4 56 10 14 34 14 C44 14 50 24 50 24 C50 24 56 14 66 14 C90 14 96 56 50 90 Z', 0x5ed07a],
} as const;

/** An ordinary gem, for larger pictures. */
export function cutGem(cut: keyof typeof CUTS, size: number): Drawing {
  const [shape, color] = CUTS[cut];
  return stone(shape, color, size);
}

/** Gems that strengthen the skills of a nature show its symbol. Gems for a single skill show that skill's symbol. */
const HEARTS = {
  wind: [0x35a98f, 'tornado'],
  fire: [0xe2532b, 'flame'],
  lightning: [0x7b52d6, 'heavy-lightning'],
  ice: [0x2f8be0, 'snowflake-2'],
  physical: [0xc98a1e, 'punch'],
} as const;

const heart = (color: number, name: string): Drawing => {
  // A circle as a single arc. It ends at 49.9 instead of 50 because SVG leaves out an arc whose
  // start and end are the same point; `Z` closes the tiny gap.
  const round = 'M50 8 A42 42 0 1 1 49.9 8 Z';
  const back =
    line(round, ink, 9) +
    path(round, color) +
    path('M50 14 A36 36 0 0 0 14 50 H86 A36 36 0 0 0 50 14 Z', 0xffffff, 0.25);
  // The back is drawn in a box of 100 and scaled to 96. The symbol stands outside that group, so
  // its size and position are in final units, where 48 is the middle.
  return draw(
    96,
    96,
    `<g transform="scale(0.96)">${back}</g>${at(sign(name, 58, 0xffffff, darker(color, 0.6)), 48, 48)}`,
  );
};

/** Rare gems show what they do on a cut stone, by their `icon`. */
const RARE = {
  wallShield: [0x3f8fd6, 'checked-shield'],
  bloodUpWhenKillBoss: [0xe0a020, 'trophy'],
  extraAttackWhenAttack: [0xe2632b, 'fast-forward-button'],
  damageUpWhenAddNewSkill: [0x9a55d8, 'rally-the-troops'],
  extraDamageWhenFirstDamage: [0xd8443c, 'punch-blast'],
  bloodUpWhenSkillUp: [0x45b35a, 'card-pick'],
  transProbabilityWhenDamage: [0x6a5ae0, 'magic-portal'],
  seckillProbabilityWhenDamage: [0x5b5468, 'death-skull'],
  hitProbability: [0xe0503c, 'bullseye'],
  badStateFramesUp: [0x26a8a8, 'hourglass'],
  damageUpWhenAnimalBloodPercent70: [0xc8406c, 'overkill'],
  critUpWhenAnimalBloodFull: [0xb054e8, 'quick-slash'],
  repelDistanceUp: [0x6f8f2a, 'push'],
  battleDamageUpPreWave5: [0xe8962e, 'sunrise'],
  damageUpWhenWallBloodPercent30: [0x9c4a2c, 'broken-wall'],
  damageWhenAnimalAttack: [0x4f9a3c, 'porcupine'],
  resistDamageWhenBloodPercent25: [0x2f7fc0, 'energy-shield'],
} as const;

function cutStone(color: number, name: string): Drawing {
  const shape = 'M30 8 H70 L92 30 V70 L70 92 H30 L8 70 V30 Z';
  const back = line(shape, ink, 9) + path(shape, color);
  // Covers the upper bevel only: its corners are the four top corners of the octagon, between y =
  // 8 and y = 30.
  const shine = path('M30 8 H70 L92 30 H8 Z', 0xffffff, 0.3);
  return draw(
    96,
    96,
    `<g transform="scale(0.96)">${back}${shine}</g>${at(sign(name, 60, 0xffffff, darker(color, 0.6)), 48, 48)}`,
  );
}

/** The symbol of a skill on a heart-shaped gem, to tell it from the skill's own icon. */
function skillHeart(color: number, name: string): Drawing {
  const shape = CUTS.heal[0];
  const back = line(shape, ink, 9) + path(shape, color);
  const shine = line('M18 42 Q18 24 32 22', 0xffffff, 5, 0.75);
  // The symbol is smaller than on the other stones and sits 2 above the middle, as the heart
  // narrows towards its lower tip.
  return draw(
    96,
    96,
    `<g transform="scale(0.96)">${back}${shine}</g>${at(sign(name, 50, 0xffffff, darker(color, 0.6)), 48, 46)}`,
  );
}

/**
 * Keyed by the number of the skill, so several gems for one skill share an entry. The export puts
 * `heart` back in front of the number.
 */
const hearts = Object.fromEntries(
  allGems
    .filter(({ icon }) => icon.startsWith('heart'))
    .map(({ icon }) => {
      // `heart12` gives 12. The rest of the name has to be a number with an entry in `skillSigns`;
      // without one, the search for the symbol throws.
      const skill = Number(icon.slice('heart'.length));
      return [skill, skillHeart(skillColor(skill), skillSigns[skill]!)];
    }),
);

/** Symbols of runes, by their effect on bullets. */
const RUNES: Record<string, string> = {
  power: 'punch-blast',
  haste: 'fast-arrow',
  size: 'expand',
  flight: 'feathered-wing',
  repel: 'push',
  twin: 'double-shot',
  pierce: 'arrow-wings',
  burn: 'burning-embers',
  freeze: 'snowflake-2',
  stun: 'heavy-lightning',
  slow: 'snail',
  bleed: 'bleeding-wound',
  super: 'burning-meteor',
  spray: 'arrow-cluster',
  lance: 'supersonic-arrow',
  bounce: 'bouncing-spring',
};

/** Colours of runes, by their slot. */
const GLOWS = [
  0xffe27a, 0x9dffa0, 0x8fe3ff, 0xff9ed8, 0xffb169, 0xd3b0ff, 0xff8f80, 0x7ff0d2, 0xffffff, 0xc8e86a,
];

const rune = (name: string, color: number): Drawing => {
  const slab = 'M26 8 H74 L88 30 V74 L70 92 H30 L12 74 V30 Z';
  const back = line(slab, ink, 9) + path(slab, 0x7c7590) + path('M28 13 H72 L83 31 V50 H17 V31 Z', 0x9d96b2);
  // The sign is 96 wide and shrinks to about 56. Moved by 22, its middle lies at 22 + 28 = 50, the
  // centre of the slab's box.
  const mark = `<g transform="translate(22 22) scale(0.583)">${sign(name, 96, color, darker(color, 0.75)).svg}</g>`;
  return draw(96, 96, `<g transform="scale(0.96)">${back}${mark}</g>`);
};

/** Parts of the equipment, from 1. */
const PARTS = ['top-hat', 'coat', 'jeans', 'prayer-beads', 'ring', 'hiking-boot'];

/** A small circle with the level or number of a slot. */
const numbered = (number: number): [string, Drawing] => [
  `lv${number}`,
  draw(
    40,
    40,
    circle(20, 20, 19, ink) +
      circle(20, 20, 16, 0x6a5acd) +
      digits(String(number), 20, 20, 17, 0xffffff, ink),
  ),
];

/**
 * Every number up to 10, then steps of five up to 50. Numbers between those, such as 12, get no
 * picture here.
 */
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25, 30, 35, 40, 45, 50];

/**
 * Makes one entry for each quality, with the quality appended to `stem` and its colour passed to
 * `drawing`.
 */
const byQuality = (stem: string, drawing: (color: number) => Drawing): Record<string, Drawing> =>
  Object.fromEntries(QUALITIES.map((quality) => [`${stem}${quality}`, drawing(qualityColor(quality))]));

/**
 * Cuts, hearts, rare gems and runes share one folder, and in a spread a later key replaces an
 * equal earlier one, so their names must differ. Runes pick their colour with `slot - 1`, so slots
 * run from 1 to 10, the length of `GLOWS`. Among the part icons, `1` is a hat while `lv1` is the
 * circle with the number 1.
 */
export const gems = pictures('resources', {
  ...folder(
    'Textures/GemIcon/',
    Object.fromEntries(Object.entries(CUTS).map(([name, [shape, color]]) => [name, stone(shape, color)])),
  ),
  ...folder(
    'Textures/GemIcon/',
    Object.fromEntries(Object.entries(HEARTS).map(([name, [color, mark]]) => [name, heart(color, mark)])),
  ),
  ...folder(
    'Textures/GemIcon/',
    Object.fromEntries(Object.entries(RARE).map(([name, [color, mark]]) => [name, cutStone(color, mark)])),
  ),
  ...folder('Textures/GemIcon/heart', hearts),
  ...folder(
    'Textures/GemIcon/',
    Object.fromEntries(
      allRunes.map(({ sign, slot }) => [`${sign}${slot}`, rune(RUNES[sign]!, GLOWS[slot - 1]!)]),
    ),
  ),
  ...folder('Textures/GemIcon/MiniIcon/', {
    /** An empty slot. */
    pic_setgems_0: draw(36, 36, circle(18, 18, 15, ink, 0.55) + circle(18, 18, 11, 0xffffff, 0.12)),
    ...byQuality('pic_setgems_', (color) => stone(CUTS.attack[0], color, 36)),
  }),
  ...folder(
    'Textures/GemIcon/PartBg/',
    byQuality('pic_icon_small_equipment_di', (color) => tile(color, 44, 12)),
  ),
  ...folder('Textures/GemIcon/PartIcon/', {
    ...Object.fromEntries(PARTS.map((name, i) => [i + 1, emoji(name, 40)])),
    ...Object.fromEntries(SLOTS.map(numbered)),
  }),
});
