/*
 * Draws icons for functions, activities, guilds and achievements, and files them by folder in one
 * set of resources. Most are a plain emoji or one with a badge; feat() and flag() compose the
 * richer ones from several layers. The arrow and the sparkles are made once at the top and shared
 * by the achievements as their second symbol.
 */
import { palette } from '../style.ts';
import { at, type Drawing, draw, folder, pictures } from './draw/drawing.ts';
import { halo, rays } from './draw/glow.ts';
import { line, path } from './draw/shapes.ts';
import { emoji, withBadge } from './draw/symbols.ts';

const rise = 'M48 80 V30 M20 54 L48 24 L76 54';
/**
 * The same arrow is drawn twice: the ink is 30 wide and the green 17, which leaves an outline of
 * 6.5 on both sides.
 */
const up = draw(96, 96, line(rise, palette.ink, 30) + line(rise, 0x8be25c, 17));
const sparkles = emoji('sparkles', 84);

/** An achievement: two symbols in front of light. */
function feat(thing: string, mark: Drawing): Drawing {
  const size = 300;
  const middle = size / 2;
  const sparks = [
    [52, 92, 34],
    [246, 66, 42],
    [70, 226, 28],
  ] as const;
  // Later parts cover earlier ones: rays, halo, stars, then the thing in the middle. The mark
  // comes last, down and to the right of the centre at 150, so it overlaps the thing and stays
  // whole.
  const svg =
    at(rays(palette.gold, size, 12), middle, middle, { alpha: 0.8 }) +
    at(halo(palette.gold, 250), middle, middle) +
    sparks.map(([x, y, width]) => at(emoji('star', width, { rim: 1.2 }), x, y)).join('') +
    at(emoji(thing, 150), middle, middle) +
    at(mark, 216, 206);
  return draw(size, size, svg, { density: 1.25 });
}

function flag(color: number, thing: string): Drawing {
  const cloth = 'M18 8 H102 V96 L60 118 L18 96 Z';
  // The ink goes first, as the cloth then hides the inner half of its width of 10 and leaves about
  // 5 outside. The white seam runs 8 inside the cloth's sides.
  const edge =
    line(cloth, palette.ink, 10) +
    path(cloth, color) +
    line('M26 16 H94 V91 L60 109 L26 91 Z', 0xffffff, 3, 0.6);
  // With more pixels, as the guild's hall shows it at twice the size.
  return draw(120, 124, edge + at(emoji(thing, 64), 60, 56), { density: 3 });
}

/** Icons of functions, achievements and guilds. */
export const signs = pictures('resources', {
  ...folder('Textures/FunctionIcon/', {
    partner: emoji('panda'),
    wall: emoji('brick'),
    arcane: emoji('crystal-ball'),
    rank: emoji('trophy'),
    handbook: withBadge('open-book', 'ogre'),
    recruit: withBadge('ticket', 'bear'),
    guild: emoji('castle'),
    guildBoss: withBadge('castle', 'dragon'),
    head: emoji('framed-picture'),
    friend: emoji('handshake'),
    mission: emoji('memo'),
    adventure: emoji('world-map'),
    abyss: emoji('hole'),
    worldBoss: emoji('moai'),
    arena: emoji('stadium'),
    mutation: emoji('dna'),
    freeMode: emoji('amphora'),
    competition: emoji('sports-medal'),
  }),
  ...folder('Textures/ActivityIcon/', {
    1: emoji('wrapped-gift'),
    3: withBadge('wrapped-gift', 'calendar'),
    4: emoji('party-popper'),
    5: emoji('ferris-wheel'),
    6: emoji('joker'),
    7: emoji('stopwatch'),
    8: emoji('tear-off-calendar'),
    10: withBadge('trophy', 'sparkles'),
    11: withBadge('wrapped-gift', 'gem-stone'),
    99: emoji('memo'),
  }),
  ...folder('Textures/GuildIcon/', {
    pic_qz_0: flag(0x4a7fd0, 'castle'),
    pic_qz_1: flag(0xd2503c, 'lion'),
    pic_qz_2: flag(0x3c9a55, 'dragon-face'),
    pic_qz_3: flag(0x8a5ac8, 'unicorn'),
  }),
  ...folder('Textures/Text/', {
    develop_jhcg: feat('unlocked', sparkles),
    develop_pzts: feat('gem-stone', up),
    develop_qhcg: feat('hammer', up),
    develop_sjcg: feat('flexed-biceps', up),
    develop_sxcg: feat('glowing-star', up),
  }),
});
