/*
 * Builds the pictures, hit areas and motions of what flies, burns or explodes in a battle. Helpers
 * such as `ball`, `spinning` and `ground` turn a colour and some sizes into parts and moves, and
 * pass them to `bullet`; singular things call `bullet` themselves. The plans end up in two tables,
 * which are evaluated while the module loads, so constants that a helper reads must stand above
 * the tables. Several helpers derive the hit area from the same sizes as the picture, so a larger
 * picture there also hits more.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { at, type Drawing, draw } from '../pictures/draw/drawing.ts';
import { beam, bolt, flash, halo, pool, ring, shot } from '../pictures/draw/glow.ts';
import { ellipse, line, path } from '../pictures/draw/shapes.ts';
import { emoji, recoloured, sign } from '../pictures/draw/symbols.ts';
import { darker, lighter, palette } from '../style.ts';
import { cloud, superColors } from './impacts.ts';
import { bullet } from './kit/bullet.ts';
import { type FigurePlan, figures, type PartPlan } from './kit/figure.ts';
import { breathe, delayed, fade, float, grow, type Move, sway, together, turn } from './kit/moves.ts';

/**
 * The same orange is written out as `#ff7a1f` in `fireDragon` and as a number in the fire wheel of
 * `afflictions.ts`; neither follows a change here.
 */
const FIRE = 0xff7a1f;
const ICE = 0x46b8ff;
const STORM = 0xa070ff;
const WIND = 0x5fd0b4;

/**
 * 12.566 is about 4π, so two whole waves fit into a cycle and the loop has no jump. The height
 * stays between 0.86 and 1.14, and alpha between 0.7 and 1.
 */
const flicker: Move = (t) => ({
  scaleY: 1 + 0.14 * Math.sin(t * 12.566),
  alpha: 0.85 + 0.15 * Math.cos(t * 12.566),
});
const pulse = breathe(0.08);
/**
 * The cloud has faded to 0 when it is largest, so nobody sees it snap back to half its size.
 */
const dust = together(grow(0.5, 1.1), fade(0.8, 0));

/** A ball of light with a tail. */
function ball(color: Color, length: number, thick: number): FigurePlan {
  // For the 74 by 30 bullet of the role, the hit area is 51.8 by 24. The halo sits 22.2 ahead of
  // the middle, near the ball's front, since bullets are drawn flying to the right.
  return bullet({
    hits: { width: length * 0.7, height: thick * 0.8 },
    parts: {
      halo: { drawing: halo(color, thick * 2.2), x: length * 0.3 },
      ball: { drawing: shot(color, length, thick) },
    },
    seconds: 0.3,
    moves: { halo: pulse, ball: flicker },
  });
}

/**
 * One of the player's super bullets: `thing` in a ball of light with a long tail. It looks larger than its hit area,
 * on which the battle's balance depends.
 */
function superBullet(
  color: Color,
  hits: { width: number; height: number },
  [length, thick]: [number, number],
  thing: PartPlan,
  move: Move = pulse,
): FigurePlan {
  // `hits` is passed on untouched, so the picture can be resized freely. The ball is moved back
  // until its front is half a thickness ahead of the position: with 240 by 136 it moves by -52 and
  // reaches from -172 to 68. That puts `thing` in the ball's head and leaves the tail behind it.
  return bullet({
    hits,
    parts: {
      halo: { drawing: halo(color, thick * 2.4) },
      ball: { drawing: shot(color, length, thick), x: (thick - length) / 2 },
      thing,
    },
    seconds: 0.3,
    moves: { halo: breathe(0.16), ball: flicker, thing: move },
  });
}

