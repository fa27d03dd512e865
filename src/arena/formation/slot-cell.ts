import type { FormationSlot } from '../../data/social/arena-data.ts';
import { type Bound, bindParts, FigurePlace, Label, Node, type Report, textOf } from '../../ui/index.ts';

const PARTS = { typeName: Label, spineShow: FigurePlace, lock: Node, select: Node };
/** By a slot's kind, from 1. */
const KINDS = [10856, 10857, 10858];

/** A slot of a defence with the monster in it. */
export class SlotCell {
  static make(node: Node, report: Report): SlotCell {
    return new SlotCell(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {}

  Show({ raw, monster }: FormationSlot, isLocked: boolean, isSelected = false): void {
    const { typeName, spineShow, lock, select } = this.ui;
    typeName.text = textOf(KINDS[raw.minorType - 1]!);
    lock.active = isLocked;
    select.active = isSelected;
    if (monster) spineShow.ShowMonster(monster);
    else spineShow.Clear();
  }
}
