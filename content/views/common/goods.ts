import { component, FILL, itemCell, node, panel, richText, screen, sprite, views } from '../kit/index.ts';

export const goods = views('common', {
  ItemUnit: itemCell(''),
  /** News of the server, which run through from the right. */
  UIRaceLamp: screen([
    node(
      'content',
      { width: 750, height: 48, hold: { left: 0, right: 0, top: 100 }, with: [component('Mask')] },
      [
        sprite('bg', 'common:dim', { mode: 'sliced', width: 750, height: 48, hold: FILL }),
        richText('lampLab', '', { look: 'light' }),
        panel('hornBg', 'common:panel/night', { width: 96, height: 80, hold: { left: -26 } }, [
          sprite('horn', 'common:horn', { x: 12 }),
        ]),
      ],
    ),
  ]),
});
