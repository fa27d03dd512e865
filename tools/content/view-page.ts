/*
 * Starts the engine in a page, loads the view named in the page's address and shows it in a scene
 * as large as the screen. Lists and skeletons then get sample content, since no game code fills
 * them here. The steps wait for each other, so if loading fails, the title never becomes "ready".
 */
import { assets } from '../../src/engine/assets/assets.ts';
import { instantiate } from '../../src/engine/assets/instantiate.ts';
import { startBrowser } from '../../src/engine/browser/index.ts';
import { List } from '../../src/engine/controls/list.ts';
import { Skeleton } from '../../src/engine/motion/skeleton.ts';
import { Node } from '../../src/engine/node/node.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import '../../src/ui/components.ts';

/** Number of rows in lists. */
const ROWS = 12;

/** Shows one view in a page: `/tools/page.html?tools/content/view-page.ts&view=ui:common/UIDialog`. */
const address = new URLSearchParams(location.search).get('view') ?? 'common:demo/all';
await startBrowser(document.querySelector<HTMLElement>('#game')!, { background: 0x6b8f5c });

const view = instantiate(await assets.load(address, 'prefab'));
const scene = new Node('scene');
const fill = () => {
  scene.setSize(screen.width, screen.height);
  scene.setPosition(screen.width / 2, screen.height / 2);
};
fill();
// Size and centre both depend on the screen, so a resize sets them again.
screen.on('resize', fill);
scene.addChild(view);
runScene(scene);
for (const list of view.getComponentsInChildren(List)) list.numItems = ROWS;
for (const skeleton of view.getComponentsInChildren(Skeleton)) {
  // An animation that is already running is kept.
  if (!skeleton.current()) skeleton.setAnimation(0, 'idle', true);
}
// Waits for the next frames, which lay out and draw the view.
setTimeout(() => {
  document.title = 'ready';
}, 300);
