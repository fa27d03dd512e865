/*
 * Builds the card game's home screen out of parts that are made once as constants and put together
 * at the end. Signs and dots for news start hidden, and names, pictures and counts start empty.
 * The parts are placed by fixed numbers that fit each other, so a change of one size usually means
 * checking its neighbours. Parts at the edges are held to them, while the middle takes the height
 * that is left.
 */
import {
  COVER,
  component,
  label,
  layout,
  list,
  lockSign,
  morning,
  morningScreen,
  node,
  type Place,
  palette,
  panel,
  pictureStates,
  plate,
  playerPlate,
  press,
  purse,
  sprite,
  stars,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** A round button for a place, with its name below. */
const medal = (name: string, place: Place = {}): ViewNode =>
  node(name, { width: 100, height: 112, ...place, with: [press] }, [
    sprite('ring', 'card-game:medal', { y: 10 }),
    sprite('picture', null, { width: 58, height: 58, y: 11 }),
    label('name', '', { look: 'count', fontSize: 26, width: 120, height: 36, y: -37 }),
    sprite('dot', 'card-game:icon/dot', { x: 34, y: 44, active: false }),
  ]);

/**
 * A column with one sample medal, filled from the top. `place` is spread last, so "today" can
 * replace the height of 520 with 240. With medals of 112 and gaps of 4, 520 has room for four
 * (460) and 240 for two (228).
 */
const medals = (name: string, place: Place): ViewNode =>
  layout(name, { width: 110, height: 520, kind: 'vertical', alignY: 'top', spacingY: 4, ...place }, [
    medal('medal'),
  ]);

/** The figure that greets the player: one of his cards, or another character. */
const showcase = node('showcase', { width: 620, height: 640, hold: { centerX: 0, centerY: -8 } }, [
  sprite('island', 'card-game:home/island', { y: -176 }),
  node('figure', { width: 500, height: 480, y: -146, anchorY: 0, with: [press] }),
  node('talk', { width: 256, height: 104, x: -236, y: 126, with: [press] }, [
    panel('bubble', 'card-game:panel/bubble', { width: 256, height: 104 }),
    sprite('tail', 'card-game:panel/tail', { x: 118, y: -52 }),
    label('words', '', { fontSize: 24, width: 240, height: 90, y: 2 }),
  ]),
  plate('plate', '', { y: -276, with: [press] }),
  stars('stars', { size: 42, y: -230 }),
]);

/**
 * Press sits on the outer node, so picture and sign act as one button. The top of 212 leaves 6
 * below the news, which reach from 126 to 206.
 */
const gate = node('btnLeave', { width: 124, height: 166, hold: { left: 20, top: 212 }, with: [press] }, [
  sprite('gate', 'card-game:home/gate', { y: 12 }),
  tag('sign', '回城墙', { width: 108, height: 44, y: -58, color: 'night' }),
]);

/** News about unlocked functions. `BIZFunctionTips` copies the template. */
const tips = node('tips', { width: 590, height: 80, hold: { left: 20, top: 126 } }, [
  panel('template', 'card-game:panel/bubble', { width: 590, height: 80, active: false, with: [press] }, [
    tag('sign', '新开放', { width: 92, height: 46, x: -237 }),
    sprite('icon', null, { width: 48, height: 48, x: -160 }),
    label('name', '', {
      look: 'heading',
      fontSize: 25,
      horizontalAlign: 'left',
      width: 326,
      height: 34,
      x: 35,
      y: 17,
    }),
    label('news', '', {
      fontSize: 24,
      horizontalAlign: 'left',
      width: 326,
      height: 32,
      x: 35,
      y: -16,
      color: morning.textSoft,
    }),
    label('go', '去看看', { fontSize: 22, width: 68, height: 36, x: 237, color: 0x0f6d70 }),
    sprite('arrow', 'card-game:icon/more', { width: 12, height: 18, x: 278 }),
  ]),
]);

/**
 * Shares a row with `draws`: this panel spans x from -360 to 100 and the other from 112 to 360, a
 * gap of 12. Widening one means moving the other. The news sign reaches 15 above the panel's upper
 * edge.
 */
const next = panel(
  'btnNext',
  'card-game:panel/grand',
  { width: 460, height: 190, x: -130, y: 82, with: [press] },
  [
    sprite('picture', 'card-game:home/next', { x: -112, y: 10 }),
    layout('words', { width: 220, height: 150, x: 96, y: 6, kind: 'vertical', spacingY: 4 }, [
      label('text', '出征', {
        look: 'title',
        fontSize: 70,
        outlineWidth: 6,
        outlineColor: palette.ink,
        width: 200,
        height: 92,
      }),
      panel('stageSign', 'common:panel/pill', { width: 206, height: 44 }, [
        label('stage', '', { look: 'count', fontSize: 26, width: 184, height: 38 }),
      ]),
    ]),
    tag('news', '有箱子', { width: 112, height: 44, x: 166, y: 88, color: 'news', active: false }),
  ],
);

/**
 * Has the same height and y as `next`, so that their edges line up. The text lies below the middle
 * because the picture fills the upper part.
 */
const draws = panel(
  'btnDraw',
  'card-game:panel/grandTeal',
  { width: 248, height: 190, x: 236, y: 82, with: [press] },
  [
    sprite('picture', 'card-game:home/draws', { y: 28 }),
    label('text', '抽卡', {
      look: 'title',
      fontSize: 44,
      outlineWidth: 5,
      outlineColor: palette.ink,
      width: 180,
      height: 60,
      y: -48,
    }),
    tag('news', '有券', { width: 88, height: 44, x: 84, y: 88, color: 'news', active: false }),
  ],
);

/**
 * Four tiles with gaps of 14 take 4 * 170 + 3 * 14 = 722, exactly the list's width. The list also
 * takes its height from here and adds 20, because the news sign reaches 7 above the tile's edge.
 */
const TILE = { width: 170, height: 164 };

/**
 * News sign and lock share the upper right corner and would overlap if both were shown. The lock
 * comes later, so it would lie on top.
 */
const tile = panel('place', 'card-game:panel/key', { ...TILE, with: [press] }, [
  sprite('picture', null, { width: 130, height: 96, y: 28 }),
  label('name', '', { look: 'heading', width: 150, height: 42, y: -40 }),
  tag('news', '新', { width: 60, height: 42, x: 56, y: 68, color: 'news', active: false }),
  lockSign('lock', { x: 34, y: 62 }),
]);

/**
 * The name serves for both the node and its picture, and the union type keeps it to these two.
 * Held to the centre, the islands move with it when the screen's height changes.
 */
const far = (name: 'far1' | 'far2', centerX: number, centerY: number): ViewNode =>
  sprite(name, `card-game:sky/${name}`, { hold: { centerX, centerY } });

/**
 * Held to the top edge, unlike the far islands, so birds keep their height in the sky on taller
 * screens. They all have the same name, so a search by name can't tell them apart.
 */
const bird = (centerX: number, top: number): ViewNode =>
  sprite('bird', 'card-game:sky/bird', { hold: { centerX, top } });

/**
 * `hold` replaces the one from COVER, so "middle" is the screen's height less 610: 724 on a screen
 * 1334 high, enough for the showcase's 640. "places" ends 390 above the lower edge, 10 below
 * "middle". The pictures of "more" are ordered: state 0 points right and state 1 left.
 */
export const home = views('card-game', {
  'home/UICardGame': morningScreen(
    [
      playerPlate(),
      purse(),
      tips,
      gate,
      medals('events', { hold: { right: 10, top: 128 } }),
      node('middle', { ...COVER, hold: { left: 0, right: 0, top: 210, bottom: 400 } }, [
        showcase,
        medals('today', { height: 240, hold: { left: 8, centerY: -56 } }),
      ]),
      node('places', { width: 750, height: 384, hold: { left: 0, right: 0, bottom: 6 } }, [
        next,
        draws,
        list(
          'tiles',
          {
            width: 722,
            height: TILE.height + 20,
            y: -104,
            spacingX: 14,
            horizontal: true,
            vertical: false,
            hold: { centerX: 0 },
            with: [component('HugWidth', { margin: 14 })],
          },
          tile,
        ),
        sprite('more', 'card-game:btn/right', {
          width: 60,
          height: 60,
          y: -98,
          hold: { right: 1 },
          with: [press, pictureStates('card-game:btn/right', 'card-game:btn/left')],
        }),
      ]),
    ],
    {
      sun: [-150, 336],
      isNapping: true,
      objects: [far('far1', -300, 34), far('far2', 300, 8), bird(-6, 186), bird(38, 166), bird(186, 258)],
    },
  ),
});
