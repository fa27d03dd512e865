/*
 * Builds the shop screen with its four pages, and the shelf that shows a row of shop buttons above
 * a grid of goods. The button and the goods card are patterns which the two lists repeat. The
 * stall plays the snoring clip, whose tracks find their target by the name 'zzz', so that sprite
 * has to keep its name and stay directly under the stall. Its place, x 70 and y 40, is also the
 * first and last key of the clip, so the loop closes without a jump.
 */
import {
  autoplayClip,
  button,
  component,
  goodsCell,
  guest,
  label,
  list,
  morning,
  morningScreen,
  node,
  pageHost,
  panel,
  pictureStates,
  press,
  priceButton,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** Distance of the goods from the lower edge, above the tabs. */
const FOOT = 158;
/**
 * The stall hangs 92 below the top, so it ends at 92 + 310 = 402. The shop buttons start at 408
 * and the goods at 494; a higher stall means moving both.
 */
const STALL = { width: 720, height: 310 };
/**
 * Three goods with two gaps take 3 * 226 + 2 * 10 = 698 of the list's 722. A width above 234 no
 * longer fits three columns.
 */
const WARE = { width: 226, height: 312 };

/** The stall with its sleeping shopkeeper, and a line that he mumbles. */
export const stall = (): ViewNode =>
  node('stall', { ...STALL, hold: { top: 92, centerX: 0 }, with: [autoplayClip('card-game:shop/snore')] }, [
    sprite('back', 'card-game:shop/stall'),
    node('seller', { width: 190, height: 170, anchorY: 0, y: -104 }),
    sprite('zzz', 'card-game:icon/zzz', { width: 62, height: 62, x: 70, y: 40 }),
    sprite('counter', 'card-game:shop/counter', { y: -84 }),
    label('line', '', { look: 'count', fontSize: 27, width: 640, height: 42, y: -118 }),
  ]);

/**
 * The panel starts with the same picture that comes first in its states, so a button looks
 * unchosen until its state is set.
 */
const chip = panel(
  'chip',
  'card-game:btn/teal',
  { width: 160, height: 74, with: [press, pictureStates('card-game:btn/teal', 'card-game:btn/coral')] },
  [
    label('chipText', '', { look: 'count', fontSize: 25, width: 142, height: 40, y: 4 }),
    sprite('chipDot', 'card-game:icon/dot', { x: 64, y: 24, active: false }),
  ],
);

/**
 * The whole card can be pressed, and it also holds a price button. The parts fill the height
 * closely: the button ends at -104 - 47 = -151, just above the card's edge at -156.
 */
const ware = panel('ware', 'card-game:panel/card', { ...WARE, with: [press] }, [
  goodsCell('cell', { size: 120, y: 74 }),
  sprite('held', 'common:icon/check', { width: 52, height: 52, x: 46, y: 112, active: false }),
  tag('off', '', { width: 84, height: 40, x: -66, y: 130, color: 'news' }),
  label('name', '', { look: 'heading', fontSize: 26, width: WARE.width - 20, height: 36, y: -8 }),
  label('note', '', { fontSize: 22, width: WARE.width - 20, height: 30, y: -40, color: morning.textSoft }),
  priceButton('action', '', { width: 200, height: 94, y: -104 }),
  sprite('newsDot', 'card-game:icon/dot', { x: 98, y: 140, active: false }),
]);

/**
 * The goods are held on all four sides, so they take the room that the screen leaves between the
 * buttons and the tabs. The guest stands on the same lower edge.
 */
export const shelves = views('card-game', {
  'shops/UICardShop': pageHost([
    ['柜台', 'card-game:item/basket'],
    ['礼包', 'card-game:item/wrapped-gift'],
    ['换装', 'card-game:item/coat'],
    ['天天', 'card-game:item/label'],
  ]),

  /** Shops as buttons side by side, and the goods of the chosen one. */
  'shops/UIShopShelf': morningScreen([
    stall(),
    list(
      'chips',
      {
        width: 722,
        height: 78,
        spacingX: 8,
        horizontal: true,
        vertical: false,
        hold: { top: 408, centerX: 0 },
        with: [component('HugWidth', { margin: 14 })],
      },
      chip,
    ),
    guest({ hold: { centerX: 0, bottom: FOOT } }),
    list(
      'wares',
      {
        width: 722,
        height: 600,
        columns: 3,
        spacingX: 10,
        spacingY: 10,
        hold: { left: 14, right: 14, top: 494, bottom: FOOT },
        with: [component('FitColumns')],
      },
      ware,
    ),
    button('btnRenew', '', { tone: 'green', width: 230, height: 76, hold: { right: 18, top: 104 } }),
    label('nothing', '货架空着，老板说明天', {
      look: 'heading',
      width: 600,
      height: 60,
      hold: { centerX: 0, top: 640 },
      active: false,
    }),
  ]),
});
