import { APP } from '../../core/app.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Label } from '../../engine/text/label.ts';
import { RichText } from '../../engine/text/rich-text.ts';
import { onClick } from '../nodes/clicks.ts';
import { View } from '../view/view.ts';
import { GetRichText } from './texts.ts';

const WAYS_BACK = ['mask', 'content/btnClose'];

const view = new View({
  name: 'UIHowToPlay',
  load: () => resourceManager.resPrefabCommon.loadUIHowToPlay(),
  layer: 3,
  pop: 'content',
  back: WAYS_BACK,
  ui: { txtTitle: Label, txtContent: RichText },
});

/** What a help button tells. */
export async function ShowHowToPlay(content: string, title?: string | null): Promise<void> {
  await view.options.load();
  const ui = view.open();
  for (const path of WAYS_BACK) onClick(ui.node.find(path)!, () => ui.Close());
  ui.txtTitle.text = title ?? APP.I18nManager.GetUIWord('how_to_play_title');
  ui.txtContent.text = GetRichText(content, '#606060FF');
  ui.Show();
}
