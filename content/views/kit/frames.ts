import { spacing } from '../../style.ts';
import { component } from './component.ts';
import { iconButton } from './controls.ts';
import { COVER, FILL, node, type Place, panel, screen } from './node.ts';
import { label } from './text.ts';
import type { Arrange, ViewNode } from './view-node.ts';

export interface PopupOptions extends Omit<Arrange, 'kind'> {
  width: number;
  /** Without a height, the panel is as high as its children, and follows them when the game resizes them. */
  height?: number;
  /** Names of the nodes that the controller uses. */
  content?: string;
  mask?: string;
  title?: string;
  titleName?: string;
  /** Name of the close button; null for none. */
  close?: string | null;
  /** Name of a node between the panel and its title and close button, if the controller expects one. */
  frame?: string;
  back?: 'paper' | 'wood' | 'night';
  /**
   * Height of the upper edge above the screen's middle, if it has to stay there while the height follows the children,
   * so that tabs don't jump.
   */
  top?: number;
  /** Draws title and close button over the children, for a picture that reaches up to the panel's edge. */
  isHeadOver?: boolean;
}

const PADDING = { sides: 40, ends: 56 };

/**
 * A panel over the darkened screen, with a title and a close button. Its children are placed below each other, unless
 * they have a position. A list with the component `HugRows` is only as high as its rows. On opening, "content" grows from nothing, and the mask's "Image" fades in.
 *
 *     'mail/UIMailDetail': popup({ width: 620, height: 700, title: '邮件' }, [label('text', ''), button('btnGet', '领取')])
 */
export function popup(options: PopupOptions, children: ViewNode[]): ViewNode {
  const {
    width,
    height,
    content = 'content',
    mask = 'mask',
    back = 'paper',
    top,
    isHeadOver,
    ...rest
  } = options;
  const { title, titleName = 'title', close = 'btnClose', frame, gap = spacing.normal, ...standing } = rest;
  // Held at the upper edge, as the panel's height may change.
  const head: ViewNode[] = [];
  if (title !== undefined) {
    head.push(panel('titleBg', 'common:title', { width: 440, hold: { top: -31, centerX: 0 } }));
    const place = { width: 300, height: 56, hold: { top: -26, centerX: 0 } };
    head.push(label(titleName, title, { look: 'title', ...place }));
  }
  if (close) head.push(iconButton(close, 'common:btn/close', { hold: { top: -14, right: -12 } }));
  const shown = frame ? [node(frame, { width, height: height ?? 0, hold: FILL }, head)] : head;
  const [, ends = PADDING.ends] = [standing.padding ?? []].flat();
  const follows = component('Layout', {
    kind: 'vertical',
    resize: 'container',
    spacingY: gap,
    paddingTop: ends,
    paddingBottom: ends,
  });
  const blocker = component('TouchBlocker');
  const body = panel(
    content,
    `common:panel/${back}`,
    {
      width,
      height: height ?? 300,
      x: 0,
      ...(top === undefined ? { y: 0 } : { y: top, anchorY: 1 }),
      with: height === undefined ? [blocker, follows] : [blocker],
    },
    isHeadOver ? [...children, ...shown] : [...shown, ...children],
  );
  if (height !== undefined) {
    body.arrange = { kind: 'column', gap, padding: [PADDING.sides, PADDING.ends], ...standing };
  }
  return screen([
    // A plain button: some controllers close the pop-up when the player taps beside the panel.
    node(mask, { ...COVER, with: [component('Button')] }, [panel('Image', 'common:dim', COVER)]),
    body,
  ]);
}

const RIBBON = { width: 360, height: 68 };

export interface RibbonOptions extends Place {
  textName?: string;
  color?: 'red' | 'blue';
}

/**
 * A title on a coloured band: `ribbon('titleBg', '招募', { color: 'red' })`. `textName` is the name of its label, if the
 * game sets the text.
 */
export function ribbon(name: string, text: string, options: RibbonOptions = {}): ViewNode {
  const { textName = 'title', color = 'blue', ...place } = options;
  const { width, height } = { ...RIBBON, ...place };
  const fontSize = height > RIBBON.height ? 38 : 30;
  const look = { look: 'title', fontSize, width: width - 116, height: height - 22, x: 0, y: 6 } as const;
  const picture = color === 'red' ? 'common:title' : 'common:title-blue';
  return panel(name, picture, { ...place, width, height }, [label(textName, text, look)]);
}

export interface SectionOptions extends Place, Omit<Arrange, 'kind'> {
  width: number;
  height: number;
  headName?: string;
  titleName?: string;
}

/**
 * A card with a title at its upper edge. Its children are placed below each other, unless they have a position.
 *
 *     section('skills', '技能', { width: 640, height: 300 }, [list])
 */
export function section(name: string, text: string, options: SectionOptions, children: ViewNode[]): ViewNode {
  const { headName = 'titleBg', titleName, gap = spacing.tight, across, ...rest } = options;
  const { down = 'bottom', padding = [20, 26], ...place } = rest;
  const head = ribbon(headName, text, { textName: titleName, hold: { top: -22, centerX: 0 } });
  const body = panel(name, 'common:panel/card', place, [head, ...children]);
  body.arrange = { kind: 'column', gap, across, down, padding };
  return body;
}
