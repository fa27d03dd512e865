import { figureView } from '../../figures/kit/figure.ts';
import { draw, gradient, pictures, plain } from '../../pictures/draw/drawing.ts';
import { halo, soft } from '../../pictures/draw/glow.ts';
import { box } from '../../pictures/draw/shapes.ts';
import { palette } from '../../style.ts';
import { tableOf } from '../../table.ts';
import {
  asset,
  COVER,
  component,
  ITEM,
  itemCell,
  label,
  layout,
  list,
  node,
  panel,
  screen,
  scrollView,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** Dark, with golden edges: what stands on it shines. */
const band = (() => {
  const dark = gradient([
    [0, palette.nightDeep],
    [0.5, palette.night],
    [1, palette.nightDeep],
  ]);
  const edge = { x: -4, width: 24, height: 4, radius: 0 };
  const svg =
    box({ x: -4, y: 0, width: 24, height: 64, radius: 0 }, dark, 0, 0.88) +
    box({ ...edge, y: 0 }, plain(palette.gold)) +
    box({ ...edge, y: 60 }, plain(palette.gold));
  return draw(16, 64, svg, { slice: [4, 8, 4, 8] });
})();

const flash = soft(halo(0xfff3c4, 160, 1));

export const rewardPictures = pictures('common', { 'reward/band': band, 'reward/flash': flash });

type Key = readonly [time: number, value: number];
const LAND: readonly Key[] = [
  [0, 0.2],
  [0.18, 1.18],
  [0.35, 1],
];
const BREATHE: readonly Key[] = [
  [0, 110],
  [0.8, 255],
  [1.6, 110],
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

/** A heading that lands, a hint that breathes, a light in which things appear. */
export const rewardClips = tableOf('common', 'clip', {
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

const moves = (clip: string) =>
  component('Animation', { clips: [asset(`common:reward/${clip}`)], autoplay: clip });

const heading = (text: string, place: { y?: number; hold?: object }): ViewNode =>
  node('heading', { width: 520, height: 92, ...place, with: [moves('land')] }, [
    panel('ribbon', 'common:title', { width: 520, height: 92 }),
    label('title', text, { look: 'title', fontSize: 50, width: 400, height: 74, y: 7 }),
  ]);

const COLUMNS = 5;
/** With the space around an item, in which it shines when it appears. */
const CELL = ITEM + 14;
const HEAD = 74;
const FOOT = 28;
/** With one row. */
const BAND = HEAD + CELL + FOOT;
const ROOM = { width: COLUMNS * CELL, height: CELL, hold: { top: HEAD, bottom: FOOT } };

export const rewards = views('common', {
  /** What the player has won: few things in a list, many one by one in a grid. Code makes it as high as they are. */
  UIGetItemNew: screen([
    node('mask', { ...COVER, with: [component('Button')] }, [panel('Image', 'common:dim', COVER)]),
    node('content', { width: 750, height: BAND, with: [component('Button')] }, [
      node('shine', { hold: { top: 0 } }, [figureView('resources:Effect/shine', 'rays', 'idle')]),
      panel('bg', 'common:reward/band', { width: 750, height: BAND, hold: { top: 0, bottom: 0 } }),
      node('effect', { hold: { top: 0 }, active: false }, [figureView('resources:Effect/gain', 'gain')]),
      heading('恭喜获得', { hold: { top: -46 } }),
      list(
        'list',
        { ...ROOM, columns: COLUMNS, active: false },
        node('itemRoot', { width: CELL, height: CELL }, [
          itemCell('ItemUnit'),
          sprite('flash', 'common:reward/flash', { active: false, with: [moves('appear')] }),
        ]),
      ),
      scrollView('scroll', ROOM, layout('layout', { width: ROOM.width, kind: 'grid', resize: 'container' })),
      label('next', '点击继续', { look: 'light', hold: { bottom: -60 }, with: [moves('breathe')] }),
    ]),
  ]),
});
