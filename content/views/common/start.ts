import {
  COVER,
  component,
  label,
  node,
  nodeWith,
  panel,
  press,
  ref,
  screen,
  sprite,
  views,
} from '../kit/index.ts';
import { backdrop } from './backdrop.ts';

const BAR = 560;
/** Distance of the title from the upper edge, also on the sign-in screen. */
export const TITLE = '11%';

/** The start screen, shown until the game has loaded. */
export const first = views('load', {
  LoadScene: screen([
    nodeWith('audioNode', 'AudioSource', {}),
    nodeWith('musicNode', 'AudioSource', { loop: true }),
    node('socketNode'),
    backdrop({ isAlive: true }),
    sprite('title', 'load:title', { hold: { top: TITLE, centerX: 0 } }),
    node('progress', { width: BAR, height: 160, hold: { bottom: 90, centerX: 0 } }, [
      nodeWith(
        'progress_bar',
        'ProgressBar',
        {
          width: BAR,
          height: 34,
          y: 20,
          progress: 0,
          totalLength: BAR - 8,
          bar: ref('bar', 'Sprite'),
          with: [component('Sprite', { picture: { asset: 'load:bar/well' }, mode: 'sliced' })],
        },
        [panel('bar', 'load:bar/gold', { width: BAR - 8, height: 26, anchorX: 0, x: 4 - BAR / 2 })],
      ),
      sprite('progress_sign', 'load:bar/sign', { x: -BAR / 2, y: 20 }),
      label('txtLoadDesc', '加载中...0%', { look: 'light', width: 640, height: 40, y: -36 }),
      panel(
        'btnRetry',
        'load:button',
        {
          width: 240,
          height: 88,
          y: 30,
          active: false,
          with: [press],
        },
        [label('label', '重试', { look: 'button', y: 4 })],
      ),
    ]),
  ]),
});

const layer = (name: string) => node(name, COVER);

/** The root of the running game, with a node for each layer of views. */
export const scene = views('main', {
  GameScene: screen([
    node('Canvas', COVER, [node('GUIContainer', COVER, ['0', '1', '2', '3', '4', '5', '6'].map(layer))]),
  ]),
});
