/*
 * Builds the tutorial's views and the two clips that move its pointing hand. The clips find the
 * hand by its node name, so the sprite in `UIGuideClick` must remain `hand`. That view names no
 * clip to start with, so its user has to choose between tapping and sliding. Both speech bubbles
 * have a child `text`, which must be looked up through its parent.
 */
import { assetTable } from '../../asset-table.ts';
import {
  asset,
  COVER,
  component,
  node,
  panel,
  richText,
  screen,
  sprite,
  track,
  views,
} from '../kit/index.ts';

/**
 * Both clips end with the values they start with, so they loop without a jump. The tap moves the
 * hand by 12 to the right and 20 down in 0.3 seconds and returns more slowly; the slide covers 180
 * and rests for 0.1 seconds at either end.
 */
export const pointing = assetTable('common', 'clip', {
  'clips/tap': {
    length: 0.9,
    loop: true,
    tracks: [
      track('hand', 'x', [0, 24], [0.3, 36], [0.9, 24]),
      track('hand', 'y', [0, -30], [0.3, -50], [0.9, -30]),
    ],
  },
  'clips/slide': {
    length: 2,
    loop: true,
    tracks: [
      track('hand', 'x', [0, -56], [0.9, 124], [1, 124], [1.9, -56], [2, -56]),
      track('hand', 'y', [0, -44], [2, -44]),
    ],
  },
});

/** Size of the large speech bubble, beside the speaker. */
const SPEECH = { width: 700, height: 190 };
/**
 * The portrait's lower edge is at 205 - 115 = 90, while the paper reaches up to 95. The paper
 * comes later in the tree and covers this overlap.
 */
const SPEAKER = { width: 210, height: 230, y: 205 };

/** Views of the tutorial: a pointing hand, and dialogue with a portrait. */
export const guide = [
  views('ui', { 'common/UIGuider': node('') }),
  views('common', {
    UIGuideMask: screen([
      panel('mask', 'common:dim', { ...COVER, opacity: 120, with: [component('TouchBlocker')] }),
    ]),
    UIGuideClick: node(
      '',
      {
        width: 100,
        height: 100,
        with: [component('Animation', { clips: ['common:clips/tap', 'common:clips/slide'].map(asset) })],
      },
      [sprite('hand', 'common:guide/hand')],
    ),
    UIGuideDialogue: screen([
      node('btn', { ...COVER, with: [component('Button')] }),
      node('dialogue', { ...SPEECH, hold: { bottom: 290, centerX: 0 } }, [
        node('left', { ...SPEAKER, x: -230 }),
        node('right', { ...SPEAKER, x: 230 }),
        panel('paper', 'common:panel/paper', SPEECH),
        richText('text', '', { look: 'heading', width: 590, height: 120, x: -10, horizontalAlign: 'left' }),
        sprite('continue', 'common:guide/next', { x: 300, y: -56 }),
      ]),
      node('dialogueSmall', { width: 350, height: 100 }, [
        panel('bg', 'common:guide/bubble', { width: 350, height: 120, anchorX: 0, anchorY: 1 }),
        richText('text', '', { width: 300, horizontalAlign: 'left', anchorX: 0, x: 24, y: -24 }),
      ]),
    ]),
  }),
];
