/*
 * Registers a popup with a title and a rich text under the name `BIZHowToPlay`, and offers a
 * function that opens it by that name. The registration runs on import, so importing the function
 * is enough to make the popup known.
 */
import { APP } from '../../core/app.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Label } from '../../engine/text/label.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { registerController } from '../controller/registry.ts';
import { withView } from '../view/screen.ts';
import { GetRichText } from './texts.ts';

class BIZHowToPlay extends withView({
  name: 'UIHowToPlay',
  load: () => resourceManager.resPrefabCommon.loadUIHowToPlay(),
  layer: 3,
  pop: 'content',
  back: ['mask', 'content/btnClose'],
  ui: { txtTitle: Label, txtContent: RichText },
}) {
  /**
   * Only a null or missing title gets the default heading; an empty one stays empty.
   */
  override OnOpen(content = '', title: string | null = null): void {
    this.ui.txtTitle.text = title ?? APP.I18nManager.GetUIWord('how_to_play_title');
    this.ui.txtContent.text = GetRichText(content, '#606060FF');
  }
}
registerController('BIZHowToPlay', BIZHowToPlay);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZHowToPlay: BIZHowToPlay;
  }
}

/** Opens the explanation behind a help button. */
export function ShowHowToPlay(content: string, title?: string | null): void {
  APP.BIZ.Additive('BIZHowToPlay', content, title);
}
