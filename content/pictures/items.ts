/*
 * Maps item ids to icons and registers them as textures: `items` holds the item icons, `heads` the
 * larger faces and frames. Most icons are an emoji, plain, recoloured or with a badge, while walls
 * and staffs are reduced from the figures of the game. Faces and frames come from functions of a
 * size, so the same tables serve several folders. Groups with regular ids, such as scrolls and
 * shards, are computed first and spread into the list; a later entry with the same id would
 * replace an earlier one.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { staffs, youngMage } from '../figures/heroes.ts';
import { wallLooks } from '../figures/walls.ts';
import { lighter, palette } from '../style.ts';
import { shardOf } from '../tables/ids.ts';
import { at, boxed, css, type Drawing, draw, folder, pictures } from './draw/drawing.ts';
import { emoji, recoloured, sign, withBadge } from './draw/symbols.ts';
import { skillSigns } from './skills.ts';

/** Colours of materials, from cheap to precious. */
const STUFFS = [0xb98b5e, 0x9fb0c6, 0xd2503c, 0xffcf4a] as const;

/**
 * Used twice: spread into `FACES` for the faces, and read again for the shards. An entry added
 * here therefore gets a face in each size and a shard icon, whose id comes from `shardOf`.
 */
const PARTNERS = {
  101010: 'ninja',
  101020: 'panda',
  101030: 'phoenix-bird',
  101040: 'owl',
  101050: 'mushroom',
  101060: 'fox',
};
/** Faces of characters, partners and monsters, by item id. */
const FACES = {
  ...PARTNERS,
  201010: 'man-zombie',
  201020: 'ewe',
  201030: 'wolf',
  201040: 'fly',
  201050: 'boar',
  201060: 'goblin',
  201070: 'bat',
  201080: 'frog',
  201090: 'spider',
  201100: 'ghost',
  201110: 'lobster',
  201120: 'crab',
  202010: 'jack-o-lantern',
  202020: 'gorilla',
  202030: 'ogre',
  202040: 'troll',
  202050: 'skull',
  203010: 'dragon',
  203020: 't-rex',
  203030: 'moai',
  905020: 'woman-astronaut',
  905030: 'woman-elf',
  905040: 'man-vampire',
};
/**
 * The mage is a drawn figure and not an emoji, so it can't be listed in `FACES`. The callers ask
 * for 96, 128 and 240.
 */
const faces = (size: number): Record<string, Drawing> => ({
  905010: youngMage(size),
  ...Object.fromEntries(Object.entries(FACES).map(([id, name]) => [id, emoji(name, size)])),
});

/** Shards show their partner and a puzzle piece. The lower right corner stays free for the count. */
const shards = Object.fromEntries(
  Object.entries(PARTNERS).map(([id, name]) => [
    shardOf(Number(id)),
    draw(96, 96, at(emoji(name, 84), 52, 50) + at(emoji('puzzle-piece', 46, { rim: 1.6 }), 23, 23)),
  ]),
);

/** A scroll or book with the symbol of the skill that it upgrades. */
function teaching(thing: string, skill: number, x = 46): Drawing {
  // The `!` only quiets the type check: each skill passed in needs an entry in `skillSigns`. The
  // default x suits the scroll, while the books pass 50 to shift the symbol to the right.
  const seal = sign(skillSigns[skill]!, 46, 0x7d3b2a);
  return draw(96, 96, emoji(thing).svg + at(seal, x, 50));
}

/**
 * Endings of item ids that also give the skill: 11 stands for item 3013011 and skill 10110, 25 for
 * item 3013025 and skill 10250. The list has gaps, as 19 and 24 are left out, so it can't be
 * replaced by a simple range.
 */
const SCROLLS = [11, 12, 13, 14, 15, 16, 17, 18, 20, 21, 22, 23, 25];
const scrolls = Object.fromEntries(
  SCROLLS.map((number) => [3013000 + number, teaching('scroll', 10000 + number * 10)]),
);

/**
 * Takes the first look of a wall, so each entry of `wallLooks` used here needs at least one.
 */
const wallIcon = (name: keyof typeof wallLooks): Drawing =>
  boxed(wallLooks[name][0]!, 96, 96, { scale: 0.86, x: 32 });
/**
 * The long staff is shrunk to about a third and turned by 35 degrees to lie diagonally in the
 * square. Scale, turn and offsets are tuned together, so changing one usually calls for the
 * others.
 */
const staffIcon = (name: keyof typeof staffs): Drawing =>
  boxed(staffs[name], 96, 96, { scale: 0.34, turn: 35, x: -36, y: -17 });

