import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZOutings', name: '出门走走', picture: 'place/outing', at: 'row', order: 5 });
