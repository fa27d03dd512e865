import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZCardBag', name: '背包', picture: 'place/bag', at: 'row', order: 6 });
