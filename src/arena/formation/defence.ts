import type { Plain, UintMap } from '../../codec/index.ts';
import type { FormationSlot } from '../../data/index.ts';
import { APP } from '../../ui/index.ts';

type Team = Plain<UintMap>[];

// The defence while the player arranges it: the server hears of it when he saves.

/** The monster goes there, and out again if it stands there already. It leaves the other slot of its kind. */
export function place(slots: readonly FormationSlot[], slot: FormationSlot, monster: number): void {
  const stands = slots.find((each) => each.monster === monster && each.raw.minorType === slot.raw.minorType);
  if (stands) delete stands.monster;
  if (stands !== slot) slot.monster = monster;
}

/** Nothing is different from what defends now. */
export function isCurrent(slots: readonly FormationSlot[]): boolean {
  return APP.DATA.Arena.GetFormationData().every(({ monster }, i) => slots[i]?.monster === monster);
}

/** What the player has chosen, and for each slot that he has left free the first monster that still is. */
export function filledUp(slots: readonly FormationSlot[]): Team {
  const isTaken = new Set(slots.map(({ monster }) => monster));
  return choose(slots, ({ raw, monster }, unlocked) => {
    const chosen =
      monster ?? (isOpen(raw.monsterId) ? unlocked.find((each) => !isTaken.has(each)) : undefined);
    isTaken.add(chosen);
    return chosen;
  });
}

/** Whatever stands there now: the first monsters of each kind. */
export function quickest(slots: readonly FormationSlot[]): Team {
  return choose(slots, ({ raw }, unlocked) => (isOpen(raw.monsterId) ? unlocked.shift() : undefined));
}

const isOpen = (slot: number): boolean => APP.DATA.Arena.GetIsSlotUnlocked(slot);

function choose(
  slots: readonly FormationSlot[],
  monsterFor: (slot: FormationSlot, unlocked: number[]) => number | undefined,
): Team {
  const unlocked = APP.DATA.Arena.GetAllUnlockedMonster();
  return slots.flatMap((slot) => {
    const v = monsterFor(slot, unlocked.get(slot.raw.minorType) ?? []);
    return v === undefined ? [] : { k: slot.raw.monsterId, v };
  });
}
