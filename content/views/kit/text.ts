import { LEAST_TEXT, type TextStyleName, textLooks } from '../../style.ts';
import type { Settings } from './component.ts';
import { nodeWith, type Options } from './node.ts';
import type { ViewNode } from './view-node.ts';

type TextOptions<Name extends 'Label' | 'RichText'> = Omit<Options<Name>, 'text'> & { look?: TextStyleName };

/**
 * Without a width the node is as large as its text, and grows away from the side that the text is aligned to.
 * With a width the text breaks into lines below its upper edge; with a height too, it becomes as small as it
 * must.
 */
export function label(name: string, text: string, options: TextOptions<'Label'> = {}): ViewNode {
  return nodeWith(name, 'Label', { ...textOptions(options), text });
}

/** With tags: `<color=#ff0000>`, `<size=30>`, `<outline color=#000000 width=2>`, `<br/>`, `<img src='…'/>`, `<on click='…'>`. */
export function richText(name: string, text: string, options: TextOptions<'RichText'> = {}): ViewNode {
  return nodeWith(name, 'RichText', { ...textOptions(options), text });
}

const SIDE = { left: 0, center: 0.5, right: 1 };

function textOptions({ look = 'body', ...options }: TextOptions<'Label'>): Options<'Label'> {
  const { width, height, horizontalAlign = 'center' } = options;
  const box: Pick<Options<'Label'>, 'anchorX' | 'anchorY'> & Settings<'Label'> = {};
  if (width === undefined) box.anchorX = SIDE[horizontalAlign];
  else if (height === undefined) Object.assign(box, { overflow: 'resize-height', anchorY: 1 });
  else box.overflow = 'shrink';
  return { ...textLooks[look], ...box, ...options };
}

/** By how much a count grows in what is drawn at that scale, so that it can still be read. */
export const legibleScale = (scale: number): number =>
  Math.max(1, LEAST_TEXT / (textLooks.count.fontSize * scale));
