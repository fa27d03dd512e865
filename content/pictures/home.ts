/*
 * Draws the home screen's own pictures and collects them, with emoji and medals, in `home` under
 * `home/`, `home/chest/` and `home/tab/`. The reward chest is the most involved one: `chest` joins
 * a shared body with either a closed or a raised lid, and `CHESTS` supplies the wood for a closed
 * and an open picture of each kind. The function is exported because the guild's donation house
 * shows a chest as well.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { youngMage } from '../figures/heroes.ts';
import { darker, lighter, palette } from '../style.ts';
import { at, type Drawing, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { box, circle, ellipse, line, path, roundButton } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';
import { grandButton, medal, shine } from './login.ts';

const { ink, gold } = palette;

const CHEST = { width: 112, height: 104 };

/** A reward chest of a stage. Better chests are made of more precious wood. */
export function chest(wood: Color, isOpen: boolean): Drawing {
  const front = gradient([
    [0, lighter(wood, 0.25)],
    [1, darker(wood, 0.2)],
  ]);
  const metal = gradient([
    [0, 0xffe99a],
    [1, 0xe9a02c],
  ]);
  // The second box has the same bounds but an inset of 2.5, so the ink of the first one remains as
  // an edge.
  const band = (x: number, y: number, width: number, height: number) =>
    box({ x, y, width, height, radius: 3 }, plain(ink)) + box({ x, y, width, height, radius: 3 }, metal, 2.5);
  const body =
    box({ x: 8, y: 46, width: 96, height: 52, radius: 10 }, plain(ink)) +
    box({ x: 8, y: 46, width: 96, height: 52, radius: 10 }, front, 4) +
    line('M14 64 H98 M14 80 H98', darker(wood, 0.45), 2.5, 0.45) +
    band(18, 46, 13, 52) +
    band(81, 46, 13, 52);
  const lid = 'M8 50 V40 Q8 12 38 12 H74 Q104 12 104 40 V50 Z';
  // The lid spans x 8 to 104 like the body and ends at y 50, overlapping the body's upper edge at
  // 46, so no gap shows between them. As a raw path it has to bring the gradient's `defs` itself.
  const closed =
    line(lid, ink, 7) +
    `${front.defs}<path d="${lid}" fill="${front.paint}"/>` +
    path('M20 26 Q26 17 40 17 H72 Q84 17 90 24 Q80 21 70 21 H40 Q28 21 20 26 Z', 0xffffff, 0.4) +
    band(18, 14, 13, 36) +
    band(81, 14, 13, 36) +
    band(4, 44, 104, 13) +
    box({ x: 44, y: 42, width: 24, height: 26, radius: 8 }, plain(ink)) +
    box({ x: 44, y: 42, width: 24, height: 26, radius: 8 }, metal, 3.5) +
    circle(56, 52, 3.6, ink) +
    path('M54.4 53 h3.2 l1 8 h-5.2 Z', ink);
  const raised = 'M12 32 V22 Q12 4 36 4 H76 Q100 4 100 22 V32 Z';
  // Dark shapes within the raised lid and below it form the hollow inside of the chest.
  const open =
    line(raised, ink, 7) +
    path(raised, darker(wood, 0.35)) +
    path('M20 32 V26 Q20 12 40 12 H72 Q92 12 92 26 V32 Z', darker(wood, 0.62)) +
    box({ x: 10, y: 30, width: 92, height: 28, radius: 8 }, plain(ink)) +
    box({ x: 15, y: 33, width: 82, height: 24, radius: 6 }, plain(0x3a1f1a));
  // An open chest needs its body in front of the hollow, with the cross band repeated over the
  // front edge. A closed one needs the lid and lock over the body.
  const svg = isOpen ? open + body + band(4, 44, 104, 12) : body + closed;
  return draw(CHEST.width, CHEST.height, ellipse(56, 98, 50, 6, palette.shade, 0.3) + svg);
}

/**
 * The keys become picture names: 1 gives `home/chest/1` and `home/chest/1-open`.
 */
const CHESTS = { 1: 0xb06a3c, 2: 0x4f8fd6, 3: 0xb45ad6 };

