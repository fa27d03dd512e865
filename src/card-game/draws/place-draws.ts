import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZGachaMain', name: '抽卡', picture: 'home/draws', at: 'draw' });
