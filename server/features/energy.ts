import { energy as energyOf, item } from '../../content/tables/ids.ts';
import { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { parameter, tables } from '../tables.ts';
import { type Message, message } from '../wire/message.ts';
import { DAY } from '../world/clock.ts';
import { copies, tell } from '../world/copies.ts';
import { neverAhead } from '../world/moments.ts';
import { part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { count, gain, spend } from './goods.ts';
import { privilege } from './month-cards.ts';
import { progress } from './tasks.ts';

interface Meal {
  id: string;
  num: number;
}

/** In a claim: every meal, instead of one. */
const ALL = 1;

/** The energy itself is an item; here is what refills it. `meals` wait in the canteen, each with its time as its id. */
export const energy = part('energy', ({ world }) => ({
  recoveredAt: world.clock.now(),
  meals: [] as Meal[],
  // The last day's meals wait for somebody new: with them the first evening lasts three quarters of an hour.
  lastMealAt: world.clock.now() - DAY,
}));

neverAhead(energy, (kept, latest) => {
  kept.recoveredAt = latest(kept.recoveredAt);
  kept.lastMealAt = latest(kept.lastMealAt);
});

// New meals are announced; the client's whole list comes right after.
copies.push({
  parts: [energy],
  atSignIn: (player) => served(player, []),
  pieces: (player) => Object.fromEntries(energy.of(player).meals.map((meal) => [meal.id, meal])),
  change: ({ added }, player) => (added.length ? served(player, added as Meal[]) : {}),
});

function served(player: Player, collect: Meal[]): Message {
  return message('S2C_UpdateEnergyCollect', { collect, lastCollectTm: energy.of(player).lastMealAt });
}

tell([energy], (player) => {
  const { recoveredAt, meals, lastMealAt } = energy.of(player);
  const num = count(player, item.energy);
  return message('S2C_GetEnergy', {
    info: { num, rst: recoveredAt, collect: meals, lastCollectTm: lastMealAt },
  });
});

asTimePasses(recover);
asTimePasses(serveMeals);

/** Gives the energy that has come back since the last look, up to the limit. */
function recover(player: Player): void {
  const seconds = parameter(120013);
  const state = energy.of(player);
  const now = player.world.clock.now();
  const passed = Math.floor((now - state.recoveredAt) / seconds);
  if (passed <= 0) return;
  const recovered = Math.min(passed, Math.max(0, limit(player) - count(player, item.energy)));
  if (recovered > 0) gain(player, [energyOf(recovered)]);
  state.recoveredAt = recovered < passed ? now : state.recoveredAt + passed * seconds;
}

const MEALS_OF_DAY = tables.TablePara[120016]!.value.split(';').map((meal) => meal.split('_').map(Number));
const MOST_MEALS = parameter(120017);

/** At fixed hours of each day, also of those on which the player didn't come. A full store takes no more. */
function serveMeals(player: Player): void {
  const { clock } = player.world;
  const state = energy.of(player);
  const now = clock.now();
  const longest = (MOST_MEALS / MEALS_OF_DAY.length) * DAY;
  for (let day = clock.midnight(Math.max(state.lastMealAt, now - longest)); day <= now; day += DAY) {
    for (const [hour, num] of MEALS_OF_DAY) {
      const time = day + hour! * 3600;
      if (time <= state.lastMealAt || time > now) continue;
      state.lastMealAt = time;
      if (state.meals.length < MOST_MEALS) state.meals.push({ id: String(time), num: num! });
    }
  }
}

answer('C2S_AwardEnergyCollect', (player, { tp, id }) => {
  const state = energy.of(player);
  const taken = state.meals.filter((meal) => tp === ALL || meal.id === id);
  if (!taken.length) refuse(Code.NOTHING_WAITS);
  state.meals = state.meals.filter((meal) => !taken.includes(meal));
  progress(player, TaskTarget.Eat, 0, taken.length);
  const awards = gain(
    player,
    taken.map(({ num }) => energyOf(num)),
  );
  return { tp, id, awards };
});

function limit(player: Player): number {
  return Number(privilege(player, PrivilegeSubType.AddMaxEnergy) ?? tables.TablePara[120012]!.value);
}

/** Takes the energy that something costs, or refuses. */
export function spendEnergy(player: Player, amount: number): void {
  recover(player);
  if (count(player, item.energy) < amount) refuse(Code.NO_ENERGY);
  // Nothing comes back into a full store: the wait begins with its use.
  if (count(player, item.energy) >= limit(player)) energy.of(player).recoveredAt = player.world.clock.now();
  spend(player, [energyOf(amount)]);
}
