/*
 * Supplies `TextLook` with the whole text as one span that has no click, and registers the
 * component as "Label".
 */
import { registerComponent } from '../node/registry.ts';
import type { Span } from './lines.ts';
import type { TextStyle } from './text-layout.ts';
import { TextLook } from './text-look.ts';

/** A text in a single style. */
export class Label extends TextLook {
  protected override spans(style: TextStyle): Span[] {
    return [{ text: this.text, style, click: null }];
  }
}

registerComponent('Label', Label);
