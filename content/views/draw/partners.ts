/*
 * Lays out the screen for recruiting partners: the theatre room at the back, the machine in the
 * middle, and the controls in front, inside the safe area. Single and tenfold draws are two
 * matching blocks, with the price above the button.
 */
import { figureView } from '../../figures/kit/figure.ts';
import { room } from '../common/rooms.ts';
import {
  button,
  costUnit,
  currencyBar,
  iconButton,
  label,
  node,
  ribbon,
  SAFE,
  screen,
  views,
} from '../kit/index.ts';

/**
 * Size of a draw button. The blocks around the buttons keep the width but are 170 high, to make
 * room for the price. Their centres are 290 apart, so 40 stays free between them.
 */
const WAY = { width: 250, height: 100 };

export const partnerDraw = views('ui', {
  'bases/draw/UIDrawCard': screen([
    room('theatre'),
    node('machineRoot', { width: 420, height: 560, hold: { centerX: 0, centerY: 0 } }, [
      { ...figureView('ui:draw/machine', 'machine', 'idle'), ...node('machine', { y: -300 }) },
    ]),
    node('content', SAFE, [
      currencyBar(),
      ribbon('titleBg', '伙伴招募', { hold: { top: 130, centerX: 0 } }),
      iconButton('btnTip', 'common:btn/help', { hold: { top: 132, right: 100 } }),
      label('words', '转动扭蛋机，召来新的伙伴', { look: 'light', hold: { bottom: 260, centerX: 0 } }),
      node('one', { ...WAY, height: 170, hold: { bottom: 40, centerX: -90 } }, [
        costUnit('costOne', { y: 66 }),
        button('btnDrawOne', '招募1次', { ...WAY, y: -30 }),
      ]),
      node('ten', { ...WAY, height: 170, hold: { bottom: 40, centerX: 200 } }, [
        costUnit('costTen', { y: 66 }),
        button('btnDrawTen', '招募10次', { ...WAY, color: 'purple', y: -30 }),
      ]),
      iconButton('btnBack', 'common:btn/back', { width: 84, height: 84, hold: { left: 28, bottom: 46 } }),
    ]),
  ]),
});
