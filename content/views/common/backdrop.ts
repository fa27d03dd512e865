import { COVER, node, nodeWith, sprite, type ViewNode } from '../kit/index.ts';

/** Of fixed width and centred: on any screen the same pieces lie in the middle. */
const WIDEST = 1200;
/** From the top of the battlements down to where the defenders stand. */
export const STEP = 66;

export interface Scenery {
  /** From the lower edge of the screen. */
  wallTop?: number;
  /** Whether the defenders breathe. */
  isAlive?: boolean;
  /** Nobody stands on the wall. */
  isDeserted?: boolean;
  /** What else is to be seen: before the sky, and on the hills. Places count from the middle of the screen. */
  sky?: ViewNode[];
  hills?: ViewNode[];
}

/** Evening over the wall, with those who defend it: behind everything that doesn't fill the screen itself. */
export function backdrop(scenery: Scenery = {}): ViewNode {
  const { wallTop = 480, isAlive = false, isDeserted = false, sky = [], hills = [] } = scenery;
  const defender = (name: string, x: number) =>
    nodeWith(name, 'Skeleton', {
      figure: { asset: `load:scene/${name}` },
      autoplay: 'idle',
      timeScale: isAlive ? 1 : 0,
      x,
    });
  const tiles = (name: string, height: number, bottom: number) =>
    sprite(name, `load:scene/${name}`, {
      mode: 'tiled',
      width: WIDEST,
      height,
      hold: { centerX: 0, bottom },
    });
  return node('backdrop', COVER, [
    sprite('sky', 'load:scene/sky', COVER),
    sprite('moonlight', 'load:scene/moonlight', { hold: { centerX: -160, bottom: wallTop + 60 } }, [
      sprite('moon', 'load:scene/moon'),
    ]),
    node('heaven', COVER, sky),
    sprite('hills', 'load:scene/hills', { hold: { centerX: 0, bottom: wallTop - 60 } }),
    node('wilds', { width: 750, height: 1, hold: { bottom: wallTop, centerX: 0 } }, hills),
    tiles('battlements', 80, wallTop - 80),
    tiles('bricks', wallTop - STEP, 0),
    tiles('ledge', 44, wallTop - STEP - 30),
    node(
      'defenders',
      { width: 750, height: 1, hold: { bottom: wallTop - STEP, centerX: 0 } },
      isDeserted ? [] : [defender('robot', -236), defender('fox', 236), defender('mage', 0)],
    ),
    sprite('ground', 'load:scene/ground', {
      width: 750,
      height: wallTop - STEP - 20,
      hold: { left: 0, right: 0, bottom: 0 },
    }),
  ]);
}
