import { APP } from '../../core/app.ts';
import { Platform } from '../../core/platform/platform.ts';
import type { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';

/** Sets the text of the label at `path`, or of the first label among the node's children. */
export function UpdateButtonLabel(node: Node, text: string, path?: string | null): void {
  if (!node.isValid) return;
  const owner = path ? node.find(path) : node.children.find((child) => child.getComponent(Label));
  const label = owner?.getComponent(Label);
  if (label) label.text = text;
}

export function UpdateButtonRedDot(button: Node | Component, isShown: boolean): void {
  const dot = (button instanceof Node ? button : button.node).getChild('redDot');
  if (dot) dot.active = isShown;
}

export function CopyToClipboard(text: string): void {
  Platform.platform.copyToClipboard(text);
}

/** Whether a pop-up that may open once a day can open. The caller stores the time under `key` when it opens it. */
export function CanShowPopup(key: string): boolean {
  const last = APP.PlayerPrefsManager.GetInt(key, 0);
  return last === 0 || APP.TIME.GetTimeOver(last) > 1;
}
