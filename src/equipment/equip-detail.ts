/*
 * Fills a panel with one piece of equipment: icon, name, quality, grade and two lists of
 * attributes. SetData takes the piece and its rival, loads the attributes of both and passes them
 * to compare, which writes the rows and colours the values. A null piece leaves an empty panel,
 * and a null rival leaves the values uncoloured.
 */
import type { Equipment } from '../data/index.ts';
import {
  APP,
  BagUnit,
  type Bound,
  GetAttrName,
  GetAttrValue,
  GetExtraAttrType,
  GetItemName,
  GetQualityBanner$,
  gradeText,
  ImageChange,
  Label,
  madeOf,
  Node,
  ResTablesConfig,
  rows,
  Sprite,
  tonesFor,
} from '../ui/index.ts';

const ATTRIBUTES = rows({ attrName: Label, value: Label });
const PARTS = {
  banner: Sprite,
  equipName: Label,
  part: ImageChange,
  BagUnit: Node,
  quality: Label,
  equipGrade: Label,
  nothing: Node,
  base: ATTRIBUTES,
  extraTitle: Node,
  extra: ATTRIBUTES,
};

type Attributes = readonly (readonly [kind: number, id: number, value: number])[];

/** Details of a piece of equipment. Its attributes are coloured by whether `other` has less or more. */
export class EquipDetail extends madeOf(PARTS) {
  private readonly unit = new BagUnit();

  /** `part` counts from 0. */
  SetData(part: number, piece: Equipment | null, other: Equipment | null): void {
    const { ui, unit } = this;
    unit.data = piece;
    unit.BindTrans(ui.BagUnit);
    unit.SetNumActive(false);
    ui.part.ShowImage(part);
    ui.nothing.active = piece === null;
    for (const { node } of [ui.banner, ui.equipName, ui.quality, ui.equipGrade]) node.active = piece !== null;
    const tables = ResTablesConfig.Ins;
    // A missing piece has no attributes, which empties its list or leaves the other side without a
    // match.
    const [base, otherBase] = [piece, other].map((each) => (each ? tables.getEquipBaseAttr(each) : []));
    const [extra, otherExtra] = [piece, other].map((each) => (each ? tables.getEquipExtraAttr(each) : []));
    ui.extraTitle.active = extra!.length > 0;
    compare(ui.base, base!, otherBase!, (kind, id, value) => [
      GetAttrName(kind, id),
      GetAttrValue(id, value),
    ]);
    compare(ui.extra, extra!, otherExtra!, (_, id, value) => [GetExtraAttrType(id), `${value / 10}%`]);
    // Returning only here lets the lists above be emptied first; otherwise the rows of an earlier
    // piece would stay visible.
    if (!piece) return;
    GetQualityBanner$(piece.quality, ui.banner);
    ui.equipName.text = GetItemName(piece.id);
    ui.quality.text = APP.moreLanguageMgr.getQuality(piece.quality);
    ui.equipGrade.text = gradeText(piece.id);
  }
}

function compare(
  list: Bound<typeof PARTS>['base'],
  attributes: Attributes,
  others: Attributes,
  words: (kind: number, id: number, value: number) => [name: string, value: string],
): void {
  // Copied, because sorting works in place and the array belongs to the caller. Ordering by id
  // puts shared attributes in the same order on both panels.
  const sorted = [...attributes].sort((a, b) => a[1] - b[1]);
  list.show(sorted, (row, [kind, id, value]) => {
    // Matched by id alone. An attribute the other piece lacks is compared with itself and so stays
    // plain.
    const other = others.find((each) => each[1] === id)?.[2] ?? value;
    // Taken from the name, which is never recoloured here; the value may still carry the tone of
    // an earlier comparison.
    const plain = row.attrName.color;
    const { enough, lacking } = tonesFor(plain);
    [row.attrName.text, row.value.text] = words(kind, id, value);
    // With 16 against 10 the 16 gets `enough`, and on the other panel the 10 gets `lacking`.
    row.value.color = value === other ? plain : value > other ? enough : lacking;
  });
}
