import '../config/ConfigManager.ts';
import { audioManager } from '../core/audio/audio-manager.ts';
import { CONFIG, GAMETARGET } from '../core/config.ts';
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
  if (Platform.isWeb && !Platform.platform.shell) playWithoutApp();
  SDKHandle.sdkMainInit();
  wireTables();
}

/** Development plays the phone's app itself; a release has nothing of that, and the player types a name. */
function playWithoutApp(): void {
  if (process.env.NODE_ENV === 'production') CONFIG.GAMETARGET = GAMETARGET.NORMAL;
  else openPhoneShell(globalThis.location?.search ?? '');
}

/** All that the game can't begin without. What has been loaded already costs nothing the next time. */
export async function load(showProgress: (percent: number, text: string) => void): Promise<void> {
  const STEPS = 5;
  let done = 0;
  /** Does a step's works one after the other, those of a list side by side. The bar moves with each. */
  const step = async (text: string, ...works: (() => unknown)[][]) => {
    const share = 100 / STEPS / works.flat().length;
    for (const side of works) {
      await Promise.all(
        side.map(async (work) => {
          await work();
          done += share;
          showProgress(Math.round(done), text);
        }),
      );
    }
  };
  const bundle = (name: string) => () => assetLoader.loadBundle(name);
  const { resPrefabCommon } = resourceManager;
  const pictures = async () => {
    await step('加载主体资源', [bundle(RESOURCES)]);
    // A lost connection can be told of only with what has come before.
    await step(
      '加载主体UI',
      [bundle(UI)],
      [
        () => resPrefabCommon.loadUIDialog(),
        () => resPrefabCommon.loadUIDialogBig(),
        () => resPrefabCommon.loadUITips(),
      ],
    );
  };
  await Promise.all([
    step('加载通用资源', [bundle(COMMON), bundle(LOGIN)], [() => resourceManager.initPrefabs()]),
    step('加载配置文件', [bundle(TABLES)], [() => CONFIG.initialize(), () => configManager.initialize()]),
    step('加载音乐', [bundle(MUSIC)]),
    pictures(),
  ]);
}

/** The root component takes over from here. */
export async function open(): Promise<void> {
  await resourceScene.loadSceneBindScriptByString('GameScene', 'APP');
}
