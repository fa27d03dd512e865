import { lighter, mix, palette } from '../style.ts';
import { at, boxed, type Drawing, draw, folder, gradient, layers, pictures, plain } from './draw/drawing.ts';
import { halo, rays } from './draw/glow.ts';
import {
  barPart,
  box,
  circle,
  frame,
  goldenTile,
  line,
  panel,
  path,
  ribbon,
  roundButton,
  shelf,
  shinyButton,
  slideSwitch,
} from './draw/shapes.ts';
import { emoji, sign, silhouette } from './draw/symbols.ts';

const { paper, paperDeep, paperEdge, wood, woodDark, night, nightDeep, nightEdge, ink } = palette;

const star = emoji('star', 56);

function hall(): Drawing {
  const [width, height] = [375, 667];
  const wall = gradient([
    [0, 0x2f2760],
    [0.5, 0x584a9c],
    [1, 0x2b2350],
  ]);
  const light = at(halo(0xff9e5c, 560, 0.55), width / 2, height * 0.36);
  const beams = at(rays(0xffd9a0, 760, 14), width / 2, height * 0.36, { alpha: 0.16 });
  return draw(
    width,
    height,
    `${wall.defs}<rect x="-4" y="-4" width="383" height="675" fill="${wall.paint}"/>${beams}${light}`,
    { density: 0.6 },
  );
}

/** Pictures that the sign-in needs too. They have pages of their own, which load first. */
export const first = pictures('common', {
  ...folder('btn/', {
    yellow: shinyButton(palette.yellow),
    blue: shinyButton(palette.blue),
    close: layers(roundButton(palette.red), draw(76, 76, line('M27 24 L49 46 M49 24 L27 46', 0xffffff, 9))),
  }),
  ...folder('panel/', {
    paper: panel({ fill: [paper, paperDeep], rim: woodDark }),
    /** A row or card on paper. */
    card: panel({
      fill: [0xfffbf0, 0xfdebcb],
      rim: paperEdge,
      line: 0xffffff,
      radius: 20,
      rimWidth: 3,
      shadow: 4,
    }),
    /** A sunken area on paper, for lists and texts. */
    well: panel({
      fill: [0xe9cb9c, 0xf0d7ae],
      rim: mix(paperEdge, wood, 0.4),
      line: 0xdfbb85,
      radius: 20,
      rimWidth: 3,
      shadow: 0,
    }),
    /** Behind toasts and texts on pictures. */
    tip: draw(60, 60, box({ x: 0, y: 0, width: 60, height: 60, radius: 22 }, plain(palette.shade), 0, 0.72), {
      slice: [24, 24, 24, 24],
    }),
  }),
  title: ribbon(0xf0703c, 78),
  /** Darkens the screen behind a pop-up. */
  dim: draw(8, 8, box({ x: -2, y: -2, width: 12, height: 12, radius: 0 }, plain(palette.shade), 0, 0.72), {
    slice: [2, 2, 2, 2],
  }),
  ...folder('tab/', {
    on: shinyButton(palette.yellow, 76, 20),
    off: shinyButton(mix(wood, palette.yellow, 0.25), 76, 20),
  }),
  ...folder('bar/', {
    well: barPart(nightDeep, 28, false),
    gold: barPart(palette.yellow, 28, true),
  }),
  'icon/star': star,
});

