import type { MonthCard } from '../../src/codec/index.ts';
import type { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { DAY } from '../world/clock.ts';
import { copiedRecords } from '../world/copies.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { keepInPast } from '../world/stored-times.ts';
import { gain, goodsOfGroup } from './goods.ts';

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
  for (const card of Object.values(held)) card.nextreward_time = latest(card.nextreward_time, DAY);
});

asTimePasses((player) => {
  const now = player.world.clock.now();
  for (const card of Object.values(cards.of(player))) {
    if (card.expired_time <= now) Object.assign(card, { state: 0, awarded: false });
    else if (rewardOf(card) && card.nextreward_time <= now) card.awarded = true;
  }
});

function heldCard(player: Player, id: number): Card | null {
  const card = cards.of(player)[id];
  return card && card.expired_time > player.world.clock.now() ? card : null;
}

/** The reward group of each day; 0 for a card without daily rewards. */
const rewardOf = ({ recharge_id }: Card) => tables.TableVipYK[recharge_id]!.dayGet;

/** Claims the day's reward (`dayGet` in `TableVipYK`), once a day from midnight on. Those of missed days are lost. */
answer('C2S_GetMonthCardAward', (player, { recharge_id }) => {
  const card = heldCard(player, recharge_id) ?? refuse(Code.NOT_FOUND);
  if (!card.awarded) refuse(Code.TAKEN);
  card.awarded = false;
  card.awarded_times++;
  card.nextreward_time = player.world.clock.midnight() + DAY;
  return { recharge_id, awards: gain(player, goodsOfGroup(player, rewardOf(card))) };
});

/** The value of a privilege while its card is valid, otherwise null. */
export function privilege(player: Player, kind: PrivilegeSubType): string | null {
  const row = tables.TablePrivilege[kind];
  const card = Object.values(tables.TableVipYK).find(({ czId }) => czId === row?.czId);
  return card && heldCard(player, card.id) ? row!.param : null;
}

sell(CARD, {
  deliver(player, product) {
    const card = Object.values(tables.TableVipYK).find(({ czId }) => czId === product.id)!;
    const held = heldCard(player, card.id);
    cards.of(player)[card.id] = {
      recharge_id: card.id,
      // Buying a valid card again extends it.
      expired_time: (held?.expired_time ?? player.world.clock.now()) + card.allDay * DAY,
      awarded: held?.awarded ?? card.dayGet !== 0,
      nextreward_time: held?.nextreward_time ?? 0,
      state: IN_FORCE,
      awarded_times: held?.awarded_times ?? 0,
    };
  },
});