/** All in fire colours, as one of the bosses is a dragon too. */
const fireDragon: Drawing = (() => {
  const dragon = emoji('dragon', 270);
  // The keys must match the colours in the picture's SVG letter for letter, including their case.
  // A colour that isn't found stays as it is, without an error.
  const fire = { '#00d26a': '#ff7a1f', '#008463': '#a8321a', '#f70a8d': '#e2321f', '#fcd53f': '#ffe27a' };
  // The replacements run one after the other on the whole text. No new colour may therefore equal
  // a later key, or it would be replaced again.
  const svg = Object.entries(fire).reduce((all, [from, to]) => all.replaceAll(from, to), dragon.svg);
  return { ...dragon, svg };
})();

/** A thing that spins while it flies. */
function spinning(drawing: Drawing, size: number, color: Color, seconds = 0.4): FigurePlan {
  // A whole turn per cycle ends where it began, so the spin looks continuous. The halo has no move
  // and keeps still. A picture of 60 gets a hit area of 48 by 48.
  return bullet({
    hits: { width: size * 0.8, height: size * 0.8 },
    parts: { halo: { drawing: halo(color, size * 1.4, 0.45) }, thing: { drawing } },
    seconds,
    moves: { thing: turn(-360) },
  });
}

/** A beam that begins at the bullet's position and points right. */
function ray(color: Color, length: number, thick: number, touch?: string): FigurePlan {
  // The beam is a narrow slice that is stretched to the length, which keeps the drawing small
  // however long the beam is.
  const slice = beam(color, thick);
  const glow = beam(color, thick * 1.8);
  // Half the length as x puts the left end at the bullet's position. The glow is stretched by the
  // same factor, which fits as long as `beam` returns the same width for both thicknesses.
  const along = { x: length / 2, scaleX: length / slice.width };
  // With `touch`, the key of another figure, the beam gets no hit area of its own. Without it, the
  // area covers the full length but only 0.7 of the thickness: 1200 by 39.2 for the laser.
  return bullet({
    hits: touch ? undefined : { x: length / 2, width: length, height: thick * 0.7 },
    parts: {
      glow: { drawing: glow, ...along, alpha: 0.45 },
      beam: { drawing: slice, ...along },
      mouth: { drawing: halo(color, thick * 2) },
    },
    seconds: 0.3,
    moves: { glow: flicker, beam: flicker, mouth: pulse },
    touch,
  });
}

/** An explosion that plays once. */
function burst(color: Color, size: number, pieces: Drawing): FigurePlan {
  // Ring, flash and pieces reach alpha 0 together, so nothing is left standing at the end. The
  // pieces are one drawing, so growing from 0.3 to 1.3 also carries them away from the middle.
  return bullet({
    hits: { width: size, height: size },
    parts: {
      ring: { drawing: ring(color, size) },
      flash: { drawing: flash(color, size * 0.8) },
      pieces: { drawing: pieces },
    },
    seconds: 0.45,
    moves: {
      ring: together(grow(0.2, 1.1), fade(1, 0)),
      flash: together(grow(0.4, 1.1), fade(1, 0), turn(30)),
      pieces: together(grow(0.3, 1.3), fade(1, 0)),
    },
  });
}

/** Copies of a small picture in a circle. */
function around(drawing: Drawing, count: number, size: number, radius = size * 0.34): Drawing {
  // The radius plus half a copy should stay below half the size, or copies are cut off at the
  // edge: 64.6 + 25 fits into 95 for the fire blast. The copies are evenly spaced, so turning five
  // of them by 72 degrees puts each on its neighbour's place and lets the dragon's crown loop.
  const places = Array.from({ length: count }, (_, i) => {
    const angle = (2 * Math.PI * i) / count;
    return at(drawing, size / 2 + radius * Math.cos(angle), size / 2 + radius * Math.sin(angle));
  });
  return draw(size, size, places.join(''), { density: 1 });
}

