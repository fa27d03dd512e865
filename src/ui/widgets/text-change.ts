import type { Color } from '../../engine/look/color.ts';
import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import type { Label } from '../../engine/text/label.ts';

/** A label with several states, each with its own colours. See `ImageChange`. */
export class TextChange extends Component {
  static override readonly saved = ['text', 'colors', 'boarderColors'];

  text: Label | null = null;
  colors: Color[] = [];
  /** Colours of the outline, if the label has one. */
  boarderColors: Color[] = [];

  ChangeStatus(index: number): void {
    const { text, colors, boarderColors } = this;
    if (!text) return;
    text.color = colors[index] ?? text.color;
    if (text.hasOutline) text.outlineColor = boarderColors[index] ?? text.outlineColor;
  }
}

registerComponent('TextChange', TextChange);
