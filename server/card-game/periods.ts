import type { Player } from '../world/player.ts';
import { tellNamed } from './named.ts';
import { profiles } from './player.ts';

type Period = (player: Player) => number;

const periods: Period[] = [({ world }) => world.clock.day()];

/**
 * Declares a period after which records of players change: a season, or the run of an event. Days are declared here.
 * Whenever one of the numbers changes, clients in the card game load all of their data again
 * (`src/card-game/toolbox/periods.ts`).
 */
export function declarePeriod(numberOf: Period): void {
  periods.push(numberOf);
}

// Checked for changes with every keep-alive
tellNamed([profiles], 'cs.S2C_Periods', (player) => ({ now: periods.map((numberOf) => numberOf(player)) }));
