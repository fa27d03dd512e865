import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';

/** Somebody could stand in an empty place. */
const hasNews = (): boolean => {
  const { CardBag, Team } = APP.DATA;
  return Team.lineupCount < Math.min(Team.openPlaces, CardBag.GetTotalCount());
};

registerPlace({ screen: 'BIZTeam', name: '队伍', picture: 'place/team', at: 'row', order: 2, hasNews });
