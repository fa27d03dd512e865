import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZCampJoin', name: '营地', picture: 'place/camp', at: 'row', order: 3 });
