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
import { fetchOtherGame } from './other-game.ts';
import { createResidents } from './residents.ts';

/** Battles want more. */
const FRAME_RATE = 30;

/** Milliseconds for which all else waits for the servers to show. */
const PATIENCE = 1000;

/** On the canvas of the game's scene. */
class Root extends Component {
  override onLoad(): void {
    clock.frameRate = FRAME_RATE;
    createResidents(this.node.getChild('GUIContainer')!);
    APP.BIZ.Active('BIZLogin');
    // In vain, perhaps: it is asked for again when the player goes on.
    fetchAhead().catch(() => {});
  }
}

/** While the player is at the sign-in: first what shows there, then what lies behind it. */
async function fetchAhead(): Promise<void> {
  const { resPrefabHome, resPrefabLogin } = resourceManager;
  // Nobody who has played here before is taken into the first battle.
  const isBeginner = !hasAgreed();
  // The first sound opens the output, which takes a moment: better now than when the player taps.
  assetLoader.loadAudioClip('sounds/click', Bundle_Name.MUSIC).catch(() => {});
  // Without a name nobody gets any further.
  if (SDKHandle.curSDK.takesName) await resPrefabLogin.loadAccountLogin();
  await Promise.all([
    resPrefabHome.loadUIGameNotice(),
    resPrefabLogin.loadPickServer(),
    Promise.race([serversShow(), TimeUtil.waitSeconds(PATIENCE)]),
  ]);
  await Promise.all([
    APP.LoadFeatures(),
    resourceManager.loadPrefabsInLogin(),
    APP.OpenOtherGame && fetchOtherGame(),
  ]);
  if (!APP.OpenOtherGame)
    await (isBeginner ? resourceManager.loadBattle() : resourceManager.loadHomePictures());
}

/** A device that unpacks all the rest would be late with them. */
function serversShow(): Promise<void> {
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
