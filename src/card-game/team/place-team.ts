import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZTeam', name: '队伍', picture: 'place/team', at: 'row', order: 2 });
