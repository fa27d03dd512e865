import { palette } from '../style.ts';
import { at, type Drawing, draw, folder, pictures } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { line, path } from './draw/shapes.ts';
import { emoji, marked } from './draw/symbols.ts';

/** What a player has done, over a burst of light: two signs say it without words. */
function feat(thing: string, mark: string): Drawing {
  const svg =
    at(halo(palette.gold, 200, 0.9), 150, 60) + at(emoji(thing, 92), 128, 58) + at(emoji(mark, 60), 196, 66);
  return draw(300, 120, svg);
}

/** A guild's flag. */
function flag(color: number, thing: string): Drawing {
  const cloth = 'M18 8 H102 V96 L60 118 L18 96 Z';
  const edge =
    line(cloth, palette.ink, 10) +
    path(cloth, color) +
    line('M26 16 H94 V91 L60 109 L26 91 Z', 0xffffff, 3, 0.6);
  return draw(120, 124, edge + at(emoji(thing, 64), 60, 56));
}

/** Pictures that stand for places and functions of the game. */
export const signs = pictures('resources', {
  ...folder('Textures/FunctionIcon/', {
    partner: emoji('panda'),
    wall: emoji('brick'),
    arcane: emoji('crystal-ball'),
    rank: emoji('trophy'),
    handbook: marked('open-book', 'ogre'),
    recruit: marked('ticket', 'bear'),
    guild: emoji('castle'),
    guildBoss: marked('castle', 'dragon'),
    head: emoji('framed-picture'),
    friend: emoji('handshake'),
    mission: emoji('memo'),
    adventure: emoji('world-map'),
    abyss: emoji('hole'),
    worldBoss: emoji('moai'),
    arena: emoji('stadium'),
    maze: emoji('compass'),
    mutation: emoji('dna'),
    freeMode: emoji('amphora'),
    battlefield: emoji('crossed-swords'),
    competition: emoji('sports-medal'),
  }),
  ...folder('Textures/ActivityIcon/', {
    1: emoji('wrapped-gift'),
    3: marked('wrapped-gift', 'calendar'),
    4: emoji('party-popper'),
    5: emoji('ferris-wheel'),
    6: emoji('joker'),
    7: emoji('stopwatch'),
    8: emoji('tear-off-calendar'),
    10: marked('trophy', 'sparkles'),
    11: marked('wrapped-gift', 'gem-stone'),
    99: emoji('memo'),
  }),
  ...folder('Textures/GuildIcon/', {
    pic_qz_0: flag(0x4a7fd0, 'castle'),
    pic_qz_1: flag(0xd2503c, 'lion'),
    pic_qz_2: flag(0x3c9a55, 'dragon-face'),
    pic_qz_3: flag(0x8a5ac8, 'unicorn'),
  }),
  ...folder('Textures/Text/', {
    develop_jhcg: feat('unlocked', 'sparkles'),
    develop_pzts: feat('gem-stone', 'up-arrow'),
    develop_qhcg: feat('hammer', 'up-arrow'),
    develop_sjcg: feat('flexed-biceps', 'up-arrow'),
    develop_sxcg: feat('glowing-star', 'up-arrow'),
  }),
});
