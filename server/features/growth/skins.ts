// Skins: activating and wearing one is free. An activated skin strengthens the player even if he doesn't wear it, and
// never expires. Where players get skins, what a star costs and gives: `content/tables/growth/skins.ts`. No daily
// limits.

import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import type { Part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cores } from '../core.ts';
import { checkOpen } from '../functions.ts';
import { spendEither } from '../goods.ts';
import { character, checkCharacter } from '../pets.ts';
import { coreSkins, costumes, type Skin, wallSkins, weaponSkins } from '../skins.ts';
import { walls } from '../wall.ts';

/**
 * What sets one kind of skin apart. The functions below take a wardrobe and hold the rules that
 * all four kinds share.
 */
interface Wardrobe {
  skins: Part<Record<number, Skin>>;
  /**
   * Table with one row for each skin and star, holding the costs of reaching that star.
   */
  stars: 'TableWeaponSkinUp' | 'TableWallSkinUp' | 'TableCoreSkinUp' | 'TableMainCharacterSkinUp';
  place: FunctionType;
  /** Puts the skin on its wearer; without a skin, restores the default look. */
  dress(player: Player, skin?: number): void;
}

const weapon: Wardrobe = {
  skins: weaponSkins,
  stars: 'TableWeaponSkinUp',
  place: FunctionType.WeaponSkin,
  // Without a skin, `Object.assign` still copies the key with the value `undefined`, which clears
  // the field. The weapon's field needs its own name, as the costume's `skinId` lies in the same
  // record.
  dress: (player, wpSkinId) => Object.assign(character(player), { wpSkinId }),
};
const costume: Wardrobe = {
  skins: costumes,
  stars: 'TableMainCharacterSkinUp',
  place: FunctionType.RoleCostume,
  dress: (player, skinId) => Object.assign(character(player), { skinId }),
};
const wall: Wardrobe = {
  skins: wallSkins,
  stars: 'TableWallSkinUp',
  place: FunctionType.WallSkin,
  // The worn skin is noted in the wall's own record, so these requests need no `ptId`.
  dress: (player, skinId) => Object.assign(walls.of(player), { skinId }),
};
const core: Wardrobe = {
  skins: coreSkins,
  stars: 'TableCoreSkinUp',
  place: FunctionType.CoreSkin,
  dress: (player, skinId) => Object.assign(cores.of(player), { skinId }),
};

/** Activates an owned skin, which gives its first star. */
function unlock(player: Player, { skins, place }: Wardrobe, id: number): void {
  checkOpen(player, place);
  const skin = skins.of(player)[id] ?? refuse(Code.NOT_FOUND);
  // Activating twice would set `star` back to 1 and lose the stars gained since.
  if (skin.ac) refuse(Code.OWNED);
  Object.assign(skin, { ac: 1, star: 1 });
}

/**
 * Returns the stored record itself, not a copy: `wear` and `addStar` change the player's skin by
 * writing to it. Missing skins and those not yet activated are refused alike.
 */
function unlocked(player: Player, { skins, place }: Wardrobe, id: number): Skin {
  checkOpen(player, place);
  const skin = skins.of(player)[id];
  return skin?.ac ? skin : refuse(Code.NOT_FOUND);
}

function wear(player: Player, wardrobe: Wardrobe, id: number): void {
  // Comes first, so that a refusal leaves the skin worn so far in place.
  const chosen = unlocked(player, wardrobe, id);
  // Has to run before `on` is set, because it clears that flag on every skin of the kind, the
  // chosen one included. It also empties the wearer's field, which `dress` then fills again.
  takeOff(player, wardrobe);
  chosen.on = 1;
  wardrobe.dress(player, id);
}

function takeOff(player: Player, { skins, dress }: Wardrobe): void {
  // Clears all of them instead of searching for the worn one, so it also works when none is worn.
  for (const skin of Object.values(skins.of(player))) skin.on = 0;
  dress(player);
}

/** Raises a skin by one star, for a copy of the skin or for its kind's material. */
function addStar(player: Player, wardrobe: Wardrobe, id: number): number {
  const skin = unlocked(player, wardrobe, id);
  // Rows are found by the star to be reached: a skin with 2 stars needs the row of level 3.
  const next = Object.values(tables[wardrobe.stars]).find(
    ({ skinId, level }) => skinId === id && level === skin.star + 1,
  );
  if (!next) refuse(Code.AT_THE_TOP);
  // Must stay before the increment: if neither cost can be paid, the refusal leaves the star as it
  // was.
  spendEither(player, next.cost1, next.cost2);
  // Returns the new number: a skin with 1 star gives 2, which most handlers put in their reply.
  return ++skin.star;
}

answer('C2S_WeaponSkinAct', (player, { weaponId }) => {
  unlock(player, weapon, weaponId);
  return { weaponId };
});
answer('C2S_WearWeaponSkin', (player, { ptId, weaponId }) => {
  // Its result isn't used, so it can stop the request only by throwing, and must therefore run
  // before anything changes.
  checkCharacter(ptId);
  wear(player, weapon, weaponId);
  return { ptId, weaponId };
});
answer('C2S_UnWearWeaponSkin', (player, { ptId }) => {
  checkCharacter(ptId);
  takeOff(player, weapon);
  return { ptId };
});
answer('C2S_WeaponSkinStarUp', (player, { wpSkinId }) => ({
  wpSkinId,
  star: addStar(player, weapon, wpSkinId),
}));

// Costumes go by `PetSkin` in the requests, but they dress the character's record.
answer('C2S_PetSkinAct', (player, { petSkinId }) => {
  unlock(player, costume, petSkinId);
  return { petSkinId };
});
answer('C2S_WearPetSkin', (player, { ptId, petSkinId }) => {
  checkCharacter(ptId);
  wear(player, costume, petSkinId);
  return { ptId, petSkinId };
});
answer('C2S_UnWearPetSkin', (player, { ptId }) => {
  checkCharacter(ptId);
  takeOff(player, costume);
  return { ptId };
});
// Unlike the other three kinds, the reply names only the skin; the new star reaches the client
// with the changes sent before it.
answer('C2S_PetSkinStarUp', (player, { petSkinId }) => {
  addStar(player, costume, petSkinId);
  return { petSkinId };
});

answer('C2S_WallSkinAct', (player, { skinId }) => {
  unlock(player, wall, skinId);
  return { skinId };
});
answer('C2S_WearWallSkin', (player, { skinId }) => {
  wear(player, wall, skinId);
  return { skinId };
});
// `takeOff` returns nothing, so this reply carries no fields.
answer('C2S_UnWearWallSkin', (player) => takeOff(player, wall));
answer('C2S_WallSkinStarUp', (player, { skinId }) => ({ skinId, star: addStar(player, wall, skinId) }));

answer('C2S_CoreSkinAct', (player, { skinId }) => {
  unlock(player, core, skinId);
  return { skinId };
});
answer('C2S_WearCoreSkin', (player, { skinId }) => {
  wear(player, core, skinId);
  return { skinId };
});
answer('C2S_UnWearCoreSkin', (player) => takeOff(player, core));
answer('C2S_CoreSkinStarUp', (player, { skinId }) => ({ skinId, star: addStar(player, core, skinId) }));
