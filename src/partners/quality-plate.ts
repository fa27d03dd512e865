import { at, GetQualityName, GetQualityTextBg$, Label, madeOf, Sprite } from '../ui/index.ts';

/** A quality's name on a plate of its colour. */
export class QualityPlate extends madeOf({ plate: at('', Sprite), text: Label }) {
  Show(quality: number, step = 0): void {
    this.ui.text.text = GetQualityName(quality, step);
    GetQualityTextBg$(quality, this.ui.plate);
  }
}
