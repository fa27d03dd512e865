import { GMActivityType } from '../../../src/card-game/tables/enums/shops.ts';
import { months, setUpActivity } from '../activities.ts';

// What the season rewards and sells: `src/card-game/rules/events/boards.ts`. Victories on the map bring clovers
// (`server/card-game/map/fights.ts`).

/** The season lasts for a month, and the next one follows at once. Players keep its currency, clovers. */
setUpActivity(GMActivityType.SeasonAct, ({ world }) => ({
  season_act_time: months(world).map(({ from, to }) => ({
    act_id: Number(from.split('|')[1]) + 1,
    st: from,
    dt: to,
    open_condition: [],
    open_param1: [],
    open_param2: [],
  })),
}));
