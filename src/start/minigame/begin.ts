/*
 * Puts a messaging platform's services in place of the browser's and then hands over to the common
 * start. The engine starts as in a page, with its requests for bundles answered from the
 * platform's files. After that, the engine's services and the game's own platform objects are
 * replaced, and the start-up runs last because it uses both.
 */
import { InnerSounds } from '../../core/audio/minigame/inner-sounds.ts';
import { WechatAudio } from '../../core/audio/minigame/wechat-audio.ts';
import { CONFIG, GAMETARGET } from '../../core/config.ts';
import { KeyboardInput } from '../../core/platform/minigame/keyboard-input.ts';
import type { MiniGameRuntime } from '../../core/platform/minigame/runtime.ts';
import { WechatPlatform } from '../../core/platform/minigame/wechat-platform.ts';
import { WechatRequest } from '../../core/platform/minigame/wechat-request.ts';
import { Platform } from '../../core/platform/platform.ts';
import { startBrowser } from '../../engine/browser/index.ts';
import { platform, usePlatform } from '../../engine/platform/services.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';
import { MiniSDK } from '../../net/sdk/publisher/mini-sdk.ts';
import { WXSDK } from '../../net/sdk/publisher/wx-sdk.ts';
import { SKY_COLOR } from '../sky-color.ts';
import { startUp } from '../start-up.ts';
import { openZips, Packages } from './packages.ts';

/** Starts the game on a messaging platform. Drawing works as in a page; the platform provides everything else. */
export async function startMiniGame(runtime: MiniGameRuntime): Promise<void> {
  const services = new WechatPlatform(runtime);
  const packages = new Packages(runtime, services);
  // Comes before the engine starts, so that no request for a bundle can slip past to the network.
  serveFiles(packages, runtime.userFolder);
  await startBrowser(document.querySelector<HTMLElement>('#game') ?? document.body, {
    background: SKY_COLOR,
  });
  // Spreads the services that `startBrowser` has set up, so this must follow it. What isn't listed
  // here, such as the other file functions, stays the browser's.
  usePlatform({
    ...platform,
    store: runtime.storage,
    http: { request: (request) => runtime.request(request) },
    sockets: runtime.sockets,
    textInput: new KeyboardInput(runtime),
    sound: new InnerSounds(runtime, (address) => packages.pathOf(address)),
    // Sounds aren't preloaded: the platform reads their files when they are played.
    files: { ...platform.files, sound: async () => 0 },
    restart: () => runtime.restart(),
    canRestart: async () => true,
  });
  Object.assign(Platform, { isDebug: false, isWeb: false, isWechat: true });
  Platform.platform = services;
  Platform.request = new WechatRequest();
  Platform.audio = new WechatAudio(Platform.toggleAudioStatus, runtime);
  CONFIG.GAMETARGET = GAMETARGET.MINI_GAME;
  SDKHandle.curSDK = new WXSDK(SDKHandle, new MiniSDK('Wechat', runtime));
  // `openZips` is passed on as the step that downloads the bundles which aren't part of the
  // package.
  await startUp(openZips);
}

/** Redirects the engine's `fetch` calls for bundles to the platform's files. */
function serveFiles(packages: Packages, downloads: string): void {
  const bundles = new URL('bundles/', document.baseURI).href;
  // A relative folder resolves to an address below `bundles`, an absolute one to an address of its
  // own.
  const downloaded = new URL(`${downloads}/`, bundles).href;
  // Kept before the replacement, since other requests still need the browser's function.
  const { fetch } = globalThis;
  globalThis.fetch = async (input, init) => {
    const url = String(input);
    // Addresses are escaped but file paths are not: `a%20b.json` is read as `a b.json`.
    const read = async (address: string) => new Response(await packages.read(decodeURI(address)));
    // Tested before `bundles`, because the address of a download may begin with that too. The
    // folder's name is put back in front, by which `Packages` recognises a download. A bundle's
    // address is cut to a path such as `load/index.json`.
    if (url.startsWith(downloaded)) return read(`${downloads}/${url.slice(downloaded.length)}`);
    return url.startsWith(bundles) ? read(url.slice(bundles.length)) : fetch(input, init);
  };
}
