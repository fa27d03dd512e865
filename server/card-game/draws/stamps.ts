import { SystemConfig } from '../../../src/config/legacy/SystemConfig.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { gain, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';

/** Numbers of tickets that can be bought at a time. */
const OFFERS = [1, 10, 50];

answerNamed('cs.C2S_ChangeDrawCardItem', (player, { count }) => {
  if (!OFFERS.includes(count)) refuse(Code.NOT_FOUND);
  const [, ticket = 0, stamp = 0] = SystemConfig.Get('BuyRainbowTicketCostStamps') ?? [];
  const [, , each = 0] = SystemConfig.Get('1RainbowTicketCost10Stamps') ?? [];
  spend(player, [[stamp, each * count]]);
  return { award: gain(player, [[ticket, count]]) };
});
