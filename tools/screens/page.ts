import { APP } from '../../src/core/app.ts';
import { assets } from '../../src/engine/assets/assets.ts';
import { instantiate } from '../../src/engine/assets/instantiate.ts';
import { startBrowser } from '../../src/engine/browser/index.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { load, prepare } from '../../src/start/game.ts';
import { LoadScene } from '../../src/start/load-scene.ts';
import { createResidents } from '../../src/start/residents.ts';
import { SKY_COLOR } from '../../src/start/sky-color.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { loadCommonViews } from '../../src/ui/loading/common-views.ts';
import { withView } from '../../src/ui/view/screen.ts';

/**
 * The whole game in a page without a server, with an empty screen. Screens open from the browser's console:
 * `APP.BIZ.Additive('BIZLevelUp', 9, 10)`.
 */
registerController(
  'BIZGround',
  class extends withView({ name: 'UIBackground', load: loadCommonViews, layer: 1, ui: {} }) {},
);

export const display = await startBrowser(document.querySelector<HTMLElement>('#game')!, {
  background: SKY_COLOR,
});
prepare(await LoadScene.open());
await load(() => {});
const scene = instantiate(await assets.load('main:GameScene', 'prefab'));
runScene(scene);
createResidents(scene.find('Canvas/GUIContainer')!);
await APP.LoadFeatures();
APP.BIZ.Active('BIZGround');
Object.assign(window, { APP });
// Waits for the next frames, which lay out and draw the screen.
setTimeout(() => {
  document.title = 'ready';
}, 300);
