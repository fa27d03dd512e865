import type { GMActivityType } from '../../src/card-game/tables/enums/shops.ts';
import { tellNamed } from './named.ts';

const all = new Map<GMActivityType, object>();

/** An activity that runs as the server has set it up. Each kind has a form of its own (`GMActivityManager`). */
export function setUpActivity(kind: GMActivityType, info: object): void {
  all.set(kind, info);
}

tellNamed([], 'cs.S2C_GmActivityNotify', () => ({
  acts: [...all].map(([kind, act_info]) => ({ kind, act_id: kind, act_info, is_close: false })),
}));
