/*
 * Develops a player's collection by sending the same requests as a client, so the server's own
 * rules decide what succeeds. Refusals are expected: `ask` turns them into false, which skips a
 * step or ends an upgrade loop. Pets and skins are read only after composing, so whatever that
 * adds is included.
 */
import { PetType } from '../../src/config/kinds.ts';
import { ArrangeType } from '../../src/core/enums/game.ts';
import { character, pets } from '../features/pets.ts';
import { coreSkins, costumes, type Skin, wallSkins, weaponSkins } from '../features/skins.ts';
import { tables } from '../tables.ts';
import type { Part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';

/** Collects and upgrades partners, arcane skills and skins as a player would. */
export function developCompanions(player: Player): void {
  // Each item with a size in `compose_effect` is tried once; the rest are skipped.
  for (const { id, compose_effect } of Object.values(tables.TableItem)) {
    const [, size] = compose_effect;
    if (size) ask(player, 'C2S_ComposeItem', { award: { value: id, size } });
  }
  lineUp(player, ArrangeType.Partner, PetType.partner);
  lineUp(player, ArrangeType.ArcaneSkill, PetType.arcane);
  // Each id gets all three kinds of upgrade, and each loop runs until the server first refuses.
  for (const id of Object.keys(pets.of(player)).map(Number)) {
    while (ask(player, 'C2S_PetLvUp', { petId: id }));
    while (ask(player, 'C2S_PetQuUp', { petId: id }));
    while (ask(player, 'C2S_UpgradeAoshuSkill', { id }));
  }
  dress(player);
}

/** Puts the two best of a kind into the line-up. */
function lineUp(player: Player, tp: ArrangeType, type: number): void {
  // `filter` returns a new array, so sorting it leaves the player's data alone. The order reflects
  // `qu` before the upgrades, which come later.
  const best = Object.values(pets.of(player))
    .filter(({ baseId }) => tables.TablePet[baseId]!.type === type)
    .sort((a, b) => b.qu - a.qu);
  // Places count from 1: pets 7 and 9 become k 1 with v 7, and k 2 with v 9.
  const chosen = best.slice(0, 2).map(({ id }, i) => ({ k: i + 1, v: id }));
  if (chosen.length > 0) ask(player, 'C2S_SetFightPets', { tp, pets: chosen });
}

/** Unlocks and wears every skin in turn. The last one is the best. */
function dress(player: Player): void {
  const ptId = character(player).id;
  // Integer keys are listed in ascending order, so the skin with the highest id is worn last and
  // stays on.
  const owned = (skins: Part<Record<number, Skin>>) => Object.keys(skins.of(player)).map(Number);
  for (const id of owned(weaponSkins)) {
    ask(player, 'C2S_WeaponSkinAct', { weaponId: id });
    while (ask(player, 'C2S_WeaponSkinStarUp', { wpSkinId: id }));
    ask(player, 'C2S_WearWeaponSkin', { ptId, weaponId: id });
  }
  for (const id of owned(costumes)) {
    ask(player, 'C2S_PetSkinAct', { petSkinId: id });
    while (ask(player, 'C2S_PetSkinStarUp', { petSkinId: id }));
    ask(player, 'C2S_WearPetSkin', { ptId, petSkinId: id });
    // The costume's id also serves as the id of the head.
    ask(player, 'C2S_ChangeRoleHead', { head: id });
  }
  for (const id of owned(wallSkins)) {
    ask(player, 'C2S_WallSkinAct', { skinId: id });
    while (ask(player, 'C2S_WallSkinStarUp', { skinId: id }));
    ask(player, 'C2S_WearWallSkin', { skinId: id });
  }
  for (const id of owned(coreSkins)) {
    ask(player, 'C2S_CoreSkinAct', { skinId: id });
    while (ask(player, 'C2S_CoreSkinStarUp', { skinId: id }));
    ask(player, 'C2S_WearCoreSkin', { skinId: id });
  }
}
