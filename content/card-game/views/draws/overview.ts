/*
 * Builds the screen that shows ten drawn cards together. `PLACES` drives both the cards and the
 * lights behind them, so a moved card takes its light along. The card builder and the light come
 * from the module for drawn cards.
 */
import {
  button,
  COVER,
  component,
  label,
  morning,
  morningScreen,
  node,
  priceButton,
  ribbon,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { drawnCard, halo } from './drawn.ts';

/** Position, size and angle of each card. The best card is the first, in the middle. */
const PLACES = [
  [0, 10, 1.62, 0],
  [-210, 340, 0.88, 5],
  [0, 360, 0.9, 0],
  [210, 340, 0.88, -5],
  [-270, 18, 0.88, 3],
  [266, 18, 0.88, -4],
  [-272, -342, 0.9, 0],
  [-91, -342, 0.9, 0],
  [91, -342, 0.9, 0],
  [272, -342, 0.9, 0],
] as const;

/**
 * The index is the one in `PLACES`, so `card0` names the large middle card although it is drawn
 * after the others.
 */
const card = ([x, y, size, angle]: (typeof PLACES)[number], i: number): ViewNode =>
  drawnCard(`card${i}`, { size, x, y, angle });

/**
 * Offset from the centre of `cards` and a factor for the size of 52: 0.7 gives 36.4.
 */
const SPARKS = [
  [-176, 120, 1],
  [182, 146, 0.7],
  [-182, -172, 0.7],
  [180, -180, 1],
] as const;

/** The card in the middle is drawn last, over its neighbours. */
const all = PLACES.map(card);

/**
 * Lights come first, so none covers a neighbouring card. The middle light measures 648 by about
 * 761. `shield` must stay last: once active, it has to lie over the buttons to keep touches from
 * them.
 */
export const overviews = views('card-game', {
  'draws/UIGachaCardOverview': morningScreen(
    [
      ribbon('ribbon', '', { width: 400, height: 92, textName: 'title', hold: { top: 52, centerX: 0 } }),
      node('cards', { width: 750, height: 960, hold: { centerX: 0, centerY: 44 } }, [
        ...PLACES.map(([x, y, size], i) =>
          halo(`light${i}`, { width: 400 * size, height: 470 * size, x, y }),
        ),
        ...all.slice(1),
        all[0]!,
        node(
          'sparks',
          {},
          SPARKS.map(([x, y, size], i) =>
            sprite(`spark${i}`, 'card-game:draw/sparkle', { width: 52 * size, height: 52 * size, x, y }),
          ),
        ),
      ]),
      priceButton('btnAgain', '', { width: 320, height: 108, hold: { centerX: -175, bottom: 76 } }),
      button('btnOK', '确定', { tone: 'gold', width: 320, height: 108, hold: { centerX: 175, bottom: 76 } }),
      label('result', '', {
        fontSize: 25,
        width: 690,
        height: 40,
        color: morning.textTeal,
        hold: { centerX: 0, bottom: 22 },
      }),
      node('shield', { ...COVER, active: false, with: [component('TouchBlocker')] }),
    ],
    { sun: [0, 640] },
  ),
});
