/*
 * Builds the skin shop: a stage with the chosen skin on top, a sideways list of skins below it,
 * and the buttons to give or buy at the bottom. The lower parts are stacked upwards from one
 * shared foot, while the stage is held to the middle, so on a higher screen the gap between them
 * grows. A cell in the list marks the chosen skin with a separate frame that starts switched off,
 * which leaves the tile's picture states free for something else.
 */
import {
  button,
  label,
  layout,
  list,
  morningScreen,
  node,
  panel,
  pictureStates,
  plate,
  press,
  priceButton,
  sprite,
  TILE_PICTURES,
  tag,
  views,
} from '../kit/index.ts';
import { bonusEmoji } from './pop-ups.ts';

/**
 * The same 158 that the shelf uses to clear the tabs, kept here as a separate constant, so a
 * change there doesn't reach this screen.
 */
const FOOT = 158;

/** A skin in the list. */
const skinCell = node('skin', { width: 152, height: 190, with: [press] }, [
  panel('tile', 'card-game:tile/2', {
    width: 140,
    height: 140,
    y: 20,
    with: [pictureStates(...TILE_PICTURES)],
  }),
  sprite('face', null, { width: 108, height: 108, y: 22 }),
  sprite('held', 'common:icon/check', { width: 46, height: 46, x: 48, y: 68, active: false }),
  tag('off', '', { width: 72, height: 36, x: -34, y: 78, color: 'news' }),
  tag('special', '典藏', { width: 72, height: 36, x: 34, y: -32, active: false }),
  panel('select', 'card-game:panel/chosen', { width: 152, height: 152, y: 20, active: false }),
  label('name', '', { look: 'count', fontSize: 23, width: 150, height: 34, y: -72 }),
]);

/**
 * Counted from the foot, the buy button ends at 3 + 110 = 113, the list runs from 122 to 316, and
 * the time stands at 322. A higher list pushes into the time unless that offset grows too. The
 * column of sales has room for three: 3 * 120 + 2 * 10 = 380 of 400.
 */
export const skinShop = views('card-game', {
  'shops/UIShopSkins': morningScreen(
    [
      node('stage', { width: 700, height: 600, hold: { centerX: 0, centerY: 190 } }, [
        sprite('island', 'card-game:result/island', { y: -206 }),
        node('figure', { width: 500, height: 430, anchorY: 0, y: -166 }),
        bonusEmoji({ x: -256, y: -120 }),
        plate('plate', '', { width: 400, y: -292 }),
      ]),
      layout(
        'sales',
        {
          width: 128,
          height: 400,
          kind: 'vertical',
          alignY: 'top',
          spacingY: 10,
          hold: { right: 12, top: 120 },
        },
        [
          node('sale', { width: 120, height: 120, with: [press] }, [
            sprite('saleBack', 'card-game:medal', { width: 104, height: 104, y: 8 }),
            sprite('saleFace', null, { width: 64, height: 64, y: 10 }),
            tag('saleTag', '新人价', { width: 108, height: 38, y: -42, color: 'news' }),
          ]),
        ],
      ),
      button('btnLetters', '收礼', { tone: 'coral', width: 128, height: 84, hold: { left: 14, top: 120 } }),
      label('time', '', {
        look: 'count',
        fontSize: 25,
        width: 600,
        height: 38,
        hold: { centerX: 0, bottom: FOOT + 322 },
      }),
      list(
        'skins',
        {
          width: 716,
          height: 194,
          spacingX: 4,
          horizontal: true,
          vertical: false,
          hold: { left: 17, right: 17, bottom: FOOT + 122 },
        },
        skinCell,
      ),
      priceButton('btnGive', '送人', { width: 220, height: 104, hold: { centerX: -218, bottom: FOOT + 6 } }),
      priceButton('btnBuy', '', {
        tone: 'gold',
        width: 400,
        height: 110,
        hold: { centerX: 118, bottom: FOOT + 3 },
      }),
    ],
    { sun: [0, 420] },
  ),
});
