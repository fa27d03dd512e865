/*
 * Builds two small purchase popups: one with a stepper for the number of pieces, and one that
 * offers two shop cards for energy side by side.
 */
import { button, costCell, iconButton, itemCell, label, popup, row, views } from '../kit/index.ts';
import { shopItem } from './goods.ts';

/**
 * The cards "1" and "2" stand at x -128 and 128 and are 224 wide, which leaves 32 between them.
 * `shopItem` makes them inactive, so they stay hidden until activated.
 */
export const quickBuy = views('ui', {
  /** Asks how many pieces to buy. */
  'shop/UIConfirmBuy': popup({ width: 560, height: 476, title: '购买', gap: 24 }, [
    itemCell('item'),
    label('totalNum', '', { look: 'soft' }),
    row('amount', { gap: 24 }, [
      iconButton('btnDelOne', 'common:btn/minus'),
      label('curNum', '1', { look: 'heading', fontSize: 40, width: 120, height: 52 }),
      iconButton('btnAddOne', 'common:btn/plus'),
    ]),
    button('btnConfirm', '', { color: 'green', width: 260, textName: 'text' }, [
      costCell('price', '60', { look: 'button', y: 4 }),
    ]),
  ]),

  'other/UIEnergyQuickBuy': popup({ width: 620, height: 600, title: '补充体力' }, [
    shopItem('1', { x: -128, y: 50 }),
    shopItem('2', { x: 128, y: 50 }),
    row('down', { gap: 24, x: 0, y: -200 }, [
      label('count', '储存体力上限: 0/60', { look: 'soft' }),
      button('btnGo', '前往食堂', { color: 'blue', width: 190, height: 76 }),
    ]),
  ]),
});
