import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { GetGemPartIcon$ } from '../toolbox/icons.ts';
import { GemPartIconPath } from '../toolbox/paths.ts';
import { textOf } from '../toolbox/texts.ts';
import type { Bound } from '../view/parts.ts';

/** Parts of an item cell that only some types of items use. */
export const KIND_MARKS = {
  gradeBg: Node,
  grade: Label,
  partBg: Sprite,
  partIcon: Sprite,
  runeSlot: Sprite,
};

const GRADE = 10845; // 阶

/** The grade of an equipment as text: "4阶". */
export function gradeText(equipId: number): string {
  const grade = ResTablesConfig.Ins.getTableByName('TableEquip')[equipId]?.grade;
  return `${grade}${textOf(GRADE)}`;
}

/**
 * Marks equipment with its grade, a gem with its equipment part and a rune with its slot. Hides the marks for other
 * items.
 */
export function markKind(marks: Bound<typeof KIND_MARKS>, item: RowOf<'TableItem'> | null | undefined): void {
  const { gradeBg, grade, partBg, partIcon, runeSlot } = marks;
  const kind = item?.type;
  gradeBg.active = kind === ItemMajorType.Equip;
  partBg.node.active = kind === ItemMajorType.Gem;
  runeSlot.node.active = kind === ItemMajorType.Rune;
  if (!item) return;
  if (kind === ItemMajorType.Equip) {
    grade.text = gradeText(item.id);
  } else if (kind === ItemMajorType.Gem) {
    GetGemPartIcon$(item.id, partIcon, partBg);
  } else if (kind === ItemMajorType.Rune) {
    const slot = ResTablesConfig.Ins.getTableByName('TableRune')[item.id]?.slot;
    runeSlot.picture = null;
    resourceManager.putSprite$(`${GemPartIconPath}lv${slot}`, runeSlot);
  }
}
