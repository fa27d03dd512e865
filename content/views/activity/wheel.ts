/*
 * Builds the screen of a prize wheel as a tree of nodes, filled with data elsewhere. The positions
 * of the twelve prizes are computed once and turned into fields on the disc. Above the disc lies a
 * progress bar with five steps, below it two spin buttons that share one layout. Many texts start
 * empty and several marks start inactive, so the tree alone shows neither results nor rewards.
 * Node names repeat the same pattern with an index, such as item_0 or award_4, and have to stay in
 * step with the positions.
 */
import { room, tallStage } from '../common/rooms.ts';
import {
  button,
  COVER,
  component,
  currencyBar,
  iconButton,
  itemCell,
  label,
  list,
  node,
  type Place,
  panel,
  press,
  progressBar,
  richText,
  SAFE,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Sets both the angle between prizes and the number of item nodes, here 30 degrees and item_0 to
 * item_11.
 */
const FIELDS = 12;
/** Distance of the prizes from the middle of the wheel. */
const RADIUS = 245;
/**
 * Width of the progress bar, and also of the three rows laid over it, so that their marks line up.
 */
const TRACK = 620;

/**
 * Starts at the top and goes clockwise: index 0 lands at (0, 245), index 3 at (245, 0) and index 6
 * at (0, -245). Sine gives x and cosine gives y, since y grows upwards. Rounding keeps the nodes
 * on whole units.
 */
const places = Array.from({ length: FIELDS }, (_, i) => {
  const turn = (2 * Math.PI * i) / FIELDS;
  return { x: Math.round(RADIUS * Math.sin(turn)), y: Math.round(RADIUS * Math.cos(turn)) };
});

/**
 * The index picks both the name and the place. The chosen frame is 126 wide in a field of 110, so
 * it stands out by 8 on each side, and it stays hidden until a prize is selected.
 */
const field = (i: number): ViewNode =>
  node(`item_${i}`, { ...places[i], width: 110, height: 110 }, [
    sprite('select_img', 'ui:wheel/chosen', { width: 126, height: 126, active: false }),
    itemCell('award', { scaleX: 0.72, scaleY: 0.72 }),
  ]);

/** Position of each fifth of the progress bar, where a further reward waits. */
const along = (i: number): Place => ({ x: -TRACK / 2 + ((i + 1) * TRACK) / 5 - 26 });

/**
 * Calls the maker with 0 to 4, the range that the positions along the bar expect. For a track of
 * 620 they run from -310 + 124 - 26 = -212 to 284, so each mark sits 26 before the end of its
 * fifth.
 */
const five = (make: (i: number) => ViewNode) => Array.from({ length: 5 }, (_, i) => make(i));

/**
 * The three rows use the same x positions, which keeps a step, its reward and its number in one
 * column: rewards 64 above the bar's middle, numbers 36 below it.
 */
const luck = progressBar(
  'progress',
  {
    width: TRACK,
    height: 26,
    color: 'gold',
    hold: { centerX: 0, top: 222 },
    with: [component('TallPlace', { top: 240 })],
  },
  [
    node(
      'content_lindu',
      { width: TRACK, height: 26 },
      five((i) => sprite(`jindu_${i}`, 'ui:track/step', { ...along(i), width: 40, height: 40 })),
    ),
    node(
      'content_award',
      { width: TRACK, height: 26, y: 64 },
      five((i) =>
        node(`award_${i}`, { ...along(i), width: 88, height: 88 }, [
          itemCell('item', { scaleX: 0.68, scaleY: 0.68 }),
          sprite('Rednote', 'common:icon/dot', { x: 36, y: 36, active: false }),
        ]),
      ),
    ),
    node(
      'content_progress',
      { width: TRACK, height: 26, y: -36 },
      five((i) => label(`progress_${i}`, '', { ...along(i), look: 'count', width: 100, height: 30 })),
    ),
  ],
);

/** A button below the wheel, at this distance from the middle. */
const spin = (name: string, centerX: number, children: ViewNode[]): ViewNode => {
  // Second set of values for the same button. It grows by 1.09 here, so its distance from the
  // middle grows too, from 140 to 159.6, and the pair keeps a gap.
  const tall = component('TallPlace', { top: 1090, centerX: 1.14 * centerX, scale: 1.09 });
  const place = { width: 250, height: 104, hold: { centerX, top: 1000 }, with: [press, tall] };
  return panel(name, 'common:btn/yellow', place, children);
};

/**
 * Face of a spin that costs gems. The upper text is left empty, while the price is a fixed
 * starting text on the lower line, beside the gem.
 */
const faceOf = (price: string): ViewNode[] => [
  label('Label-001', '', { look: 'button', width: 220, height: 42, y: 24 }),
  sprite('diamond', 'common:icon/gem', { width: 36, height: 36, x: -36, y: -20 }),
  label('Label', price, { look: 'button', width: 90, height: 38, x: 22, y: -20 }),
];

/**
 * The get button holds a free caption and, in noFree, a priced face in the same area, so showing
 * both at once would print one over the other. The week_group insets agree with its size on a 750
 * by 1334 screen: 1334 - 1116 - 112 leaves 106. The quickGet node covers the screen with a Button
 * and is inactive at first, since it would otherwise catch taps meant for the wheel.
 */
export const wheel = views('ui', {
  'activity/UIActZhuanPan': node('', SAFE, [
    room('theatre'),
    tallStage(0.88),
    node(
      'content',
      {
        width: 700,
        height: 700,
        hold: { centerX: 0, top: 286 },
        with: [component('TallPlace', { top: 342, scale: 1.03 })],
      },
      [
        sprite('disc', 'ui:wheel/disc', { width: 700, height: 700 }),
        ...places.map((_, i) => field(i)),
        sprite('host', 'ui:wheel/host', { y: 36 }),
        label('luck', '幸运值', { look: 'count', y: -70 }),
        label('xinyun_txt', '0', { look: 'title', y: -104 }),
      ],
    ),
    node('top', { width: 750, height: 1334, hold: { left: 0, right: 0, top: 0, bottom: 0 } }, [
      luck,
      label('leiji_desc', '', { look: 'light', hold: { left: 30, top: 96 }, horizontalAlign: 'left' }),
      label('left_time', '', { look: 'light', hold: { right: 30, top: 96 }, horizontalAlign: 'right' }),
      spin('get_btn', -140, [
        label('Label', '免费', { look: 'button', width: 200, height: 50, y: 4 }),
        node('noFree', { width: 250, height: 104 }, faceOf('60')),
        sprite('freeRed', 'common:icon/dot', { x: 112, y: 42 }),
      ]),
      spin('pay_btn', 140, faceOf('270')),
      button('exchange', '兑换', { color: 'blue', width: 160, height: 76, hold: { right: 24, bottom: 28 } }),
    ]),
    list(
      'week_group',
      {
        width: 630,
        height: 106,
        hold: { left: 60, right: 60, bottom: 112, top: 1116 },
        with: [component('TallPlace', { top: 1280, bottom: 168 })],
      },
      richText('temp_notify', '', { look: 'softLight', width: 630, height: 34 }),
    ),
    iconButton('tip_btn', 'common:btn/help', { hold: { left: 20, top: 20 } }),
    node('bottom', { width: 750, height: 130, hold: { left: 0, right: 0, bottom: 0 } }, [
      iconButton('closeBtn', 'common:btn/back', { width: 84, height: 84, hold: { left: 24, bottom: 24 } }),
    ]),
    node('quickGet', { ...COVER, active: false, with: [component('Button')] }, [
      label('skip', '点击跳过', { look: 'light', hold: { centerX: 0, bottom: 48 } }),
    ]),
    currencyBar(),
  ]),
});
