import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { clock } from '../engine/clock/clock.ts';
import { Component } from '../engine/node/component.ts';
import { registerComponent } from '../engine/node/registry.ts';
import { createResidents } from './residents.ts';

/** Battles want more. */
const FRAME_RATE = 30;

/** On the canvas of the game's scene. */
class Root extends Component {
  override onLoad(): void {
    clock.frameRate = FRAME_RATE;
    createResidents(this.node.getChild('GUIContainer')!);
    APP.BIZ.Active('BIZLogin');
    // In vain, perhaps: it is asked for again when the player goes on.
    APP.LoadFeatures()
      .then(() => resourceManager.loadPrefabsInLogin())
      .catch(() => {});
  }
}

registerComponent('APP', Root);
