import { Act_Id } from '../../data/index.ts';
import { registerController, resourceManager } from '../../ui/index.ts';
import { withTrack } from './with-track.ts';

/**
 * Level fund: rewards for the player's level, for everybody and for buyers. Goods:
 * `content/tables/activity/tracks.ts`; price: `products.ts` beside it. Later buyers also get the rewards of levels
 * already reached.
 */
registerController(
  'BIZLevelFund',
  withTrack({
    name: 'UIActLevelFund',
    load: () => resourceManager.resPrefabHome.loadUIActLevelFund(),
    layer: 1,
    activity: Act_Id.Act_LevelFund,
    tracks: [8002006, 8002007],
  }),
);
