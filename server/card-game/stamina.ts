import { mealAt } from '../../src/card-game/rules/meals.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { SystemConfig } from '../../src/config/legacy/system-config.ts';
import { Code, refuse } from '../game/refusal.ts';
import { HOUR } from '../world/clock.ts';
import { part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { keepInPast } from '../world/stored-times.ts';
import { checkFunction } from './conditions.ts';
import { count, gain } from './goods.ts';
import { answerNamed } from './named.ts';
import { profiles } from './player.ts';

// Stamina comes back by the hour, up to a limit: `PhysicalStrength` in `content/card-game/tables/parameters.ts`. Meals:
// `src/card-game/rules/meals.ts`; the price of more: `content/card-game/tables/shops.ts`. Each new level of the player
// brings some, too (`RecoverStamina` in `stages.ts` there), and drinks do (`use-item.ts`). A new player has that of
// `FIRST_GOODS` (`belongings.ts`).

/** When stamina was last restored. */
const restored = part('card rest', ({ world }) => ({ at: world.clock.now() }));

keepInPast(restored, (kept, latest) => {
  kept.at = latest(kept.at);
});

/** Restores stamina for the time since the last call. Meals and purchases can exceed the limit. */
export function restoreStamina(player: Player): void {
  const [anHour = 0, most = 0] = SystemConfig.Get('PhysicalStrength') ?? [];
  const state = restored.of(player);
  const now = player.world.clock.now();
  const points = Math.floor(((now - state.at) * anHour) / HOUR);
  if (points <= 0) return;
  const missing = most - count(player, ItemIDEnum.Stamina);
  if (missing > 0) gain(player, [[ItemIDEnum.Stamina, Math.min(points, missing)]]);
  // A fraction of a point counts for the next one, but time at the limit doesn't
  state.at = missing > points ? state.at + (points * HOUR) / anHour : now;
}

// Only for players who have opened the card game
asTimePasses((player) => {
  if (player.has(restored.name)) restoreStamina(player);
});

answerNamed('useract.C2S_RefugeGetStamina', (player) => {
  checkFunction(player, FunctionType.Recovery);
  const { clock } = player.world;
  const profile = profiles.of(player);
  const [isServed, stamina] = mealAt(clock.now(), clock.midnight(), profile.refuge_last_get_stamina);
  if (!isServed) refuse(Code.NOT_YET);
  profile.refuge_last_get_stamina = clock.now();
  return { award: gain(player, [[ItemIDEnum.Stamina, stamina]]) };
});
