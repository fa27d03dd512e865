import { registerPlace } from '../ground/places.ts';

registerPlace({
  screen: 'BIZSanctuaryNew',
  name: '庇护所',
  picture: 'place/shelter',
  at: 'row',
  order: 4,
});
