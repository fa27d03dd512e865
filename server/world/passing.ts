import { resetEnded } from './part.ts';
import type { Player } from './player.ts';
import { limitStoredTimes } from './stored-times.ts';

const works: ((player: Player) => void)[] = [];

/** Registers what happens only because time passes. Runs at the sign-in and with every keep-alive. */
export function asTimePasses(work: (player: Player) => void): void {
  works.push(work);
}

export function passTime(player: Player): void {
  limitStoredTimes(player);
  resetEnded(player);
  for (const work of works) work(player);
}
