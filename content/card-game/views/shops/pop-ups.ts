/*
 * Describes the shop pop-ups as plain trees of nodes and registers them under their screen names.
 * There are two kinds: pop-ups without a height have padding and leave x and y off their children,
 * while those with a height give their children fixed places measured from the middle. So a new
 * child in a fixed pop-up needs its own x and y, and its neighbours have to be moved by hand. The
 * bonus emoji is a function because its place differs: the sale pop-up uses it here and the skin
 * shop imports it. The given place is spread last, so it can also replace the default size.
 */
import {
  button,
  countChoice,
  editBox,
  goodsCell,
  goodsRow,
  label,
  layout,
  list,
  morning,
  node,
  type Place,
  panel,
  plate,
  popup,
  priceButton,
  richText,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** The emoji that comes with a skin. */
export const bonusEmoji = (place: Place): ViewNode =>
  node('emoji', { width: 120, height: 130, ...place }, [
    sprite('emojiIcon', null, { width: 84, height: 84, y: 12 }),
    tag('emojiText', '送表情', { width: 116, height: 38, y: -48, color: 'news' }),
  ]);

/**
 * Size of one line of a package's contents. It is 16 narrower than the list around it. Three lines
 * with their gaps take 3 * 92 + 2 * 8 = 292 of the 330 in height, so the top of a fourth one
 * shows.
 */
const LINE = { width: 560, height: 92 };

/**
 * Some nodes share a place and can't be shown together. In the present pop-up the edit box for the
 * letter and the label with its words both sit at y -142 with width 560, so writing needs one and
 * opening needs the other. In the choice of payment the row holds a single price button as a
 * pattern; two of them take 2 * 236 + 18 = 490 of the 540. The figures have anchorY 0, so their y
 * is where the feet stand, and a taller figure grows upwards only.
 */
export const popUpsOfShops = views('card-game', {
  /** Choice of a count, with its price. */
  'shops/UIBuyItemDetails': popup({ width: 660, title: '', gap: 16, padding: [0, 72] }, [
    goodsCell('goods', { size: 150 }),
    label('text', '', { fontSize: 26, width: 560, color: morning.textSoft }),
    label('left', '', { look: 'heading', fontSize: 28, width: 560, height: 44 }),
    countChoice('amount'),
    layout('bill', { width: 560, height: 96, spacingX: 14 }, [
      label('sum', '一共', { look: 'heading', width: 80, height: 44 }),
      goodsRow('costs', { width: 330, size: 92, alignX: 'left' }),
    ]),
    priceButton('btnOK', '', { tone: 'gold', width: 340, height: 112 }),
  ]),

  /** Contents of a package. */
  'shops/UIGiftDetail': popup({ width: 660, title: '', gap: 10, padding: [0, 72] }, [
    sprite('gift', 'card-game:item/wrapped-gift', { width: 130, height: 130 }, [
      tag('value', '', { width: 110, height: 46, x: 92, y: 34, color: 'news' }),
    ]),
    label('state', '', { look: 'heading', fontSize: 28, width: 580, height: 42 }),
    label('time', '', { fontSize: 25, width: 580, height: 38, color: morning.textSoft }),
    list(
      'contents',
      { width: 576, height: 330, spacingY: 8 },
      panel('content', 'card-game:panel/card', LINE, [
        goodsCell('cell', { size: 78, x: -220 }),
        label('name', '', { look: 'heading', horizontalAlign: 'left', width: 380, height: 44, x: 28 }),
      ]),
    ),
    priceButton('btnBuy', '', { tone: 'gold', width: 340, height: 112 }),
  ]),

  /** A purchase that can be paid in two ways. */
  'shops/UIBuyChoice': popup({ width: 620, height: 560, title: '怎么付', gap: 8 }, [
    goodsCell('goods', { size: 160, x: 0, y: 96 }),
    richText('name', '', { look: 'heading', width: 540, height: 48, x: 0, y: -16 }),
    layout('prices', { width: 540, height: 124, x: 0, y: -146, spacingX: 18 }, [
      priceButton('price', '', { width: 236, height: 116 }),
    ]),
  ]),

  /** A code that gives a reward. */
  'shops/UICDK': popup({ width: 640, height: 560, title: '早安暗号', gap: 10 }, [
    sprite('sign', 'card-game:item/megaphone', { width: 116, height: 116, x: 0, y: 140 }),
    label('line', '冰箱贴上写着：ZAOAN', {
      fontSize: 26,
      width: 540,
      height: 40,
      x: 0,
      y: 52,
      color: morning.textSoft,
    }),
    editBox('input', '小点声说', { width: 480, maxLength: 24, x: 0, y: -26 }),
    button('btnOK', '对暗号', { tone: 'gold', width: 280, height: 100, x: 0, y: -166 }),
  ]),

  /** Offers a skin for a card that the player has just got. */
  'shops/UISkinSale': popup({ width: 680, height: 880, title: '刚来，没衣服换', gap: 8 }, [
    sprite('light', 'card-game:result/island', { width: 520, height: 170, x: 0, y: -64 }),
    node('figure', { width: 420, height: 380, anchorY: 0, x: 0, y: -44 }),
    tag('off', '', { width: 110, height: 52, x: -226, y: 300, color: 'news' }),
    bonusEmoji({ x: 236, y: 40 }),
    plate('plate', '', { x: 0, y: -142 }),
    label('time', '', { fontSize: 26, width: 580, height: 40, x: 0, y: -200, color: morning.textSoft }),
    layout('before', { width: 400, height: 44, x: 0, y: -244, spacingX: 8 }, [
      label('beforeText', '原价', { fontSize: 26, height: 40, color: morning.textSoft }),
      sprite('beforeIcon', null, { width: 36, height: 36 }),
      label('beforeCount', '', { fontSize: 26, height: 40, color: morning.textSoft }),
    ]),
    priceButton('btnBuy', '', { tone: 'gold', width: 340, height: 112, x: 0, y: -340 }),
  ]),

  /** A skin as a present with a letter: to write one, or to open it. */
  'shops/UIPresentSkin': popup({ width: 680, height: 880, title: '', gap: 8 }, [
    node('figure', { width: 320, height: 280, anchorY: 0, x: 0, y: 66 }),
    plate('plate', '', { x: 0, y: 30 }),
    label('to', '', { look: 'heading', width: 360, height: 44, x: -70, y: -54, horizontalAlign: 'left' }),
    button('btnFriend', '选好友', { tone: 'teal', width: 170, height: 84, x: 200, y: -54 }),
    editBox('letter', '写句话，困的时候也行', { width: 560, x: 0, y: -142 }),
    label('words', '', { fontSize: 28, width: 560, height: 84, x: 0, y: -142 }),
    label('from', '', {
      fontSize: 25,
      width: 560,
      height: 40,
      x: 0,
      y: -216,
      horizontalAlign: 'right',
      color: morning.textSoft,
    }),
    priceButton('btnSend', '', { tone: 'gold', width: 340, height: 112, x: 0, y: -328 }),
  ]),
});
