/*
 * Builds the team screen and the panel with the details of a card. The board holds six places in
 * two rows of three, and the area below it has a fixed height, while the field around the board
 * takes what the screen leaves. Several nodes lie on top of each other and are meant for different
 * states: bonds, the note about strangers and the card's details below the board, and in the
 * bottom bar the two buttons or the tools to adjust the team.
 */
import {
  attributeRow,
  bottomBar,
  button,
  CARD_SIZE,
  cardCell,
  FILL,
  label,
  layout,
  list,
  morningScreen,
  node,
  pairRow,
  panel,
  paper,
  powerMeter,
  press,
  ribbon,
  row,
  sprite,
  tag,
  teamChoice,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * The field starts 458 above the lower edge, and the area below reaches up to 138 + 318 = 456, so
 * the two just miss each other.
 */
const BOARD = { width: 750, height: 652 };
/**
 * X of the three places in a row.
 */
const COLUMNS = [-226, 0, 226];
/** Y of the front and the back row. */
const ROWS = [126, -190];
/** Area below the team. It shows the bonds of its cards, or the chosen card. */
const BELOW = { width: 722, height: 318, bottom: 138 };

/**
 * One place with both its contents: the empty frame, which can be pressed, and the card, which
 * covers the same area. The chosen frame is 26 wider and 22 higher than a card, so it stands out
 * by 13 at the sides and by 11 above and below. The names inside repeat in every place, so they
 * have to be looked up from the place's own node.
 */
const place = (name: string, x: number, y: number): ViewNode =>
  node(name, { ...CARD_SIZE, x, y }, [
    sprite('shade', 'card-game:shadow', { width: 214, height: 44, y: -126 }),
    node('empty', { ...CARD_SIZE, with: [press] }, [
      sprite('frame', 'card-game:card/empty'),
      sprite('plus', 'card-game:btn/plus', { width: 96, height: 96, y: 24 }),
      sprite('lock', 'card-game:icon/lock', { width: 74, height: 74, y: 26 }),
      label('emptyText', '', { look: 'heading', fontSize: 27, width: 160, height: 40, y: -66 }),
    ]),
    panel('select', 'card-game:panel/chosen', {
      width: CARD_SIZE.width + 26,
      height: CARD_SIZE.height + 22,
      active: false,
    }),
    cardCell('card', { x: 0, y: 0 }),
    tag('up_girl', '加成', { width: 72, height: 38, x: -58, y: 64, color: 'news', active: false }),
  ]);

/**
 * Sign above a row of places. Its y is passed as a plain number, 162 above that of the row: 126 +
 * 162 = 288 and -190 + 162 = -28. Moving a row means changing its sign as well.
 */
const side = (name: string, who: string, what: string, y: number): ViewNode =>
  panel(name, 'card-game:panel/pill', { width: 250, height: 42, y }, [
    label('who', who, { look: 'count', fontSize: 26, color: 0xffe27a, width: 60, height: 36, x: -76, y: 1 }),
    label('what', what, { look: 'count', fontSize: 26, width: 150, height: 36, x: 34, y: 1 }),
  ]);

/**
 * Places are numbered row by row with 3 * i + j: the front row gets place0 to place2, and the last
 * one in the back row, i 1 and j 2, is place5. The 3 has to match the number of columns, or names
 * would repeat or skip. The three hearts get no x or y here and start switched off, so whoever
 * shows one has to place it first.
 */
const board = node('board', { ...BOARD, hold: { centerX: 0, centerY: 0 } }, [
  sprite('meadow', 'card-game:team/meadow', { y: -92 }),
  ...ROWS.flatMap((y, i) => COLUMNS.map((x, j) => place(`place${3 * i + j}`, x, y))),
  side('front', '前排', '负责挨打', 288),
  side('back', '后排', '负责喊加油', -28),
  ...[0, 1, 2].map((i) =>
    sprite(`heart${i}`, 'card-game:medal', { width: 74, height: 74, active: false }, [
      sprite('heartSign', 'card-game:icon/heart', { width: 42, height: 42 }),
    ]),
  ),
]);

/** A skill or a worn item of the chosen card. Golden cards have nine in a row. */
const trait = node('trait', { width: 75, height: 112, with: [press] }, [
  sprite('icon', null, { width: 68, height: 68, y: 16 }),
  label('text', '', { fontSize: 22, width: 76, height: 30, y: -38 }),
  sprite('lock', 'card-game:icon/lock', { width: 32, height: 32, x: 24, y: -8, active: false }),
  sprite('dot', 'card-game:icon/dot', { width: 28, height: 28, x: 28, y: 46, active: false }),
]);

/**
 * The pencil takes no press itself; the ribbon with the team's name does. The card's details have
 * the size of the node 'RootDetailInfo' and fill their parent, and their tag sticks out 16 above
 * the paper. The attributes count on through both rows, attr0 and attr1, then attr2 and attr3.
 * Nine traits take 9 * 75 + 8 * 1 = 683 of the 690, so a wider trait or a larger gap breaks the
 * longest row.
 */
export const team = views('card-game', {
  'teams/UITeam': morningScreen(
    [
      node(
        'field',
        { width: 750, height: BOARD.height, hold: { left: 0, right: 0, top: 200, bottom: 458 } },
        [board],
      ),
      ribbon('ribbon', '', {
        width: 420,
        textName: 'teamName',
        hold: { top: 26, centerX: 0 },
        with: [press],
      }),
      sprite('pencil', 'card-game:team/pencil', { hold: { top: 46, centerX: 142 } }),
      powerMeter('power', { width: 372, aside: 272, hold: { top: 126, centerX: 0 } }),
      node('below', { ...BELOW, hold: { left: 14, right: 14, bottom: BELOW.bottom } }, [
        list('bonds', { width: 700, height: BELOW.height, spacingY: 8, hold: FILL }, pairRow('bond')),
        paper('nobody', { width: 700, height: 132 }, [
          sprite('strangers', 'card-game:icon/heart', { width: 60, height: 60, x: -286, opacity: 120 }),
          label('strangersText', '互相还不熟。先站在一起试试', {
            look: 'heading',
            width: 540,
            height: 60,
            x: 34,
          }),
        ]),
        node('RootDetailInfo', { ...BELOW, hold: FILL }),
      ]),
      node('overlay', { width: 10, height: 10, hold: { centerX: 0, centerY: 0 } }),
      bottomBar([
        button('btnMain', '', { tone: 'gold', width: 360, height: 108, hold: { centerX: -10, top: 24 } }),
        button('btnSide', '', { tone: 'blue', width: 150, hold: { right: 24, top: 28 } }, [
          sprite('sideDot', 'card-game:icon/dot', { x: 66, y: 42, active: false }),
        ]),
        node('adjust', { width: 560, height: 110, hold: { right: 20, top: 20 } }, [
          label('lineupCount', '', { look: 'count', fontSize: 28, width: 540, height: 36, y: 34 }),
          teamChoice('teams', { width: 560, y: -26, spacingX: 4 }),
        ]),
      ]),
    ],
    { sun: [0, 300] },
  ),

  'teams/TapCardInfo': paper('', { width: BELOW.width, height: BELOW.height, hold: FILL }, [
    tag('hello', '', { width: 260, height: 48, hold: { top: -16, centerX: 0 } }),
    row(
      'first',
      { width: 684, height: 66, gap: 8, hold: { top: 38, centerX: 0 } },
      [0, 1].map((i) => attributeRow(`attr${i}`)),
    ),
    row(
      'second',
      { width: 684, height: 66, gap: 8, hold: { top: 108, centerX: 0 } },
      [2, 3].map((i) => attributeRow(`attr${i}`)),
    ),
    layout('traits', { width: 690, height: 112, spacingX: 1, hold: { top: 186, centerX: 0 } }, [trait]),
  ]),
});
