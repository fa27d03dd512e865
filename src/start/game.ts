import { configManager } from '../config/config-manager.ts';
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
import './globals.ts';
import './hot-update.ts';
import './root.ts';
import { wireTables } from './wire-tables.ts';

const { COMMON, LOGIN, CONFIG: TABLES, MUSIC, RESOURCES, UI } = Bundle_Name;

/** Sets up the platform, audio, SDK and tables. The given nodes, for sounds and the socket, survive the first scene. */
export function prepare(nodes: { audioNode: Node; musicNode: Node; socketNode: Node }): void {
  persistantRootNode.add(nodes.audioNode);
  persistantRootNode.add(nodes.musicNode);
  persistantRootNode.add(nodes.socketNode);
  Platform.init();
  audioManager.initialize();
  if (Platform.isWeb && !Platform.platform.shell) simulateApp();
  SDKHandle.sdkMainInit();
  wireTables();
}

/** Simulates the phone app in development. In a release, players sign in by typing a name. */
function simulateApp(): void {
  if (process.env.NODE_ENV === 'production') CONFIG.GAMETARGET = GAMETARGET.NORMAL;
  else openPhoneShell(globalThis.location?.search ?? '');
}

/**
 * Loads everything that is needed to start. May be called again after a failure: assets that are already loaded are
 * cached.
 */
export async function load(showProgress: (percent: number, text: string) => void): Promise<void> {
  const STEPS = 5;
  let done = 0;
  /**
   * Runs the lists of `works` one after the other, and the functions within a list in parallel. Each moves the
   * progress bar.
   */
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
    // The dialogs come right after the bundle, since a lost connection can only be reported with views that are
    // loaded.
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

/** Starts the game's scene, whose root component continues in `root.ts`. */
export async function open(): Promise<void> {
  await resourceScene.loadSceneBindScriptByString('GameScene', 'APP');
}
