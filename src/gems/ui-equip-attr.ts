/*
 * Turns a piece of equipment into a flat list of short text arrays and draws them all with one
 * kind of row. An array of two is a name with its value, and an array of one is a heading. Base
 * attributes come first, then the extra ones under their own heading.
 */
import {
  type Equip,
  GetAttrName,
  GetAttrValue,
  GetExtraAttrType,
  Label,
  type Node,
  type Report,
  ResTablesConfig,
  type Rows,
  rows,
  textOf,
} from '../ui/index.ts';

const ROW = { title: Label, attrName: Label, value: Label };
const STRENGTHENED = 10066;
const EXTRA = '附加属性';

/** A piece's attributes. Below each, what strengthening its part adds. */
export class UIEquipAttr {
  static make(node: Node, report: Report): UIEquipAttr {
    return new UIEquipAttr(rows(ROW).make(node, report));
  }

  private constructor(private readonly list: Rows<typeof ROW>) {}

  /** `added`: gains from strengthening, by `kind_id`. */
  Show(piece: Equip, added: Readonly<Record<string, number>>): void {
    const tables = ResTablesConfig.Ins;
    const strengthened = textOf(STRENGTHENED);
    const base = tables.getEquipBaseAttr(piece).flatMap(([kind, id, value]) => {
      // Kind 1 with id 2 is looked up as "1_2". A gain that is missing or 0 adds no row.
      const more = added[`${kind}_${id}`];
      const row = [GetAttrName(kind, id), GetAttrValue(id, value)];
      return more ? [row, [strengthened, String(more)]] : [row];
    });
    // Ascending by nature. Values are in tenths of a percent: 125 becomes "12.5%".
    const extra = tables
      .getEquipExtraAttr(piece)
      .sort(([, one], [, other]) => one - other)
      .map(([, nature, value]) => [GetExtraAttrType(nature), `${value / 10}%`]);
    // Without extra attributes the heading is left out too.
    const heading = extra.length ? [[EXTRA]] : [];
    this.list.show([...base, ...heading, ...extra], ({ title, attrName, value }, [name = '', text]) => {
      title.text = text === undefined ? name : '';
      attrName.text = text === undefined ? '' : name;
      value.text = text ?? '';
    });
  }
}
