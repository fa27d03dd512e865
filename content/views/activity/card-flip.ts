/*
 * Lays out the card flipping activity: the board, a popup that previews the rewards of each layer,
 * and a popup for exchanges. The board's measures derive from the card size, the gap and the
 * number of cards per side, and the lines of buttons above and below take their places from the
 * result. Texts, icons and marks that start empty or inactive are placeholders, to be filled by
 * node name. Places for tall phones are separate fixed numbers that don't follow the derived ones.
 */
import { light, shade, sparks } from '../common/moments.ts';
import { room, tallStage } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  COVER,
  component,
  currencyBar,
  FILL,
  goodsList,
  iconButton,
  itemCell,
  label,
  list,
  node,
  panel,
  pictureStates,
  popup,
  press,
  SAFE,
  sprite,
  TASK_ROW,
  tabBar,
  taskRow,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { chestTrack, leftTime } from './page.ts';

const CARD = { width: 150, height: 176 };
const GAP = 10;
/**
 * Cards per line and also the number of lines, so the board holds 4 × 4 = 16 cards.
 */
const SIDE = 4;
/**
 * Each layer needs a picture `ui:flip/back` with its number, and gets a tab in the preview.
 */
const LAYERS = [1, 2, 3, 4, 5];

/** A card of the board; `i` counts from 0, line by line. */
function card(i: number): ViewNode {
  // Steps from the centre of the board, from -1.5 to 1.5. Card 0 lands at x = -1.5 × 160 = -240
  // and y = 1.5 × 186 = 279, card 6 at x = 80 and y = 93. The sign of `down` is turned because y
  // grows upwards while lines count downwards.
  const across = (i % SIDE) - (SIDE - 1) / 2;
  const down = Math.floor(i / SIDE) - (SIDE - 1) / 2;
  const place = { x: across * (CARD.width + GAP), y: -down * (CARD.height + GAP) };
  return node(`card${i}`, { ...CARD, ...place, with: [press] }, [
    node('face', CARD, [
      sprite('front', 'ui:flip/front'),
      itemCell('item', { active: false }),
      sprite('card', 'ui:flip/back1', {
        with: [pictureStates(...LAYERS.map((layer) => `ui:flip/back${layer}`))],
      }),
    ]),
  ]);
}

const red = (x: number, y: number) => sprite('red', 'common:icon/dot', { x, y, active: false });

/**
 * Height of the lines of cards without a gap after the last: 4 × 186 - 10 = 734.
 */
const BOARD = SIDE * (CARD.height + GAP) - GAP;
const TOP = 262;
/**
 * Height between the top part and the bar at the bottom. It has to agree with the `hold` of
 * `main`, which uses the same two distances.
 */
const MIDDLE = 1334 - TOP - BACK_HEIGHT;

/** The line above the cards, and the one below them. On tall phones, the cards are larger and lie further down. */
const ABOVE = { y: BOARD / 2 + 46, with: [component('TallPlace', { y: 396 })] };
/**
 * At 734 high, the lines are at 413 and -413. The tall values are set by hand, so they need a new
 * look whenever the card size or `CARDS` changes.
 */
const BELOW = { y: -BOARD / 2 - 46, with: [component('TallPlace', { y: -562 })] };
/**
 * The wooden `board` repeats this offset and scale. Both must stay equal, or the frame no longer
 * surrounds the cards on tall phones.
 */
const CARDS = component('TallPlace', { y: -86, scale: 1.12 });

/** A precious prize shows here before the player receives it. A tap anywhere goes on. */
const reveal = node('reveal', { ...COVER, active: false, with: [component('Button')] }, [
  node('star', { ...COVER }, [
    shade(),
    light({ color: 0xffd24a }),
    sparks(),
    node('prize', { ...CARD, angle: 5 }, [sprite('paper', 'ui:flip/front'), itemCell('won')]),
  ]),
]);

/**
 * `btnNext` is the back arrow mirrored by a negative `scaleX`. That mirrors its children too, so
 * its red dot has x = -26 to show on the right.
 */