/** Head frames, each with a decoration on top. */
const RINGS = {
  4800000: [0xb98b5e, null],
  4800001: [0x8a63d2, 'glowing-star'],
  4800002: [0xe8b93a, 'dragon-face'],
} as const;

/**
 * All measures are shares of the size, so the small icon and the large frame look alike. The
 * widest stroke reaches 0.41 + 0.07 = 0.48 of the size from the middle, which stays just inside
 * the picture's 0.5. At 150 that is a radius of 72 within 75.
 */
function ring(size: number, color: Color, top: string | null): Drawing {
  const middle = size / 2;
  const r = size * 0.41;
  const round = (width: number, paint: Color) =>
    `<circle cx="${middle}" cy="${middle}" r="${r}" fill="none" stroke="${css(paint)}" stroke-width="${size * width}"/>`;
  // Three strokes on the same radius, from wide to narrow: each later one leaves the edges of the
  // one before visible. At 96 the ink shows for about 2 on either side of the colour.
  const band = round(0.14, palette.ink) + round(0.095, color) + round(0.03, lighter(color, 0.55));
  // A frame with null has no decoration and adds an empty string.
  const crown = top ? at(emoji(top, size * 0.28, { rim: 1.6 }), middle, size * 0.15) : '';
  return draw(size, size, band + crown);
}

const rings = (size: number): Record<string, Drawing> =>
  Object.fromEntries(Object.entries(RINGS).map(([id, [color, top]]) => [id, ring(size, color, top)]));

/** Icons of items, by the `icon` in `TableItem`. */
export const items = pictures('resources', {
  ...folder('Textures/ItemIcon/', {
    /** For items without a picture. */
    0: emoji('package'),
    999999: emoji('gem-stone'),
    999998: emoji('coin'),
    999997: emoji('high-voltage'),
    999994: withBadge('castle', 'glowing-star'),
    900001: emoji('glowing-star'),
    3012001: recoloured(emoji('crystal-ball'), 0x7ed957),
    3012002: emoji('crystal-ball'),
    3012003: withBadge('candle', 'sparkles'),
    3012006: emoji('thread'),
    3012011: emoji('meat-on-bone'),
    3012012: emoji('brick'),
    3012013: withBadge('world-map', 'castle'),
    3012014: withBadge('window', 'rainbow'),
    3012016: emoji('battery'),
    3013000: emoji('toolbox'),
    3013001: withBadge('military-medal', 'top-hat'),
    3013002: withBadge('yarn', 'running-shirt'),
    3013003: withBadge('leaf-fluttering-in-wind', 'jeans'),
    3013004: emoji('link'),
    3013005: emoji('ring'),
    3013006: withBadge('nut-and-bolt', 'hiking-boot'),
    3013007: withBadge('wood', 'magic-wand'),
    3013010: emoji('scroll'),
    ...scrolls,
    3014101: recoloured(emoji('wrapped-gift'), STUFFS[0]),
    3014102: recoloured(emoji('wrapped-gift'), STUFFS[1]),
    3014103: recoloured(emoji('wrapped-gift'), STUFFS[3]),
    anyEquip: withBadge('package', 'crossed-swords'),
    anyGem: withBadge('package', 'gem-stone'),
    anyRune: withBadge('package', 'crystal-ball'),
    3015001: withBadge('key', 'small-blue-diamond'),
    3015002: withBadge('old-key', 'gem-stone'),
    3015003: withBadge('ticket', 'bear'),
    3017001: withBadge('coin', 'four-leaf-clover'),
    3017002: withBadge('coin', 'military-medal'),
    3017003: withBadge('coin', 'hole'),
    3017004: withBadge('coin', 'castle'),
    3017005: withBadge('coin', 'crossed-swords'),
    3017006: withBadge('coin', 'trophy'),
    401010: teaching('orange-book', 20100, 50),
    401020: teaching('blue-book', 20140, 50),
    401030: teaching('green-book', 20150, 50),
    ...faces(96),
    ...shards,
    1901000: wallIcon('1901_Fence'),
    1901001: wallIcon('1902_Windmill'),
    1901002: wallIcon('1903_Iron'),
    2001000: emoji('robot'),
    2001001: withBadge('grinning-cat', 'coin'),
    2001002: withBadge('robot', 'bow-and-arrow'),
    4000000: staffIcon('4001_Mage'),
    4000001: staffIcon('4002_Star'),
    4000002: staffIcon('4003_Flame'),
    4000003: staffIcon('4004_Frost'),
    ...rings(96),
  }),
});

/** Larger pictures of players and their frames. */
export const heads = pictures('resources', {
  ...folder('Textures/HeadIcon/', faces(128)),
  ...folder('Textures/FrameIcon/', rings(150)),
  ...folder('Textures/Image/', faces(240)),
});
