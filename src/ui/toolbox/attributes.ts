import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { textOf } from './texts.ts';

const NUMBER = /-?\d+(\.\d+)?/g;
/** Ending of skill effects that unlock or set something: their number isn't scaled. */
const FIXED = /_[14]$/;

/**
 * An attribute's name, by the kind and id at the start of its triple in the tables. For kind 1, a skill card, it is
 * the card's description, with its numbers multiplied by `scale`.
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

/** The effects are in the order of the numbers in the text. */
function scaled(text: string, effects: readonly string[], scale: number): string {
  let next = 0;
  return text.replace(NUMBER, (number) => {
    const effect = effects[next++];
    return !effect || FIXED.test(effect) ? number : String(rounded(Number(number) * scale));
  });
}

/** Removes the rounding errors of a multiplication. */
const rounded = (value: number): number => Number(value.toFixed(4));

/** Formats an attribute's value. Shares are thousandths in battles and show as percentages. */
export function GetAttrValue(attributeId: number, value: number): string {
  const isShare = ResTablesConfig.Ins.getTableByName('TableAttrDetail')[attributeId]?.type === 1;
  return isShare ? `${value / 10}%` : String(value);
}

/** Name of a damage element: 1 wind, 2 fire, 3 lightning, 4 ice, 5 physical. */
export function GetExtraAttrType(nature: number): string {
  return textOf(10737 + nature);
}
