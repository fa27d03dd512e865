/*
 * Declares the chapter map screen as a tree of view nodes and registers it under map/UIDungeons.
 * An island with three cities and its name ribbon fill the upper part, and a paper below holds the
 * star rewards and the scrolling list of stages. The parts are built once, when the module loads,
 * so a part must exist before another one uses it. Texts are empty here: the tree fixes names,
 * sizes and places, not content.
 */
import {
  bottomBar,
  button,
  COVER,
  component,
  goodsRow,
  label,
  layout,
  list,
  morning,
  morningScreen,
  node,
  type Place,
  panel,
  paper,
  pictureStates,
  playerPlate,
  press,
  priceButton,
  progressBar,
  purse,
  ribbon,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** The three stars of a stage. */
export const threeStars = (size: number, place: Place = {}): ViewNode =>
  layout(
    'stars',
    { width: 3 * size + 12, height: size, spacingX: 3, alignX: 'left', ...place },
    [0, 1, 2].map((i) =>
      sprite(`star${i}`, 'card-game:icon/star-off', {
        width: size,
        height: size,
        with: [pictureStates('card-game:icon/star-off', 'card-game:icon/star')],
      }),
    ),
  );

/** Positions of the buildings' feet, from the island's middle. */
const CITIES = [
  [-250, 4],
  [6, 22],
  [224, 72],
] as const;

/**
 * Child names such as house, sign and box repeat in every city, so they are unique only below
 * their own city node. boxDot goes with the box and is hidden with it, while dot belongs to the
 * city itself.
 */
const city = (place: number): ViewNode => {
  // The exclamation mark only quiets the type checker. An index outside 0 to 2 gives undefined,
  // and the destructuring then throws.
  const [x, y] = CITIES[place]!;
  return node(`city${place}`, { width: 190, height: 240, x, y, with: [press] }, [
    sprite('house', null, { width: 190, height: 230, y: 42 }),
    panel('sign', 'card-game:panel/card', { width: 150, height: 70, y: -92, with: [signs] }, [
      label('name', '', { look: 'heading', fontSize: 25, width: 138, height: 34, y: 15 }),
      layout('facts', { width: 138, height: 30, y: -13, spacingX: 2 }, [
        sprite('mark', 'card-game:icon/star', { width: 26, height: 26, with: [marks] }),
        label('count', '', { fontSize: 23, width: 64, height: 30 }),
      ]),
    ]),
    sprite(
      'box',
      'card-game:map/box3',
      {
        width: 78,
        height: 72,
        x: 62,
        y: -30,
        active: false,
        with: [press],
      },
      [sprite('boxDot', 'card-game:icon/dot', { x: 28, y: 26 })],
    ),
    sprite('dot', 'card-game:icon/dot', { x: 70, y: -62, active: false }),
    panel('invaded', 'card-game:panel/news', { width: 116, height: 40, y: 108, active: false }, [
      label('invader', '', { look: 'count', fontSize: 23, width: 108, height: 32, y: 1 }),
    ]),
  ]);
};
/**
 * city reads both picture sets when it is called, first in island just below. Declared after
 * island, they would not be initialised yet and loading would throw.
 */
const signs = pictureStates('card-game:panel/card', 'card-game:panel/next', 'card-game:panel/night');
const marks = pictureStates('card-game:icon/star', 'card-game:icon/lock');

/**
 * Later children are drawn over earlier ones, so land comes first and girl and pointer last. The
 * cities are added as 2, 1, 0, so child order does not follow city numbers.
 */
const island = node('island', { width: 712, height: 420, hold: { top: 196, centerX: 0 } }, [
  sprite('land', null, { width: 712, height: 400, y: -14 }),
  ...[2, 1, 0].map(city),
  node('girl', { width: 96, height: 104, anchorY: 0 }, []),
  sprite('pointer', 'card-game:map/pointer', {}),
]);

const dot = (name: string, x: number, y: number): ViewNode =>
  sprite(name, 'card-game:icon/dot', { x, y, active: false });

/**
 * The ribbon ends 340 / 2 = 170 from the middle and the arrows begin at 206 - 34 = 172, so a wider
 * ribbon needs the arrows moved outwards.
 */
const head = node('head', { width: 750, height: 96, hold: { top: 118, centerX: 0 } }, [
  sprite('btn_left', 'card-game:btn/left', { width: 68, height: 68, x: -206, y: 8, with: [press] }, [
    dot('leftDot', 26, 26),
  ]),
  ribbon('ribbon', '', { color: 'blue', width: 340, height: 86, textName: 'islandName', y: 6 }),
  sprite('btn_right', 'card-game:btn/right', { width: 68, height: 68, x: 206, y: 8, with: [press] }, [
    dot('rightDot', 26, 26),
  ]),
  layout('pages', { width: 300, height: 20, y: -46, spacingX: 8 }, [
    sprite('page', 'card-game:map/page', {
      with: [pictureStates('card-game:map/page', 'card-game:map/page-on')],
    }),
  ]),
]);

/**
 * Node names count from 0 but pictures from 1: place 2 gives the node box2 with the pictures box3
 * and box3-open. All three start at x 0 and y 0, so their place along the bar is not decided here.
 */
const star = (place: number): ViewNode =>
  node(`box${place}`, { width: 108, height: 116, x: 0, y: 0, with: [press] }, [
    sprite('light', 'card-game:map/glow', { width: 170, height: 150, y: 12, active: false }),
    sprite('chest', `card-game:map/box${place + 1}`, {
      width: 84,
      height: 78,
      y: 16,
      with: [pictureStates(`card-game:map/box${place + 1}`, `card-game:map/box${place + 1}-open`)],
    }),
    tag('goal', '', { width: 76, height: 36, y: -38 }),
    sprite('dot', 'card-game:icon/dot', { x: 38, y: 48, active: false }),
  ]);

const boxes = node('stars_reward', { width: 690, height: 120, hold: { top: 40, centerX: 0 } }, [
  sprite('star', 'card-game:icon/star', { width: 60, height: 60, x: -294, y: 14 }),
  label('starCount', '', { look: 'heading', fontSize: 26, width: 110, height: 36, x: -294, y: -34 }),
  progressBar('progress_bg', { width: 520, height: 32, tone: 'gold', x: 46, y: 6 }),
  ...[0, 1, 2].map(star),
]);

/**
 * The list and its rows share this width, which is the paper's 726 less 16 on either side. The
 * list overrides the height: 400 shows three rows with their gaps, 3 * 124 = 372, and 28 of a
 * fourth.
 */
const ROW = { width: 694, height: 118 };
/**
 * Places count from a row's middle to a child's centre. The title, 300 wide at left + 172,
 * therefore begins 172 - 150 = 22 from the row's left edge.
 */
const left = -ROW.width / 2;

/**
 * need and facts both begin 22 from the left edge at y -24. They share one line, so they are
 * alternatives, not neighbours.
 */
const stage = panel(
  'stage',
  'card-game:panel/card',
  { ...ROW, with: [press, pictureStates('card-game:panel/card', 'card-game:panel/next')] },
  [
    label('title', '', {
      look: 'heading',
      fontSize: 28,
      horizontalAlign: 'left',
      width: 300,
      height: 40,
      x: left + 172,
      y: 24,
    }),
    node('facts', { width: 300, height: 40, x: left + 172, y: -24 }, [
      threeStars(36, { x: -90 }),
      sprite('energy', 'card-game:item/high-voltage', { width: 32, height: 32, x: 4 }),
      label('cost', '', { horizontalAlign: 'left', width: 60, height: 36, x: 56 }),
      sprite('boss_tip', 'card-game:icon/power', { width: 36, height: 36, x: 82, active: false }),
    ]),
    label('need', '', {
      horizontalAlign: 'left',
      width: 460,
      height: 36,
      x: left + 252,
      y: -24,
      color: morning.textSoft,
    }),
    goodsRow('goods', { width: 160, size: 72, x: 62 }),
    priceButton('action', '', { width: 164, height: 92, x: ROW.width / 2 - 98 }),
    // Plays the stage's story again
    sprite(
      'btn_playBack',
      'card-game:medal',
      { width: 60, height: 60, x: left + 304, y: -22, active: false, with: [press] },
      [sprite('play', 'card-game:play', { width: 36, height: 36, x: 2, color: 0x1b7d7a })],
    ),
  ],
);

/**
 * Seven of these fill the layout ways exactly: 7 * 88 plus six gaps of 2 is 628.
 */
const way = node('way', { width: 88, height: 112, with: [press] }, [
  sprite('ring', 'card-game:medal', { width: 84, height: 84, y: 12 }),
  sprite('picture', null, { width: 52, height: 52, y: 13 }),
  label('wayName', '', { look: 'count', fontSize: 24, width: 88, height: 34, y: -36 }),
  sprite('dot', 'card-game:icon/dot', { x: 32, y: 42, active: false }),
]);

/**
 * The paper and its list are held at top and bottom, so the screen's height decides how many
 * stages show. The paper's ribbon rises to 628 - 38 = 590, over the island's lower end at 616, so
 * the paper must follow island. anim_running must stay last to lie over everything else.
 */
export const map = views('card-game', {
  'map/UIDungeons': morningScreen(
    [
      playerPlate(),
      purse(),
      island,
      head,
      paper('chapter', { width: 726, height: 580, hold: { left: 12, right: 12, top: 628, bottom: 134 } }, [
        boxes,
        list(
          'stages',
          { ...ROW, height: 400, spacingY: 6, hold: { left: 16, right: 16, top: 164, bottom: 18 } },
          stage,
        ),
        ribbon('title', '', {
          color: 'coral',
          width: 430,
          height: 84,
          textName: 'chapterName',
          hold: { top: -38, centerX: 0 },
        }),
        button('btnChapters', '', { tone: 'teal', width: 92, height: 70, hold: { top: -34, left: 8 } }, [
          sprite('picture', 'card-game:item/world-map', { width: 48, height: 48, y: 4 }),
        ]),
        button(
          'tapDifficulty',
          '',
          {
            tone: 'night',
            width: 138,
            height: 70,
            textName: 'difficulty',
            hold: { top: -34, right: 8 },
          },
          [
            sprite('lock', 'card-game:icon/lock', { width: 36, height: 36, x: 50, y: 22 }),
            dot('difficultyDot', 60, 28),
          ],
        ),
      ]),
      bottomBar([
        layout(
          'ways',
          { width: 628, height: 116, spacingX: 2, hold: { right: 16, top: 18 }, alignX: 'right' },
          [way],
        ),
      ]),
      // Blocks touches while the card walks
      node('anim_running', { ...COVER, active: false, with: [component('TouchBlocker')] }),
    ],
    { sun: [214, 250] },
  ),
});
