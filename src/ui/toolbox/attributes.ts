import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { textOf } from './texts.ts';

const NUMBER = /-?\d+(\.\d+)?/g;
/** How a skill effect that only unlocks or sets ends: its number doesn't grow. */
const FIXED = /_[14]$/;

/**
 * An attribute's name, by the kind and id that its triples begin with. Kind 1 is a skill card, which says in words what
 * it does; `scale` multiplies the numbers in them.
 */
export function GetAttrName(kind: number, id: number, scale?: number | null): string {
  const unknown = `${kind}_${id}`;
  if (kind === 0) {
    const attribute = ResTablesConfig.Ins.getTableByName('TableAttrDetail')[id];
    return attribute ? textOf(attribute.name) : unknown;
  }
  const card = kind === 1 ? ResTablesConfig.Ins.getTableByName('skillSelectTable')[id] : undefined;
  if (!card?.content) return unknown;
  return scale ? scaled(card.content, card.toSkill, scale) : card.content;
}

/** The effects belong to the numbers in their order. */
function scaled(text: string, effects: readonly string[], scale: number): string {
  let next = 0;
  return text.replace(NUMBER, (number) => {
    const effect = effects[next++];
    return !effect || FIXED.test(effect) ? number : String(rounded(Number(number) * scale));
  });
}

/** Without the last digits that a multiplication leaves. */
const rounded = (value: number): number => Number(value.toFixed(4));

/** Battles count shares in thousandths; players read them per cent. */
export function GetAttrValue(attributeId: number, value: number): string {
  const isShare = ResTablesConfig.Ins.getTableByName('TableAttrDetail')[attributeId]?.type === 1;
  return isShare ? `${value / 10}%` : String(value);
}

/** Damage of one nature: 1 wind, 2 fire, 3 lightning, 4 ice, 5 physical. */
export function GetExtraAttrType(nature: number): string {
  return textOf(10737 + nature);
}
