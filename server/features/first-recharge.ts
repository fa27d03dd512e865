import { activityId } from '../../content/tables/activity/tasks.ts';
import type { RowOf } from '../../src/config/tables/index.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { endActivity } from './activities.ts';
import { gain } from './goods.ts';
import { boughtAt, privileges } from './privileges.ts';

type Tier = RowOf<'TableActivityFirstCZ'>;

/**
 * The rewards come on the day of the purchase and on each of the next two, and wait until they are claimed. Goods:
 * `content/tables/activity/first-recharge.ts`. Each tier can be bought once; prices: `products.ts` beside it.
 */
const DAYS = [0, 1, 2];

const tiers = Object.values(tables.TableActivityFirstCZ);

/** Days whose rewards were claimed, by tier. */
const taken = part<Record<number, number[]>>('firstRecharge', () => ({}));

const takenOf = (player: Player, { id }: Tier) => taken.of(player)[id] ?? [];

function readyDays(player: Player, tier: Tier): number[] {
  const { clock } = player.world;
  const since = boughtAt(player, tier.czNum);
  if (!since) return [];
  const passed = clock.day() - clock.day(since);
  return DAYS.filter((day) => day <= passed && !takenOf(player, tier).includes(day));
}

tell([privileges, taken], (player) => {
  const chargeRewards = tiers.map((tier, i) => ({
    cr_id: tier.id,
    cr_type: i + 1,
    state: boughtAt(player, tier.czNum) ? 1 : 0,
    rewardDay: takenOf(player, tier),
    readyDay: readyDays(player, tier),
  }));
  return message('S2C_GetChargeReward', { chargeRewards });
});

answer('C2S_ReceiveDayChargeReward', (player, { cr_id, day }) => {
  const tier = tables.TableActivityFirstCZ[cr_id] ?? refuse(Code.NOT_FOUND);
  const ready = readyDays(player, tier);
  const days = [...new Set(day)];
  if (days.length === 0 || !days.every((one) => ready.includes(one))) refuse(Code.NOT_YET);
  taken.of(player)[cr_id] = [...takenOf(player, tier), ...days];
  // Ends the activity after the last reward, which removes its icon from the home screen.
  if (tiers.every((one) => takenOf(player, one).length === DAYS.length)) {
    endActivity(player, activityId.firstRecharge);
  }
  const rewards = [tier.award1, tier.award2, tier.award3];
  return {
    cr_id,
    day: days,
    awards: gain(
      player,
      days.flatMap((one) => rewards[one]!),
    ),
  };
});
