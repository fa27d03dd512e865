import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';

registerPlace({
  /** Whoever has a camp goes there. It is asked before there are records, too. */
  get screen() {
    return APP.DATA?.Campsite?.GetSelfCampsite() ? ('BIZCampsiteMap' as const) : ('BIZCampJoin' as const);
  },
  name: '营地',
  picture: 'place/camp',
  at: 'row',
  order: 3,
});
