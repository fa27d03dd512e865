// Gift codes: each player can redeem each code once; codes don't expire.

import { coins, diamonds, energy, item, supplies, things } from '../../content/tables/ids.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { part } from '../world/part.ts';
import { type Goods, gain } from './goods.ts';

/** The valid gift codes and their goods. */
const codes = new Map<string, Goods[]>([
  ['SHOUCHENG666', [diamonds(200), coins(10_000)]],
  ['XINGGUI', [things(item.frame + 1, 1), energy(20)]],
  ['BAOXIANG', [things(supplies(1), 2), things(supplies(2), 1)]],
]);

const redeemed = part<string[]>('giftCodes', () => []);

/** Each player can redeem a code once; codes don't expire. Phones may capitalise the text or add a blank. */
answer('C2S_GetAwardsCode', (player, { awards_code }) => {
  const code = awards_code.trim().toUpperCase();
  const goods = codes.get(code) ?? refuse(Code.NO_SUCH_GIFT);
  if (redeemed.of(player).includes(code)) refuse(Code.GIFT_TAKEN);
  redeemed.of(player).push(code);
  return { awards: gain(player, goods) };
});
