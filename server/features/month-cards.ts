import type { MonthCard } from '../../src/codec/index.ts';
import type { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { sell } from '../login/orders.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { goods } from '../world/copies.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';

type Card = With<
  Plain<MonthCard>,
  'recharge_id' | 'expired_time' | 'awarded' | 'nextreward_time' | 'state' | 'awarded_times'
>;

const CARD = 1;
const DAY = 86_400;

/** By the rows of the card table. */
export const cards = goods(
  'month_card',
  (): Record<number, Card> => ({}),
  (held) => message('S2C_GetMonthCardInfo', { ret: 1, cards: held }),
);

// The client takes a card as held for as long as it knows of it.
asTimePasses((player) => {
  const now = player.world.clock.now();
  for (const [id, card] of Object.entries(cards.of(player))) {
    if (card.expired_time <= now) delete cards.of(player)[Number(id)];
  }
});

/** What a card in force grants, as its table writes it; null without the card. */
export function privilege(player: Player, kind: PrivilegeSubType): string | null {
  const row = tables.TablePrivilege[kind];
  const card = Object.values(tables.TableVipYK).find(({ czId }) => czId === row?.czId);
  const held = card && cards.of(player)[card.id];
  return held && held.expired_time > player.world.clock.now() ? row!.param : null;
}

sell(CARD, {
  deliver(player, product) {
    const card = Object.values(tables.TableVipYK).find(({ czId }) => czId === product.id)!;
    const now = player.world.clock.now();
    const held = cards.of(player)[card.id];
    cards.of(player)[card.id] = {
      recharge_id: card.id,
      // A card that still runs is prolonged.
      expired_time: Math.max(now, held?.expired_time ?? 0) + card.allDay * DAY,
      awarded: held?.awarded ?? card.dayGet !== 0,
      nextreward_time: held?.nextreward_time ?? 0,
      state: 1,
      awarded_times: held?.awarded_times ?? 0,
    };
  },
});
