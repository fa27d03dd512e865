/*
 * Swaps stamps for tickets in one request. Only offered amounts are accepted, and that is checked
 * before anything is spent.
 */
import { STAMP_OFFERS } from '../../../src/card-game/rules/draws.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { gain, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';

// Exchanges stamps for the best tickets, without a limit. Price: `1RainbowTicketCost10Stamps` in
// `content/card-game/tables/parameters.ts`.

answerNamed('cs.C2S_ChangeDrawCardItem', (player, { count }) => {
  if (!STAMP_OFFERS.includes(count)) refuse(Code.NOT_FOUND);
  const [, ticket = 0, stamp = 0] = SystemConfig.Get('BuyRainbowTicketCostStamps') ?? [];
  // One setting names both items, the other the price of one ticket: at 10 stamps each, 10 tickets
  // cost 100.
  const [, , each = 0] = SystemConfig.Get('1RainbowTicketCost10Stamps') ?? [];
  spend(player, [[stamp, each * count]]);
  return { award: gain(player, [[ticket, count]]) };
});
