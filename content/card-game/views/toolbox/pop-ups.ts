/*
 * Lays out the five popups of the toolbox as trees of named nodes and registers them in one map of
 * views. Two ways of placing children occur. A popup without a height leaves out positions for its
 * direct children and sets a gap, so their order in the array matters; one with a height gives
 * them coordinates by hand. Nothing here reacts to a press: the code that opens a popup has to
 * work with the node names.
 */
import {
  button,
  checkbox,
  countChoice,
  editBox,
  goodsCell,
  label,
  layout,
  list,
  morning,
  node,
  panel,
  pictureStates,
  popup,
  press,
  richText,
  sprite,
  tag,
  views,
} from '../kit/index.ts';

/**
 * Four cells and three gaps take 4 × 156 + 3 × 2 = 630 of the list's 632, so a wider cell needs a
 * wider list.
 */
const CELL = { width: 156, height: 186 };

/** Contents of a box, or the goods that the player has just got. */
const goods = popup({ width: 690, title: '', close: null, gap: 14, padding: [0, 70] }, [
  list(
    'goods',
    { width: 632, height: 400, columns: 4, spacingX: 2, spacingY: 8 },
    node('row', CELL, [
      goodsCell('cell', { size: 112, y: 28 }),
      tag('mark', '', { width: 92, height: 36, x: 24, y: 78, color: 'news' }),
      richText('name', '', { fontSize: 24, width: CELL.width, height: 56, y: -62 }),
    ]),
  ),
  label('tips', '', { fontSize: 26, width: 600, height: 40, color: morning.textSoft }),
  button('btnConfirm', '', { tone: 'gold', width: 300, height: 108 }),
]);

/** A single, special item. */
const oneGift = popup({ width: 560, height: 600, title: '', close: null, gap: 8 }, [
  sprite('halo', 'card-game:draw/halo3', { width: 470, height: 400, y: 92 }),
  goodsCell('cell', { size: 176, y: 92 }),
  richText('name', '', { fontSize: 32, width: 500, height: 44, y: -36 }),
  label('tips', '', { fontSize: 26, width: 500, height: 40, y: -88, color: morning.textSoft }),
  button('btnConfirm', '收下', { tone: 'gold', width: 300, height: 108, y: -198 }),
]);

/**
 * Positions count from the centre: the left button spans -234 to -14 and the right one 4 to 244,
 * so widening either eats into a gap of 18.
 */
const rename = popup({ width: 620, height: 470, title: '', gap: 10 }, [
  label('tips', '', { fontSize: 26, width: 520, height: 70, x: 0, y: 130, color: morning.textSoft }),
  editBox('inputName', '新的名字', { width: 460, x: 0, y: 52 }),
  layout('cost', { width: 300, height: 48, spacingX: 8, x: 0, y: -22 }, [
    sprite('icon', null, { width: 44, height: 44 }),
    label('num', '', { look: 'heading', height: 40 }),
  ]),
  button('btnCancel', '算了', { tone: 'coral', width: 220, height: 92, x: -124, y: -118 }),
  button('btnOK', '就叫这个', { tone: 'gold', width: 240, height: 92, x: 124, y: -118 }),
]);

/**
 * Four options with gaps of 8 fill the 608 of the list exactly: 4 × 146 + 3 × 8.
 */
const OPTION = { width: 146, height: 172 };

/**
 * Holds both a large cell for one item and a list for several. The whole option takes the press,
 * not just its cell.
 */
const howMany = popup({ width: 660, title: '', gap: 18, padding: [0, 76] }, [
  label('text', '', { fontSize: 26, width: 560, color: morning.textSoft }),
  goodsCell('single', { size: 150 }),
  list(
    'options',
    { width: 608, height: 320, columns: 4, spacingX: 8, spacingY: 8 },
    panel(
      'option',
      'card-game:panel/card',
      { ...OPTION, with: [press, pictureStates('card-game:panel/card', 'card-game:panel/next')] },
      [
        goodsCell('cell', { size: 100, y: 27 }),
        label('name', '', { fontSize: 22, width: OPTION.width - 12, height: 48, y: -50 }),
      ],
    ),
  ),
  countChoice('amount'),
  button('btnOK', '', { tone: 'gold', width: 300, height: 108 }),
]);

/**
 * Uses the same button widths and x positions as the renaming popup, so change the two together.
 */
const question = popup({ width: 620, height: 420, title: '再问一句', close: null, gap: 10 }, [
  label('text', '', { fontSize: 28, isBalanced: true, width: 520, height: 110, x: 0, y: 92 }),
  checkbox('notToday', '今天别再问了', { x: -100, y: -14 }),
  button('btnCancel', '再想想', { tone: 'coral', width: 220, height: 92, x: -124, y: -116 }),
  button('btnOK', '就这么办', { tone: 'gold', width: 240, height: 92, x: 124, y: -116 }),
]);

/**
 * The key identifies a view, not the constant beside it: `rename` is registered as
 * `toolbox/UICommonRename`.
 */
export const popUps = views('card-game', {
  'toolbox/UIGetItem': goods,
  'toolbox/UIOneGift': oneGift,
  'toolbox/UIHowMany': howMany,
  'toolbox/UICommonRename': rename,
  'toolbox/UIDialogCanSkip': question,
});
