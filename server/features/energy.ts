import { energy as energyOf, item } from '../../content/tables/ids.ts';
import { PrivilegeSubType } from '../../src/core/enums/game.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { count, gain, spend } from './goods.ts';
import { privilege } from './month-cards.ts';

/** The energy itself is an item; here is what refills it. `meals` wait in the canteen. */
export const energy = part('energy', ({ world }) => ({
  recoveredAt: world.clock.now(),
  meals: [] as { id: string; num: number }[],
  lastMealAt: 0,
}));

tell([energy], (player) => {
  const { recoveredAt, meals, lastMealAt } = energy.of(player);
  const num = count(player, item.energy);
  return message('S2C_GetEnergy', {
    info: { num, rst: recoveredAt, collect: meals, lastCollectTm: lastMealAt },
  });
});

asTimePasses(recover);

/** Gives the energy that has come back since the last look, up to the limit. */
function recover(player: Player): void {
  const seconds = Number(tables.TablePara[120013]!.value);
  const state = energy.of(player);
  const now = player.world.clock.now();
  const passed = Math.floor((now - state.recoveredAt) / seconds);
  if (passed <= 0) return;
  const recovered = Math.min(passed, Math.max(0, limit(player) - count(player, item.energy)));
  if (recovered > 0) gain(player, [energyOf(recovered)]);
  state.recoveredAt = recovered < passed ? now : state.recoveredAt + passed * seconds;
}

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
