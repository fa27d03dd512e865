import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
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

/** The parts of an item's cell that only some kinds of items have. */
export const KIND_MARKS = {
  gradeBg: Node,
  grade: Label,
  partBg: Sprite,
  partIcon: Sprite,
  runeSlot: Sprite,
};

/** 阶 */
const GRADE = 10845;

/** "4阶" for equipment. */
export function gradeText(equipId: number): string {
  const grade = ResTablesConfig.Ins.getTableByName('TableEquip')[equipId]?.grade;
  return `${grade}${textOf(GRADE)}`;
}

/** The grade of an equipment, the part that a gem is for, the slot that a rune is for; nothing for other items. */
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
