import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZCardList', name: '卡牌', picture: 'place/cards', at: 'row', order: 1 });
