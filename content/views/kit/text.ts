import { LEAST_TEXT, type TextStyleName, textLooks } from '../../style.ts';
import type { Settings } from './component.ts';
import { nodeWith, type Options } from './node.ts';
import type { ViewNode } from './view-node.ts';

type TextOptions<Name extends 'Label' | 'RichText'> = Omit<Options<Name>, 'text'> & { look?: TextStyleName };

/**
 * A text: `label('name', '', { look: 'heading', width: 300, height: 40 })`.
 *
 * - Without a width, the node is as large as its text, and grows away from the side to which the text is aligned.
 * - With a width alone, the text is wrapped, and the node grows downwards.
 * - With a width and a height, the text shrinks until it fits.
 */
export function label(name: string, text: string, options: TextOptions<'Label'> = {}): ViewNode {
  return nodeWith(name, 'Label', { ...textOptions(options), text });
}

/**
 * A text with tags: `<color=#ff0000>`, `<size=30>`, `<outline color=#000000 width=2>`, `<br/>`, `<img src='…'/>` and
 * `<on click='…'>` for links.
 *
 *     richText('num', '<color=#286322>12</color>/50', { look: 'light' })
 */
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

/**
 * Factor by which to enlarge a count on something drawn at `scale`, so that its text stays readable: 1 if it needs
 * none.
 */
export const legibleScale = (scale: number): number =>
  Math.max(1, LEAST_TEXT / (textLooks.count.fontSize * scale));
