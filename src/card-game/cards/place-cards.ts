import { hasCardNews } from '../data/cards/news.ts';
import { registerPlace } from '../ground/places.ts';

registerPlace({
  screen: 'BIZCardList',
  name: '卡牌',
  picture: 'place/cards',
  at: 'row',
  order: 1,
  hasNews: hasCardNews,
});
