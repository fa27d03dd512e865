/*
 * Builds three views for showing a fight: a model fighter, a set of jumping numbers and the screen
 * itself. The screen has a `field` with empty layers and, listed after it, `content` with the
 * controls and announcements. Fighters and numbers are registered under keys of their own and
 * don't appear in the screen, whose layers start empty. Much of it starts inactive, such as
 * banners, rewards and the skip button, and has to be switched on when needed.
 */
import {
  button,
  COVER,
  label,
  layout,
  morning,
  node,
  type Place,
  panel,
  pictureStates,
  SAFE,
  screen,
  sky,
  sprite,
  type ViewNode,
  views,
} from './kit/index.ts';

/** Shows a part of its picture, from the left. */
const barPart = (name: string, picture: string, place: Place): ViewNode =>
  sprite(name, `card-game:fight/${picture}`, { mode: 'bar', ...place });

/** Bars above a fighter: life, anger below it, and icons of the buffs on top. */
const bar = node('bar', { width: 118, height: 31, y: 152 }, [
  sprite('frame', 'card-game:fight/bar'),
  barPart('lost', 'lost', { y: 5 }),
  barPart('life1', 'life1', { y: 5, active: false }),
  barPart('life2', 'life2', { y: 5, active: false }),
  barPart('shield', 'shield', { y: 9, height: 7, opacity: 230 }),
  barPart('rage', 'rage', { y: -8.5 }),
  barPart('raging', 'raging', { y: -8.5 }),
  sprite('flame', 'card-game:fight/flame', { x: 60, y: 2 }, [
    label('angerNumber', '', { look: 'count', fontSize: 22, width: 34, height: 26, y: -5 }),
  ]),
  label('multiple', '', { look: 'count', fontSize: 22, width: 50, height: 28, x: 82, y: 10 }),
  layout('buffs', { width: 140, height: 34, y: 34, spacingX: 2 }, [
    sprite('buff', null, { width: 32, height: 32, active: false }, [
      label('count', '', { look: 'count', fontSize: 22, width: 24, height: 24, x: 10, y: -8 }),
    ]),
  ]),
  node('talk', { width: 284, height: 64, y: 62, active: false }, [
    panel('bubble', 'card-game:panel/bubble', { width: 284, height: 72 }),
    label('words', '', { fontSize: 27, width: 252, height: 50, y: 2 }),
  ]),
]);

/**
 * The anchor is at the feet, so a fighter's position is the point where it stands, and the rings
 * lie there at y 4. `body` is empty and comes before the bar, so that a figure put into it doesn't
 * cover the bar. The bar's middle at 152 is above the fighter's height of 140. Both rings, like
 * both life fills of the bar, start inactive, so one of each has to be switched on.
 */
const fighter = node('ACTORS', { width: 120, height: 140, anchorY: 0 }, [
  sprite('ring1', 'card-game:fight/ring1', { y: 4, active: false }),
  sprite('ring2', 'card-game:fight/ring2', { y: 4, active: false }),
  node('body', {}),
  bar,
]);

/**
 * How one kind of jumping number looks. The outline and the place of the word above it are
 * calculated from these values.
 */
interface NumberLook {
  /**
   * Colour of the digits, as 0xRRGGBB.
   */
  color: number;
  /**
   * Colour of the outline, darker than the digits in every look used here.
   */
  rim: number;
  /**
   * Font size, which sets the rest as well. The outline is a tenth of it but at least 4: 78 gives
   * 7.8, 36 gives 4. The tag moves up and to the left with it: for 78 it is at x -31.2, y 59.
   */
  size: number;
  /**
   * Picture behind the word. Without it, neither the panel nor the `word` label is built, so code
   * that fills the word must expect it to be missing.
   */
  tag?: 'news' | 'tag';
}

/** A number that jumps up above a fighter, with room for a word above it. */
const jumpingNumber = (name: string, { color, rim, size, tag }: NumberLook): ViewNode =>
  node(name, { width: 10, height: 10 }, [
    label('number', '0', {
      ...{
        fontSize: size,
        color,
        hasOutline: true,
        outlineColor: rim,
        outlineWidth: Math.max(4, size * 0.1),
      },
      isNumber: true,
    }),
    ...(tag
      ? [
          panel(
            'tag',
            `card-game:panel/${tag}`,
            { width: 92, height: 42, y: size * 0.5 + 20, x: -size * 0.4, angle: 5 },
            [label('word', '', { look: 'count', fontSize: 26, width: 80, height: 34, y: 1 })],
          ),
        ]
      : []),
  ]);

