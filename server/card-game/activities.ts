import type { GMActivityType } from '../../src/card-game/tables/enums/shops.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { tellNamed } from './named.ts';

type Info = (player: Player) => object;

/** The current month and the next one, so that clients that stay open over midnight already know the next. */
export function months({ clock }: World): { from: string; to: string }[] {
  const now = clock.date();
  const firstOf = (month: number) => {
    const day = new Date(now.getFullYear(), now.getMonth() + month, 1);
    return [day.getFullYear(), day.getMonth(), 1, 0, 0, 0].join('|');
  };
  return [0, 1].map((month) => ({ from: firstOf(month), to: firstOf(month + 1) }));
}

const all = new Map<GMActivityType, Info>();

/**
 * Declares an activity as the server has set it up. Each kind has its own fields (`GMActivityManager`). One that
 * repeats also sends its next run, because clients load it again only a moment after the day has ended.
 */
export function setUpActivity(kind: GMActivityType, info: object | Info): void {
  all.set(kind, typeof info === 'function' ? (info as Info) : () => info);
}

tellNamed([], 'cs.S2C_GmActivityNotify', (player) => ({
  acts: [...all].map(([kind, info]) => ({
    kind,
    act_id: kind,
    act_info: info(player),
    is_close: false,
  })),
}));
