import type { RowOf } from '../config/tables/index.ts';
import {
  APP,
  at,
  type Bound,
  bindParts,
  GetItemIcon$,
  GetItemName,
  GetQualityBanner$,
  ImageChange,
  Label,
  type Node,
  type Report,
  Sprite,
} from '../ui/index.ts';

const PARTS = {
  banner: at('up/qualityBg', Sprite),
  icon: at('up/qualityBg/gem/icon', Sprite),
  frame: at('up/qualityBg/gem/qualityBg', Sprite),
  btnLock: ImageChange,
  gemName: Label,
  type: Label,
  quality: Label,
  num: Label,
  desc: Label,
};

interface Told {
  count: number;
  /** What it is made for. */
  type: string;
  effect: string;
  isLocked: boolean;
}

/** All about a gem or a rune, with the lock that keeps it from being merged. */
export class StonePanel {
  static make(node: Node, report: Report): StonePanel {
    return new StonePanel(node, bindParts(node, PARTS, report));
  }

  private constructor(
    readonly node: Node,
    readonly ui: Bound<typeof PARTS>,
  ) {}

  Show(item: RowOf<'TableItem'>, { count, type, effect, isLocked }: Told): void {
    const { ui } = this;
    this.node.active = true;
    ui.icon.picture = ui.frame.picture = null;
    GetItemIcon$(item, null, ui.icon, ui.frame);
    GetQualityBanner$(item.quality, ui.banner);
    ui.gemName.text = GetItemName(item.id);
    ui.quality.text = APP.moreLanguageMgr.getQuality(item.quality);
    ui.num.text = String(count);
    ui.type.text = type;
    ui.desc.text = effect;
    this.ShowLock(isLocked);
  }

  ShowLock(isLocked: boolean): void {
    this.ui.btnLock.ShowImage(Number(isLocked));
  }
}
