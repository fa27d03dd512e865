/*
 * Adds further views about a card: the handbook, the bond's entries, the choice of skins, the
 * popup for a new skin and the page for gifts. The first three are built on `cardScreen` and put
 * their content into `body`, so stage, sheet and bar stay where the home screen has them.
 * `cards/TapGift` is a bare page like `cards/TapUpLv`, sized for the same inner area. Rows such as
 * `strip` and `skin` are templates for lists, with marks like `select`, `worn` and `lock` hidden
 * at first.
 */
import { figureView } from '../../../figures/kit/figure.ts';
import {
  button,
  heldCell,
  label,
  layout,
  list,
  morning,
  node,
  panel,
  pictureStates,
  plate,
  popup,
  press,
  priceButton,
  progressBar,
  ribbon,
  richText,
  roundFace,
  sprite,
  TILE_PICTURES,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { cardScreen, PAGE, page } from './home.ts';

/**
 * Has the same name, size and margins as the node in `cards/UICardHome`, so content made for one
 * fits the other. The margins are written out in both places: if they differ, pages of 716 by 556
 * no longer match the area that holds them.
 */
const body = (children: ViewNode[] = []) =>
  node('RootDetailInfo', { ...PAGE, hold: { left: 3, right: 3, top: 32, bottom: 16 } }, children);

/** A price for raising a heart's entry: the count that the player has, and the one that he needs. */
const cost = (name: string, x: number): ViewNode =>
  node(name, { width: 130, height: 44, x, y: -50 }, [
    sprite('costIcon', null, { width: 40, height: 40, x: -44 }),
    richText('costText', '', { fontSize: 24, horizontalAlign: 'left', width: 86, height: 34, x: 24 }),
  ]);

/**
 * Three entries with gaps of 8 need 3 * 164 + 2 * 8 = 508, which fits into the layout's 516. A
 * fourth would bring this to 680, more than the 556 of the sheet's inner area, so it would call
 * for lower entries or a list that scrolls.
 */
const HEART = { width: 688, height: 164 };

/** An entry of a card's heart. */
const heart = (name: string): ViewNode =>
  panel(name, 'card-game:panel/card', { ...HEART, with: [press] }, [
    sprite('sign', 'card-game:icon/heart', { width: 84, height: 84, x: -284, y: 16 }),
    label('level', '', { look: 'count', fontSize: 26, width: 100, height: 34, x: -284, y: -46 }),
    label('entry', '', {
      look: 'heading',
      fontSize: 29,
      horizontalAlign: 'left',
      width: 330,
      height: 40,
      x: -58,
      y: 52,
    }),
    richText('told', '', {
      fontSize: 24,
      horizontalAlign: 'left',
      verticalAlign: 'top',
      width: 384,
      height: 62,
      x: -30,
      y: 2,
      color: morning.textSoft,
    }),
    cost('first', -156),
    cost('second', -20),
    priceButton('btnUp', '', { width: 160, height: 100, x: 250, y: -4 }),
  ]);

/**
 * Scrolls sideways only. Seven portraits fit at once, 7 * 92 + 6 * 4 = 668 of 690, and an eighth
 * would need 764. The frame `select` is as large as the unit, so it surrounds the portrait of 84
 * without moving it. In the handbook the strip ends 98 below the top of the body, while `RootInfo`
 * spans the whole body, so what is placed there has to keep clear of that part.
 */
const strip = list(
  'CardGroup',
  { width: 690, height: 96, spacingX: 4, horizontal: true, vertical: false, hold: { top: 2, centerX: 0 } },
  node('unit', { width: 92, height: 92, with: [press] }, [
    roundFace('icon', { size: 84 }),
    panel('select', 'card-game:panel/chosen', { width: 92, height: 92, active: false }),
  ]),
);

/**
 * Two skins and the gap take 2 * 334 + 14 = 682 of the list's 690, so a wider card would cut off
 * the second. The list also takes its height from here, and with its top at 130 it ends at 526 of
 * the body's 556. That leaves 30 for any growth in height.
 */
const SKIN = { width: 334, height: 396 };

/** A skin to try on. Two fit without scrolling. */
const skin = panel('skin', 'card-game:panel/card', { ...SKIN, with: [press] }, [
  panel('tile', 'card-game:tile/2', {
    width: 250,
    height: 250,
    y: 34,
    with: [pictureStates(...TILE_PICTURES)],
  }),
  sprite('face', null, { width: 192, height: 192, y: 37 }),
  sprite('worn', 'common:icon/check', { width: 66, height: 66, x: 118, y: 140, active: false }),
  sprite('lock', 'card-game:icon/lock', { width: 56, height: 56, x: 112, y: -66, active: false }),
  label('name', '', { look: 'heading', width: 300, height: 44, y: -130 }),
  panel('select', 'card-game:panel/chosen', { width: SKIN.width, height: SKIN.height, active: false }),
]);

/**
 * In the handbook, `tag` is a template, and three fit: 3 * 104 + 2 * 8 = 328 of 330. In
 * `cards/UIGetSkin` the figure stands with its feet on the middle of the shadow, both at y 44.
 * `says` and `more` share y -158, and `closeTip` and `btnShare` overlap near y -410, so show one
 * of each pair. Two emojis fit beside the frame, 2 * 124 + 8 = 256 of 300. The parts of
 * `cards/TapGift` are stacked by hand from the top, ending at 82, 124, 300 and 496, so making one
 * higher means moving those below it.
 */
export const moreOfCards = views('card-game', {
  'cards/UICardHandbook': cardScreen(
    [body([strip, node('RootInfo', { ...PAGE, hold: { left: 0, right: 0, top: 0, bottom: 0 } })])],
    [
      layout('tags', { width: 330, height: 60, spacingX: 8, hold: { left: 130, top: 44 } }, [
        panel('tag', 'card-game:panel/tag', { width: 104, height: 46 }, [
          label('tagDes', '', { look: 'count', fontSize: 24, width: 94, height: 34 }),
        ]),
      ]),
      button('btnGetWay', '去找它', { tone: 'gold', width: 250, height: 104, hold: { right: 24, top: 26 } }),
    ],
  ),

  'cards/UIGirlFlow': cardScreen(
    [
      body([
        layout(
          'entries',
          {
            width: HEART.width,
            height: 516,
            kind: 'vertical',
            spacingY: 8,
            hold: { centerX: 0, centerY: 0 },
          },
          [heart('entry1'), heart('entry2'), heart('entry3')],
        ),
      ]),
      ribbon('ribbon', '羁绊', { width: 380, hold: { top: -48, centerX: 0 } }),
    ],
    [
      label('goal', '', {
        look: 'count',
        fontSize: 26,
        width: 560,
        height: 60,
        hold: { left: 150, top: 52 },
      }),
    ],
  ),

  'cards/UISkin': cardScreen(
    [
      body([
        plate('plate', '', { width: 440, hold: { top: 14, centerX: 0 } }),
        label('desc', '', {
          fontSize: 27,
          width: 620,
          height: 40,
          color: morning.textSoft,
          hold: { top: 84, centerX: 0 },
        }),
        list(
          'skins',
          {
            width: 690,
            height: SKIN.height,
            spacingX: 14,
            horizontal: true,
            vertical: false,
            hold: { top: 130, centerX: 0 },
          },
          skin,
        ),
      ]),
      ribbon('ribbon', '换装', { width: 380, hold: { top: -48, centerX: 0 } }),
    ],
    [
      button('btnWear', '', { tone: 'gold', width: 370, height: 108, hold: { centerX: 0, top: 24 } }),
      layout('emojis', { width: 130, height: 110, spacingX: 6, hold: { right: 16, top: 24 } }, [
        node('emoji', { width: 110, height: 110, with: [press] }, [
          sprite('emojiIcon', null, { width: 74, height: 74, y: 14 }),
          label('emojiText', '送表情', { look: 'count', fontSize: 24, width: 110, height: 32, y: -40 }),
        ]),
      ]),
    ],
  ),

  /** Presents a new skin. */
  'cards/UIGetSkin': popup({ width: 680, height: 930, close: null }, [
    node('party', { width: 10, height: 10, x: 0, y: 60 }, [
      figureView('card-game:figure/confetti', 'confetti', 'idle'),
    ]),
    sprite('shadow', 'card-game:shadow', { x: 0, y: 44 }),
    node('figure', { width: 460, height: 430, x: 0, y: 44, anchorY: 0 }),
    ribbon('ribbon', '', { width: 520, textName: 'name', x: 0, y: -24 }),
    // Shown if the skin brings no frame and no emojis
    label('says', '', { fontSize: 30, width: 560, height: 90, x: 0, y: -158, color: morning.textSoft }),
    layout('more', { width: 640, height: 150, spacingX: 16, x: 0, y: -158 }, [
      node('frame', { width: 140, height: 140 }, [
        panel('frameTile', 'card-game:tile/2', { width: 112, height: 112, y: 12 }),
        sprite('frameIcon', null, { width: 84, height: 84, y: 12 }),
        label('frameText', '头像框', { fontSize: 22, width: 130, height: 30, y: -60 }),
      ]),
      panel('line', 'card-game:line', { width: 4, height: 110 }),
      layout('emojis', { width: 300, height: 140, spacingX: 8 }, [
        node('emoji', { width: 124, height: 140 }, [
          sprite('emojiIcon', null, { width: 96, height: 96, y: 12 }),
          label('emojiText', '表情', { fontSize: 22, width: 120, height: 30, y: -60 }),
        ]),
      ]),
    ]),
    button('btnGo', '去换上', { tone: 'gold', width: 320, height: 108, x: 0, y: -310 }),
    label('closeTip', '点一下，收进衣柜', {
      fontSize: 25,
      width: 400,
      height: 36,
      x: 0,
      y: -404,
      color: morning.textSoft,
    }),
    button('btnShare', '给人看看', { tone: 'blue', width: 220, height: 84, x: 0, y: -410 }),
  ]),

  'cards/TapGift': page([
    node('love', { width: 684, height: 70, hold: { top: 12, centerX: 0 } }, [
      sprite('sign', 'card-game:icon/heart', { width: 60, height: 60, x: -306 }),
      label('level', '', {
        look: 'heading',
        fontSize: 34,
        horizontalAlign: 'left',
        width: 90,
        height: 44,
        x: -222,
      }),
      progressBar('exp', { width: 480, height: 38, tone: 'red', text: '', x: 90 }),
    ]),
    label('hint', '', { width: 660, height: 36, color: morning.textSoft, hold: { top: 88, centerX: 0 } }),
    panel('well', 'card-game:panel/well', { width: 684, height: 170, hold: { top: 130, centerX: 0 } }, [
      layout(
        'gifts',
        { width: 660, height: 150, spacingX: 30 },
        [0, 1, 2].map((i) => heldCell(`gift${i}`)),
      ),
    ]),
    panel('story', 'card-game:panel/card', { width: 684, height: 180, hold: { top: 316, centerX: 0 } }, [
      sprite('book', 'card-game:item/open-book', { width: 92, height: 92, x: -276 }),
      label('storyName', '', {
        look: 'heading',
        fontSize: 29,
        horizontalAlign: 'left',
        width: 330,
        height: 40,
        x: -46,
        y: 48,
      }),
      label('storyText', '', {
        fontSize: 25,
        horizontalAlign: 'left',
        width: 340,
        height: 96,
        x: -42,
        y: -22,
        color: morning.textSoft,
      }),
      priceButton('btnStory', '', { width: 180, height: 108, x: 236 }),
    ]),
  ]),
});