/** Something on the ground, from which flames or bubbles rise. */
function ground(color: Color, width: number, height: number, name: string, size: number): FigurePlan {
  // Shares of the ground's size, so flames keep their pattern on any pool. The first three stand
  // in the rear, the other two in front: on 230 by 130 the first is at -64.4, 15.6 and the fourth
  // at -27.6, -23.4.
  const places = [-0.28, 0.02, 0.3, -0.12, 0.16].map(
    (x, i) => [x * width, (i < 3 ? 0.12 : -0.18) * height] as const,
  );
  const thing = emoji(name, size);
  const parts: Record<string, PartPlan> = { pool: { drawing: pool(color, width, height) } };
  const moves: Record<string, Move> = { pool: pulse };
  places.forEach(([x, y], i) => {
    // The pivot is at the picture's lower edge, so it stretches and sways from its foot. Raising
    // it by 0.3 of its size brings that foot close to the chosen place.
    parts[`flame${i}`] = { drawing: thing, x, y: y + size * 0.3, pivot: [0, -size / 2] };
    moves[`flame${i}`] = delayed(i * 0.2, together(breathe(0.16, 2), sway(6)));
  });
  return bullet({ hits: { width: width * 0.9, height: height * 0.9 }, parts, moves, seconds: 0.8 });
}

/** One turn of a whirlwind, seen from above at an angle: a streak of light runs along its front. */
function hoop(color: Color, width: number): Drawing {
  // The flat shape gives the view at an angle. The width has to be above about 22, as the inner
  // ellipses use half the height minus 4, which would otherwise be negative. The narrowest turn in
  // use is 36 wide.
  const height = width * 0.36;
  const [x, y] = [width / 2, height / 2];
  // An arc from the left end along the lower, nearer side. Since 0.6² + 0.8² = 1, its end lies on
  // the ellipse of the given share.
  const front = (share: number) =>
    `M${x - x * share} ${y + 2} A${x * share} ${y * share} 0 0 0 ${x + x * share * 0.6} ${y + y * share * 0.8}`;
  // From the outside in: dark rim, coloured ring, dark opening. The opening is a little above the
  // middle, which makes the near side of the ring look thicker.
  const svg =
    ellipse(x, y, x, y, palette.ink, 0.8) +
    ellipse(x, y, x - 4, y - 4, color) +
    ellipse(x, y - height * 0.07, (x - 4) * 0.78, (y - 4) * 0.62, darker(color, 0.4)) +
    line(front(0.87), lighter(color, 0.75), Math.max(3, height * 0.09), 0.9);
  return draw(width, height, svg);
}

/**
 * `storm` divides by one less than this, so it must be at least 2. It has to be set before the
 * `bullets` table, which calls `storm` while the module loads.
 */
const TURNS = 6;

/** A whirlwind made of turns that swing one after the other. Higher ones are wider. */
function storm(size: number, width: number, color: Color): FigurePlan {
  const parts: Record<string, PartPlan> = {
    shadow: { drawing: pool(palette.shade, width, size * 0.26), y: -size * 0.44, alpha: 0.5 },
    halo: { drawing: halo(color, size * 1.2, 0.4) },
  };
  const moves: Record<string, Move> = {};
  // Lets a storm that is much wider than high have broader turns: 150 for the tornado, but 0.65 *
  // 640 = 416 for the typhoon.
  const breadth = Math.max(size, width * 0.65);
  for (let i = 0; i < TURNS; i++) {
    // 0 for the lowest turn and 1 for the highest. Width, position and swing follow from it.
    const height = i / (TURNS - 1);
    // The share of the breadth goes from 0.24 to 0.9, so the tornado's turns are 36 to 135 wide.
    // The exponent above 1 makes the funnel open faster towards the top.
    const drawing = hoop(color, breadth * (0.24 + 0.66 * height ** 1.3));
    parts[`turn${i}`] = { drawing, y: size * (0.84 * height - 0.42), alpha: 0.92 };
    const swing = size * (0.03 + 0.06 * height);
    // 6.283 is about 2π, one whole swing per cycle, so the loop closes. The tornado swings by 4.5
    // at its foot and 13.5 at its top, and the delays make the motion run through the turns.
    moves[`turn${i}`] = delayed(i * 0.14, (t) => ({ x: swing * Math.sin(t * 6.283) }));
  }
  return bullet({ hits: { width, height: size * 0.8 }, parts, seconds: 0.45, moves });
}

