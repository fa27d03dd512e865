import { assetTable } from '../../asset-table.ts';
import { figureView } from '../../figures/kit/figure.ts';
import { asset, COVER, component, label, node, panel, screen, type ViewNode } from '../kit/index.ts';

type Key = readonly [time: number, value: number];
const LAND: readonly Key[] = [
  [0, 0.2],
  [0.18, 1.18],
  [0.35, 1],
];
const OPEN: readonly Key[] = [
  [0, 0.4],
  [0.35, 1.1],
];
const VANISH: readonly Key[] = [
  [0, 255],
  [0.12, 255],
  [0.35, 0],
];
const BREATHE: readonly Key[] = [
  [0, 110],
  [0.8, 255],
  [1.6, 110],
];

/** Animations of reward screens: a title that drops in, light in which rewards appear, a pulsing hint. */
export const rewardClips = assetTable('common', 'clip', {
  'reward/land': {
    length: 0.35,
    loop: false,
    tracks: [
      { path: '', property: 'scaleX', keys: LAND },
      { path: '', property: 'scaleY', keys: LAND },
    ],
  },
  'reward/appear': {
    length: 0.35,
    loop: false,
    tracks: [
      { path: '', property: 'scaleX', keys: OPEN },
      { path: '', property: 'scaleY', keys: OPEN },
      { path: '', property: 'opacity', keys: VANISH },
    ],
  },
  'reward/breathe': { length: 1.6, loop: true, tracks: [{ path: '', property: 'opacity', keys: BREATHE }] },
});

export const moving = (clip: 'land' | 'appear' | 'breathe') =>
  component('Animation', { clips: [asset(`common:reward/${clip}`)], autoplay: clip });

/** Size of the light behind the title. */
const SKY = { width: 660, height: 330 };

/** How far the band reaches below the content, so that the hint stands on it and not on texts of the screen below. */
const ROOM_FOR_HINT = 84;

/** The hint "tap to continue". */
export const tapToContinue = panel(
  'next',
  'common:panel/tip',
  { width: 176, height: 44, hold: { bottom: -68 }, with: [moving('breathe')] },
  [label('text', '点击继续', { look: 'light' })],
);

/**
 * A screen for rewards and upgrades: a title in front of light, and `children` on a band across the screen. It closes
 * on any tap, unless `ways` contains other buttons. `behind` lies below the title.
 */
export function celebration(
  title: string,
  height: number,
  children: ViewNode[],
  ways: ViewNode[] = [tapToContinue],
  behind: ViewNode[] = [],
): ViewNode {
  const button = component('Button');
  return screen([
    node('mask', { ...COVER, with: [button] }, [panel('Image', 'common:dim', COVER)]),
    node('content', { width: 750, height, with: [button] }, [
      node('shine', { ...SKY, anchorY: 0, hold: { top: -SKY.height }, with: [component('Mask')] }, [
        figureView('resources:Effect/shine', 'rays', 'idle'),
      ]),
      panel('bg', 'common:reward/band', {
        width: 1200,
        height,
        hold: { top: 0, bottom: ways.includes(tapToContinue) ? -ROOM_FOR_HINT : 0 },
      }),
      ...behind,
      node('effect', { hold: { top: 0 } }, [figureView('resources:Effect/gain', 'gain')]),
      node('heading', { width: 520, height: 92, hold: { top: -46 }, with: [moving('land')] }, [
        panel('ribbon', 'common:title', { width: 520, height: 92 }),
        label('title', title, { look: 'title', fontSize: 50, width: 400, height: 74, y: 7 }),
      ]),
      ...children,
      ...ways,
    ]),
  ]);
}
