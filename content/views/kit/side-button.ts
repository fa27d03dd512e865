import { press } from './controls.ts';
import { node, type Place, sprite } from './node.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

/** A way to more about what a full screen shows, along its sides: a picture with a word below it. */
export const sideButton = (name: string, picture: string, text: string, hold: Place['hold']): ViewNode =>
  node(name, { width: 96, height: 96, hold, with: [press] }, [
    sprite('picture', picture, { width: 72, height: 72, y: 10 }),
    label('text', text, { look: 'count', y: -32 }),
  ]);
