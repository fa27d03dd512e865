import { COVER, component, label, node, panel, screen, views } from '../kit/index.ts';
import { backdrop } from './backdrop.ts';
import { spinner } from './spinner.ts';

const blocker = component('TouchBlocker');

/** While the player waits, and what stands behind the screens. */
export const waiting = views('common', {
  UILoading: screen(
    [
      backdrop(),
      node('middle', { width: 400, height: 300, hold: { top: 330, centerX: 0 } }, [
        spinner(120, { y: 50 }),
        label('process', '0%', { look: 'button', y: -60 }),
        label('hint', '正在打开…', { look: 'light', y: -110 }),
      ]),
    ],
    { with: [blocker] },
  ),
  UISmallLoading: screen(
    [
      panel('box', 'common:panel/tip', { width: 240, height: 210 }, [
        spinner(96, { y: 24 }),
        label('Label', '加载中', { look: 'light', y: -66 }),
      ]),
    ],
    { with: [blocker] },
  ),
  UIMask: screen([node('mask', { ...COVER, with: [blocker] })]),
});
