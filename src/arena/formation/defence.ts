import type { Plain, UintMap } from '../../codec/index.ts';
import type { FormationSlot } from '../../data/index.ts';
import { APP } from '../../ui/index.ts';

type Team = Plain<UintMap>[];

// Edits of the arena defence before it is saved (`Arena.SetTeam`).

/** Puts a monster into a slot, or takes it out if it is already there. It leaves any other slot of the same kind. */
export function placeMonster(slots: readonly FormationSlot[], slot: FormationSlot, monster: number): void {
  const stands = slots.find((each) => each.monster === monster && each.raw.minorType === slot.raw.minorType);
  if (stands) delete stands.monster;
  if (stands !== slot) slot.monster = monster;
}

/** Whether the slots equal the saved defence. */
export function isSavedDefence(slots: readonly FormationSlot[]): boolean {
  return APP.DATA.Arena.GetFormationData().every(({ monster }, i) => slots[i]?.monster === monster);
}

/** The edited defence. Free slots get the first unlocked monsters that aren't placed yet. */
export function fillFreeSlots(slots: readonly FormationSlot[]): Team {
  const isTaken = new Set(slots.map(({ monster }) => monster));
  return defenceFrom(slots, ({ raw, monster }, unlocked) => {
    const chosen =
      monster ?? (isOpen(raw.monsterId) ? unlocked.find((each) => !isTaken.has(each)) : undefined);
    isTaken.add(chosen);
    return chosen;
  });
}

/** The default defence: the first unlocked monsters of each kind, whatever is placed now. */
export function defaultDefence(slots: readonly FormationSlot[]): Team {
  return defenceFrom(slots, ({ raw }, unlocked) => (isOpen(raw.monsterId) ? unlocked.shift() : undefined));
}

const isOpen = (slot: number): boolean => APP.DATA.Arena.GetIsSlotUnlocked(slot);

function defenceFrom(
  slots: readonly FormationSlot[],
  monsterFor: (slot: FormationSlot, unlocked: number[]) => number | undefined,
): Team {
  const unlocked = APP.DATA.Arena.GetAllUnlockedMonster();
  return slots.flatMap((slot) => {
    const v = monsterFor(slot, unlocked.get(slot.raw.minorType) ?? []);
    return v === undefined ? [] : { k: slot.raw.monsterId, v };
  });
}
