import { COVER, node, nodeWith, sprite, type ViewNode } from '../kit/index.ts';

/** Width of all pieces. As it is fixed, they join in the same way on every screen. */
const WIDEST = 1200;
/** Distance from the top of the battlements down to the defenders' feet. */
export const STEP = 66;

export interface Scenery {
  /** Height of the wall, from the lower edge of the screen. */
  wallTop?: number;
  /** Plays the animations of the defenders. */
  isAlive?: boolean;
  /** Leaves out the defenders. */
  isDeserted?: boolean;
  /** Further nodes in front of the sky, and on the hills. Their positions are relative to the middle of the screen. */
  sky?: ViewNode[];
  hills?: ViewNode[];
}

/** The wall and its defenders in the evening: background of all screens that don't have one of their own. */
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