/**
 * A text without digits that jumps like a number. Its label is still called `number`, so the same
 * lookup works as for `jumpingNumber`, but it isn't marked with `isNumber`.
 */
const word = (name: string, color: number, rim: number): ViewNode =>
  node(name, { width: 10, height: 10 }, [
    label('number', '', { fontSize: 30, color, hasOutline: true, outlineColor: rim, outlineWidth: 4 }),
  ]);

/**
 * All kinds lie on top of each other at the same origin and are all active. Whoever shows a number
 * has to pick one child by its name and hide or remove the others.
 */
const numbers = node('JumpWord', {}, [
  jumpingNumber('damage', { color: 0xffffff, rim: 0xa32d24, size: 42, tag: 'tag' }),
  jumpingNumber('critical', { color: 0xffd24a, rim: 0x7a1f1a, size: 78, tag: 'news' }),
  jumpingNumber('cure', { color: 0xb8f58a, rim: 0x1f6b35, size: 40, tag: 'tag' }),
  jumpingNumber('lasting', { color: 0xe9c6ff, rim: 0x5a2a80, size: 36, tag: 'tag' }),
  jumpingNumber('amount', { color: 0xd4efff, rim: 0x1d5687, size: 36, tag: 'tag' }),
  word('good', 0xd9ffb0, 0x1f6b35),
  word('bad', 0xffe0b8, 0x8c3322),
]);

/**
 * Name plate and portrait of one side, as a list that the caller spreads into the head. The
 * portrait comes after the plate because they overlap: the plate ends 304 from the middle and the
 * portrait begins at 284.
 */
const side = (number: 1 | 2): ViewNode[] => {
  // Direction away from the middle, left for side 1 and right for side 2. Multiplying by it
  // mirrors the layout: the plates are at -196 and 196, the portraits at -327 and 327. The name
  // uses the opposite sign and moves 6 inward, away from the portrait.
  const out = number === 1 ? -1 : 1;
  return [
    panel(
      `plate${number}`,
      `card-game:fight/plate${number}`,
      { width: 216, height: 60, x: out * 196, y: 2 },
      [
        label(`name${number}`, '', {
          look: 'count',
          fontSize: 28,
          width: 160,
          height: 44,
          x: -out * 6,
          horizontalAlign: number === 1 ? 'left' : 'right',
        }),
      ],
    ),
    panel(`head${number}`, `card-game:fight/head${number}`, { width: 86, height: 86, x: out * 327 }, [
      sprite(`face${number}`, null, { width: 72, height: 72 }),
    ]),
  ];
};

/**
 * The round counter fills the middle from -76 to 76 and the plates begin at 88, so 12 stays free
 * on each side. A wider counter would run into the names. The text 1/15 is only a starting value.
 */
const head = node('head', { width: 750, height: 92, hold: { top: 10, centerX: 0 } }, [
  ...side(1),
  ...side(2),
  panel('round', 'card-game:fight/round', { width: 152, height: 94 }, [
    label('caption', '回合', { fontSize: 24, width: 100, height: 30, y: 22, color: morning.textSoft }),
    label('roundText', '1/15', { look: 'heading', fontSize: 38, width: 130, height: 46, y: -13 }),
  ]),
]);

/** Banners of the player's side and of the enemy's. */
const BANNERS = ['card-game:fight/banner1', 'card-game:fight/banner2'];

/** Announces a rage skill: face and name slide in from the left. */
const banner = node('banner', { width: 294, height: 92, x: -228, y: -10, active: false }, [
  sprite('band', BANNERS[0]!, { with: [pictureStates(...BANNERS)] }),
  panel('who', 'card-game:fight/head1', { width: 88, height: 88, x: -98 }, [
    sprite('skillFace', null, { width: 76, height: 76 }),
  ]),
  label('skillName', '', { look: 'title', fontSize: 36, width: 166, height: 52, x: 32 }),
]);

/**
 * Bands of a combined skill. The first is the starting picture as well as the first state, so the
 * order must match the state numbers used to switch it, as with `BANNERS`.
 */
const DUOS = ['card-game:fight/duo1', 'card-game:fight/duo2'];

/** Announces a combined skill: both cards slide in and meet in the middle. */
const duo = node('duo', { width: 750, height: 240, y: 40, active: false }, [
  sprite('duoBand', DUOS[0]!, { with: [pictureStates(...DUOS)] }),
  node('duoLeft', { width: 220, height: 220, x: -256, y: -84, anchorY: 0 }),
  node('duoRight', { width: 220, height: 220, x: 256, y: -84, anchorY: 0 }),
  label('duoName', '', { look: 'title', fontSize: 56, width: 310, height: 80, angle: 2 }),
]);

