import { component, itemCell, panel, richText, screen, sprite, views } from '../kit/index.ts';

const LAMP = { width: 484, height: 26 };

export const goods = views('common', {
  ItemUnit: itemCell(''),
  /**
   * Notices from the server, which scroll from right to left. They run below the currencies, where there are no
   * buttons.
   */
  UIRaceLamp: screen([
    panel(
      'content',
      'common:panel/tip',
      { ...LAMP, hold: { right: 8, top: 77 }, with: [component('Mask')] },
      [
        richText('lampLab', '', { look: 'light', fontSize: 20 }),
        panel('plate', 'common:panel/night', { width: 38, height: 32, hold: { left: -4 } }, [
          sprite('horn', 'common:horn', { width: 24, height: 24, x: 2 }),
        ]),
      ],
    ),
  ]),
});
