import { type Gain, Label, madeOf } from '../../ui/index.ts';

/** An attribute's value, and what the next level adds to it. */
export class AttributeRow extends madeOf({ value: Label, addValue: Label }) {
  /** `sums`: values by `kind_id`. `gains`: those of the next level, if there is one. */
  Show(sums: Readonly<Record<string, number>>, id: number, gains: readonly Gain[] = []): void {
    const gain = gains.find(([kind, gained]) => kind === 0 && gained === id);
    this.ShowTexts(String(sums[`0_${id}`] ?? 0), gain && `+${gain[2]}`);
  }

  ShowTexts(value: string, added?: string): void {
    this.ui.value.text = value;
    this.ui.addValue.node.active = added !== undefined;
    this.ui.addValue.text = added ?? '';
  }
}
