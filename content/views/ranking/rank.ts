/*
 * Declares the ranking page and the pop-up with the rewards for each place. The page shows the
 * first three on a podium, a scrolling list on a paper board below, and the player's own row over
 * the board's lower end. Edges of the board, the list and the own row are derived from shared
 * constants, so they shift together.
 */
import { PODIUM, podium, topPlayer } from '../common/podium.ts';
import { room } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  button,
  COVER,
  dynamicDropdown,
  iconButton,
  label,
  list,
  node,
  PERSON_ROW,
  PLACE_AWARD,
  type Place,
  panel,
  personRow,
  placeAward,
  popup,
  SAFE,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Its width is also passed to the row as `room`, so the space kept free and the label that fills
 * it stay equal.
 */
const VALUE = { width: 230, height: 40 };

/**
 * Used for the list's rows and for the player's own row, so their columns line up. `place` is
 * spread last and can override the defaults.
 */
const card = (name: string, place: Place = {}): ViewNode =>
  personRow(name, { hasRank: true, room: VALUE.width, ...place }, [
    label('rankValue', '', { ...VALUE, horizontalAlign: 'right' }),
  ]);

/** Height of the first three players' feet, from the upper edge. */
const FEET = 292;
/**
 * Upper edge of the paper board. The text for an empty ranking hangs 160 below it.
 */
const BOARD = 552;
const HEAD = 58;
/**
 * Space kept at the bottom of the board for the player's own row. That row starts 18 above the
 * board's lower edge (24 - 6) and the list ends at OWN + 10, which leaves 10 + 22 - 18 = 14
 * between them.
 */
const OWN = PERSON_ROW.height + 22;

/**
 * The second argument is spread as ordinary properties; the callers pass x and y in it.
 */
const soft = (text: string, hold: object) => label('', text, { look: 'soft', ...hold });

/**
 * Negative holds let the background reach beyond the safe area on all sides. `myCard` is a sibling
 * of the board, not its child, so its bottom counts from the safe area. The two reward buttons
 * have the same hold and share one spot. The strip comes before the buttons to lie behind them,
 * and `top` comes last so that the drop-down is in front.
 */
const rank = node('', SAFE, [
  node('back', { ...COVER, hold: { left: -60, right: -60, top: -160, bottom: -100 } }, [room('hall')]),
  node('up', { ...PODIUM, hold: { top: FEET, centerX: 0 } }, podium(topPlayer)),
  node('down', { ...COVER }, [
    panel(
      'bg',
      'common:panel/paper',
      { width: 718, height: 600, hold: { centerX: 0, top: BOARD, bottom: BACK_HEIGHT + 6 } },
      [
        node('tag', { width: 670, height: HEAD, hold: { top: 8, centerX: 0 } }, [
          soft('排名', { x: -276, y: 0 }),
          soft('玩家', { x: -94, y: 0 }),
          label('rankValue', '', {
            look: 'soft',
            width: 220,
            height: 34,
            x: 210,
            y: 0,
            horizontalAlign: 'right',
          }),
        ]),
        list(
          'list',
          {
            width: PERSON_ROW.width,
            height: 400,
            spacingY: 8,
            hold: { centerX: 0, top: HEAD + 4, bottom: OWN + 10 },
          },
          card('card'),
        ),
      ],
    ),
    card('myCard', { hold: { centerX: 0, bottom: BACK_HEIGHT + 24 } }),
    label('noData', '暂无数据', { look: 'heading', hold: { centerX: 0, top: BOARD + 160 } }),
    // Continues below the safe area, so that nothing shows beside round corners.
    panel('strip', 'common:panel/shelf', {
      width: 750,
      height: BACK_HEIGHT + 100,
      hold: { left: 0, right: 0, bottom: -100 },
    }),
    iconButton('btnBack', 'common:btn/back', { width: 84, height: 84, hold: { left: 24, bottom: 12 } }),
    button('btnAward', '进度奖励', { color: 'green', width: 280, hold: { right: 24, bottom: 12 } }),
    button('btnRankAward', '排名奖励', { color: 'green', width: 280, hold: { right: 24, bottom: 12 } }),
  ]),
  node('top', { width: 750, height: 90, hold: { top: 0, centerX: 0 } }, [
    dynamicDropdown('rankType', { width: 280, hold: { top: 20, centerX: 0 } }),
  ]),
]);

/**
 * Heights are worked out from the middle: the list spans 428 down to -316, with the hint above it
 * and the caption for the own place below it. `selfRank` and `unranked` lie in the same area, one
 * for a player with a place and the other for one without.
 */
const awards = popup({ width: 724, height: 1080, title: '排名奖励', frame: 'boarder' }, [
  label('hint', '赛季结束时按排名发放', { look: 'soft', width: 500, height: 34, y: 458 }),
  list('list', { ...PLACE_AWARD, height: 744, spacingY: 8, y: 56 }, placeAward('award')),
  label('mine', '我的排名', { look: 'heading', width: 300, height: 40, y: -362 }),
  placeAward('selfRank', { y: -448 }),
  label('unranked', '暂无排名', { look: 'soft', width: 400, height: 40, y: -440 }),
]);

export const ranking = views('ui', {
  'bases/rank/UIRank': rank,
  'bases/rank/UIRankAward': awards,
});
