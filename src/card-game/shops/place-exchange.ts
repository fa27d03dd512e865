/*
 * Registers the exchange place on import and ties it to `FunctionType.Exchange` through
 * `opensWith`.
 */
import { registerPlace } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';

registerPlace({
  screen: 'BIZAcitivityExchange',
  name: '兑换',
  picture: 'place/exchange',
  at: 'row',
  order: 7,
  opensWith: FunctionType.Exchange,
});
