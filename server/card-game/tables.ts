import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { fillCardTables } from '../../src/card-game/tables/fill.ts';

// Rules and answers look rows up in the same classes as the client
fillCardTables(cardGameRows);
