import { item } from '../../content/card-game/tables/ids.ts';
import { Code, refuse } from '../game/refusal.ts';
import { part } from '../world/part.ts';
import { type Amount, gain } from './goods.ts';
import { answerNamed } from './named.ts';

/** Codes that are published outside of the game, with their goods. They don't expire. */
const codes = new Map<string, Amount[]>([
  [
    'ZAOAN',
    [
      [item.drawTicket, 1],
      [item.bread, 10],
    ],
  ],
  [
    'FANWUFENZHONG',
    [
      [item.stamina, 60],
      [item.coin, 2000],
    ],
  ],
]);

const redeemed = part<string[]>('card gift codes', () => []);

/** Each player can redeem each code once. Case and spaces don't matter, since phones add both. */
answerNamed('useract.C2S_GetCdkAward', (player, { cdk }) => {
  const code = cdk.trim().toUpperCase();
  const goods = codes.get(code) ?? refuse(Code.NO_SUCH_GIFT);
  if (redeemed.of(player).includes(code)) refuse(Code.GIFT_TAKEN);
  redeemed.of(player).push(code);
  return { award: gain(player, goods) };
});
