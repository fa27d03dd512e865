import { registerController } from '../toolbox/index.ts';
import { counters } from './counters.ts';
import { shelfPage } from './shelf-page.ts';

registerController('BIZShopCounters', shelfPage(counters));