/** Rewards for damage to the camp's boss. */
const reward = node('reward', { width: 560, height: 84, active: false, hold: { top: 112, centerX: 0 } }, [
  ...[1, 2, 3].map((box, i) =>
    node(`chest${i}`, { width: 170, height: 80, x: 186 * (i - 1) }, [
      panel('plate', 'card-game:panel/tag', { width: 112, height: 42, x: 28 }, [
        label('goal', '', { look: 'count', fontSize: 26, width: 80, height: 36, x: 10 }),
      ]),
      sprite('look', `card-game:map/box${box}`, {
        width: 78,
        height: 72,
        x: -40,
        with: [pictureStates(`card-game:map/box${box}`, `card-game:map/box${box}-open`)],
      }),
    ]),
  ),
]);

/**
 * Sum of the damage, on the right. It reaches from -60 up to 36 and the combo panel begins at 44,
 * so both can be shown at once. The caption is fixed and only `totalText` has to be filled.
 */
const total = node('total', { width: 250, height: 96, x: 236, y: -12, active: false }, [
  label('totalCaption', '总伤害', { look: 'count', fontSize: 28, width: 200, height: 36, y: 30 }),
  label('totalText', '', {
    ...{ fontSize: 48, color: 0xffd24a, hasOutline: true, outlineColor: 0x7a1f1a, outlineWidth: 5 },
    width: 240,
    height: 60,
    y: -10,
  }),
]);

/**
 * A short call with a fixed text, so it only needs to be switched on and off.
 */
const combo = panel(
  'combo',
  'card-game:fight/combo',
  { width: 150, height: 52, x: 280, y: 70, active: false },
  [label('comboText', '再来一下', { look: 'count', fontSize: 28, width: 136, height: 40 })],
);

/**
 * `field` covers the whole screen, while `content` keeps to the safe area, so controls stay clear
 * of the edges. The empty nodes are layers from back to front: `ground`, `Area`, `front` and
 * `numbers`. They come after the shade, so darkening reaches the background but not what is put
 * into them. The shade is inactive and also has opacity 0, so showing it takes both changes.
 * `middle` is listed after the head and the rewards, and the buttons after `middle`, so an
 * announcement doesn't cover them.
 */
export const replay = views('card-game', {
  'replay/ACTORS': fighter,
  'replay/JumpWord': numbers,
  'replay/UIReplay': screen([
    sky({
      sun: [-150, 190],
      objects: [
        sprite('far1', 'card-game:sky/far1', { hold: { centerX: -300, top: 150 } }),
        sprite('far2', 'card-game:sky/far2', { hold: { centerX: 306, top: 118 } }),
      ],
    }),
    node('field', { ...COVER, hold: { centerX: 0, centerY: 0 } }, [
      sprite('BG', null, { width: 814, height: 1150, y: -136 }),
      // Darkens the scene during rage skills
      sprite('shade', null, {
        width: 2000,
        height: 2400,
        isPlain: true,
        color: 0x0c3f6e,
        opacity: 0,
        active: false,
      }),
      node('ground', {}),
      node('Area', {}),
      node('front', {}),
      node('numbers', {}),
    ]),
    node('content', SAFE, [
      head,
      reward,
      node('middle', { ...COVER, hold: { centerX: 0, centerY: 0 } }, [banner, duo, total, combo]),
      button('btnSpeed', '', { tone: 'teal', width: 152, height: 84, hold: { left: 16, bottom: 18 } }, [
        sprite('arrows', 'card-game:fight/forward', { x: -34, y: 4 }),
        label('speed', 'x1', { look: 'button', width: 70, height: 46, x: 30, y: 5 }),
      ]),
      // Dropped goods fly into this bag
      node('pocket', { width: 80, height: 80, hold: { right: 44, bottom: 112 } }, [
        sprite('bag', 'card-game:fight/bag', { active: false }, [
          label('dropCount', '', { look: 'count', fontSize: 32, width: 60, height: 40, x: 24, y: -24 }),
        ]),
      ]),
      // Hidden until the fight has loaded: a result would lack its figures if it opened earlier
      button('btnSkip', '跳过', {
        ...{ tone: 'gold', width: 160, height: 84, active: false },
        hold: { right: 16, bottom: 18 },
      }),
    ]),
  ]),
});
