import {
  at,
  type Bound,
  bindParts,
  GetQualityName,
  GetQualityTextBg$,
  Label,
  type Node,
  type Report,
  Sprite,
} from '../ui/index.ts';

const PARTS = { plate: at('', Sprite), text: Label };

/** A quality in words, on a plate of its colour. */
export class QualityPlate {
  static make(node: Node, report: Report): QualityPlate {
    return new QualityPlate(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    private readonly ui: Bound<typeof PARTS>,
  ) {}

  Show(quality: number, step = 0): void {
    this.ui.text.text = GetQualityName(quality, step);
    GetQualityTextBg$(quality, this.ui.plate);
  }
}
