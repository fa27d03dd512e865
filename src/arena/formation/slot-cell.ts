import type { FormationSlot } from '../../data/index.ts';
import { FigurePlace, Label, madeOf, Node, textOf } from '../../ui/index.ts';

/** Text ids by the slot's kind, which counts from 1. */
const KINDS = [10856, 10857, 10858];

/** A slot of an arena defence with its monster. */
export class SlotCell extends madeOf({ typeName: Label, spineShow: FigurePlace, lock: Node, select: Node }) {
  Show({ raw, monster }: FormationSlot, isLocked: boolean, isSelected = false): void {
    const { typeName, spineShow, lock, select } = this.ui;
    typeName.text = textOf(KINDS[raw.minorType - 1]!);
    lock.active = isLocked;
    select.active = isSelected;
    if (monster) spineShow.ShowMonster(monster);
    else spineShow.Clear();
  }
}
