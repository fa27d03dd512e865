/*
 * Builds the screen that lists the chances of a draw, rank by rank. `rankRow` is a single row
 * handed to the list as its item, and `ROW` gives both the same width. The row's parts are held to
 * its edges rather than placed from its centre, so they keep their distances when the row grows.
 */
import {
  bottomBar,
  label,
  layout,
  list,
  morning,
  morningScreen,
  panel,
  pictureStates,
  ribbon,
  roundFace,
  sprite,
  views,
} from '../kit/index.ts';

/** The row's height with one line of portraits. The controller makes it higher for further lines. */
const ROW = { width: 706, height: 150 };

/** A rank of prizes: its chance, its cards, and the wished ones among them. */
const rankRow = panel('rank', 'card-game:panel/card', ROW, [
  sprite('tile', 'card-game:tile/1', {
    width: 132,
    height: 116,
    hold: { left: 19, centerY: 0 },
    mode: 'sliced',
    with: [pictureStates(...[1, 2, 3].map((shade) => `card-game:tile/${shade}`))],
  }),
  label('percent', '', {
    look: 'button',
    fontSize: 36,
    width: 126,
    height: 50,
    hold: { left: 22, centerY: 2 },
  }),
  label('name', '', {
    look: 'heading',
    horizontalAlign: 'left',
    width: 300,
    height: 44,
    hold: { left: 167, top: 10 },
  }),
  label('wished', '', {
    fontSize: 23,
    horizontalAlign: 'right',
    width: 300,
    height: 36,
    color: 0x2d7d22,
    hold: { right: 21, top: 14 },
  }),
  layout(
    'faces',
    {
      width: 532,
      height: 76,
      kind: 'grid',
      alignX: 'left',
      alignY: 'top',
      spacingX: 3,
      spacingY: 4,
      hold: { left: 160, top: 58, bottom: 12 },
    },
    [roundFace('prize', { size: 72 })],
  ),
]);

/**
 * Only the width of `ROW` is kept for the list; with 22 free on both sides it makes 750. In a row,
 * seven portraits fit on a line, 7 * 72 + 6 * 3 = 522 of 532. A further line needs 72 + 4 = 76
 * more height, so two lines take a row of 226.
 */
export const odds = views('card-game', {
  'draws/UIProbabilityShow': morningScreen([
    ribbon('ribbon', '', { width: 460, height: 92, textName: 'title', hold: { top: 30, centerX: 0 } }),
    label('desc', '', {
      fontSize: 25,
      width: 680,
      height: 76,
      color: morning.textTeal,
      hold: { top: 132, centerX: 0 },
    }),
    list(
      'ranks',
      { ...ROW, height: 960, spacingY: 12, hold: { left: 22, right: 22, top: 218, bottom: 152 } },
      rankRow,
    ),
    bottomBar([
      label('law', '', { look: 'count', fontSize: 24, width: 560, height: 80, hold: { right: 24, top: 36 } }),
    ]),
  ]),
});
