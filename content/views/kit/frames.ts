import { spacing } from '../../style.ts';
import { component } from './component.ts';
import { iconButton } from './controls.ts';
import { COVER, node, panel, screen } from './node.ts';
import { label } from './text.ts';
import type { Arrange, ViewNode } from './view-node.ts';

export interface PopupOptions extends Omit<Arrange, 'kind'> {
  width: number;
  height: number;
  /** Names of the nodes that code finds. */
  content?: string;
  mask?: string;
  title?: string;
  titleName?: string;
  /** The close button's name; null for a pop-up that has none. */
  close?: string | null;
  /** Title and close button stand in a node of this name, where code looks for them there. */
  frame?: string;
  back?: 'paper' | 'wood' | 'night';
}

/**
 * A panel over the darkened screen. Its children stand below each other unless they say where. The view
 * manager lets "content" grow from nothing and fades the mask's "Image" in.
 */
export function popup(options: PopupOptions, children: ViewNode[]): ViewNode {
  const { width, height, content = 'content', mask = 'mask', back = 'paper', ...rest } = options;
  const { title, titleName = 'title', close = 'btnClose', frame, gap = spacing.normal, ...standing } = rest;
  const top = height / 2;
  const head: ViewNode[] = [];
  if (title !== undefined) {
    head.push(panel('titleBg', 'common:title', { width: 440, x: 0, y: top - 8 }));
    head.push(label(titleName, title, { look: 'title', width: 300, height: 56, x: 0, y: top - 2 }));
  }
  if (close) head.push(iconButton(close, 'common:btn/close', { x: width / 2 - 26, y: top - 24 }));
  const shown = frame ? [node(frame, { x: 0, y: 0 }, head)] : head;
  const blocker = component('TouchBlocker');
  const body = panel(content, `common:panel/${back}`, { width, height, x: 0, y: 0, with: [blocker] }, [
    ...shown,
    ...children,
  ]);
  body.arrange = { kind: 'column', gap, padding: [40, 56], ...standing };
  return screen([
    // A button that shows no press: code may let a tap beside the panel close it.
    node(mask, { ...COVER, with: [component('Button')] }, [panel('Image', 'common:dim', COVER)]),
    body,
  ]);
}
