import { configManager } from '../config/config-manager.ts';
import { APP } from '../core/app.ts';
import { audioManager } from '../core/audio/audio-manager.ts';
import { CONFIG } from '../core/config.ts';
import { persistantRootNode } from '../core/platform/persistant-root-node.ts';
import { Platform } from '../core/platform/platform.ts';
import { assetLoader } from '../core/resources/asset-loader.ts';
import { Bundle_Name } from '../core/resources/bundle-name.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { resourceScene } from '../core/resources/resource-scene.ts';
import { StringUtils } from '../core/text/string-utils.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';

/**
 * Global names for scripts outside of the game's code: the phone app's shell, a platform's developer tools, the
 * browser's console. The game itself imports these objects.
 */
Object.assign(globalThis, {
  APP,
  Bundle_Name,
  CONFIG,
  StringUtils,
  assetLoader,
  audioManager,
  configManager,
  /** The names are constants, so there is nothing to prepare. */
  initBundleName: () => Bundle_Name,
  persistantRootNode,
  resourceManager,
  resourceScene,
  sdkHandle: SDKHandle,
  ta: Platform,
});
