import '../config/ConfigManager.ts';
import { audioManager } from '../core/audio/audio-manager.ts';
import { CONFIG } from '../core/config.ts';
import { persistantRootNode } from '../core/platform/persistant-root-node.ts';
import { Platform } from '../core/platform/platform.ts';
import { assetLoader } from '../core/resources/asset-loader.ts';
import { Bundle_Name } from '../core/resources/bundle-name.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { resourceScene } from '../core/resources/resource-scene.ts';
import type { Node } from '../engine/node/node.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';
import { openPhoneShell } from '../net/shell/phone-shell.ts';
import '../ui/components.ts';
import '../ui/loading/lost-link.ts';
import './generated/first.ts';
import './hot-update.ts';
import './root.ts';
import { wireTables } from './wire-tables.ts';

const { COMMON, LOGIN, CONFIG: TABLES, MUSIC, RESOURCES, UI } = Bundle_Name;

/** The nodes that play sounds and hear the server outlive the first scene. */
export function prepare(nodes: { audioNode: Node; musicNode: Node; socketNode: Node }): void {
  persistantRootNode.add(nodes.audioNode);
  persistantRootNode.add(nodes.musicNode);
  persistantRootNode.add(nodes.socketNode);
  Platform.init();
  audioManager.initialize();
  if (!Platform.platform.shell) openPhoneShell(globalThis.location?.search ?? '');
  SDKHandle.sdkMainInit();
  wireTables();
}

/** All that the game can't begin without. What has been loaded already costs nothing the next time. */
export async function load(showProgress: (percent: number, text: string) => void): Promise<void> {
  const STEPS = 5;
  let done = 0;
  const step = async (text: string, work: () => Promise<unknown>) => {
    await work();
    showProgress((100 * ++done) / STEPS, text);
  };
  const pictures = async () => {
    await step('加载主体资源', () => assetLoader.loadBundle(RESOURCES));
    await step('加载主体UI', async () => {
      await assetLoader.loadBundle(UI);
      // A lost connection can be told of only with what has come before.
      const { loadUIDialog, loadUIDialogBig, loadUITips } = resourceManager.resPrefabCommon;
      await Promise.all([loadUIDialog(), loadUIDialogBig(), loadUITips()]);
    });
  };
  await Promise.all([
    step('加载通用资源', async () => {
      await Promise.all([assetLoader.loadBundle(COMMON), assetLoader.loadBundle(LOGIN)]);
      await resourceManager.initPrefabs();
    }),
    step('加载配置文件', async () => {
      await assetLoader.loadBundle(TABLES);
      CONFIG.initialize();
      await configManager.initialize();
    }),
    step('加载音乐', () => assetLoader.loadBundle(MUSIC)),
    pictures(),
  ]);
}

/** The root component takes over from here. */
export async function open(): Promise<void> {
  await resourceScene.loadSceneBindScriptByString('GameScene', 'APP');
}
