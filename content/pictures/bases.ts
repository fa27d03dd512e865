/*
 * Draws the buildings of the base and registers them under bases/. Their parts come from shared
 * helpers such as block, gate and roof, are joined from back to front, and pass through house as
 * the last step. Most buildings are functions called on the spot, so their markup is made once, on
 * loading, and local names such as wall inside the arena don't clash with the building of that
 * name.
 */
import { darker, lighter, palette } from '../style.ts';
import {
  awning,
  block,
  gate,
  lantern,
  marks,
  pane,
  roof,
  shield,
  solid,
  spire,
  tower,
} from './draw/building.ts';
import { at, folder, pictures } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { FOOT, house, MIDDLE, propOnGround } from './draw/house.ts';
import { ellipse, line, path } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';

const { ink, gold, red, purple, wood } = palette;
const stone = 0xb3a7c9;

/**
 * Many parts use fixed numbers instead, such as the guild's towers at 74 and 246, which mirror
 * around 160. They don't follow when MIDDLE changes.
 */
const X = MIDDLE;

const guild = house(
  spire(74, 108, 78, 58, 0xd2503c, gold) +
    spire(246, 108, 78, 58, 0xd2503c, gold) +
    tower(X, FOOT, 112, 190, lighter(stone, 0.15)) +
    tower(74, FOOT, 66, 146, stone) +
    tower(246, FOOT, 66, 146, stone) +
    block(X, FOOT, 188, 84, stone) +
    marks(X, FOOT, 176, 76, stone) +
    gate(X, FOOT, 54, 70) +
    pane(74, 200, 22, 38) +
    pane(246, 200, 22, 38) +
    shield(X, 140, 'handshake', 76),
  300,
);

/** The arena, seen from outside. */
const competition = (() => {
  const wall = 'M26 118 V240 Q160 300 294 240 V118 Q160 168 26 118 Z';
  const arches = [56, 102, 218, 264].map((x) => {
    // The wall's lower edge curves up towards the sides, so the outer arches stand higher. The
    // edge is at about 252 below the arch at x 56 and at 264 below the one at 102, which leaves 12
    // to 14 units under both.
    const foot = x < 90 || x > 230 ? 238 : 252;
    const half = 14;
    const arch = `M${x - half} ${foot} v-32 a${half} ${half} 0 0 1 ${half * 2} 0 v32 Z`;
    return line(arch, ink, 7) + path(arch, 0x4a2f3c);
  });
  const flags = [30, 96, 220, 278].map((x, i) => {
    // The outer two flags, with index 0 and 3, stand lower because the oval of the arena falls off
    // towards its sides. The oval is painted after the flags and covers the feet of the poles.
    const y = i % 3 ? 72 : 94;
    const cloth = `M${x + 2} ${y - 44} l30 9 l-30 11 Z`;
    return line(`M${x} ${y} v-46`, ink, 7) + line(cloth, ink, 7) + path(cloth, i % 2 ? gold : red);
  });
  return house(
    flags.join('') +
      ellipse(X, 110, 140, 50, ink) +
      ellipse(X, 110, 134, 45, 0xe8c38a) +
      ellipse(X, 114, 116, 35, 0x8a5a3f) +
      ellipse(X, 122, 104, 26, 0xf2d29a) +
      at(emoji('crossed-swords', 70, { rim: 1 }), X, 104) +
      solid(wall, 0xe0b276) +
      line('M28 176 Q160 226 292 176', darker(0xe0b276, 0.4), 6, 0.6) +
      arches.join('') +
      gate(X, 268, 56, 72, red),
    290,
  );
})();

