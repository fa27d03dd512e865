/*
 * Lists texture pages for debugging. On opening, it asks the platform for its pages, adds one
 * sprite node for each to the content of the scroll view and shows their number as the title. The
 * content gets its height last, from the sum that the loop has built up.
 */
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Picture } from '../../engine/assets/asset.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { platform } from '../../engine/platform/services.ts';
import { Label } from '../../engine/text/label.ts';
import { registerController } from '../controller/registry.ts';
import { withView } from '../view/screen.ts';

const GAP = 20;

/** Debugging view: all texture pages that are loaded at present, one below the other. */
export class BIZAtlasDebug extends withView({
  name: 'UIAtlasDebug',
  load: () => resourceManager.resPrefabHome.loadUIAtlasDebug(),
  layer: 2,
  back: ['btnBack'],
  ui: { root: ScrollView, title: Label },
}) {
  override OnOpen(): void {
    const { root, title } = this.ui;
    // If the platform has no `pages`, the list stays empty and the title reads 0.
    const pages = platform.files.pages?.() ?? [];
    const content = root.content!;
    const { width } = content;
    let bottom = 0;
    for (const { address, ...size } of pages) {
      // Keeps the proportions: a page of 2048 by 1024 in a content 600 wide becomes 300 high.
      const height = (size.height * width) / size.width;
      const node = new Node(address);
      content.addChild(node);
      node.addComponent(Sprite).picture = pageOf(address, size);
      node.setSize(width, height);
      // `bottom` is the distance already used up, and a node is placed by its centre. Pages 300
      // and 200 high sit at -150 and -420, and the content becomes 540 high, with a gap after the
      // last page too.
      node.setPosition(0, -bottom - height / 2);
      bottom += height + GAP;
    }
    content.setSize(width, bottom);
    title.text = `${pages.length}`;
  }
}

/** The whole texture page as one picture. */
function pageOf(address: string, { width, height }: { width: number; height: number }): Picture {
  return {
    type: 'picture',
    name: address,
    address,
    page: address,
    frame: [0, 0, width, height],
    width,
    height,
  };
}

registerController('BIZAtlasDebug', BIZAtlasDebug);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZAtlasDebug: BIZAtlasDebug;
  }
}
