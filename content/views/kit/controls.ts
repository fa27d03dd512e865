import { palette, type TextStyleName, TOUCH, typeSize } from '../../style.ts';
import { component, ref } from './component.ts';
import { FILL, node, nodeWith, type Options, type Place, panel, row, sprite } from './node.ts';
import { pictureStates, textStates } from './states.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export type ButtonColor = 'yellow' | 'green' | 'blue' | 'red' | 'purple' | 'grey';

export interface ButtonOptions extends Place {
  /**
   * With several colours, the controller selects one by its index, with `ImageChange` and `TextChange`. The first is
   * shown at the start.
   */
  color?: ButtonColor | readonly ButtonColor[];
  /** Name of the label. */
  textName?: string;
  /** Text style of the label. */
  look?: TextStyleName;
}

/** Makes a node a button that shrinks while it is pressed: `panel('card', picture, { with: [press] })`. */
export const press = component('Button', { transition: 'scale' });

/** A button with a text: `button('btnBuy', '购买', { color: 'green', width: 240 })`. */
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

/**
 * A button made of a picture: `iconButton('btnLess', 'common:btn/minus')`. The content check reports one that is too
 * small for a finger.
 */
export function iconButton(
  name: string,
  picture: string | null,
  place: Place = {},
  children?: ViewNode[],
): ViewNode {
  const { with: more = [], ...rest } = place;
  return sprite(name, picture, { ...rest, with: [press, ...more] }, children);
}

/**
 * A checkbox with its text on the right, which can be tapped too: `checkbox('agree', '同意协议', { isChecked: true })`. `x`
 * is the middle of the box, not of the text.
 */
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

/**
 * Height and anchor for a button whose caption stands below it, so that taps on the caption count too. `end` is the
 * distance from the button's middle down to the end of the caption; the middle stays where it was.
 *
 *     node('robot', { width: 220, ...touchableDownTo(128, 200), with: [press] }, [picture, caption])
 */
export function touchableDownTo(end: number, height: number): { height: number; anchorY: number } {
  const whole = height / 2 + end;
  return { height: whole, anchorY: end / whole };
}

/**
 * A progress bar made of two pictures, the empty groove and the filled part. `children` lie on top, for example a
 * number. `progressBar` has the usual pictures.
 *
 *     bar('life', [groove, fill], { width: 400 }, [label('number', '')])
 */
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

/** A progress bar that fills from the left: `progressBar('exp', { color: 'green', width: 126, progress: 0 })`. */
export function progressBar(
  name: string,
  { color = 'gold', ...options }: Options<'ProgressBar'> & { color?: BarColor } = {},
  children: ViewNode[] = [],
): ViewNode {
  return bar(name, ['common:bar/well', `common:bar/${color}`], options, children);
}

/** A slider with a knob: `slider('volume', { width: 300, progress: 0.6 })`. */
export function slider(name: string, options: Options<'Slider'> = {}): ViewNode {
  const { width = 360, with: more = [] } = options;
  const rail = panel('rail', 'common:bar/well', { width, height: 24 });
  const fill = panel('bar', 'common:bar/gold', { width, height: 16, anchorX: 0, x: 4 - width / 2 });
  const handle = sprite('handle', 'common:check/knob');
  const bar = component('ProgressBar', { bar: ref('bar', 'Sprite'), totalLength: width - 8 });
  const settings = { width, height: TOUCH, handle: ref('handle'), progress: 0.5, ...options };
  return nodeWith(name, 'Slider', { ...settings, with: [bar, ...more] }, [rail, fill, handle]);
}

/** An on/off switch, with the same `Toggle` component as a checkbox: `toggleSwitch('music', { isChecked: true })`. */
export function toggleSwitch(name: string, options: Options<'Toggle'> = {}): ViewNode {
  const settings = { width: 104, height: TOUCH, mark: ref('on'), ...options };
  return nodeWith(name, 'Toggle', settings, [
    sprite('off', 'common:check/off'),
    sprite('on', 'common:check/on'),
  ]);
}

/** An input field: `editBox('name', '请输入新的名字', { maxLength: 12 })`. `kind: 'lines'` allows several lines. */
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

/** The part that clips scrolled content. It follows the size of its parent. */
const pane = ({ width, height }: Window): Place => ({ width, height, hold: FILL, with: [component('Mask')] });

/**
 * Scrolls `content`, which may be larger than the view. The content's origin is its upper edge, or its left edge if it
 * scrolls horizontally. Its node is called "content", unless it has a name.
 *
 *     scrollView('rules', { width: 540, height: 470 }, label('text', '', { width: 540 }))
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

type Rows<Name extends 'List' | 'PageView'> = Omit<Options<Name>, 'head'> &
  Window & {
    /** Name of the node that contains the rows, "content" by default. The tutorial and red points find rows by it. */
    contentName?: string;
    /** Stands above the first row, and scrolls with the rows. */
    head?: ViewNode;
  };

/**
 * A scrolling list: `list('mails', { width: 670, height: 900, spacingY: 8 }, row)`. The game sets the number of
 * rows, each a copy of `cell`.
 */
export function list(name: string, options: Rows<'List'>, cell: ViewNode): ViewNode {
  return rows(name, 'List', options, cell);
}

/**
 * A list that shows one page at a time, each as large as the view:
 *
 *     pageView('pages', { width: 326, height: 170 }, page)
 */
export function pageView(name: string, options: Rows<'PageView'>, page: ViewNode): ViewNode {
  return rows(name, 'PageView', options, page);
}

function rows<Name extends 'List' | 'PageView'>(
  name: string,
  type: Name,
  { contentName = 'content', head, ...options }: Rows<Name>,
  cell: ViewNode,
): ViewNode {
  const { width, height } = options;
  const path = `view/${contentName}`;
  const settings = {
    content: ref(path),
    template: ref(`${path}/${cell.name}`),
    ...(head && { head: ref(`view/${head.name}`) }),
    ...options,
  };
  const content = node(contentName, { width, height }, [cell]);
  return nodeWith(name, type, settings as unknown as Options<Name>, [
    node('view', pane(options), head ? [content, head] : [content]),
  ]);
}
