import { weekPackages } from '../../../content/card-game/tables/offers.ts';
import { GMActivityType } from '../../../src/card-game/tables/enums/shops.ts';
import { PackageConfig } from '../../../src/card-game/tables/shops.ts';
import { serverDay } from '../../features/functions.ts';
import type { Player } from '../../world/player.ts';
import { setUpActivity } from '../activities.ts';

// Packages of the week. Contents and prices: `weekPackages` in `content/card-game/tables/offers.ts`. They are sold
// again each Monday.

const WEEK = 7;

/** The packages of this week and the next, since clients get them only when they sign in. */
export function eventPackages(player: Player): PackageConfig[] {
  const weekday = player.world.clock.date().getDay();
  const monday = serverDay(player) - ((weekday + 6) % WEEK);
  return [monday, monday + WEEK].flatMap((OpenTime) =>
    weekPackages.map((row) =>
      Object.assign(new PackageConfig(), row, { OpenTime, CloseTime: OpenTime + WEEK }),
    ),
  );
}

setUpActivity(GMActivityType.ShopGift, (player) => ({ P: eventPackages(player), SeriesDayPackage: [] }));
