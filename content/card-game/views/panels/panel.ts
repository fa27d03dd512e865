/*
 * Declares the common screen of a game mode, registered under panels/UICardPanel: a banner and the
 * player's progress on top, rows with an action each below, and a bar with the main button. Banner
 * and progress form the head of the list instead of standing beside it, so their places are given
 * relative to the list's start. Sizes derive from a few shared widths, so a change to one of those
 * moves the whole screen.
 */
import {
  bottomBar,
  button,
  goodsRow,
  guest,
  label,
  layout,
  list,
  morning,
  morningScreen,
  node,
  panel,
  paper,
  pictureStates,
  press,
  priceButton,
  progressBar,
  purse,
  ribbon,
  SIDE_MARGIN,
  sprite,
  TILE_PICTURES,
  views,
} from '../kit/index.ts';

/**
 * The sheets are 14 wider, 7 for the shadow on each side. The list is held at SIDE_MARGIN - 7 for
 * the same reason, so both numbers must change together.
 */
const WIDTH = 750 - 2 * SIDE_MARGIN;
/** Width of the sheets with their shadow. */
const SHEET = WIDTH + 14;

/** Distance of the list from the upper edge, below the purse. */
const TOP = 72;

/** The mode's picture, with its title and a line of text. */
const banner = node('banner', { width: WIDTH, height: 316, hold: { top: 112 - TOP, centerX: 0 } }, [
  sprite('scene', null, { width: 674, height: 248, y: 29 }),
  panel('caption', 'card-game:panel/caption', { width: 672, height: 60, y: -116 }, [
    label('line', '', { look: 'count', fontSize: 28, width: 640, height: 44, y: 1 }),
  ]),
  panel('frame', 'card-game:panel/mount', { width: WIDTH, height: 316 }),
  ribbon('ribbon', '', { y: 152, textName: 'title' }),
]);

/**
 * Places inside the head are screen distances less TOP. The sheet starts at 438 - 72 = 366 and
 * ends at 536, which leaves 4 in the head's 540 before the first row. Within the sheet, hint and
 * progress both lie at y -28, so they stand in for each other.
 */
const STATE = { width: SHEET, height: 170 };

/** The player's progress, and the reward of the next step. */
const state = paper('state', { ...STATE, hold: { top: 438 - TOP, centerX: 0 } }, [
  node('now', { width: 390, height: 130, x: -128 }, [
    label('stateText', '', {
      look: 'heading',
      fontSize: 42,
      width: 210,
      height: 58,
      horizontalAlign: 'left',
      anchorX: 0,
      x: -191,
      y: 30,
    }),
    label('note', '', {
      width: 150,
      height: 36,
      horizontalAlign: 'right',
      x: 110,
      y: 26,
      color: morning.textSoft,
    }),
    label('hint', '', {
      width: 560,
      height: 40,
      horizontalAlign: 'left',
      x: 88,
      y: -28,
      color: morning.textSoft,
    }),
    progressBar('progress', { width: 376, height: 38, text: '', y: -28 }),
  ]),
  sprite('picture', null, { width: 92, height: 92, x: 276 }),
  node('next', { width: 262, height: 130, x: 212 }, [
    panel('line', 'card-game:line', { width: 4, height: 112, x: -134 }),
    layout('gain', { width: 262, height: 130, kind: 'vertical', spacingY: 11 }, [
      label('nextText', '', {
        width: 240,
        height: 34,
        horizontalAlign: 'left',
        x: 2,
        color: morning.textSoft,
      }),
      goodsRow('nextGoods', { width: 244, size: 72, alignX: 'left', spacingX: 6, x: -2 }),
    ]),
  ]),
]);

/** Scrolls away with the rows, so that more of them fit on the screen. */
const head = node('head', { width: SHEET, height: 612 - TOP }, [banner, state]);

/**
 * The list's rows are 8 narrower than the sheets in its head, 4 on each side.
 */
const ROW = { width: WIDTH + 6, height: 168 };
/**
 * Children on the left are placed from this edge. The tile covers 21 to 139 and words begins at
 * 328 - 178 = 150, so a larger tile needs words moved or narrowed.
 */
const left = -ROW.width / 2;

/** A row's texts, centred vertically. */
const words = layout('words', { width: 356, height: 150, x: left + 328, kind: 'vertical', spacingY: 3 }, [
  label('name', '', { look: 'heading', horizontalAlign: 'left', width: 356, height: 42 }),
  label('text', '', {
    fontSize: 25,
    horizontalAlign: 'left',
    width: 356,
    height: 34,
    color: morning.textSoft,
  }),
  layout('facts', { width: 356, height: 62, alignX: 'left', spacingX: 10 }, [
    progressBar('progress', { width: 206, height: 34, tone: 'gold', text: '' }),
    label('left', '', { look: 'heading', fontSize: 25 }),
    goodsRow('goods', { width: 140, size: 62, alignX: 'left' }),
  ]),
]);

/**
 * The panel itself has no press, so a row is used through its action button. The dot starts hidden
 * and sits on the tile's upper left corner, at left + 26 where the tile begins at left + 21. It
 * comes last so that it is drawn over the tile.
 */
const entry = panel('row', 'card-game:panel/card', ROW, [
  sprite(
    'tile',
    'card-game:tile/1',
    {
      width: 118,
      height: 118,
      x: left + 80,
      with: [pictureStates(...TILE_PICTURES)],
    },
    [sprite('picture', null, { width: 86, height: 86, y: 2 })],
  ),
  words,
  priceButton('action', '', { x: ROW.width / 2 - 98, y: -2 }),
  sprite('dot', 'card-game:icon/dot', { x: left + 26, y: 54, active: false }),
]);

/**
 * guest comes before the list, so the rows pass in front of it. In the bar, btnNext and rest have
 * the same centre, 24 + 54 = 56 + 22 = 78 below the bar's upper edge: the text takes the button's
 * place and should not be shown together with it.
 */
export const panels = views('card-game', {
  'panels/UICardPanel': morningScreen([
    purse('purse', { hold: { top: 10, centerX: 0 }, alignX: 'center' }),
    guest({ hold: { centerX: 0, bottom: 140 } }),
    list(
      'rows',
      {
        width: SHEET,
        height: 1100,
        spacingY: 12,
        head,
        hold: { left: SIDE_MARGIN - 7, right: SIDE_MARGIN - 7, top: TOP, bottom: 152 },
      },
      entry,
    ),
    bottomBar([
      button('btnNext', '', {
        tone: 'gold',
        width: 400,
        height: 108,
        hold: { centerX: 0, top: 24 },
      }),
      label('rest', '', {
        look: 'count',
        fontSize: 27,
        width: 480,
        height: 44,
        hold: { centerX: 0, top: 56 },
      }),
      sprite('btnHelp', 'card-game:btn/help', { hold: { right: 32, top: 34 }, with: [press] }),
    ]),
  ]),
});
