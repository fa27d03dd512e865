/*
 * Puts the prefab `common:demo/all` on a full-size scene, fills in the parts that need code, and
 * offers helpers on `window` to whoever drives the page from outside. `find` is the shared way to
 * the nodes: the setup uses it directly, and the helpers look nodes up by name again at every
 * call, except for the page view, which is kept. It searches `view`, so the prefab must be loaded
 * first. The title `ready` comes last, as the signal that the page can be used.
 */
import { assets } from '../../src/engine/assets/assets.ts';
import { instantiate } from '../../src/engine/assets/instantiate.ts';
import { startBrowser } from '../../src/engine/browser/index.ts';
import { List } from '../../src/engine/controls/list.ts';
import { PageView } from '../../src/engine/controls/page-view.ts';
import type { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import { centerOf } from '../../src/engine/input/hit-test.ts';
import { Widget } from '../../src/engine/layout/widget.ts';
import { Graphics } from '../../src/engine/look/graphics.ts';
import { Node } from '../../src/engine/node/node.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import type { TextLook } from '../../src/engine/text/text-look.ts';
import '../../src/ui/components.ts';

/** Shows a view with every kind of component: `/tools/page.html?test/browser/demo.ts`. */
await startBrowser(document.querySelector<HTMLElement>('#game')!);

const scene = new Node('scene');
Object.assign(scene.addComponent(Widget), { left: 0, right: 0, top: 0, bottom: 0 });
const view = instantiate(await assets.load('common:demo/all', 'prefab'));
scene.addChild(view);
runScene(scene);

/** Finds the first node of a name anywhere in the view. */
function find(name: string): Node {
  for (const node of view.descendants()) {
    if (node.name === name) return node;
  }
  // A misspelt name fails here with the name in the message. Returning nothing would only fail
  // later, at some property access.
  throw new Error(`the demo has no "${name}"`);
}

const clicks = find('clicks').getComponent<TextLook>('Label')!;
find('btnClick').on('click', () => {
  // The label's own text is the counter, so it has to hold a number: "4" becomes "5", while a word
  // would become "NaN".
  clicks.text = String(Number(clicks.text) + 1);
});
find('mails').getComponent(List)!.numItems = 50;
const pages = find('pages').getComponent(PageView)!;
pages.numItems = 3;
const lines = find('lines').getComponent(Graphics)!;
lines.draw({ kind: 'box', x: -30, y: -30, width: 60, height: 60, color: 0xd8402f, filled: false });
lines.draw({ kind: 'line', points: [-20, -20, 0, 20, 20, -20], color: 0x1a7cc9, width: 4 });

Object.assign(window, {
  /** Centre of a node in CSS pixels. */
  middle(name: string): { x: number; y: number } {
    const { x, y } = centerOf(find(name));
    // The game counts y upwards and CSS counts it downwards. With a height of 1000 and a scale of
    // 0.5, y = 800 becomes (1000 - 800) * 0.5 = 100.
    return { x: x * screen.scale, y: (screen.height - y) * screen.scale };
  },
  textOf: (name: string) => find(name).getComponentInChildren<TextLook>('Label')!.text,
  pageShown: () => pages.currentPage,
  offsetOf(name: string) {
    const { offsetX, offsetY } = find(name).getComponent<ScrollView>('ScrollView')!;
    return { x: offsetX, y: offsetY };
  },
});
setTimeout(() => {
  document.title = 'ready';
}, 300);
