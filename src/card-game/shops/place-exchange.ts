import { registerPlace } from '../ground/places.ts';

registerPlace({
  screen: 'BIZAcitivityExchange',
  name: '兑换',
  picture: 'place/exchange',
  at: 'row',
  order: 7,
});
