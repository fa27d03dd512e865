/*
 * Assembles the views for wearing items: two full screens, one page and four popups. `wearScreen`
 * supplies the frame that the full screens share, and its callers pass just what differs on the
 * sheet. Items are drawn with `pieceCell`, and facts about them with `lines`. The offsets on the
 * sheet depend on one another: tabs end where the list begins, and the list ends above the facts
 * or buttons, so moving one block means recalculating its neighbours. Lists and rows describe one
 * sample child, such as `tab`, `chip` or `action`, rather than a fixed number.
 */
import { page } from '../cards/home.ts';
import {
  bottomBar,
  button,
  component,
  guest,
  iconButton,
  label,
  layout,
  list,
  morning,
  morningScreen,
  node,
  panel,
  paper,
  pictureStates,
  popup,
  powerMeter,
  press,
  priceButton,
  purse,
  richText,
  scrollView,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { lines, pieceCell } from './pieces.ts';

/**
 * Common width of the rows on the sheet. The sheet is 722 wide and the fact list keeps 9 free at
 * each side, which leaves 704, so a row of 684 has 10 to spare left and right.
 */
const WIDTH = 684;

/** The card or item that the screen is about, with its slots or with figures at both sides. */
const stage = node('stage', { width: 750, height: 330, hold: { top: 78, centerX: 0 } }, [
  node('crowd', { width: 720, height: 330 }, [
    sprite('island', 'card-game:result/island', { y: -96 }),
    node('left', { width: 200, height: 180, anchorY: 0, x: -196, y: -74 }),
    node('right', { width: 200, height: 180, anchorY: 0, x: 196, y: -74 }),
  ]),
  sprite('medal', 'card-game:medal', { width: 226, height: 226, y: 26 }, [
    sprite('hero', null, { width: 148, height: 148, y: 4 }),
  ]),
  panel('plate', 'card-game:panel/plate', { width: 400, height: 64, y: -116 }, [
    richText('heroName', '', { look: 'heading', width: 360, height: 44, y: 3 }),
  ]),
  pieceCell('slot0', { x: -284, y: 84 }),
  pieceCell('slot1', { x: -172, y: -22 }),
  pieceCell('slot2', { x: 172, y: -22 }),
  pieceCell('slot3', { x: 284, y: 84 }),
  pieceCell('slot4', { x: 284, y: -88 }),
  sprite('owner', 'card-game:medal', { width: 84, height: 84, x: 100, y: -50 }, [
    sprite('ownerFace', null, { width: 54, height: 54, y: 1 }),
  ]),
  iconButton('btnLeft', 'card-game:btn/left', { x: -304, y: -16 }),
  iconButton('btnRight', 'card-game:btn/right', { x: 304, y: -16 }),
]);

/**
 * The row is 70 high, so with a `top` of 38 it ends at 108, just above the lists that start at 112
 * or 114. Five tabs fit: 5 × 120 + 4 × 8 = 632 of 684.
 */
const tabs = (top: number) =>
  layout('tabs', { width: WIDTH, height: 70, spacingX: 8, hold: { top, centerX: 0 } }, [
    panel(
      'tab',
      'card-game:btn/teal',
      {
        width: 120,
        height: 68,
        with: [press, pictureStates('card-game:btn/teal', 'card-game:btn/gold')],
      },
      [
        label('tabText', '', { look: 'button', fontSize: 26, width: 104, height: 40, y: 4 }),
        sprite('tabDot', 'card-game:icon/dot', { width: 26, height: 26, x: 50, y: 26 }),
      ],
    ),
  ]);

/**
 * Both callers give `top` and `bottom`, so the list is held at all four sides and the height is
 * just a starting value. The cast to `never` lets the paddings past the type of `place`; `lines`
 * spreads them into its layout, so a misspelt padding would not be reported by the compiler.
 */
const factList = (hold: { top: number; bottom?: number }, height = 300) =>
  scrollView(
    'scroll',
    { width: 704, height, hold: { left: 9, right: 9, ...hold } },
    lines('facts', WIDTH, { paddingTop: 4, paddingBottom: 12 } as never),
  );

/**
 * Takes up 14 + 108 = 122 from the bottom of the sheet, which is why the facts above it stop at
 * 124 or 128. Three buttons fit in the default width: 3 × 216 + 2 × 12 = 672 of 684.
 */
const actions = (width = WIDTH) =>
  layout('actions', { width, height: 108, spacingX: 12, hold: { bottom: 14, centerX: 0 } }, [
    priceButton('action', '', { width: 216, height: 104 }),
  ]);

/**
 * Both arguments are distances from the edges of the sheet. The bag passes 112 and 250: the tabs
 * end at 108, and the panel with the facts reaches 124 + 120 = 244 at its initial height. Five
 * columns need 5 × 118 + 4 × 16 = 654.
 */
const pieces = (top: number, bottom: number) =>
  list(
    'bag',
    {
      width: 700,
      height: 300,
      columns: 5,
      spacingX: 16,
      spacingY: 6,
      hold: { left: 10, right: 10, top, bottom },
      with: [component('FitColumns')],
    },
    pieceCell('piece'),
  );

/** Facts about the chosen item, above the buttons. The controller adapts the height to them. */
const about = panel(
  'about',
  'card-game:panel/well',
  { width: 700, height: 120, hold: { left: 20, right: 20, bottom: 124 } },
  [
    scrollView(
      'scroll',
      { width: 692, height: 112, hold: { left: 5, right: 5, top: 5, bottom: 5 } },
      lines('facts', WIDTH - 20, { paddingTop: 11, paddingBottom: 11 } as never),
    ),
  ],
);

/** Moves the meter's increase to its left: above the meter is the name. */
const withIncreaseAtLeft = (meter: ViewNode): ViewNode => ({
  ...meter,
  children: meter.children!.map((child) => (child.name === 'risen' ? { ...child, x: -262 } : child)),
});

/**
 * The caller's nodes come first on the sheet, followed by the meter, the note and the buttons. The
 * meter has a `top` of -36 and so rises above the paper: the sheet starts at 430, the meter at
 * 394, while the stage reaches down to 78 + 330 = 408. Both screens include the same `stage`
 * object, so it must not be changed for one of them; `withIncreaseAtLeft` likewise copies the
 * meter instead of altering it.
 */
const wearScreen = (onSheet: ViewNode[]): ViewNode =>
  morningScreen(
    [
      stage,
      purse(),
      paper('sheet', { width: 722, height: 780, hold: { left: 14, right: 14, top: 430, bottom: 134 } }, [
        ...onSheet,
        withIncreaseAtLeft(powerMeter('power', { width: 330, hold: { top: -36, centerX: 0 } })),
        label('nothing', '', {
          fontSize: 27,
          width: 560,
          height: 90,
          color: morning.textSoft,
          hold: { bottom: 200, centerX: 0 },
        }),
        actions(),
      ]),
      bottomBar([
        label('title', '', {
          look: 'title',
          fontSize: 38,
          width: 440,
          height: 50,
          hold: { top: 28, centerX: 0 },
        }),
        label('line', '', {
          look: 'count',
          fontSize: 24,
          width: 470,
          height: 34,
          hold: { top: 80, centerX: 0 },
        }),
        sprite('btnHelp', 'card-game:btn/help', { hold: { right: 32, top: 34 }, with: [press] }),
      ]),
    ],
    { sun: [0, 250] },
  );

/**
 * Three chips fit in a row, 3 × 176 + 2 × 8 = 544 of 560, and further ones wrap. `tones` lists the
 * pictures in the order of the states, beginning with teal, which is also the panel's own picture.
 * `seniors` has a third tone because its caption describes three states: untouched, wanted and
 * unwanted.
 */
const chips = (name: string, tones: readonly string[]) =>
  layout(name, { width: 560, height: 72, kind: 'grid', resize: 'container', spacingX: 8, spacingY: 4 }, [
    panel(
      'chip',
      'card-game:btn/teal',
      {
        width: 176,
        height: 68,
        with: [press, pictureStates(...tones.map((tone) => `card-game:btn/${tone}`))],
      },
      [label('chipText', '', { look: 'button', fontSize: 25, width: 156, height: 40, y: 4 })],
    ),
  ]);
/**
 * The text also serves as the node's name, so rewording a caption renames its node, and two equal
 * captions under one parent would share a name.
 */
const caption = (text: string) => label(`${text}`, text, { look: 'heading', width: 560, height: 40 });

/**
 * Half the width is 315. Inside it the piece spans -305 to -187, the texts -176 to 124 and the
 * button 144 to 304, so a narrower row would cut into the button first.
 */
const ROW = { width: 630, height: 150 };

/**
 * `TapWear` builds its own row of buttons because `actions` is fixed at 14 from the bottom and the
 * page wants 2; its facts therefore stop at 112, just above 2 + 108. In `UIGemFilter` the stars
 * and orders sit in a layout of their own, so they can be hidden or shown as one. The steps in
 * `UIGemCount` take 496 for the five parts and 32 for the gaps, 528 of 560.
 */
export const wearViews = views('card-game', {
  /** A single item with all its facts. */
  'wear/UIWearBench': wearScreen([
    tabs(38),
    factList({ top: 114, bottom: 128 }),
    guest({ hold: { centerX: 0, bottom: 136 } }),
  ]),
  /** An item above a list of others. */
  'wear/UIWearBag': wearScreen([
    tabs(38),
    pieces(112, 250),
    about,
    guest({ hold: { centerX: 0, bottom: 250 } }),
  ]),

  'wear/TapWear': page([
    layout(
      'slots',
      { width: WIDTH, height: 146, spacingX: 14, hold: { top: 8, centerX: 0 } },
      [0, 1, 2, 3, 4].map((i) => pieceCell(`slot${i}`)),
    ),
    factList({ top: 152, bottom: 112 }),
    layout('actions', { width: WIDTH, height: 108, spacingX: 12, hold: { bottom: 2, centerX: 0 } }, [
      priceButton('action', '', { width: 216, height: 104 }),
    ]),
  ]),

  'wear/UIWearSheet': popup({ width: 712, title: '', gap: 10 }, [
    node('head', { width: 652, height: 146 }, [
      pieceCell('piece', { x: -246 }),
      richText('name', '', { fontSize: 33, horizontalAlign: 'left', width: 460, height: 46, x: 66, y: 42 }),
      label('note', '', {
        fontSize: 25,
        horizontalAlign: 'left',
        verticalAlign: 'top',
        width: 460,
        height: 72,
        x: 66,
        y: -24,
        color: morning.textSoft,
      }),
    ]),
    lines('facts', 652),
    layout('actions', { width: 640, height: 108, spacingX: 10 }, [
      priceButton('action', '', { width: 200, height: 104 }),
    ]),
  ]),

  /** Choice of an item. */
  'wear/UIWearList': popup({ width: 712, title: '', padding: [40, 68] }, [
    list(
      'rows',
      { width: 640, height: 850, spacingY: 8 },
      panel('row', 'card-game:panel/card', ROW, [
        pieceCell('piece', { x: -246, y: -6 }),
        richText('name', '', {
          fontSize: 29,
          horizontalAlign: 'left',
          width: 300,
          height: 40,
          x: -26,
          y: 42,
        }),
        label('text', '', {
          fontSize: 24,
          horizontalAlign: 'left',
          verticalAlign: 'top',
          width: 300,
          height: 74,
          x: -26,
          y: -22,
          color: morning.textSoft,
        }),
        priceButton('action', '', { width: 160, height: 96, x: 224 }),
      ]),
    ),
    label('nothing', '', { look: 'heading', width: 540, height: 140 }),
  ]),

  'wear/UIGemFilter': popup({ width: 660, title: '筛选' }, [
    layout('ofGems', { width: 560, height: 300, kind: 'vertical', resize: 'container', spacingY: 12 }, [
      caption('星级'),
      chips('stars', ['teal', 'gold']),
      caption('顺序'),
      chips('orders', ['teal', 'gold']),
    ]),
    caption('基本属性'),
    chips('basics', ['teal', 'gold']),
    caption('点一下要，再点一下不要'),
    chips('seniors', ['teal', 'gold', 'coral']),
    layout('buttons', { width: 560, height: 112, spacingX: 14 }, [
      button('btnReset', '重来', { tone: 'teal', width: 190, height: 96 }),
      button('btnOK', '就看这些', { tone: 'gold', width: 300, height: 108 }),
    ]),
  ]),

  'wear/UIGemCount': popup({ width: 620, title: '' }, [
    node('head', { width: 540, height: 146 }, [
      pieceCell('piece', { x: -200 }),
      label('note', '', { fontSize: 26, width: 380, height: 100, x: 70, color: morning.textSoft }),
    ]),
    layout('steps', { width: 560, height: 90, spacingX: 8 }, [
      button('btnMinusBig', '-10', { tone: 'teal', width: 104, height: 84 }),
      button('btnMinus', '-1', { tone: 'teal', width: 84, height: 84 }),
      panel('well', 'card-game:panel/pill', { width: 120, height: 60 }, [
        label('count', '', { look: 'count', fontSize: 32, width: 110, height: 46 }),
      ]),
      button('btnAdd', '+1', { tone: 'teal', width: 84, height: 84 }),
      button('btnAddBig', '+10', { tone: 'teal', width: 104, height: 84 }),
    ]),
    layout('buttons', { width: 560, height: 108, spacingX: 14 }, [
      button('btnLevel', '刚好升级', { tone: 'blue', width: 230, height: 96 }),
      button('btnOK', '喂', { tone: 'gold', width: 290, height: 108 }),
    ]),
  ]),
});
