import { Component } from '../node/component.ts';
import type { TextLayout } from './text-layout.ts';

/** What label and rich text have in common, and all that the drawing knows of them. */
export abstract class TextLook extends Component {
  /** Fills the node's box: its places count from the box's top left corner. */
  abstract get layout(): TextLayout;
  /** Text that changes many times a second is drawn from ready-made digits ("0" to "9" and a few signs). */
  isNumber = false;
}
