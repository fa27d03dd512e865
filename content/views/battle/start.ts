import { backdrop } from '../common/backdrop.ts';
import { spinner } from '../common/spinner.ts';
import { COVER, component, label, node, screen, views } from '../kit/index.ts';
import { BELOW_HEAD, WHOLE_SCREEN } from './places.ts';

/**
 * The battle's layers, and a cover that hides them until the battle begins. Enemies appear at the upper edge of the
 * view, which therefore ends below the head and its buttons.
 */
export const battleStart = views('ui', {
  'battle/TDStart': screen(
    [
      ...['uiNode', 'upNode', 'uperNode'].map((name) => node(name, COVER)),
      node('upestNode', WHOLE_SCREEN),
      label('cueNode', '', { look: 'button', fontSize: 35, color: 0xf4f2e9, active: false }),
      node('block', { ...WHOLE_SCREEN, with: [component('TouchBlocker')] }, [
        backdrop(),
        node('middle', { width: 400, height: 300, hold: { top: 200, centerX: 0 } }, [
          spinner(120, { y: 50 }),
          label('hint', '准备战斗…', { look: 'button', y: -60 }),
        ]),
      ]),
    ],
    { hold: BELOW_HEAD },
  ),
});
