/*
 * Registers the team screen as a place, with news as soon as one place of the line-up can be
 * improved.
 */
import { canImproveAt } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';

registerPlace({
  screen: 'BIZTeam',
  name: '队伍',
  picture: 'place/team',
  at: 'row',
  order: 2,
  hasNews: () => Array.from({ length: APP.DATA.Team.lineupNum }, (_, place) => place).some(canImproveAt),
});
