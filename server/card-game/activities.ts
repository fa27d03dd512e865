import type { GMActivityType } from '../../src/card-game/tables/enums/shops.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { tellNamed } from './named.ts';

type Info = (player: Player) => object;

/** This month and the next: whoever stays up over midnight has heard of what comes. */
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
 * An activity that runs as the server has set it up. Each kind has a form of its own (`GMActivityManager`). One that
 * begins ever anew tells its next runs, too: clients hear of it when they come in.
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
