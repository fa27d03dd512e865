import { palette, type TextStyleName, TOUCH, typeSize } from '../../style.ts';
import { component, ref } from './component.ts';
import { FILL, node, nodeWith, type Options, type Place, panel, row, sprite } from './node.ts';
import { pictureStates, textStates } from './states.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export type ButtonColor = 'yellow' | 'green' | 'blue' | 'red' | 'purple' | 'grey';

export interface ButtonOptions extends Place {
  /** Several are states for code's `ImageChange` and `TextChange`, the usual one first. */
  color?: ButtonColor | readonly ButtonColor[];
  /** Name and look of the node that shows the text. */
  textName?: string;
  look?: TextStyleName;
}

/** What a finger presses shrinks a little. */
export const press = component('Button', { transition: 'scale' });

/** A shiny button with a text. */
export function button(
  name: string,
  text: string,
  options: ButtonOptions = {},
  children: ViewNode[] = [],
): ViewNode {
  const { color = 'yellow', textName = 'label', look = 'button', with: more = [], ...place } = options;
  const width = place.width ?? 220;
  const height = place.height ?? 88;
  const words = label(textName, text, { look, width: width - 36, height: height - 24, x: 0, y: 4 });
  const pictures = [color].flat().map((each) => `common:btn/${each}`);
  const inks = [color].flat().map((each) => (each === 'grey' ? 0xe4e0ea : 0xffffff));
  const states = pictures.length > 1 ? [pictureStates(...pictures), textStates(textName, inks)] : [];
  const box = { width, height, ...place, with: [press, ...states, ...more] };
  return panel(name, pictures[0]!, box, [words, ...children]);
}

/** A picture to press. The content check refuses one that is too small for a finger. */
export function iconButton(
  name: string,
  picture: string,
  place: Place = {},
  children?: ViewNode[],
): ViewNode {
  const { with: more = [], ...rest } = place;
  return sprite(name, picture, { ...rest, with: [press, ...more] }, children);
}

/** A box to tick, with its text to the right, which takes taps, too. It stands at `x` with the box's middle. */
export function checkbox(name: string, text: string, options: Options<'Toggle'> = {}): ViewNode {
  const size = TOUCH;
  const gap = 14;
  const width = size + gap + typeSize.body * text.length;
  const words = label('label', text, { horizontalAlign: 'left', x: size / 2 + gap, y: 0 });
  const mark = sprite('mark', 'common:check/mark', { x: 2, y: 4 });
  const box = panel('box', 'common:check/box', { width: size, height: size }, [mark]);
  const place = { width, height: size, anchorX: size / 2 / width };
  return nodeWith(name, 'Toggle', { ...place, mark: ref('box/mark'), ...options }, [box, words]);
}

/** For a button with its name below: it answers down to there, `end` from its middle, around which it stands as before. */
export function touchableDownTo(end: number, height: number): { height: number; anchorY: number } {
  const whole = height / 2 + end;
  return { height: whole, anchorY: end / whole };
}

/** A bar that fills from the left, out of a well and what fills it; `children` lie on it, for example a number. */
export function bar(
  name: string,
  [wellPicture, fillPicture]: readonly [well: string, fill: string],
  options: Options<'ProgressBar'>,
  children: ViewNode[],
): ViewNode {
  const { width = 300, height = 28, with: more = [], ...rest } = options;
  const inner = { width: width - 8, height: height - 8 };
  const fill = panel('bar', fillPicture, { ...inner, anchorX: 0, x: 4 - width / 2, y: 0 });
  const settings = { bar: ref('bar', 'Sprite'), totalLength: inner.width, progress: 0.5, ...rest };
  const well = component('Sprite', { picture: { asset: wellPicture }, mode: 'sliced' });
  return nodeWith(name, 'ProgressBar', { ...settings, width, height, with: [well, ...more] }, [
    fill,
    ...children,
  ]);
}

export type BarColor = 'gold' | 'green' | 'red' | 'blue';

export function progressBar(
  name: string,
  { color = 'gold', ...options }: Options<'ProgressBar'> & { color?: BarColor } = {},
  children: ViewNode[] = [],
): ViewNode {
  return bar(name, ['common:bar/well', `common:bar/${color}`], options, children);
}

