import { FILL, node, sprite } from '../kit/index.ts';
import type { ViewNode } from '../kit/view-node.ts';

const WALL = 250;
/** Of fixed width and centred: the middle of any screen shows the gap through which the mage looks. */
const WIDEST = 1200;

/** Evening over the wall, with those who defend it: behind everything that doesn't fill the screen itself. */
export function backdrop(wallTop = 420): ViewNode {
  const defender = (name: string, x: number, y: number) => sprite(name, `load:scene/${name}`, { x, y });
  return node('backdrop', { width: 750, height: 1334, hold: FILL }, [
    sprite('sky', 'load:scene/sky', { width: 750, height: 1334, hold: FILL }),
    sprite('moon', 'load:scene/moon', { hold: { top: 60, right: -20 } }),
    sprite('hills', 'load:scene/hills', {
      width: 750,
      height: 420,
      hold: { left: 0, right: 0, bottom: wallTop - 90 },
    }),
    node('defenders', { width: 750, height: 230, hold: { bottom: wallTop - 84, centerX: 0 } }, [
      defender('robot', -240, -10),
      defender('dragon', 240, -10),
      defender('mage', 0, 10),
    ]),
    sprite('wall', 'load:scene/wall', {
      mode: 'tiled',
      width: WIDEST,
      height: WALL,
      hold: { centerX: 0, bottom: wallTop - WALL },
    }),
    sprite('ground', 'load:scene/ground', {
      width: 750,
      height: wallTop,
      hold: { left: 0, right: 0, bottom: 0 },
    }),
  ]);
}
