/*
 * Builds the tabbed host for the draws and the page of a pool that it can show. One page serves
 * different pools, so it contains more parts than fit side by side, and some share a place. The
 * lower parts are stacked upwards from `FOOT`, each with its own offset, so moving that one value
 * moves the whole stack.
 */
import {
  button,
  checkbox,
  label,
  layout,
  morning,
  morningScreen,
  node,
  pageHost,
  panel,
  pictureStates,
  press,
  priceButton,
  ribbon,
  roundFace,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { drawnCard } from './drawn.ts';

/** Distance of the buttons from the lower edge, above the tabs. */
const FOOT = 162;
/**
 * Size of one strip. The layout `strips` takes its width from here but sets its own height of 192,
 * room for two strips, 2 * 92 + 8. Three would need 292. A change of this height must be carried
 * over there.
 */
const STRIP = { width: 694, height: 92 };

/** A strip with a setting of the pool, and a button that changes it. */
const strip = (name: string, children: ViewNode[], change?: string): ViewNode =>
  panel(name, 'card-game:panel/card', STRIP, [
    ...children,
    ...(change ? [button(`btn${name}`, change, { tone: 'teal', width: 148, height: 76, x: 262 })] : []),
  ]);

/**
 * A line of text in a strip. `place` must give a width, because the text is aligned to the left of
 * its box: 420 at x -120 begins at -330 and ends at 90, before the button's edge at 188.
 */
const words = (name: string, place: { width: number; x: number; y?: number }): ViewNode =>
  label(name, '', { fontSize: 25, horizontalAlign: 'left', height: 38, color: morning.textTeal, ...place });

/**
 * A mark for something new, hidden until it is made active. x and y count from the centre of the
 * node that carries it.
 */
const dot = (name: string, x: number, y: number): ViewNode =>
  sprite(name, 'card-game:icon/dot', { x, y, active: false });

/**
 * The picture it starts with is also the first of its two states, so an untouched chip already
 * matches state 0. The dot sits near the upper right corner, which is at 90, 35.
 */
const chip = panel(
  'chip',
  'card-game:btn/teal',
  { width: 180, height: 70, with: [press, pictureStates('card-game:btn/teal', 'card-game:btn/gold')] },
  [label('chipText', '', { look: 'count', fontSize: 25, width: 156, height: 40, y: 4 }), dot('dot', 78, 26)],
);

/**
 * `btnStamps` and `btnFestival` are held to the same corner, so one would cover the other if both
 * were shown. On the stage the side cards come before `card0`, which is larger and must lie over
 * them. `btnTen` is held 2 lower than `btnOne` because it is 4 higher, so their centres agree: 162
 * + 52 = 160 + 54 = 214. It ends at FOOT + 106, just below `promise` at FOOT + 107, and the strips
 * end 6 below `line`.
 */
export const pools = views('card-game', {
  'draws/UIGachaMain': pageHost([
    ['全员', 'card-game:item/bell'],
    ['同乡', 'card-game:item/scroll'],
    ['豪华', 'card-game:item/crown'],
    ['特供', 'card-game:item/hourglass-not-done'],
    ['核心', 'card-game:item/key'],
  ]),

  /** A pool of cards or cores. The controller hides the parts that a pool lacks. */
  'draws/UIDrawPool': morningScreen(
    [
      ribbon('ribbon', '', { width: 400, height: 88, textName: 'title', hold: { top: 108, centerX: 0 } }),
      button('btnOdds', '概率', { tone: 'teal', width: 128, height: 76, hold: { top: 112, right: 16 } }),
      button('btnStamps', '印花', { tone: 'teal', width: 128, height: 76, hold: { top: 112, left: 16 } }),
      button(
        'btnFestival',
        '开箱节',
        { tone: 'gold', width: 148, height: 76, hold: { top: 112, left: 16 } },
        [dot('festivalDot', 66, 30)],
      ),
      layout('chips', { width: 700, height: 70, spacingX: 10, hold: { top: 204, centerX: 0 } }, [chip]),
      node('stage', { width: 700, height: 480, hold: { centerX: 0, centerY: 130 } }, [
        sprite('light', null, { width: 900, height: 760 }),
        drawnCard('card1', { size: 1.08, x: -232, y: -6, angle: 7 }),
        drawnCard('card2', { size: 1.08, x: 232, y: -6, angle: -7 }),
        drawnCard('card0', { size: 1.46, y: 12 }),
        ...[
          [-150, 190],
          [164, 172],
          [-172, -166],
        ].map(([x, y], i) => sprite(`spark${i}`, 'card-game:draw/sparkle', { x, y })),
      ]),
      label('line', '', {
        fontSize: 26,
        width: 660,
        height: 40,
        color: morning.textTeal,
        hold: { centerX: 0, bottom: FOOT + 366 },
      }),
      layout(
        'strips',
        {
          ...STRIP,
          height: 192,
          kind: 'vertical',
          alignY: 'bottom',
          spacingY: 8,
          hold: { centerX: 0, bottom: FOOT + 168 },
        },
        [
          strip(
            'Race',
            [
              words('raceToday', { width: 420, x: -120, y: 19 }),
              words('raceNext', { width: 420, x: -120, y: -19 }),
            ],
            '换一族',
          ),
          strip(
            'Wish',
            [
              words('wishText', { width: 420, x: -117 }),
              layout('wishes', { width: 380, height: 80, x: -20, spacingX: 8, alignX: 'left' }, [
                roundFace('wish', { size: 78 }),
              ]),
              dot('wishDot', 332, 30),
            ],
            '许愿',
          ),
          strip('Resolve', [checkbox('resolve', '', { x: -298, width: 560 })]),
        ],
      ),
      panel(
        'promise',
        'card-game:panel/power',
        { width: 520, height: 62, hold: { centerX: 0, bottom: FOOT + 107 } },
        [label('promiseText', '', { look: 'count', fontSize: 25, width: 480, height: 38 })],
      ),
      priceButton('btnOne', '', { width: 264, height: 104, hold: { centerX: -208, bottom: FOOT } }),
      priceButton('btnTen', '', {
        tone: 'gold',
        width: 400,
        height: 108,
        hold: { centerX: 140, bottom: FOOT - 2 },
      }),
    ],
    { sun: [0, 520] },
  ),
});