/** A gate with a magic portal. */
const adventure = (() => {
  // The crown lies r above 150, so arch(104) peaks at 46, where the shield is centred. The legs
  // stop 12 units above FOOT, behind the step that is painted later from FOOT - 20 to FOOT + 4.
  // Painting radius 78 in ink and then 71 in violet leaves an outline of 7.
  const arch = (r: number) => `M${X - r} ${FOOT - 12} V${150} a${r} ${r} 0 0 1 ${2 * r} 0 V${FOOT - 12} Z`;
  // Broken rings instead of full ones: the ring with r 62 has dashes of 148.8 with gaps of 62.
  // With its stroke it reaches 65 units to the side, inside the opening of 71.
  const swirl = [62, 44, 26].map(
    (r, i) =>
      `<ellipse cx="${X}" cy="168" rx="${r}" ry="${r * 1.2}" fill="none" stroke="${i % 2 ? '#ffffff' : '#d9b3ff'}" stroke-width="6" stroke-dasharray="${r * 2.4} ${r}" opacity="0.8"/>`,
  );
  const rocks = [
    [X - 108, 68],
    [X + 108, 62],
  ].map(([x, size]) => propOnGround('rock', x!, FOOT + 6, size!));
  return house(
    at(halo(purple, 330, 0.8), X, 160) +
      solid(arch(104), 0x8d83ab) +
      marks(X - 88, FOOT - 20, 30, 150, 0x8d83ab) +
      path(arch(78), ink) +
      path(arch(71), 0x4b2a8c) +
      swirl.join('') +
      at(halo(0xe6c8ff, 130, 0.9), X, 168) +
      block(X, FOOT + 4, 236, 24, 0x8d83ab) +
      shield(X, 46, 'compass', 74) +
      rocks.join(''),
    300,
  );
})();

/** The workshop where the wall is built. */
const wall = (() => {
  const brick = 0xe0703f;
  const rows = [0, 1, 2, 3].map((row) =>
    [0, 1, 2, 3, 4].map((i) => {
      const isMissing = row === 3 && i > 2;
      // Rows count upwards from the ground, and odd ones are shifted by 18. Steps of 46 by 30
      // around bricks of 42 by 26 leave joints of 4. The top row keeps its bricks at 86, 132 and
      // 178 and lacks the last two, so the wall looks half built.
      const x = 68 + i * 46 + (row % 2) * 18;
      return isMissing ? '' : block(x, FOOT - row * 30, 42, 26, i % 2 ? brick : lighter(brick, 0.14), 4);
    }),
  );
  // Two uprights and two braces. The braces end at 140, behind the platform, which is painted
  // later and covers 128 to 142.
  const poles = `M34 ${FOOT} V70 M286 ${FOOT} V70 M34 250 L150 140 M286 250 L170 140`;
  return house(
    line(poles, ink, 15) +
      line(poles, 0xc98a4c, 8) +
      rows.flat().join('') +
      block(X, 142, 284, 14, 0xd89a5c) +
      at(emoji('building-construction', 150, { rim: 0.8 }), 214, 74) +
      at(emoji('construction-worker', 84, { rim: 0.9 }), 96, 100) +
      propOnGround('hammer', 272, FOOT + 12, 66),
    300,
  );
})();

/** A temple with the rankings. */
const rank = (() => {
  const marble = 0xefe6f5;
  // The columns stand from 134 to 238. The beam above ends at 138 and the step below starts at
  // 236, so both overlap the columns and must be added after them.
  const columns = [62, 118, 202, 258].map(
    (x) => block(x, 238, 28, 104, marble) + line(`M${x - 5} 142 v88 M${x + 6} 142 v88`, 0xb7a8c9, 4, 0.7),
  );
  return house(
    `<rect x="46" y="136" width="228" height="104" fill="#4b3a6b"/>` +
      gate(X, 240, 50, 78, 0x8a5230) +
      columns.join('') +
      block(X, 138, 262, 24, marble) +
      solid('M22 116 L160 46 L298 116 Z', 0x7f9fe0) +
      solid('M70 106 L160 62 L250 106 Z', marble, 5) +
      block(X, 254, 276, 18, marble) +
      block(X, 272, 300, 18, lighter(marble, 0.2)) +
      at(halo(gold, 112, 0.9), X, 56) +
      at(emoji('trophy', 102, { rim: 0.9 }), X, 56),
    310,
  );
})();

