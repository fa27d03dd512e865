// Month cards: buying a valid one again extends it. Rewards of missed days come by mail. Duration, reward and
// privileges: `content/tables/activity/privileges.ts`.

import type { MonthCard } from '../../src/codec/index.ts';
import type { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { DAY, HOUR } from '../world/clock.ts';
import { copiedRecords } from '../world/copies.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { keepInPast } from '../world/stored-times.ts';
import { type Goods, gain, goodsOfGroup } from './goods.ts';
import { mailUnclaimed } from './mail.ts';

type Card = With<
  Plain<MonthCard>,
  'recharge_id' | 'expired_time' | 'awarded' | 'nextreward_time' | 'state' | 'awarded_times'
>;

const CARD = 1;
const IN_FORCE = 1;

/**
 * Month cards by their rows in `TableVipYK`. Expired ones stay, because a client that reconnects wouldn't notice that
 * they are gone. Duration and privileges: `content/tables/activity/privileges.ts`; prices: `products.ts` beside it.
 */
export const cards = copiedRecords(
  'month_card',
  (): Record<number, Card> => ({}),
  (held) => message('S2C_GetMonthCardInfo', { ret: 1, cards: held }),
);

keepInPast(cards, (held, latest) => {
  // Days with a time change have up to 25 hours
  for (const card of Object.values(held)) card.nextreward_time = latest(card.nextreward_time, DAY + HOUR);
});

asTimePasses((player) => {
  const now = player.world.clock.now();
  for (const card of Object.values(cards.of(player))) {
    updateRewards(player, card);
    if (card.expired_time <= now) card.state = 0;
  }
});

function heldCard(player: Player, id: number): Card | null {
  const card = cards.of(player)[id];
  return card && card.expired_time > player.world.clock.now() ? card : null;
}

/** The reward group of each day; 0 for a card without daily rewards. */
const rewardOf = ({ recharge_id }: Card) => tables.TableVipYK[recharge_id]!.dayGet;

/**
 * Makes the day's reward claimable, and mails those of missed days. A card pays from the day of its purchase until the
 * day before it expires: 30 rewards in 30 days. `nextreward_time` is the first day whose reward the player hasn't
 * received.
 */
function updateRewards(player: Player, card: Card): void {
  if (!rewardOf(card)) return;
  const { clock } = player.world;
  const { ykName } = tables.TableVipYK[card.recharge_id]!;
  const today = clock.day();
  const end = clock.day(card.expired_time);
  const missed = Math.min(today, end) - clock.day(card.nextreward_time);
  if (missed > 0) {
    const goods = goodsOfGroup(player, rewardOf(card));
    mailUnclaimed(
      player,
      [tables.TableLanager[Number(ykName)]!.tp],
      goods.map(([type, id, count]): Goods => [type, id, missed * count]),
    );
    card.nextreward_time = clock.midnight();
  }
  card.awarded = today < end && clock.day(card.nextreward_time) <= today;
}

/** Claims the day's reward (`dayGet` in `TableVipYK`), once a day from midnight on. */
answer('C2S_GetMonthCardAward', (player, { recharge_id }) => {
  const card = heldCard(player, recharge_id) ?? refuse(Code.NOT_FOUND);
  updateRewards(player, card);
  if (!card.awarded) refuse(Code.TAKEN);
  card.awarded = false;
  card.awarded_times++;
  const { clock } = player.world;
  card.nextreward_time = clock.daysLater(1, clock.midnight());
  return { recharge_id, awards: gain(player, goodsOfGroup(player, rewardOf(card))) };
});

/** The value of a privilege while its card is valid, otherwise null. */
export function privilege(player: Player, kind: PrivilegeSubType): string | null {
  const latest = latestPrivilege(player, kind);
  return latest && latest.until > player.world.clock.now() ? latest.value : null;
}

/**
 * A privilege that the player has, or had until a moment in the past: what has piled up by then isn't lost. Null if he
 * never had it.
 */
export function latestPrivilege(
  player: Player,
  kind: PrivilegeSubType,
): { value: string; until: number } | null {
  const row = tables.TablePrivilege[kind];
  const type = Object.values(tables.TableVipYK).find(({ czId }) => czId === row?.czId);
  const card = type && cards.of(player)[type.id];
  return card ? { value: row!.param, until: card.expired_time } : null;
}

sell(CARD, {
  deliver(player, product) {
    const card = Object.values(tables.TableVipYK).find(({ czId }) => czId === product.id)!;
    const { clock } = player.world;
    const last = cards.of(player)[card.id];
    if (last) updateRewards(player, last);
    const held = heldCard(player, card.id);
    const bought = {
      recharge_id: card.id,
      // Buying a valid card again extends it.
      expired_time: clock.daysLater(card.allDay, held?.expired_time),
      awarded: false,
      nextreward_time: held?.nextreward_time ?? clock.midnight(),
      state: IN_FORCE,
      awarded_times: held?.awarded_times ?? 0,
    };
    cards.of(player)[card.id] = bought;
    updateRewards(player, bought);
  },
});