const spark = emoji('sparkle', 46);
/**
 * Points right, like the other bullets. The wider ink strokes come before the coloured ones, which
 * leaves a dark outline around shaft and head.
 */
const arrow = draw(
  88,
  30,
  line('M12 15 H70', palette.ink, 12) +
    line('M14 15 H70', 0xc98a4b, 6) +
    line('M20 15 L8 5 M30 15 L18 5 M20 15 L8 25 M30 15 L18 25', 0xff6b5a, 4) +
    line('M66 6 L84 15 L66 24 Z', palette.ink, 5) +
    path('M66 6 L84 15 L66 24 Z', 0xdfe6f2),
);

/**
 * Those that a new player's first battle can need, and the ones that every battle loads. In a table of their own, so
 * that the battle needn't wait for the pictures of all others.
 */
export const firstBullets = figures('resources', {
  'Bullet/roleBullet': ball(0xffc22e, 74, 30),
  'Bullet/superShell': superBullet(superColors.shell, { width: 91, height: 59.2 }, [240, 136], {
    drawing: emoji('comet', 96),
    x: -6,
    angle: 135,
  }),
  'Bullet/fireball': bullet({
    hits: { width: 58, height: 44 },
    parts: {
      halo: { drawing: halo(FIRE, 110) },
      tail: { drawing: shot(FIRE, 96, 50), x: -14 },
      fire: { drawing: emoji('fire', 58), angle: -90, pivot: [0, 0] },
    },
    seconds: 0.3,
    moves: { tail: flicker, fire: pulse },
  }),
  'Bullet/iceBomb': spinning(emoji('snowflake', 60), 60, ICE, 1),
  'Bullet/boomerang': spinning(emoji('boomerang', 74), 74, WIND, 0.35),
  'Bullet/wheel': spinning(emoji('wheel', 92), 92, 0xffc22e, 0.5),
  'Bullet/thunder': bullet({
    parts: {
      ring: { drawing: ring(STORM, 130), scaleY: 0.5 },
      bolt: { drawing: bolt(STORM, 520, 110, [0.2, 0.75, 0.35, 0.8, 0.3, 0.6]), angle: 90, y: 260 },
      flash: { drawing: flash(STORM, 120), y: 10 },
    },
    seconds: 0.4,
    moves: {
      ring: together(grow(0.3, 1.2), fade(1, 0)),
      // Strikes twice: bright until 0.15, dim until 0.25, bright again until 0.45. Then it fades,
      // from 0.9 to 0 at t = 0.9, and `Math.max` keeps alpha from going below 0 after that.
      bolt: (t) => ({ alpha: t < 0.15 ? 1 : t < 0.25 ? 0.2 : t < 0.45 ? 1 : Math.max(0, 1.8 - t * 2) }),
      flash: together(grow(0.6, 1.2), fade(1, 0)),
    },
  }),
  'Bullet/fireBlast': burst(FIRE, 190, around(emoji('fire', 50), 6, 190)),
  'Bullet/thunderBlast': burst(STORM, 190, around(emoji('high-voltage', 46), 6, 190)),
  'Bullet/windBlast': burst(WIND, 190, around(emoji('dashing-away', 50), 6, 190)),
  'Bullet/flames': ground(FIRE, 230, 130, 'fire', 66),
  'Bullet/sparks': ground(STORM, 190, 110, 'high-voltage', 46),
  'Bullet/flameGun': bullet({
    hits: { x: 210, width: 420, height: 100 },
    parts: Object.fromEntries(
      [0, 1, 2, 3, 4].map((i) => [
        `fire${i}`,
        {
          drawing: emoji('fire', 60 + i * 18, { rim: 0 }),
          x: 40 + i * 84,
          angle: -90,
          alpha: 0.95 - i * 0.08,
        },
      ]),
    ),
    seconds: 0.3,
    moves: Object.fromEntries(
      [0, 1, 2, 3, 4].map((i) => [`fire${i}`, delayed(i * 0.2, together(breathe(0.2), sway(8)))]),
    ),
  }),
  'Bullet/dragonEgg': spinning(emoji('egg', 62), 62, FIRE, 0.8),
  /** Appears from below the wall, as the vehicle drives upwards. */
  'Bullet/track': bullet({
    hits: { width: 120, height: 140 },
    parts: {
      shadow: { drawing: pool(palette.shade, 150, 60), y: -62, alpha: 0.7 },
      body: { drawing: emoji('tractor', 150) },
      dustLeft: { drawing: cloud(46), x: -38, y: -78 },
      dustRight: { drawing: cloud(58), x: 44, y: -82 },
    },
    seconds: 0.3,
    moves: { body: float(3), dustLeft: dust, dustRight: delayed(0.5, dust) },
  }),
  'Bullet/fireDragon': bullet({
    hits: { width: 170, height: 260 },
    parts: {
      halo: { drawing: halo(FIRE, 380) },
      tail: { drawing: emoji('fire', 130), y: -120, angle: 180 },
      body: { drawing: fireDragon, y: 10 },
      crown: { drawing: around(emoji('fire', 52), 5, 300, 120) },
    },
    seconds: 0.6,
    moves: { halo: pulse, tail: together(breathe(0.2, 2), sway(8)), body: sway(5), crown: turn(72) },
  }),
});

