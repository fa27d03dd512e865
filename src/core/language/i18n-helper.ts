import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';
import { TextLook } from '../../engine/text/text-look.ts';
import { APP } from '../app.ts';

/** Sets the text on its node to the card game's text with the key `data`. */
export class I18nHelper extends Component {
  static override readonly saved = ['data'];
  data = '';

  override onLoad(): void {
    const look = this.node.getComponent(TextLook);
    if (look) look.text = APP.I18nManager.GetUIWord(this.data);
  }
}

registerComponent('I18nHelper', I18nHelper);
