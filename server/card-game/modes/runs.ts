import { serverDay } from '../../features/functions.ts';
import { notifyReset, type Part, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';

/** For modes that restart every few days of the server: the number of the current run, from 1. */
export const runOf = (player: Player, days: number): number => 1 + Math.floor((serverDay(player) - 1) / days);

/** A part that resets with each run. Rewards that weren't claimed go to `onReset`. */
export function partOfRun<T extends object>(
  name: string,
  runOf: (player: Player) => number,
  begin: () => T,
): Part<T & { run: number }> {
  const kept = part(name, () => ({ ...begin(), run: 0 }));
  const ofRun: Part<T & { run: number }> = {
    name,
    of(player) {
      const found = kept.of(player);
      const run = runOf(player);
      if (found.run === run) return found;
      const ended = { ...found };
      Object.assign(found, begin(), { run });
      if (ended.run && ended.run < run) notifyReset(ofRun, player, ended, ended.run);
      return found;
    },
  };
  return ofRun;
}

/** The current run and the next one, with the server days on which each begins and ends. */
export const runsFrom = (player: Player, days: number): { run: number; from: number; to: number }[] =>
  [0, 1].map((later) => {
    const run = runOf(player, days) + later;
    return { run, from: 1 + days * (run - 1), to: 1 + days * run };
  });