/** The library with the monsters' handbook. */
const monster = (() => {
  const timber = 0x6f8f5a;
  return house(
    block(246, 96, 30, 60, 0x8d7a92) +
      block(X, FOOT, 220, 130, 0xe8d3a8) +
      line('M60 206 H260 M100 146 V266 M220 146 V266', wood, 8) +
      roof(X, 152, 276, 88, timber) +
      pane(80, 226, 26, 42) +
      pane(240, 226, 26, 42) +
      gate(X, FOOT, 54, 76, 0x7a4fb0) +
      at(emoji('open-book', 118, { rim: 0.8 }), X, 74) +
      at(emoji('ogre', 74, { rim: 0.9 }), X, 40) +
      propOnGround('books', 276, FOOT + 10, 62) +
      propOnGround('candle', 42, FOOT + 8, 56),
  );
})();

/** The house where partners are drawn. */
const gacha = (() => {
  const stripes = (colors: readonly number[]) =>
    colors
      .map((color, i) => {
        // Each stripe is 36 wide at the foot of the roof and 8 at its top. Stripe 2 goes from 124
        // to 160 below and from X - 8 to X above. Six colours fill the roof exactly, from 52 to
        // 268 and from X - 24 to X + 24; another number needs other steps.
        const [a, b] = [52 + i * 36, 52 + (i + 1) * 36];
        const [c, d] = [X - 24 + i * 8, X - 24 + (i + 1) * 8];
        return path(`M${a} 150 L${c} 66 H${d} L${b} 150 Z`, color);
      })
      .join('');
  const colors = [red, 0xfff2dc, red, 0xfff2dc, red, 0xfff2dc];
  // Uses the same start and the same steps of 36 as the roof, so that the colours line up. The
  // awning is painted later, over the place where the two meet.
  const side = colors.map((color, i) => path(`M${52 + i * 36} 168 h36 V${FOOT} h-36 Z`, color)).join('');
  const cloth = `M52 160 H268 V${FOOT} H52 Z`;
  const cone = `M44 152 L${X - 24} 62 H${X + 24} L276 152 Z`;
  return house(
    line(`M${X} 66 V20`, ink, 8) +
      line(`M${X + 3} 18 l42 12 l-42 14 Z`, ink, 8) +
      path(`M${X + 3} 18 l42 12 l-42 14 Z`, gold) +
      line(cloth, ink, 8) +
      side +
      line(cone, ink, 8) +
      path(cone, red) +
      stripes(colors) +
      awning(X, 150, 236, [gold, 0xf58a3c]) +
      solid(`M${X - 52} ${FOOT} Q${X - 40} 206 ${X} 196 Q${X + 40} 206 ${X + 52} ${FOOT} Z`, 0x4a2552, 6) +
      at(emoji('panda', 84, { rim: 0.9 }), X, FOOT - 34) +
      lantern(40, 176) +
      lantern(280, 176) +
      at(emoji('glowing-star', 54, { rim: 0.9 }), X, 112),
    290,
  );
})();

const canteen = (() => {
  const plaster = 0xf6dfb6;
  // Pot and bread come after the counter and stand in front of it: 206 + 28 and 212 + 22 both give
  // a lower edge of 234, 10 units below the counter's upper edge at 224. When a size changes, the
  // height has to change with it.
  return house(
    block(240, 120, 32, 50, 0xa87a6a) +
      block(X, FOOT, 228, 124, plaster) +
      line(`M56 150 V${FOOT - 4} M264 150 V${FOOT - 4}`, wood, 10) +
      roof(X, 158, 280, 88, 0xe0703f) +
      awning(118, 172, 124, [0xfff2dc, palette.green]) +
      block(118, 240, 116, 16, wood) +
      at(emoji('pot-of-food', 56, { rim: 1 }), 92, 206) +
      at(emoji('bread', 44, { rim: 1 }), 144, 212) +
      gate(222, FOOT, 50, 78) +
      shield(X, 92, 'meat-on-bone', 80) +
      propOnGround('oil-drum', 36, FOOT + 10, 58) +
      lantern(278, 180),
  );
})();

/**
 * The keys become the names of the pictures, so renaming a building here also changes the name
 * under which it is found.
 */
const BUILDINGS = { guild, competition, adventure, wall, rank, monster, gacha, canteen };

/** Houses of the base. All have the same size, and stand 20 units above the lower edge. */
export const bases = pictures('ui', {
  ...folder('bases/', BUILDINGS),
});
