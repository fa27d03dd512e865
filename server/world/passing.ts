import { mendMoments } from './moments.ts';
import type { Player } from './player.ts';

const works: ((player: Player) => void)[] = [];

/** Does what time alone brings about: at the sign-in and with every keep-alive. */
export function asTimePasses(work: (player: Player) => void): void {
  works.push(work);
}

export function passTime(player: Player): void {
  mendMoments(player);
  for (const work of works) work(player);
}