/** Pictures that most screens use. */
export const common = pictures('common', {
  ...folder('btn/', {
    green: shinyButton(palette.green),
    red: shinyButton(palette.red),
    purple: shinyButton(palette.purple),
    grey: shinyButton(palette.grey),
    back: layers(roundButton(palette.yellow), boxed(sign('play-button', 40), 40, 40, { turn: 180, x: -3 })),
    plus: layers(roundButton(palette.green, 60), draw(60, 60, line('M30 19 V41 M19 30 H41', 0xffffff, 8))),
    minus: layers(roundButton(palette.blue, 60), draw(60, 60, line('M19 30 H41', 0xffffff, 8))),
    help: layers(roundButton(palette.blue, 60), sign('help', 34)),
  }),
  ...folder('panel/', {
    wood: panel({ fill: [lighter(wood, 0.08), wood], rim: woodDark, line: lighter(wood, 0.35) }),
    night: panel({ fill: [night, nightDeep], rim: nightDeep, line: nightEdge }),
    /** Marks the selected option on a card. */
    choice: panel({
      fill: [lighter(palette.yellow, 0.15), palette.yellow],
      rim: mix(palette.yellow, wood, 0.6),
      radius: 14,
      rimWidth: 3,
      shadow: 0,
    }),
    /** The player's own row in a list of players. */
    own: panel({
      fill: [0xfff3c4, 0xffdd8c],
      rim: mix(palette.yellow, wood, 0.35),
      line: 0xffffff,
      radius: 20,
      rimWidth: 3,
      shadow: 4,
    }),
    /** A sunken area on dark panels. */
    cave: panel({
      fill: [nightDeep, mix(nightDeep, night, 0.5)],
      rim: 0x130e25,
      line: 0x251c42,
      radius: 20,
      rimWidth: 3,
      shadow: 0,
    }),
    /** Behind a number on a dark screen. */
    pill: draw(
      44,
      44,
      box({ x: 0, y: 0, width: 44, height: 44, radius: 20 }, plain(palette.shade), 0, 0.72),
      {
        slice: [21, 21, 21, 21],
      },
    ),
    /** Behind coloured numbers, so that their colours are readable everywhere. */
    count: panel({
      fill: [nightDeep, nightDeep],
      rim: 0x130e25,
      line: nightEdge,
      radius: 18,
      rimWidth: 2,
      shadow: 0,
    }),
    /** A frame around something selected. */
    chosen: draw(120, 120, frame(0xff9420), { slice: [40, 40, 40, 40] }),
    /** The strip at the lower edge of the screen. */
    shelf: shelf(),
  }),
  /** Background of full screens: a hall in the evening, with light in the middle. */
  hall: hall(),
  'title-blue': ribbon(0x3f86d8, 78),
  /** Behind a title. It fades out at both sides. */
  glow: {
    ...draw(
      200,
      48,
      box(
        { x: 0, y: 0, width: 200, height: 48, radius: 0 },
        gradient(
          [
            [0, palette.gold, 0],
            [0.5, palette.gold, 0.75],
            [1, palette.gold, 0],
          ],
          'right',
        ),
      ),
    ),
    density: 0.5,
  },
  'item/glow': draw(120, 120, frame(palette.gold)),
  /** Behind a short text in the corner of a cell. */
  tag: draw(28, 28, box({ x: 0, y: 0, width: 28, height: 28, radius: 11 }, plain(palette.shade), 0, 0.72), {
    slice: [12, 12, 12, 12],
  }),
  /** Behind a player's face. */
  head: draw(92, 92, circle(46, 46, 45, palette.nightEdge) + circle(46, 46, 34, 0x8f7fd0, 0.6)),
  ...folder('tab/', {
    chosen: goldenTile(),
    /** Tabs of hubs */
    strengthen: emoji('hammer', 72),
    quality: emoji('glowing-star', 72),
    look: emoji('t-shirt', 72),
    skills: emoji('magic-wand', 72),
    runes: emoji('crystal-ball', 72),
    partners: emoji('paw-prints', 72),
  }),
  ...folder('bar/', {
    green: barPart(palette.green, 28, true),
    red: barPart(palette.red, 28, true),
    blue: barPart(palette.blue, 28, true),
  }),
  ...folder('check/', {
    box: panel({ fill: [0xfffbf0, 0xfdebcb], rim: woodDark, radius: 12, rimWidth: 4, shadow: 2 }),
    mark: draw(
      52,
      52,
      line('M11 27 L22 38 L42 13', woodDark, 14) + line('M11 27 L22 38 L42 13', palette.green, 8),
    ),
    knob: roundButton(palette.yellow, 56),
    off: slideSwitch(palette.grey, false),
    on: slideSwitch(palette.green, true),
  }),
  ...folder('icon/', {
    'star-off': silhouette(star, mix(paperEdge, wood, 0.3)),
    lock: emoji('locked', 56),
    check: draw(64, 64, line('M12 34 L27 49 L53 17', ink, 17) + line('M12 34 L27 49 L53 17', 0x8be25c, 10)),
    dot: draw(
      30,
      30,
      circle(15, 15, 14, 0xffffff) + circle(15, 15, 11.5, 0xe8352b) + circle(12, 11, 4, 0xffffff, 0.5),
    ),
    up: draw(
      40,
      40,
      line('M20 33 V12 M9 21 L20 9 L31 21', ink, 13) + line('M20 33 V12 M9 21 L20 9 L31 21', 0x8be25c, 7),
    ),
    /** An arrow from a present value to the next one. */
    next: draw(
      44,
      36,
      line('M6 18 H34 M23 7 L35 18 L23 29', ink, 12) + line('M6 18 H34 M23 7 L35 18 L23 29', 0x8be25c, 6),
    ),
    /** An arrow down, for content that continues below. */
    more: draw(32, 24, line('M7 7 L16 16 L25 7', wood, 6)),
    'dot-new': draw(
      34,
      34,
      circle(17, 17, 16, 0xffffff) +
        circle(17, 17, 13.5, 0xe8352b) +
        line('M17 9 V18 M17 24.5 V24.6', 0xffffff, 4.5),
    ),
    /** Marks the enemy at which the character aims. */
    target: draw(64, 56, line('M10 12 H54 L32 44 Z', ink, 14) + path('M10 12 H54 L32 44 Z', 0xffd54a)),
    clock: emoji('timer-clock', 48),
    gear: boxed(sign('cog', 52, lighter(palette.grey, 0.5), ink), 60),
    gem: emoji('gem-stone', 64),
    coin: emoji('coin', 64),
    energy: emoji('high-voltage', 64),
  }),
  /** Replaces pictures that are missing or still loading. */
  blank: draw(64, 64, at(sign('help', 40, paperEdge), 32, 32, { alpha: 0.7 })),
});
