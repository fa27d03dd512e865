import { press } from './controls.ts';
import { node, type Place, sprite } from './node.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

/**
 * A round button with a caption, at the side of a full screen:
 *
 *     sideButton('btnRank', 'ui:rank/crown', '排行', { right: 14, top: 130 })
 */
export const sideButton = (name: string, picture: string, text: string, hold: Place['hold']): ViewNode =>
  node(name, { width: 96, height: 96, hold, with: [press] }, [
    sprite('picture', picture, { width: 72, height: 72, y: 10 }),
    label('text', text, { look: 'count', y: -32 }),
  ]);
