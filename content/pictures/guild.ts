/*
 * Draws the houses of a guild and its two rank badges as SVG strings, which `guild` registers
 * under `guild/` in the `ui` group. Each house is one long concatenation from back to front, so
 * the order of the terms decides what covers what, and `house` turns the result into a picture.
 * `stall` and `rankSign` are called with different colours and symbols, while the other houses are
 * built once when the module loads.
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
import { at, draw, folder, pictures } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { FOOT, house, MIDDLE, propOnGround } from './draw/house.ts';
import { circle, ellipse, line, path } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';
import { chest } from './home.ts';

const { ink, gold, red, wood } = palette;
const X = MIDDLE;

/**
 * The spires come before the towers and the roof before the gate and shield, so later parts hide
 * the joints of earlier ones. Pairs at 58 and 262, or 100 and 220, mirror each other around x 160
 * and should be moved together.
 */
const center = (() => {
  const stone = 0xd8b98c;
  return house(
    spire(58, 116, 74, 58, 0x3f6fc4, gold) +
      spire(262, 116, 74, 58, 0x3f6fc4, gold) +
      tower(58, FOOT, 62, 138, stone) +
      tower(262, FOOT, 62, 138, stone) +
      block(X, FOOT, 176, 118, lighter(stone, 0.12)) +
      marks(X, FOOT, 160, 110, stone) +
      roof(X, 158, 214, 92, 0x3f6fc4) +
      pane(100, 232, 24, 42) +
      pane(220, 232, 24, 42) +
      gate(X, FOOT, 58, 80) +
      shield(X, 96, 'trophy', 82),
    310,
  );
})();

/** The notice board with the guild's tasks. */
const task = (() => {
  // Each row holds x, y and a turn. The rows are typed as plain number arrays, hence the `!` after
  // each value.
  const notes = [
    [94, 130, -6],
    [160, 124, 4],
    [226, 132, -3],
    [110, 196, 5],
    [208, 198, -5],
  ].map(([x, y, turn]) => at(emoji('memo', 66, { rim: 0.8 }), x!, y!, { turn: turn! }));
  // The posts are drawn twice along the same line: 26 wide in ink, then 16 wide in wood, which
  // leaves an ink edge of 5 on both sides.
  return house(
    line(`M58 ${FOOT} V70 M262 ${FOOT} V70`, ink, 26) +
      line(`M58 ${FOOT} V70 M262 ${FOOT} V70`, wood, 16) +
      block(X, 236, 236, 148, lighter(wood, 0.12), 10) +
      block(X, 226, 214, 128, 0xd8a870, 6) +
      notes.join('') +
      roof(X, 92, 276, 54, 0x8a5ac8) +
      propOnGround('clipboard', 286, FOOT + 8, 62),
    260,
  );
})();

/**
 * The glow has to come first to stay behind everything. The gem, coin and bag follow the open
 * chest, so they lie over it.
 */
const donate = house(
  at(halo(gold, 280, 0.8), X, 130) +
    block(X, FOOT + 4, 270, 30, 0xa89cd0) +
    block(X, FOOT - 24, 212, 34, 0xc3b8e2) +
    at(chest(0xb45ad6, true), X, 158, { scale: 1.5 }) +
    at(emoji('gem-stone', 70, { rim: 0.9 }), 124, 110) +
    at(emoji('coin', 66, { rim: 0.9 }), 194, 112) +
    at(emoji('money-bag', 78, { rim: 0.9 }), X, 84) +
    lantern(40, 180) +
    lantern(280, 180),
);

/**
 * Goods stand 60 apart from x 100, so three of them sit at 100, 160 and 220. A fourth would land
 * at 280, outside the back panel, which ends at 260. The counter is added after the goods and
 * covers whatever reaches below its top.
 */
const stall = (colors: readonly [number, number], things: readonly string[], thing: string) =>
  house(
    line(`M54 ${FOOT} V110 M266 ${FOOT} V110`, ink, 20) +
      line(`M54 ${FOOT} V110 M266 ${FOOT} V110`, wood, 11) +
      `<rect x="60" y="110" width="200" height="100" fill="#4a2f52"/>` +
      things.map((name, i) => at(emoji(name, 66, { rim: 0.9 }), 100 + i * 60, 176)).join('') +
      block(X, FOOT, 244, 66, wood) +
      block(X, 212, 264, 18, lighter(wood, 0.3)) +
      solid(`M40 112 L70 62 H250 L280 112 Z`, colors[0]) +
      awning(X, 108, 244, colors) +
      shield(X, 56, thing, 76),
  );

/** The cave of the guild boss. */
const boss = (() => {
  const rock = `M18 ${FOOT} Q24 150 84 104 Q112 34 164 40 Q226 34 246 108 Q300 156 302 ${FOOT} Z`;
  const cave = `M84 ${FOOT} V196 Q92 124 160 122 Q228 124 236 196 V${FOOT} Z`;
  // The fill of the cave covers the inner half of its ink line, so 5 of the 10 stay visible. The
  // red glow lies between the dark hole and the dragon.
  return house(
    solid(rock, 0x7d6a80) +
      line('M70 170 l26 -18 M232 92 l18 26 M130 66 l30 -8', darker(0x7d6a80, 0.4), 8, 0.6) +
      line(cave, ink, 10) +
      path(cave, 0x2a1530) +
      at(halo(red, 190, 0.7), X, 220) +
      at(emoji('dragon-face', 132, { rim: 0.9 }), X, 206) +
      propOnGround('skull', 50, FOOT + 8, 56) +
      propOnGround('bone', 276, FOOT + 10, 56) +
      lantern(60, 190) +
      lantern(262, 190),
    300,
  );
})();

/** Badges of the leader and the vice leader. */
const rankSign = (color: number, name: string) =>
  draw(
    48,
    48,
    circle(24, 24, 23, ink) +
      circle(24, 24, 19.5, color) +
      ellipse(24, 15, 12, 6, 0xffffff, 0.35) +
      at(sign(name, 29, 0xffffff, darker(color, 0.5)), 24, 24),
  );

/** Houses of a guild, drawn like those of the base. */
export const guild = pictures('ui', {
  ...folder('guild/', {
    center,
    task,
    donate,
    shop: stall([palette.green, 0xfff2dc], ['shield', 'crystal-ball', 'scroll'], 'castle'),
    groupBuy: stall([0xf58a3c, 0xfff2dc], ['wrapped-gift', 'package', 'gem-stone'], 'handshake'),
    boss,
    leader: rankSign(0xe09a1e, 'queen-crown'),
    vice: rankSign(0x5a8fd6, 'rank-3'),
  }),
});
