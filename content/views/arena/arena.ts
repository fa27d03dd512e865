/*
 * Builds the arena screen: a scrolling list with the first three players on a podium and seven
 * more on cards, and a panel for the player's own standing. All heights in the list are measured
 * down from its upper end, and its full length is derived from the same constants as the cards.
 * Podium places and cards use the same node names pos1 to pos10 with similar children, so one way
 * of filling them can serve both. The own panel is handed to the bottom bar, and the list ends
 * above it.
 */
import { podium } from '../common/podium.ts';
import { room } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  COVER,
  component,
  currencyBar,
  FILL,
  label,
  node,
  nodeWith,
  panel,
  ref,
  SAFE,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { income, medal, power } from './place.ts';

/**
 * On the podium the figure's middle is put at step + 98 - 6, so its lower edge lies 6 below the
 * top of the step.
 */
const FIGURE = { width: 186, height: 196 };
/** Distance of the podium's middle from the upper end of the list. */
const PODIUM = 346;

/**
 * Includes the three on the podium, so PLACES - 3 = 7 cards follow.
 */
const PLACES = 10;

/** One of the first three players, above its name and power. */
const onPodium = (i: number, step: number): ViewNode =>
  node(`pos${i + 1}`, { width: 222, height: 300 }, [
    node('spine', { ...FIGURE, y: step + FIGURE.height / 2 - 6 }),
    medal('rankImg', { x: -80, y: step + 170 }),
    label('rank', '', { look: 'count', active: false }),
    panel('words', 'common:panel/pill', { width: 220, height: 118, y: -58 }),
    label('playerName', '', { look: 'light', width: 200, height: 34, y: -22 }),
    power({ y: -57 }),
    income({ y: -93 }),
  ]);

const CARD = { width: 176, height: 262 };
const GAP = 10;
const COLUMNS = 4;
/**
 * Upper edge of the first row of cards, 346 + 248 = 594 below the upper end of the list.
 */
const CARDS = PODIUM + 248;
/**
 * Leaves 18 free on each side of a card that is 176 wide.
 */
const WORDS = 140;

/** A player on place 4 to 10, in rows below the podium. */
function card(place: number): ViewNode {
  // Index among the cards, from 0 for place 4 to 6 for place 10.
  const i = place - 4;
  // Cards in this card's row. Adding i % COLUMNS counts from the row's first card: for place 9, i
  // is 5 and 7 - 5 + 1 gives 3, while the first row is capped at 4.
  const inRow = Math.min(COLUMNS, PLACES - 3 - i + (i % COLUMNS));
  // Centres each row by its own count, so the shorter last row stays in the middle: four cards
  // start at x = -279, three at -186.
  const x = ((i % COLUMNS) - (inRow - 1) / 2) * (CARD.width + GAP);
  // The middle of a card: -594 - 131 = -725 in the first row and 272 lower, at -997, in the
  // second.
  const y = -CARDS - CARD.height / 2 - Math.floor(i / COLUMNS) * (CARD.height + GAP);
  return panel(`pos${place}`, 'common:panel/night', { ...CARD, x, y }, [
    node('spine', { width: 130, height: 118, y: 56 }),
    medal('rankImg'),
    label('rank', '', { look: 'count', fontSize: 30, width: 50, height: 40, x: -56, y: 102 }),
    label('playerName', '', { look: 'light', width: WORDS, height: 32, y: -24 }),
    power({ width: WORDS, y: -58 }),
    income({ width: WORDS, y: -92 }),
  ]);
}

/**
 * Height of the scrolled content: 594 + 2 * 272 = 1138. The last cards end at 1128, which leaves
 * one gap below them.
 */
const ALL = CARDS + Math.ceil((PLACES - 3) / COLUMNS) * (CARD.height + GAP);
const SELF = { width: 718, height: 236 };
/**
 * The mask cuts off cards that are scrolled beyond the list.
 */
const LIST = { width: 750, height: 860, hold: FILL, with: [component('Mask')] };

/**
 * The unranked hint takes the area of the time and the income, so only one of the two sets can be
 * readable at a time. The panel ends 246 above the bar's base height, and the list begins 10
 * higher.
 */
const self = panel(
  'self',
  'common:panel/paper',
  { ...SELF, hold: { centerX: 0, bottom: BACK_HEIGHT + 10 } },
  [
    panel('afkAward', 'common:panel/well', { width: 230, height: 200, x: -226 }, [
      label('heading', '挂机奖励', { look: 'soft', width: 200, height: 30, y: 78 }),
      label('time', '', { width: 200, height: 34, y: 44 }),
      income({ look: 'body', y: 6 }),
      label('unranked', '上榜后才有奖励', { look: 'soft', width: 200, height: 60, y: 28 }),
      button('btnGet', '领取', { color: ['green', 'grey'], width: 170, height: 72, y: -54 }),
    ]),
    button('btnFormation', '防守阵容', { color: 'blue', width: 210, height: 80, x: 6, y: 48 }),
    button('btnRecord', '战报', { color: 'blue', width: 210, height: 80, x: 6, y: -46 }),
    button('btnChallenge', '挑战', { width: 216, height: 96, x: 232, y: 50 }),
    label('challengeTime', '', { look: 'soft', fontSize: 20, width: 210, height: 32, x: 232, y: -22 }),
    button('btnAdd', '购买', { color: 'green', width: 160, height: 64, x: 232, y: -74 }),
  ],
);

/**
 * The layout node is anchored at its upper edge and placed at half the list's height, 430, so that
 * scrolling starts at the podium. The content reference has to match that node's name.
 */
export const arenaViews = views('ui', {
  'bases/adventure/arena/UIArena': node('', SAFE, [
    node(
      'back',
      {
        ...COVER,
        hold: { left: -60, right: -60, top: -160, bottom: -100 },
        with: [component('TouchBlocker')],
      },
      [room('arena')],
    ),
    node(
      'main',
      { width: 750, height: 860, hold: { top: 100, bottom: BACK_HEIGHT + SELF.height + 20, centerX: 0 } },
      [
        node('bg', { width: 750, height: 860, hold: FILL }, [
          nodeWith('list', 'ScrollView', { ...LIST, content: ref('layout') }, [
            node('layout', { width: 750, height: ALL, anchorY: 1, y: LIST.height / 2 }, [
              ...podium(onPodium, -PODIUM),
              ...Array.from({ length: PLACES - 3 }, (_, i) => card(i + 4)),
            ]),
          ]),
        ]),
      ],
    ),
    node('top', { width: 750, height: 100, hold: { top: 0, left: 0, right: 0 } }, [
      panel('season', 'common:panel/pill', { width: 430, height: 48, hold: { left: 14, top: 28 } }, [
        label('seasonTime', '', { look: 'light', width: 400, height: 34, x: 0, y: 0 }),
      ]),
      button('btnRank', '排行', { color: 'purple', width: 130, height: 68, hold: { right: 14, top: 112 } }),
      button('btnShop', '商店', { color: 'green', width: 130, height: 68, hold: { left: 14, top: 112 } }),
    ]),
    currencyBar('assets', { width: 180 }),
    bottomBack([], { strip: 'bottom', over: [self] }),
  ]),
});