export const cardFlip = views('ui', {
  'activity/fanpai/UIActFanpai': node('', SAFE, [
    room('theatre'),
    tallStage((1334 - BACK_HEIGHT - 22) / 1486),
    chestTrack('track', { hold: { top: 88, centerX: 0 } }),
    label('times', '', { look: 'light', width: 130, height: 36, hold: { top: 118, centerX: -264 } }),
    node('main', { width: 750, height: MIDDLE, hold: { ...FILL, top: TOP, bottom: BACK_HEIGHT } }, [
      sprite('host', 'ui:wheel/host', {
        y: 465,
        scaleX: 0.35,
        scaleY: 0.35,
        with: [component('TallPlace', { y: 522, scale: 1 / 0.35, isTallOnly: true })],
      }),
      button('btnAwardPreview', '奖励', { color: 'blue', width: 130, height: 72, x: -290, ...ABOVE }, [
        red(54, 26),
      ]),
      iconButton('btnPre', 'common:btn/back', { width: 68, height: 68, x: -150, ...ABOVE }),
      label('layer', '', { look: 'title', width: 210, height: 56, ...ABOVE }),
      iconButton('btnNext', 'common:btn/back', { width: 68, height: 68, scaleX: -1, x: 150, ...ABOVE }, [
        red(-26, 26),
      ]),
      button('btnExchange', '兑换', { color: 'blue', width: 130, height: 72, x: 290, ...ABOVE }),
      panel('board', 'common:panel/wood', {
        width: SIDE * (CARD.width + GAP) + 20,
        height: BOARD + 36,
        with: [component('TallPlace', { y: -86, scale: 1.12, isTallOnly: true })],
      }),
      node(
        'cards',
        { width: 750, height: BOARD, with: [CARDS] },
        Array.from({ length: SIDE * SIDE }, (_, i) => card(i)),
      ),
      panel('cost', 'common:panel/pill', { width: 280, height: 60, x: -90, ...BELOW }, [
        label('each', '每次', { look: 'light', x: -70 }),
        sprite('costIcon', null, { width: 48, height: 48, x: 0 }),
        label('costNum', '', { look: 'light', width: 90, height: 40, x: 76 }),
      ]),
      button('btnRefresh', '刷新', { width: 160, height: 72, x: 170, ...BELOW }),
    ]),
    currencyBar(),
    bottomBack(),
    reveal,
  ]),

  'activity/fanpai/UIActFanpaiAwardPreview': popup(
    { width: 720, height: 1010, title: '奖励预览', frame: 'boarder' },
    [
      tabBar(
        'taps',
        LAYERS.map(() => ''),
        { tabWidth: 124, textName: 'Label', x: 0, y: 410 },
        () => [red(52, 28)],
      ),
      list(
        'list',
        { width: 640, height: 500, columns: 5, spacingX: 14, spacingY: 14, x: 0, y: 104 },
        itemCell('item'),
      ),
      panel('passAward', 'ui:track/gold', { width: 660, height: 260, x: 0, y: -320 }, [
        label('words', '翻开本层全部卡牌的奖励', { y: 92 }),
        goodsList('awards', { x: 0, y: 10 }),
        button('btnGet', '领取', { color: 'green', width: 240, height: 76, y: -84 }),
        label('getAlready', '已领取', { look: 'heading', y: -84 }),
      ]),
    ],
  ),

  'activity/fanpai/UIActFanpaiExchange': popup({ width: 736, title: '兑换', frame: 'boarder' }, [
    node('head', { width: TASK_ROW.width, height: 48 }, [
      label('name', '', { look: 'heading', width: 280, height: 44, x: -170, y: 0 }),
      ...leftTime(160, 0),
    ]),
    list(
      'scroll',
      { width: TASK_ROW.width, height: 820, spacingY: 10, with: [component('HugRows')] },
      taskRow('temp'),
    ),
  ]),
});
