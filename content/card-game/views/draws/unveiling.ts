/*
 * Builds the view in which drawn cards are revealed, and the clip that turns the rays behind them.
 * "middle" carries the Animation component, and the clip's track reaches the sprite "beams" inside
 * it by name. So the key in the clip table, the address in the component and the sprite's name
 * have to change together. The figures and cards in "middle" are drawn in list order, which puts
 * the card over the cover and the flash over both.
 */
import { assetTable } from '../../../asset-table.ts';
import { figureView } from '../../../figures/kit/figure.ts';
import {
  button,
  COVER,
  component,
  label,
  morning,
  morningScreen,
  node,
  panel,
  pictureStates,
  sprite,
  tag,
  track,
  views,
} from '../kit/index.ts';
import { drawnCard, halo } from './drawn.ts';

/**
 * Numbers start at 1 but the array at 0: `shades('rays')[0]` is "card-game:draw/rays1", the
 * picture a sprite starts with.
 */
const shades = (name: string) => [1, 2, 3].map((shade) => `card-game:draw/${name}${shade}`);
/**
 * Spread into a sprite's options, this brings its own `with` key, so a second `with` there would
 * replace it or be replaced. "cover" therefore lists its six pictures directly: beds at 0 to 2,
 * boxes at 3 to 5.
 */
const states = (name: string) => ({ with: [pictureStates(...shades(name))] });

/**
 * One full turn, 15 degrees per unit of time. It ends at 360, which looks the same as 0, so the
 * loop shows no jump.
 */
export const clips = assetTable('card-game', 'clip', {
  'draw/turning': { length: 24, loop: true, tracks: [track('beams', 'angle', [0, 0], [24, 360])] },
});

/**
 * The address is the table's namespace and key joined. The cast stops the compiler from checking
 * the list, so a renamed clip has to be changed here by hand.
 */
const turning = component('Animation', {
  clips: [{ asset: 'card-game:draw/turning' }] as never,
  autoplay: 'turning',
});

/**
 * Unveils the drawn cards one after the other: a dark room, an alarm clock, light, and the card. Golden ones get up
 * (`riser`) before they show.
 */
export const unveiling = views('card-game', {
  'draws/UIDrawCardShow': morningScreen(
    [
      sprite('night', 'card-game:draw/night', COVER),
      node('middle', { width: 750, height: 900, hold: { centerX: 0, centerY: 60 }, with: [turning] }, [
        sprite('beams', shades('rays')[0]!, { width: 1500, height: 1500, ...states('rays') }),
        halo('halo', { width: 900, height: 900 }),
        sprite('sunrise', 'card-game:draw/sunrise', { active: false }),
        node('riser'),
        sprite('cover', shades('bed')[0]!, {
          with: [pictureStates(...shades('bed'), ...shades('box'))],
        }),
        drawnCard('who', { size: 2, hasFigure: true }),
        sprite('flash', 'card-game:draw/flash', { width: 900, height: 900 }),
      ]),
      node('confetti', { hold: { centerX: 0, centerY: 0 } }, [
        figureView('card-game:figure/confetti', 'bits', 'idle'),
      ]),
      panel(
        'talk',
        'card-game:panel/bubble',
        { width: 640, height: 112, hold: { centerX: 0, bottom: 168 } },
        [label('words', '', { fontSize: 28, width: 590, height: 84, color: morning.text, y: 2 })],
      ),
      tag('place', '', { width: 120, height: 46, hold: { left: 24, top: 28 }, color: 'night' }),
      label('extra', '', {
        look: 'count',
        fontSize: 26,
        width: 600,
        height: 40,
        hold: { centerX: 0, bottom: 126 },
      }),
      label('hint', '点一下，继续', {
        look: 'count',
        fontSize: 26,
        width: 400,
        height: 40,
        hold: { centerX: 0, bottom: 88 },
      }),
      node('btnNext', { ...COVER, with: [component('Button')] }),
      button('btnSkip', '跳过', { tone: 'teal', width: 140, height: 80, hold: { right: 20, top: 20 } }),
      button('GuideBtn', '看结果', { width: 240, height: 80, hold: { centerX: 0, bottom: 10 } }),
    ],
    { sun: null },
  ),
});
