// Energy: recovery up to a cap, and the canteen's meals. Numbers: `content/tables/system/parameters.ts`. Meals don't
// expire, and may be eaten at any time, without a daily limit and beyond the cap. While the canteen is full
// (`Parameter.CanteenCapacity`), new ones are lost. Energy for diamonds or advertisements: `shops.ts`, how many times a
// day and at which price: `content/tables/goods/shops.ts`, wait between two advertisements:
// `Parameter.AdEnergySeconds`. Friends (`friends.ts`) and many rewards also give energy, a new level doesn't. What a
// battle costs: `Parameter.BattleEnergy`. Month cards raise the cap.

import { energy as energyOf, item } from '../../content/tables/ids.ts';
import { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { Parameter, parameter, parameterText } from '../tables.ts';
import { type Message, message } from '../wire/message.ts';
import { DAY } from '../world/clock.ts';
import { copies, tell } from '../world/copies.ts';
import { part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { keepInPast } from '../world/stored-times.ts';
import { count, gain, spend } from './goods.ts';
import { latestPrivilege, privilege } from './month-cards.ts';
import { progress } from './tasks.ts';

interface Meal {
  id: string;
  num: number;
}

/** The `tp` of a request that claims all meals instead of one. */
const ALL = 1;

/**
 * What refills the energy: recovery over time and the canteen's meals. The energy itself is an item. A meal's id is
 * the time when it was served.
 */
export const energy = part('energy', ({ world }) => ({
  recoveredAt: world.clock.now(),
  meals: [] as Meal[],
  // New players start with the meals of the previous day: enough energy for a long first evening.
  lastMealAt: world.clock.now() - DAY,
}));

keepInPast(energy, (kept, latest) => {
  kept.recoveredAt = latest(kept.recoveredAt);
  kept.lastMealAt = latest(kept.lastMealAt);
});

// Two messages: one announces new meals, the other (below) has the whole list.
copies.push({
  parts: [energy],
  atSignIn: (player) => newMealsMessage(player, []),
  pieces: (player) => Object.fromEntries(energy.of(player).meals.map((meal) => [meal.id, meal])),
  change: ({ added }, player) => (added.length ? newMealsMessage(player, added as Meal[]) : {}),
});

function newMealsMessage(player: Player, collect: Meal[]): Message {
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

/**
 * Gives the energy recovered since the last call: 1 every 10 minutes (`Parameter.EnergyRecoverySeconds`) up to the cap
 * (`Parameter.EnergyCap`).
 */
function recover(player: Player): void {
  const now = player.world.clock.now();
  const card = latestPrivilege(player, PrivilegeSubType.AddMaxEnergy);
  // The card may have ended since the last call.
  if (card && card.until < now) recoverUntil(player, card.until, Number(card.value));
  recoverUntil(player, now, limit(player));
}

function recoverUntil(player: Player, time: number, cap: number): void {
  const seconds = parameter(Parameter.EnergyRecoverySeconds);
  const state = energy.of(player);
  const passed = Math.floor((time - state.recoveredAt) / seconds);
  if (passed <= 0) return;
  const recovered = Math.min(passed, Math.max(0, cap - count(player, item.energy)));
  if (recovered > 0) gain(player, [energyOf(recovered)]);
  state.recoveredAt = recovered < passed ? time : state.recoveredAt + passed * seconds;
}

const MEALS_OF_DAY = parameterText(Parameter.CanteenMeals)
  .split(';')
  .map((meal) => meal.split('_').map(Number));
const MOST_MEALS = parameter(Parameter.CanteenCapacity);

/**
 * Adds the meals since the last call, at the hours of `Parameter.CanteenMeals`. Those of missed days are added, too,
 * until the canteen is full.
 */
function serveMeals(player: Player): void {
  const { clock } = player.world;
  const state = energy.of(player);
  const now = clock.now();
  const longest = (MOST_MEALS / MEALS_OF_DAY.length) * DAY;
  const first = clock.midnight(Math.max(state.lastMealAt, now - longest));
  for (let day = first; day <= now; day = clock.daysLater(1, day)) {
    for (const [hour, num] of MEALS_OF_DAY) {
      const time = clock.atHour(hour!, day);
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

/** The cap (`Parameter.EnergyCap`), which a month card raises (`content/tables/activity/privileges.ts`). */
function limit(player: Player): number {
  return Number(privilege(player, PrivilegeSubType.AddMaxEnergy) ?? parameterText(Parameter.EnergyCap));
}

/** Refuses if the player has too little energy. */
export function checkEnergy(player: Player, amount: number): void {
  recover(player);
  if (count(player, item.energy) < amount) refuse(Code.NO_ENERGY);
}

/** Takes energy, or refuses if the player has too little. */
export function spendEnergy(player: Player, amount: number): void {
  checkEnergy(player, amount);
  // At the cap nothing recovers, so the wait for the next energy starts now.
  if (count(player, item.energy) >= limit(player)) energy.of(player).recoveredAt = player.world.clock.now();
  spend(player, [energyOf(amount)]);
}
