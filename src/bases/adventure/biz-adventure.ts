import { registerController, resourceManager, withModes } from '../../ui/index.ts';
import { modes } from './modes.ts';

/** Battles beside the main line, those that open first on top. */
class BIZAdventure extends withModes({
  name: 'UIAdventure',
  load: () => resourceManager.resBases.loadUIAdventure(),
  modes,
}) {}

registerController('BIZAdventure', BIZAdventure);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZAdventure: BIZAdventure;
  }
}
