import { battleCover } from '../common/battle-cover.ts';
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
      battleCover('block', { ...WHOLE_SCREEN, with: [component('TouchBlocker')] }),
    ],
    { hold: BELOW_HEAD },
  ),
});
