import { registerController, resourceManager, withModes } from '../../ui/index.ts';
import { modes } from './modes.ts';

/**
 * Hub of the battle modes beside the main stages. Daily limits and prices: `Parameter` and
 * `server/features/battle/challenges.ts`. They start again at midnight.
 */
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
