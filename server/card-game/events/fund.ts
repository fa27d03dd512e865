import { serverDay } from '../../features/functions.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';

// Counts the buyers of the growth fund, computer players included, for rewards that all players get
// (`GrowthFundAllConfig` in `content/card-game/tables/events.ts`). The count never starts again. Price of the fund:
// `Board.FundOffer` in `event-steps.ts` there; what it returns at each level: `GrowthFundConfig` in `events.ts`.

const buyers = part<{ count: number }, World>('card fund buyers', () => ({ count: 0 }));
/** Computer players who buy the fund each day. */
const NEIGHBOURS_A_DAY = 4;

export const fundBuyers = (player: Player): number =>
  buyers.of(player.world).count + NEIGHBOURS_A_DAY * serverDay(player);

export function noteFundBuyer(world: World): void {
  buyers.of(world).count++;
}
