import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';

export type MaskShape = 'box' | 'ellipse';

/** Cuts off what its node's children show outside the node's own box; touches end there too. */
export class Mask extends Component {
  static override readonly saved = ['shape'];
  shape: MaskShape = 'box';
}

registerComponent('Mask', Mask);
