// The servers that players can choose. None is ever full. An account can have one player on each (`accounts.ts`).

import { DAY } from '../world/clock.ts';
import { part } from '../world/part.ts';
import type { World } from '../world/world.ts';

/**
 * A game server that players can choose. All of them use the same port. A new account is offered the newest one
 * (`newestFor` in `actions.ts`).
 */
export interface Area {
  /** The login server's id and the game server's own. They differ, so that mixing them up shows. */
  Id: number;
  ServerId: number;
  ServerName: string;
  ServerNum: number;
  /** The zone. */
  ServerSeg: number;
  /** Days that it had been open when the world was created. */
  age: number;
}

export const areas: readonly Area[] = [
  { Id: 11, ServerId: 5001, ServerName: '晨曦要塞', ServerNum: 1, ServerSeg: 1, age: 60 },
  { Id: 12, ServerId: 5002, ServerName: '铁壁长城', ServerNum: 2, ServerSeg: 1, age: 30 },
  { Id: 13, ServerId: 5003, ServerName: '星火前哨', ServerNum: 3, ServerSeg: 2, age: 0 },
];

const began = part<number, World>('began', (world) => world.clock.now());

export function openedAt(world: World, area: Area): number {
  return Math.min(began.of(world), world.clock.now()) - area.age * DAY;
}
