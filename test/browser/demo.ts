import { assets } from '../../src/engine/assets/assets.ts';
import { instantiate } from '../../src/engine/assets/instantiate.ts';
import { startBrowser } from '../../src/engine/browser/index.ts';
import { List } from '../../src/engine/controls/list.ts';
import type { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import { Widget } from '../../src/engine/layout/widget.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { Node as SceneNode } from '../../src/engine/node/node.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import type { TextLook } from '../../src/engine/text/text-look.ts';

/** The view with every kind of component, alive: `/test/browser/demo.html`. */
await startBrowser(document.querySelector<HTMLElement>('#game')!);

const scene = new SceneNode('scene');
Object.assign(scene.addComponent(Widget), { left: 0, right: 0, top: 0, bottom: 0 });
const view = instantiate(await assets.load('common:demo/all', 'prefab'));
scene.addChild(view);
runScene(scene);

/** The first node of that name, wherever it lies. */
function find(name: string): Node {
  for (const node of view.descendants()) {
    if (node.name === name) return node;
  }
  throw new Error(`the demo has no "${name}"`);
}

const clicks = find('clicks').getComponent<TextLook>('Label')!;
find('btnClick').on('click', () => {
  clicks.text = String(Number(clicks.text) + 1);
});
const mails = find('mails').getComponent(List)!;
mails.numItems = 50;

Object.assign(window, {
  /** The middle of a node in the window. */
  middle(name: string): { x: number; y: number } {
    const node = find(name);
    const { x, y } = node.toWorld((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
    return { x: x * screen.scale, y: (screen.height - y) * screen.scale };
  },
  textOf: (name: string) => find(name).getComponentInChildren<TextLook>('Label')!.text,
  offsetOf(name: string) {
    const { offsetX, offsetY } = find(name).getComponent<ScrollView>('ScrollView')!;
    return { x: offsetX, y: offsetY };
  },
});
setTimeout(() => {
  document.title = 'ready';
}, 300);
