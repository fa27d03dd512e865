import { tableOf } from '../../table.ts';
import { COVER, component, node, nodeWith, panel, richText, screen, sprite, views } from '../kit/index.ts';

export const pointing = tableOf('common', 'clip', {
  'clips/tap': {
    length: 0.8,
    loop: true,
    tracks: [
      {
        path: 'hand',
        property: 'y',
        keys: [
          [0, -60],
          [0.4, -84],
          [0.8, -60],
        ],
      },
    ],
  },
});

const spoken = { look: 'light', hasOutline: true } as const;

/** What teaches a new player: a hand that points, and somebody who speaks. */
export const guide = views('common', {
  UIGuideMask: screen([node('mask', { ...COVER, with: [component('TouchBlocker')] })]),
  UIGuideClick: nodeWith(
    '',
    'Animation',
    { width: 100, height: 100, clips: [{ asset: 'common:clips/tap' }], autoplay: 'tap' },
    [sprite('hand', 'common:guide/hand', { x: 20, y: -60 })],
  ),
  UIGuideDialogue: screen([
    node('btn', { ...COVER, with: [component('Button')] }),
    panel('dialogue', 'common:panel/night', { width: 710, height: 230, hold: { bottom: 260, centerX: 0 } }, [
      node('left', { width: 200, height: 200, x: -230, y: 110 }),
      node('right', { width: 200, height: 200, x: 230, y: 110 }),
      richText('text', '', { ...spoken, width: 620, height: 150, y: -10 }),
      sprite('continue', 'common:guide/next', { x: 310, y: -80 }),
    ]),
    node('dialogueSmall', { width: 420, height: 120 }, [
      panel('bg', 'common:panel/night', { width: 420, height: 120, anchorX: 0, anchorY: 0, x: 0, y: 0 }),
      richText('text', '', { ...spoken, width: 360, horizontalAlign: 'left', x: 210, y: 92 }),
    ]),
  ]),
});