/**
 * `focusBeam` names `Bullet/touch` by its full key, so renaming that entry means changing the
 * string as well. In `frostNova` the first animation fades the ring to 0.3 and the second holds it
 * there, so the two values belong together.
 */
export const bullets = figures('resources', {
  'Bullet/superSpray': superBullet(
    superColors.spray,
    { width: 42, height: 24 },
    [120, 46],
    { drawing: flash(superColors.spray, 76, 5) },
    turn(-360),
  ),
  'Bullet/superPierce': superBullet(superColors.pierce, { width: 105, height: 35.2 }, [330, 66], {
    drawing: sign('arrowhead', 90, 0xffffff, darker(superColors.pierce, 0.4)),
    x: 24,
    angle: 45,
  }),
  'Bullet/superBounce': superBullet(
    superColors.bounce,
    { width: 40, height: 40 },
    [150, 84],
    { drawing: emoji('soccer-ball', 84) },
    turn(-360),
  ),
  'Bullet/icicle': ball(ICE, 60, 22),
  'Bullet/windBlade': ball(WIND, 66, 26),
  'Bullet/stormBall': ball(STORM, 60, 54),
  'Bullet/dart': spinning(sign('shuriken', 44, 0xdfe6f2, palette.ink), 44, 0xffffff, 0.25),
  'Bullet/arrow': bullet({ hits: { width: 70, height: 20 }, parts: { arrow: { drawing: arrow } } }),
  'Bullet/saw': spinning(sign('circular-sawblade', 92, 0xdfe6f2, palette.ink), 92, WIND, 0.5),
  'Bullet/laser': ray(0x5ad1ff, 1200, 56),
  'Bullet/wallLaser': bullet({
    hits: { width: 750, height: 60 },
    parts: { beam: { drawing: beam(0xff5a8c, 90), scaleX: 820 / 16 } },
    seconds: 0.3,
    moves: { beam: flicker },
  }),
  /** The battle's code stretches it from this length to the distance of its target. */
  'Bullet/focusBeam': ray(STORM, 680, 40, 'resources:Bullet/touch'),
  'Bullet/touch': bullet({
    parts: { halo: { drawing: halo(STORM, 130) }, flash: { drawing: flash(STORM, 90, 6) } },
    seconds: 0.4,
    moves: { halo: pulse, flash: together(turn(120), pulse) },
  }),
  'Bullet/lightning': bullet({
    hits: { x: 150, width: 300, height: 40 },
    parts: {
      one: { drawing: bolt(STORM, 300, 70, [0.15, 0.7, 0.3, 0.85, 0.4]), x: 150 },
      two: { drawing: bolt(STORM, 300, 70, [0.8, 0.35, 0.75, 0.2, 0.65]), x: 150 },
    },
    seconds: 0.2,
    moves: { one: (t) => ({ alpha: t < 0.5 ? 1 : 0.15 }), two: (t) => ({ alpha: t < 0.5 ? 0.15 : 1 }) },
  }),
  'Bullet/iceBlast': burst(ICE, 190, around(emoji('snowflake', 44), 6, 190)),
  'Bullet/frostNova': bullet({
    hits: { width: 260, height: 220 },
    parts: {
      pool: { drawing: pool(ICE, 300, 200) },
      ring: { drawing: ring(ICE, 280, 0.08), scaleY: 0.7 },
      ice: { drawing: around(emoji('ice', 62), 7, 260, 92) },
      heart: { drawing: emoji('snowflake', 100) },
    },
    animations: {
      VFX_Ice_Attkack01: {
        seconds: 0.3,
        moves: {
          pool: grow(0.2, 1),
          ring: together(grow(0.1, 1.2), fade(1, 0.3)),
          ice: grow(0, 1),
          heart: grow(0, 1),
        },
      },
      VFX_Ice_Attkack02: { seconds: 1, moves: { ring: fade(0.3, 0.3), ice: pulse, heart: turn(60) } },
    },
  }),
  'Bullet/frost': ground(ICE, 230, 130, 'snowflake', 48),
  'Bullet/poison': ground(0x86c92f, 200, 120, 'bubbles', 50),
  'Bullet/blackHole': bullet({
    hits: { width: 220, height: 180 },
    parts: {
      halo: { drawing: halo(0x7b3cff, 300) },
      far: { drawing: emoji('cyclone', 220, { rimColor: 0x2a0f5c }), scaleY: 0.8, alpha: 0.6 },
      near: { drawing: emoji('cyclone', 150, { rimColor: 0x2a0f5c }), scaleY: 0.8 },
    },
    seconds: 1,
    moves: { halo: pulse, far: turn(360), near: turn(720) },
  }),
  'Bullet/tornado': storm(150, 110, WIND),
  'Bullet/typhoon': storm(280, 640, WIND),
  'Bullet/fireBottle': spinning(emoji('bottle-with-popping-cork', 58), 58, FIRE, 0.6),
  'Bullet/coinBag': spinning(emoji('money-bag', 62), 62, 0xffc22e, 0.6),
  /** Covers the wall while it is repaired. */
  'Bullet/bloodReturn': bullet({
    parts: Object.fromEntries([
      ['light', { drawing: beam(palette.green, 90), scaleX: 700 / 16, alpha: 0.5 }],
      ...[-260, -130, 0, 130, 260].map((x, i) => [
        `plus${i}`,
        { drawing: i % 2 ? spark : emoji('green-heart', 44), x },
      ]),
    ]) as Record<string, PartPlan>,
    seconds: 1,
    moves: {
      light: pulse,
      ...Object.fromEntries(
        [0, 1, 2, 3, 4].map((i) => [`plus${i}`, delayed(i * 0.2, (t) => ({ y: 80 * t, alpha: 1 - t }))]),
      ),
    },
  }),
  'AnimalAttack/2010_Spider': bullet({
    parts: { web: { drawing: emoji('spider-web', 60) } },
    moves: { web: turn(180) },
  }),
  'AnimalAttack/fire': bullet({
    parts: { fire: { drawing: recoloured(emoji('fire', 50), 0x9b4dff), angle: 180 } },
    moves: { fire: pulse },
  }),
  'AnimalAttack/bone': bullet({
    parts: { bone: { drawing: emoji('bone', 54) } },
    moves: { bone: turn(360) },
  }),
  'AnimalAttack/rock': bullet({
    parts: { rock: { drawing: emoji('rock', 60) } },
    moves: { rock: turn(360) },
  }),
});
