/*
 * Builds the two node trees that the wear screens share: a cell for one item, and a column of
 * facts that contains such cells itself. Both are plain functions that return a new tree on each
 * call, so one screen can hold many cells under different names. The cell puts `press` first and
 * appends the caller's own `with` entries, so a caller can add behaviour but not drop the press.
 * The column has a single `line` child with one block for each kind of row, from heading to worn
 * item.
 */
import {
  attributeRow,
  button,
  label,
  layout,
  morning,
  node,
  type Place,
  panel,
  pictureStates,
  press,
  priceButton,
  progressBar,
  richText,
  roundFace,
  row,
  sprite,
  TILE_PICTURES,
  tag,
  type ViewNode,
} from '../kit/index.ts';

/**
 * Default size of a cell, which `place` may override because it is spread later. The children keep
 * their fixed sizes and offsets, so another size moves the neighbours without scaling the picture.
 * The `chosen` frame is 120 wide and the note 122, so both stick out a little at the sides, and
 * rows of cells need some spacing.
 */
export const PIECE = { width: 118, height: 142 };
/** Width of a piece in its column: three fill a page. */
const PLACE = 168;
/**
 * Width of the text column beside a worn piece. The column is placed by its centre, hence `left +
 * 150 + WORDS / 2`: its left edge stays 150 from the panel's edge, clear of the piece that ends at
 * 135, and a larger value grows only to the right, towards the buttons.
 */
const WORDS = 280;

/** A wearable item, or an empty slot. For the widget `PieceCell`. */
export const pieceCell = (name: string, place: Place = {}): ViewNode =>
  node(name, { ...PIECE, ...place, with: [press, ...(place.with ?? [])] }, [
    panel('chosen', 'card-game:panel/chosen', { width: 120, height: 120, y: 12, active: false }),
    sprite(
      'tile',
      TILE_PICTURES[0]!,
      { width: 108, height: 108, y: 12, with: [pictureStates(...TILE_PICTURES)] },
      [
        sprite('picture', null, { width: 78, height: 78, y: 3 }),
        sprite('plus', 'card-game:btn/plus', { width: 46, height: 46 }),
        sprite('lock', 'card-game:icon/lock', { width: 42, height: 42, x: 36, y: 36 }),
      ],
    ),
    layout(
      'stars',
      { width: 100, height: 24, spacingX: -4, y: 52 },
      [1, 2, 3].map((i) => sprite(`star${i}`, 'card-game:icon/star', { width: 26, height: 26 })),
    ),
    roundFace('wearer', { size: 46, x: -40, y: 50 }),
    tag('level', '', { width: 62, height: 34, x: 26, y: -26, color: 'night' }),
    sprite('dot', 'card-game:icon/dot', { width: 28, height: 28, x: 50, y: 60 }),
    label('note', '', { fontSize: 23, width: 122, height: 30, y: -57, color: morning.textTeal }),
  ]);

/** Facts about an item in rows. For the widget `Lines`. */
export function lines(name: string, width: number, place: Place = {}): ViewNode {
  // Positions count from the centre, so this is the x of the left edge. At a width of 684 it is
  // -342; the heading, 342 wide with its centre at -342 + 171 + 6 = -165, then starts at -336,
  // which is 6 inside the edge.
  const left = -width / 2;
  // Width of one of two attributes side by side, less their gap of 8. For 684 it is 338, and 338 +
  // 8 + 338 fills the row again; keep the 8 equal to the `gap` of `pair`.
  const wide = (width - 8) / 2;
  return layout(name, { width, height: 400, kind: 'vertical', resize: 'container', spacingY: 7, ...place }, [
    layout('line', { width, height: 60, kind: 'vertical', resize: 'container' }, [
      node('head', { width, height: 42 }, [
        panel('rule', 'card-game:line', { width, height: 4, y: -18 }),
        label('headText', '', {
          look: 'heading',
          fontSize: 29,
          horizontalAlign: 'left',
          width: width / 2,
          height: 38,
          x: left + width / 4 + 6,
          y: 4,
        }),
        label('headNote', '', {
          fontSize: 24,
          horizontalAlign: 'right',
          width: width / 2 - 20,
          height: 36,
          x: width / 4,
          y: 3,
          color: morning.textSoft,
        }),
      ]),
      label('text', '', { fontSize: 26, width: width - 24, color: morning.textSoft }),
      row('pair', { width, height: 66, gap: 8 }, [
        attributeRow('attr0', { width: wide }),
        attributeRow('attr1', { width: wide }),
      ]),
      node('growth', { width, height: 44 }, [
        progressBar('progress', { width, height: 40, tone: 'green', text: '' }),
      ]),
      panel('told', 'card-game:panel/card', { width, height: 66 }, [
        sprite('sign', 'card-game:icon/star', {
          width: 44,
          height: 44,
          x: left + 36,
          with: [pictureStates('card-game:icon/star-off', 'card-game:icon/star')],
        }),
        richText('toldText', '', {
          fontSize: 25,
          horizontalAlign: 'left',
          width: width - 86,
          height: 56,
          x: 28,
        }),
      ]),
      panel('way', 'card-game:panel/card', { width, height: 74 }, [
        label('wayText', '', {
          fontSize: 27,
          horizontalAlign: 'left',
          width: width - 190,
          height: 60,
          x: -76,
        }),
        button('btnWay', '', { tone: 'teal', width: 142, height: 66, x: width / 2 - 84 }),
      ]),
      panel('pieces', 'card-game:panel/well', { width, height: 150 }, [
        layout(
          'cells',
          { width: width - 16, height: 146, spacingX: 4 },
          [0, 1, 2, 3, 4].map((i) => pieceCell(`piece${i}`)),
        ),
      ]),
      panel('place', 'card-game:panel/card', { width, height: PLACE }, [
        pieceCell('worn', { x: left + 76, y: -6 }),
        layout(
          'words',
          {
            width: WORDS,
            height: PLACE - 24,
            x: left + 150 + WORDS / 2,
            kind: 'vertical',
            spacingY: 4,
          },
          [
            richText('wornName', '', { fontSize: 30, horizontalAlign: 'left', width: WORDS }),
            label('wornText', '', {
              fontSize: 24,
              horizontalAlign: 'left',
              width: WORDS,
              color: morning.textSoft,
            }),
          ],
        ),
        layout('deeds', { width: 242, height: 100, x: width / 2 - 134, spacingX: 8, alignX: 'right' }, [
          priceButton('deed0', '', { width: 100, height: 88 }),
          priceButton('deed1', '', { width: 134, height: 92 }),
        ]),
      ]),
    ]),
  ]);
}