export function slider(name: string, options: Options<'Slider'> = {}): ViewNode {
  const { width = 360, with: more = [] } = options;
  const rail = panel('rail', 'common:bar/well', { width, height: 24 });
  const fill = panel('bar', 'common:bar/gold', { width, height: 16, anchorX: 0, x: 4 - width / 2 });
  const handle = sprite('handle', 'common:check/knob');
  const bar = component('ProgressBar', { bar: ref('bar', 'Sprite'), totalLength: width - 8 });
  const settings = { width, height: TOUCH, handle: ref('handle'), progress: 0.5, ...options };
  return nodeWith(name, 'Slider', { ...settings, with: [bar, ...more] }, [rail, fill, handle]);
}

/** On or off, with the same component as a box to tick. */
export function toggleSwitch(name: string, options: Options<'Toggle'> = {}): ViewNode {
  const settings = { width: 104, height: TOUCH, mark: ref('on'), ...options };
  return nodeWith(name, 'Toggle', settings, [
    sprite('off', 'common:check/off'),
    sprite('on', 'common:check/on'),
  ]);
}

/** A field to type in. */
export function editBox(name: string, placeholder: string, options: Options<'EditBox'> = {}): ViewNode {
  const { width = 400, height = 68, kind, with: more = [], ...rest } = options;
  const inside = { width: width - 40, height: height - 16, horizontalAlign: 'left' } as const;
  const verticalAlign = kind === 'lines' ? 'top' : 'center';
  const overflow = kind === 'lines' ? 'clamp' : 'clip';
  const back = component('Sprite', { picture: { asset: 'common:panel/well' }, mode: 'sliced' });
  const settings = { width, height, kind, ...rest, with: [back, ...more] };
  return nodeWith(name, 'EditBox', settings, [
    label('TEXT_LABEL', '', { ...inside, verticalAlign, overflow }),
    label('PLACEHOLDER_LABEL', placeholder, { ...inside, verticalAlign, color: palette.textSoft }),
  ]);
}

type Window = { width: number; height: number };

/** What a window onto something shows is cut off at its edges, also when code or the screen gives it another size. */
const pane = ({ width, height }: Window): Place => ({ width, height, hold: FILL, with: [component('Mask')] });

/**
 * A window onto its content, "view/content" unless that has a name of its own, which may be larger than it. The
 * content grows away from its beginning: places in it count from its upper edge, or from the left one when it scrolls
 * sideways.
 */
export function scrollView(
  name: string,
  options: Options<'ScrollView'> & Window,
  content: ViewNode,
): ViewNode {
  const { horizontal = false, vertical = true } = options;
  const start = vertical ? { anchorY: 1 } : { anchorX: 0 };
  const inner = { ...start, ...content, name: content.name || 'content' };
  const standing = { across: horizontal ? 'left' : undefined, down: vertical ? 'top' : undefined } as const;
  const view = row('view', { ...pane(options), ...standing }, [inner]);
  return nodeWith(name, 'ScrollView', { content: ref(`view/${inner.name}`), ...options }, [view]);
}

type Rows<Name extends 'List' | 'PageView'> = Options<Name> &
  Window & {
    /** Where the guide finds the rows: below "view/content" unless it is called otherwise. */
    contentName?: string;
  };

/** As many rows as code asks for, all like `cell`. */
export function list(name: string, options: Rows<'List'>, cell: ViewNode): ViewNode {
  return rows(name, 'List', options, cell);
}

/** The same with one page at a time, each as large as the window. */
export function pageView(name: string, options: Rows<'PageView'>, page: ViewNode): ViewNode {
  return rows(name, 'PageView', options, page);
}

function rows<Name extends 'List' | 'PageView'>(
  name: string,
  type: Name,
  { contentName = 'content', ...options }: Rows<Name>,
  cell: ViewNode,
): ViewNode {
  const { width, height } = options;
  const path = `view/${contentName}`;
  const settings = { content: ref(path), template: ref(`${path}/${cell.name}`), ...options };
  const content = node(contentName, { width, height }, [cell]);
  return nodeWith(name, type, settings as unknown as Options<Name>, [node('view', pane(options), [content])]);
}
