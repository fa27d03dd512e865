/*
 * Defines the frame shared by the screens about a card, and the home screen with its page for
 * levelling up. `cardScreen` puts a stage above a sheet of fixed height, and `BELOW`, 604 + 132 =
 * 736, is where the one ends and the other begins, so the two can't drift apart. `page` makes the
 * content that fills the sheet's inner area, `RootDetailInfo`. The home screen leaves that area
 * empty, and its tabs are meant to choose what goes there.
 */
import {
  attributeRow,
  bottomBar,
  button,
  FILL,
  heldCell,
  label,
  layout,
  morning,
  morningScreen,
  node,
  panel,
  paper,
  powerMeter,
  priceButton,
  progressBar,
  purse,
  row,
  sprite,
  tapGroup,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { pageTab } from '../kit/pages.ts';
import { cardStage } from './stage.ts';

/** The sheet has a fixed height. The card above it takes the rest of the screen. */
const SHEET = { width: 722, height: 604, hold: { left: 14, right: 14, bottom: 132 } };
/** Height of the sheet and of all below it. */
export const BELOW = SHEET.height + SHEET.hold.bottom;

/** A screen with a card above a sheet of paper. The node "RootCard" is for the widget `CardStage`. */
export const cardScreen = (onSheet: ViewNode[], onShelf: ViewNode[] = []): ViewNode =>
  morningScreen(
    [
      cardStage('RootCard', { hold: { left: 0, right: 0, top: 0, bottom: BELOW } }),
      purse(),
      paper('sheet', SHEET, onSheet),
      bottomBar(onShelf),
    ],
    {
      sun: [0, 330],
      objects: [
        sprite('far1', 'card-game:sky/far1', { hold: { centerX: -196, top: 150 } }),
        sprite('far2', 'card-game:sky/far2', { hold: { centerX: 214, top: 330 } }),
      ],
    },
  );

const TAB = 68;

/** Template of the tabs: the controller makes one for each page. */
const tabs = layout(
  'tabs',
  {
    width: 612,
    height: 118,
    hold: { right: 10, top: 22 },
    with: [tapGroup(['tab0'])],
  },
  [pageTab('tab0', ['', ''], TAB)],
);

/**
 * The sheet without its margins: 722 - 3 - 3 = 716 wide and 604 - 32 - 16 = 556 high. These
 * margins are repeated wherever `RootDetailInfo` is placed, so a change to the sheet or to a
 * margin has to reach this size too.
 */
export const PAGE = { width: 716, height: 556 };

/** Content of a page, which fills the card's sheet. */
export const page = (children: Parameters<typeof node>[2]) => node('', { ...PAGE, hold: FILL }, children);

/**
 * Four cells named after their row, such as `food0` to `food3`. After three gaps of 12, the width
 * of 672 leaves 159 for each.
 */
const cells = (name: string) =>
  layout(
    name,
    { width: 672, height: 150, spacingX: 12 },
    [0, 1, 2, 3].map((i) => heldCell(`${name}${i}`)),
  );

/**
 * Several parts of `cards/TapUpLv` share a place and exclude one another: `food`, `cost` and
 * `full` in the well, and `levelUp`, `awake` and `btnLent` at the bottom. Within `levelUp` there
 * is room for two buttons at most: `btnUp1` and `btnUp5` take 300 + 12 + 374 = 686 of 690, while
 * all three would need 874. The attributes are numbered on across both rows, from `attr0` to
 * `attr3`.
 */
export const cardHome = views('card-game', {
  'cards/UICardHome': cardScreen(
    [
      node('RootDetailInfo', { ...PAGE, hold: { left: 3, right: 3, top: 32, bottom: 16 } }),
      powerMeter('power', { hold: { top: -34, centerX: 0 } }),
    ],
    [tabs],
  ),

  // --- Pages

  'cards/TapUpLv': page([
    node('now', { width: 680, height: 180, hold: { top: 12, centerX: 0 } }, [
      label('level', '', {
        look: 'heading',
        fontSize: 34,
        horizontalAlign: 'left',
        width: 116,
        height: 44,
        x: -282,
        y: 70,
      }),
      progressBar('exp', { width: 420, height: 38, tone: 'green', text: '', y: 70 }),
      label('nextLevel', '', {
        look: 'heading',
        fontSize: 34,
        color: 0x2d7d22,
        horizontalAlign: 'right',
        width: 116,
        height: 44,
        x: 282,
        y: 70,
      }),
      row(
        'first',
        { width: 684, height: 66, y: 10, gap: 8 },
        [0, 1].map((i) => attributeRow(`attr${i}`)),
      ),
      row(
        'second',
        { width: 684, height: 66, y: -58, gap: 8 },
        [2, 3].map((i) => attributeRow(`attr${i}`)),
      ),
    ]),
    label('hint', '', { width: 660, height: 34, color: morning.textSoft, hold: { top: 196, centerX: 0 } }),
    panel(
      'well',
      'card-game:panel/well',
      { width: 684, height: 160, hold: { top: 234, bottom: 118, centerX: 0 } },
      [
        cells('food'),
        cells('cost'),
        node('full', { width: 640, height: 130 }, [
          sprite('face', 'card-game:icon/zzz', { width: 72, height: 72, x: -200 }),
          label('fullText', '', { look: 'heading', width: 420, height: 90, x: 60 }),
        ]),
      ],
    ),
    layout('levelUp', { width: 690, height: 108, spacingX: 12, hold: { bottom: 2, centerX: 0 } }, [
      button('btnRareUp', '突破', { tone: 'blue', width: 176, height: 108 }, [
        sprite('dot', 'card-game:icon/dot', { width: 34, height: 34, x: 74, y: 44 }),
      ]),
      priceButton('btnUp1', '', { width: 300, height: 108 }),
      priceButton('btnUp5', '', { width: 374, height: 108 }),
    ]),
    layout('awake', { width: 690, height: 108, spacingX: 12, hold: { bottom: 2, centerX: 0 } }, [
      button('btnFeed', '先吃饭', { tone: 'green', width: 200, height: 108 }),
      priceButton('btnAwake', '', { width: 420, height: 108 }),
    ]),
    button('btnLent', '去共鸣', { tone: 'blue', width: 420, height: 100, hold: { bottom: 6, centerX: 0 } }),
  ]),
});
