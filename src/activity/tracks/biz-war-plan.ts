import { Act_Id } from '../../data/index.ts';
import { registerController, resourceManager, textOf } from '../../ui/index.ts';
import { withTrack } from './with-track.ts';

const DAY = 10816;

/**
 * Rewards for each day of a week on which the player signs in, for everybody and for buyers. Goods:
 * `content/tables/activity/tracks.ts`; price: `products.ts` beside it. Each missed day puts one more of the last
 * rewards out of reach, until a new week begins.
 */
registerController(
  'BIZWarPlan',
  withTrack({
    name: 'UIActZuoZhan',
    load: () => resourceManager.resPrefabHome.loadUIActZuoZhan(),
    layer: 1,
    activity: Act_Id.Act_WarPlan,
    tracks: [8002008, 8002009],
    nameOf: (day) => textOf(DAY, day),
  }),
);
