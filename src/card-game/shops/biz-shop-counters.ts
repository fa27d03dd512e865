import { registerController } from '../toolbox/index.ts';
import { counters } from './counters.ts';
import { shelfPage } from './shelf-page.ts';

/**
 * The shop's page of counters. Prices, limits and when these start again (`refresh`):
 * `content/card-game/tables/shops.ts`.
 */
registerController('BIZShopCounters', shelfPage(counters));
