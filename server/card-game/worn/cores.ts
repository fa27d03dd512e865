/*
 * Raises a core by one level and pays for it with items and unused copies of the same core. Copies
 * are separate records, so they are picked and deleted here, while the other costs go through
 * `spend`. If there are too few copies, a substitute item fills the gap where one exists.
 * `wornCores` protects cores on cards from being consumed, and other modules use it for the same
 * purpose.
 */
import { coreCap, coreCosts, substituteFor } from '../../../src/card-game/rules/cores.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import { ExclusiveConfig } from '../../../src/card-game/tables/goods.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { cards, exclusives } from '../belongings.ts';
import { checkFunction, factsOf } from '../conditions.ts';
import { spend } from '../goods.ts';
import { answerNamed } from '../named.ts';

// Levels of cores. Prices and highest levels: `src/card-game/rules/cores.ts`. There is no daily limit. Putting cores on
// cards is free: `server/card-game/cultivate.ts`.

export const wornCores = (player: Player) =>
  new Set(Object.values(cards.of(player)).map(({ exclusiveid }) => exclusiveid));

/** Unused cores of the same kind at level 0, which a level-up can consume. */
function copiesOf(player: Player, id: number): number[] {
  const all = exclusives.of(player);
  const worn = wornCores(player);
  return Object.values(all)
    .filter(
      (core) => core.id !== id && core.base_id === all[id]!.base_id && core.level < 1 && !worn.has(core.id),
    )
    .map((core) => core.id);
}

answerNamed('cultivate.C2S_ExclusiveLevelUp', (player, { id }) => {
  checkFunction(player, FunctionType.ExclusiveCore);
  const core = exclusives.of(player)[id] ?? refuse(Code.NOT_FOUND);
  const canTurnRed = factsOf(player).isFunctionOpen!(FunctionType.RedExclusive);
  // The highest level depends on the core and on whether the player has unlocked `RedExclusive`.
  if (core.level >= coreCap(core.base_id, canTurnRed)) refuse(Code.AT_THE_TOP);
  const costs = coreCosts(core.base_id, core.level);
  const needed = costs.find(([item]) => item === ItemIDEnum.Same_Exclusive)?.[1] ?? 0;
  // If three copies are needed and two are there, both are eaten and one substitute is spent. With
  // more copies than needed, the rest are kept.
  const eaten = copiesOf(player, id).slice(0, needed);
  const spare = substituteFor(ExclusiveConfig.Get(core.base_id)!.Rare);
  const missing = needed - eaten.length;
  if (missing && !spare) refuse(Code.TOO_LITTLE);
  // `Same_Exclusive` only marks the number of copies in the price, so it is left out of what is
  // spent as items.
  spend(player, [
    ...costs.filter(([item]) => item !== ItemIDEnum.Same_Exclusive),
    ...(missing ? [[spare, missing] as const] : []),
  ]);
  // Copies are deleted only after the payment, so a refused payment does not cost the player any.
  for (const copy of eaten) delete exclusives.of(player)[copy];
  core.level++;
});
