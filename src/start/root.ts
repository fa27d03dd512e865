import { APP } from '../core/app.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { assetLoader } from '../core/resources/asset-loader.ts';
import { Bundle_Name } from '../core/resources/bundle-name.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { TimeUtil } from '../core/time/time-util.ts';
import { clock } from '../engine/clock/clock.ts';
import { Component } from '../engine/node/component.ts';
import { registerComponent } from '../engine/node/registry.ts';
import { hasAgreed } from '../net/login/login-flow.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';
import { preloadOtherGame } from './other-game.ts';
import { createResidents } from './residents.ts';

/** Frames per second outside of battles, which use more. */
const FRAME_RATE = 30;

/** Milliseconds to wait for the server list before preloading continues. */
const LONGEST_WAIT = 1000;

/** Root component on the canvas of the game's scene. */
class Root extends Component {
  override onLoad(): void {
    clock.frameRate = FRAME_RATE;
    createResidents(this.node.getChild('GUIContainer')!);
    APP.BIZ.Active('BIZLogin');
    // Errors are ignored here: anything that is missing is loaded again when it is needed.
    preload().catch(() => {});
  }
}

/** Preloads during the sign-in: first the views of the sign-in, then what follows it. */
async function preload(): Promise<void> {
  const { resPrefabHome, resPrefabLogin } = resourceManager;
  // Only players who haven't accepted the terms on this device start with the first battle.
  const isBeginner = !hasAgreed() && !APP.OpenOtherGame;
  // The first sound opens the audio output, which takes a moment: this way, not the first tap pays for it.
  assetLoader.loadAudioClip('sounds/click', Bundle_Name.MUSIC).catch(() => {});
  // Loaded first, because players without an SDK can't continue without typing a name.
  if (SDKHandle.curSDK.takesName) await resPrefabLogin.loadAccountLogin();
  await Promise.all([
    resPrefabHome.loadUIGameNotice(),
    resPrefabLogin.loadPickServer(),
    Promise.race([serverListShown(), TimeUtil.waitSeconds(LONGEST_WAIT)]),
  ]);
  await Promise.all([
    APP.LoadFeatures(),
    isBeginner ? resourceManager.loadMainBar() : resourceManager.loadPrefabsInLogin(),
    APP.OpenOtherGame && preloadOtherGame(),
  ]);
  if (!APP.OpenOtherGame)
    await (isBeginner ? resourceManager.preloadBattle() : resourceManager.preloadHomePictures());
}

/** Resolves when the server list is shown. Decoding everything else at the same time would delay it on slow devices. */
function serverListShown(): Promise<void> {
  const event = EventType.LOGIN_SCUESS_FORSERVERLIST;
  return new Promise((resolve) => {
    const hear = () => {
      EventManager.RemoveListener(event, hear);
      resolve();
    };
    EventManager.AddListener(event, hear);
  });
}

registerComponent('APP', Root);
