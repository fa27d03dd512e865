/*
 * Builds a plain home screen from the general kit: a flat coloured sky over the full area, with
 * title and leave button inside SAFE.
 */
import { button, COVER, label, SAFE, screen, sprite, views } from '../../views/kit/index.ts';
import { node } from '../../views/kit/node.ts';

export const home = views('card-game', {
  'home/UICardGame': screen([
    sprite('sky', null, { isPlain: true, color: 0x4fb4ea, ...COVER }),
    node('content', SAFE, [
      label('title', '清晨的群岛', { look: 'title', y: 80 }),
      button('btnLeave', '回到城墙', { color: 'blue', width: 260, y: -80 }),
    ]),
  ]),
});
