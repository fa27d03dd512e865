// Rune plans: wearing runes is free and without a limit. Weapon levels that open the slots: `unlock_slot_level` in
// `content/tables/growth/weapon.ts`. Merging is decided in `merging.ts`; runes take effect in a battle by the number of
// card picks (`src/battle/cards/ui-select-data.ts`). Runes can't be washed.

import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { items } from '../bag.ts';
import { checkOpen } from '../functions.ts';
import { character } from '../pets.ts';

const PLANS = [0, 1, 2];

answer('C2S_SwitchFuwenSlot', (player, { pos }) => {
  checkOpen(player, FunctionType.WeaponSkillEquip);
  if (!PLANS.includes(pos)) refuse(Code.NOT_FOUND);
  character(player).slotPos = pos;
  return { pos };
});

/** Wears a rune in a slot; rune 0 empties it. It stays in the bag, since several plans may use it. */
answer('C2S_WearSlotFuwen', (player, { fuwenId, slotLv, pos }) => {
  checkOpen(player, FunctionType.WeaponSkillEquip);
  if (!PLANS.includes(pos)) refuse(Code.NOT_FOUND);
  const hero = character(player);
  if (fuwenId) {
    if (!items.of(player)[fuwenId] || tables.TableRune[fuwenId]?.slot !== slotLv) refuse(Code.NOT_FOUND);
    if (!isOpen(slotLv, hero.wpStren)) refuse(Code.NOT_YET);
  }
  hero.skillSlot ??= [];
  const plan = hero.skillSlot.find((known) => known.pos === pos) ?? { pos };
  if (!hero.skillSlot.includes(plan)) hero.skillSlot.push(plan);
  const others = (plan.skills ?? []).filter(({ V }) => V !== slotLv);
  plan.skills = fuwenId ? [...others, { K: fuwenId, V: slotLv }] : others;
  return { fuwenId, slotLv };
});

/** Whether the weapon's level has unlocked the slot. */
function isOpen(slot: number, level = 0): boolean {
  return Object.values(tables.TableWeaponIntensify).some(
    ({ unlock_slot_level, intensify_level }) => unlock_slot_level === slot && intensify_level <= level,
  );
}
