import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';

export type MaskShape = 'box' | 'ellipse';

/**
 * Clips its node's children to the node's box, or to the ellipse in it. Touches outside of it don't reach them
 * either.
 */
export class Mask extends Component {
  static override readonly saved = ['shape'];
  shape: MaskShape = 'box';
}

registerComponent('Mask', Mask);
