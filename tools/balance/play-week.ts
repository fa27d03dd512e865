import { gems, items, type Pile } from '../../server/features/bag.ts';
import { character } from '../../server/features/pets.ts';
import { stagesPassed } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { deliver } from '../../server/login/orders.ts';
import { deriveFrom } from '../../server/world/derived.ts';
import { type Attempt, type Habits, SimulatedPlayer, USUAL } from './simulated-player.ts';

/** Id of the cheapest first payment. */
const FIRST_PAYMENT = 2011;

export const PLAYERS: { name: string; habits: Habits; pays?: number }[] = [
  { name: 'ten minutes a day', habits: { hours: [20], minutes: 10 } },
  { name: 'an hour a day', habits: USUAL },
  { name: 'an hour and the first payment', habits: USUAL, pays: FIRST_PAYMENT },
];

/** Totals of an item since the first day: received, spent, and left. */
export interface Stock {
  came: number;
  went: number;
  left: number;
}

/** A player's progress at the end of a day. */
export interface DayResult {
  day: number;
  /** Number of main stages won. */
  stages: number;
  level: number;
  power: number;
  stocks: Record<number, Stock>;
  attempts: Attempt[];
}

export async function playWeek(
  kind: number,
  seed: number,
  report: (evening: DayResult) => void,
): Promise<void> {
  const { habits, pays } = PLAYERS[kind]!;
  let attempts: Attempt[] = [];
  const stocks: Record<number, Stock> = {};
  const simulated = await SimulatedPlayer.start(seed, (attempt) => attempts.push(attempt), habits);
  const { player } = simulated;
  // Runs after each request of any player
  deriveFrom([items, gems], (other) => {
    if (other === player) take(stocks, { ...items.of(player), ...gems.of(player) });
  });
  for (let day = 1; day <= 7; day++) {
    await simulated.playDay(day);
    // Paying players pay after the first day.
    if (day === 1 && pays) player.world.act(() => deliver(player, pays));
    const { level } = users.of(player);
    const { power } = character(player);
    report({ day, stages: stagesPassed(player), level, power: power!, stocks, attempts });
    attempts = [];
  }
}

function take(stocks: Record<number, Stock>, piles: Record<number, Pile>): void {
  for (const id of new Set([...Object.keys(stocks), ...Object.keys(piles)].map(Number))) {
    stocks[id] ??= { came: 0, went: 0, left: 0 };
    const left = piles[id]?.num ?? 0;
    const change = left - stocks[id].left;
    stocks[id][change > 0 ? 'came' : 'went'] += Math.abs(change);
    stocks[id].left = left;
  }
}
