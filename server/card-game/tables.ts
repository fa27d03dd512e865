import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { fillCardTables } from '../../src/card-game/tables/fill.ts';

// Fills the table classes that the client's rules use, too
fillCardTables(cardGameRows);