/** The button to the previous chapter. */
const arrow = layers(
  roundButton(palette.yellow, 76),
  draw(76, 76, line('M45 20 L29 35 L45 50', ink, 15) + line('M45 20 L29 35 L45 50', 0xffffff, 9)),
);

/**
 * The puffs are laid out for a width of 250 and a height of 96, then scaled as a whole. A width of
 * 125 gives a scale of 0.5 and a height of 48. The opacity belongs to the group, since on single
 * puffs their overlaps would show.
 */
const cloud = (width: number): Drawing => {
  const puff = (x: number, y: number, r: number) => ellipse(x, y, r, r * 0.72, 0xfff1e2);
  const svg =
    puff(52, 60, 46) +
    puff(104, 40, 52) +
    puff(160, 56, 50) +
    puff(206, 66, 36) +
    ellipse(128, 74, 118, 18, 0xfff1e2);
  const scale = width / 250;
  return draw(width, 96 * scale, `<g transform="scale(${scale})" opacity="0.9">${svg}</g>`, { density: 1 });
};

/** Idle rewards, next to the robot. */
function loot(): Drawing {
  // Name, x, y and size. Later entries lie over earlier ones.
  const things: [string, number, number, number][] = [
    ['money-bag', 46, 44, 62],
    ['gem-stone', 150, 60, 40],
    ['coin', 88, 66, 44],
    ['coin', 124, 70, 40],
    ['coin', 24, 74, 36],
  ];
  const svg = things.map(([name, x, y, size]) => at(emoji(name, size), x, y)).join('');
  return draw(180, 96, ellipse(90, 88, 84, 8, palette.shade, 0.35) + svg);
}

/** Rays behind a reward that can be taken. */
function rays(): Drawing {
  const fade = gradient(
    [
      [0, 0xfff3b8, 0.95],
      [0.5, gold, 0.6],
      [1, gold, 0],
    ],
    'round',
  );
  // Ten beams at steps of 36 degrees fill the circle. Each starts at the centre (100, 100) and
  // reaches 110 outwards, past the radius of 100 at which the gradient is already transparent, so
  // its blunt end stays invisible.
  const beams = Array.from({ length: 10 }, (_, i) => {
    return `<path d="M100 100 L86 -10 H114 Z" fill="${fade.paint}" transform="rotate(${36 * i} 100 100)"/>`;
  });
  const whole = `<g clip-path="none">${beams.join('')}</g>`;
  // By default a gradient is measured against the box of each shape, which would centre it in the
  // middle of every beam. User space puts its centre where the beams meet, and the rotation around
  // that same point leaves it unchanged. The replacement relies on `gradient` writing exactly this
  // opening tag for 'round'.
  return draw(
    200,
    200,
    fade.defs.replace(
      '<radialGradient',
      '<radialGradient gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100"',
    ) + whole,
    { density: 1 },
  );
}

/** Pictures of the home screen, its tab bar and its chapters. */
export const home = pictures('ui', {
  ...folder('home/', {
    start: grandButton(),
    shine: shine(),
    arrow,
    cloud: cloud(250),
    loot: loot(),
    rays: rays(),
    glow: halo(0xffe9b0, 420, 0.7),
    setting: medal(emoji('gear', 52)),
    email: medal(emoji('envelope', 54)),
    mission: medal(emoji('clipboard', 54)),
    friend: medal(emoji('handshake', 58)),
    chat: medal(emoji('speech-balloon', 54)),
    limited: medal(emoji('alarm-clock', 56)),
  }),
  ...folder('home/chest/', {
    ...Object.fromEntries(
      Object.entries(CHESTS).flatMap(([name, wood]) => [
        [`${name}`, chest(wood, false)],
        [`${name}-open`, chest(wood, true)],
      ]),
    ),
  }),
  ...folder('home/tab/', {
    shop: emoji('shopping-bags', 92),
    role: youngMage(92),
    battle: emoji('crossed-swords', 92),
    core: emoji('robot', 92),
    family: emoji('castle', 92),
  }),
});
