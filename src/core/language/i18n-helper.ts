import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** Names the word that the view puts into the label on the same node. */
export class I18nHelper extends Component {
  static override readonly saved = ['data'];
  data = '';
}

registerComponent('I18nHelper', I18nHelper);
