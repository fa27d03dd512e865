// Equipment: wearing it is free. What a part's levels (`TableEquipIntensify`) and a piece's quality
// (`TableEquipQualityUp`) cost, and which attributes they raise: `content/tables/growth/equipment.ts`. Decomposing
// gives back `Parameter.DecomposingShare` of a piece's upgrade costs. A part keeps its levels when another piece is
// worn. Nothing here has a daily limit, and upgrades don't depend on the player's level.

import { decomposedInto } from '../../../src/config/equip.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameter, tables } from '../../tables.ts';
import { equipment, type Piece } from '../bag.ts';
import { checkOpen } from '../functions.ts';
import { type Goods, gain, spend } from '../goods.ts';
import { character, checkCharacter } from '../pets.ts';
import { addExtraAttributes, partOf, qualityStep, qualitySteps } from '../pieces.ts';
import { progress } from '../tasks.ts';

const DECOMPOSE_SHARE = parameter(Parameter.DecomposingShare) / 1000;

/** Puts on a piece from the bag. The piece worn before goes back into the bag. */
answer('C2S_AddFightPetEquip', (player, { pet_id, pos, pet_equip_id }) => {
  checkOpen(player, FunctionType.EquipReplace);
  checkCharacter(pet_id);
  const hero = character(player);
  const bag = equipment.of(player);
  const piece = bag[pet_equip_id];
  if (!piece || partOf(piece) !== pos) refuse(Code.NOT_FOUND);
  delete bag[piece.id];
  const worn = hero.equips.find((other) => partOf(other) === pos);
  if (worn) bag[worn.id] = worn;
  hero.equips = [...hero.equips.filter((other) => other !== worn), piece];
  return { pet_id, pos, pet_equip_id };
});

/** Strengthens a part by `lv` levels, or refuses if not all are possible. */
answer('C2S_PetEquipStren', (player, { petId, pos, lv }) => {
  checkOpen(player, FunctionType.EquipForge);
  checkCharacter(petId);
  const { stren } = character(player);
  const part = stren.find(({ k }) => k === pos) ?? { k: pos, v: 0 };
  const levels = Object.values(tables.TableEquipIntensify).filter((row) => row.part === pos);
  const gained = levels.filter(
    ({ intensify_level }) => intensify_level > part.v! && intensify_level <= part.v! + lv,
  );
  if (gained.length === 0 || gained.length < lv) refuse(Code.AT_THE_TOP);
  for (const { intensify_consume } of gained) spend(player, intensify_consume);
  part.v! += lv;
  if (!stren.includes(part)) stren.push(part);
  progress(player, TaskTarget.ForgeEquip, 0, lv);
  return { petId, pos, lv: part.v };
});

/** Raises a worn piece's quality by one step. `id` is the piece's item. */
answer('C2S_EquipQualityUp', (player, { id, petId, pos }) => {
  checkOpen(player, FunctionType.EquipForge);
  checkCharacter(petId);
  const piece = character(player).equips.find((worn) => partOf(worn) === pos);
  if (piece?.base_id !== id) refuse(Code.NOT_FOUND);
  const steps = qualitySteps(piece);
  const next = steps[steps.indexOf(qualityStep(piece)) + 1] ?? refuse(Code.AT_THE_TOP);
  spend(player, next.cost);
  Object.assign(piece, { quality: next.quality, lv: next.level });
  addExtraAttributes(player, piece);
  return { id, petId, pos, quality: piece.quality, lv: piece.lv, attrkey: piece.attrkey };
});

/** Decomposes pieces from the bag. The request names each by its own id, or just by its item. */
answer('C2S_SellItems', (player, { awards }) => {
  const bag = equipment.of(player);
  const sold = awards.map(({ id, value }) => {
    const piece = id ? bag[id] : Object.values(bag).find(({ base_id }) => base_id === value);
    if (!piece) refuse(Code.NOT_FOUND);
    delete bag[piece.id];
    return piece;
  });
  return { awards: gain(player, sold.flatMap(remainsOf)) };
});

function remainsOf(piece: Piece): Goods[] {
  const { base_id: id, quality, lv: level } = piece;
  const remains = decomposedInto(
    { id, quality, level },
    tables.TableItem[id]!,
    qualitySteps(piece),
    DECOMPOSE_SHARE,
  );
  return Object.entries(remains).map(([item, count]) => [0, Number(item), count]);
}
