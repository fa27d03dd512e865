/*
 * Builds the shop page with the two month cards, and the celebration for a bought one. `card`
 * makes both cards from one layout, and a Look supplies what differs. The cards are held by
 * percentages of the page, so their heights follow the screen, while FOOT keeps the lower strip
 * free for reward, price and button. Both views contain a `privileges` layout with a single row in
 * it, the pattern for further rows.
 */
import { palette } from '../../style.ts';
import { celebration, tapToContinue } from '../common/celebration.ts';
import { light, sparks } from '../common/moments.ts';
import {
  button,
  component,
  FILL,
  goodsList,
  label,
  layout,
  node,
  type Place,
  panel,
  pictureStates,
  richText,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { BELOW_COUNTER } from './stall.ts';

/** The two cards divide the space below the merchant, on every screen. */
const CARDS = [
  { top: BELOW_COUNTER, bottom: '40.8%' },
  { top: '59.6%', bottom: '0.6%' },
] as const;
/**
 * The width leaves 13 at either side of a 750 wide page. The height is a nominal one, because
 * CARDS holds both the upper and lower edge: on a page 1000 high the first card runs from 184 to
 * 592 and the second from 596 to 994, which is 408 and 398 high with a gap of 4.
 */
const CARD = { width: 724, height: 410 };
/**
 * Height kept free at the bottom of a card. The foot reaches 22 + 112 = 134 above the edge, and
 * the parts above it add a margin to FOOT: the character ends at 147 and the privileges at 150.
 * Raising the foot or the button means raising this too.
 */
const FOOT = 128;

/**
 * What differs between the two cards. `hold` needs just the upper and lower edge, since `card`
 * puts `centerX: 0` before it.
 */
interface Look {
  /** Name of the card's pictures. */
  name: 'value' | 'privilege';
  /**
   * First colour of the buy button; the second is grey for both cards.
   */
  color: 'yellow' | 'green';
  hold: Place['hold'];
}

/** A privilege of the card, with its number in gold. */
const privilege = (): ViewNode =>
  node('privilege', { width: 394, height: 34 }, [
    sprite('star', 'common:icon/star', { width: 26, height: 26, x: -180 }),
    richText('text', '', {
      look: 'count',
      fontSize: 25,
      horizontalAlign: 'left',
      width: 360,
      height: 32,
      x: 18,
    }),
  ]);

/** A month card: its character and privileges, and below them the daily reward and the button. */
const card = (index: number, { name, color, hold }: Look): ViewNode =>
  panel(String(index), `ui:backdrops/pass/${name}`, { ...CARD, hold: { centerX: 0, ...hold } }, [
    node(
      'holder',
      {
        width: 690,
        height: 250,
        hold: { left: 14, right: 14, top: 12, bottom: FOOT + 19 },
        with: [component('Mask')],
      },
      [sprite('picture', `ui:backdrops/holder/${name}`, { hold: { left: -10, bottom: 0 } })],
    ),
    node('bg', { ...CARD, hold: FILL }, [
      label('name', '', { look: 'call', horizontalAlign: 'left', hold: { left: 296, top: 20 } }),
      panel(
        'active',
        'common:btn/grey',
        {
          width: 130,
          height: 50,
          hold: { right: 24, top: 22 },
          with: [pictureStates('common:btn/grey', 'common:btn/green')],
        },
        [label('tip', '未激活', { look: 'count', width: 112, height: 34, y: 3 })],
      ),
      layout(
        'privileges',
        { width: 394, height: 180, kind: 'vertical', hold: { left: 296, top: 76, bottom: FOOT + 22 } },
        [privilege()],
      ),
    ]),
    // Fills the space of a hidden button
    sprite('guests', 'ui:backdrops/pass/guests', { hold: { centerX: 0, bottom: 26 }, active: false }),
    layout(
      'foot',
      { width: 660, height: 112, alignX: 'left', spacingX: 18, hold: { left: 32, right: 32, bottom: 22 } },
      [
        node('daily', { width: 176, height: 112 }, [
          label('caption', '每日可领', { look: 'soft', x: 0, y: 42 }),
          goodsList('goods', { size: 78, width: 250, y: -16 }),
        ]),
        layout('terms', { width: 200, height: 112, kind: 'vertical', spacingY: 2 }, [
          label('price', '', { look: 'heading', fontSize: 38, width: 200, height: 48 }),
          richText('time', '', { look: 'soft', width: 200, height: 44 }),
        ]),
      ],
    ),
    button('btnBuy', '', {
      color: [color, 'grey'],
      look: 'call',
      width: 266,
      height: 98,
      hold: { right: 22, bottom: 26 },
    }),
    sprite('red', 'common:icon/dot', { hold: { right: 20, bottom: 104 }, active: false }),
  ]);

/**
 * Size of one privilege in the celebration. The star ends at x -190 and the text begins at 40 -
 * 215 = -175.
 */
const LINE = { width: 500, height: 54 };
/**
 * Number of privileges that have room. They take 5 * 54 = 270, and `celebration` gets 108 more: 54
 * above them, matching `top: 54`, and 54 below for the term. A card with more privileges needs a
 * higher number here, or the rows run into the term.
 */
const LINES = 5;

/**
 * The character has no picture until a state is chosen; the states have the same order as cards 0
 * and 1 of the page. With `anchorY: 0` the scale of 1.3 enlarges it upwards from its feet, not
 * down over the privileges.
 */
const heroAndPrivileges = [
  sprite('holder', null, {
    width: 300,
    height: 380,
    anchorY: 0,
    scaleX: 1.3,
    scaleY: 1.3,
    hold: { top: -416, centerX: 0 },
    with: [pictureStates('ui:month-card/value', 'ui:month-card/privilege')],
  }),
  layout(
    'privileges',
    { width: LINE.width, height: LINES * LINE.height, kind: 'vertical', hold: { top: 54, centerX: 0 } },
    [
      node('privilege', LINE, [
        sprite('star', 'common:icon/star', { width: 40, height: 40, x: -210 }),
        richText('text', '', {
          look: 'count',
          fontSize: 34,
          horizontalAlign: 'left',
          width: 430,
          height: 46,
          x: 40,
        }),
      ]),
    ],
  ),
  label('term', '', { look: 'softLight', hold: { bottom: 2, centerX: 0 } }),
];

/** A bought card: its character stands on the title, above the privileges. */
const bought = celebration(
  '',
  LINES * LINE.height + 108,
  heroAndPrivileges,
  [tapToContinue],
  [
    // Light above the band only
    node('sky', { width: 1200, height: 900, anchorY: 0, hold: { top: -900 }, with: [component('Mask')] }, [
      light({ y: 165, color: palette.gold, opacity: 170 }),
      sparks({ y: 250 }),
    ]),
  ],
);

/**
 * The index passed to `card` becomes the node's name, "0" or "1", and must agree with the order in
 * CARDS.
 */
export const monthCards = views('ui', {
  'shop/UIMonthCard': bought,
  'shop/UIShopTap3': node('', { width: 750, height: 1000, hold: FILL }, [
    card(0, { name: 'value', color: 'yellow', hold: CARDS[0] }),
    card(1, { name: 'privilege', color: 'green', hold: CARDS[1] }),
  ]),
});
