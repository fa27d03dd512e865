import {
  APP,
  at,
  GetItemIcon$,
  GetItemName,
  GetQualityBanner$,
  ImageChange,
  Label,
  madeOf,
  onClick,
  type RowOf,
  Sprite,
} from '../ui/index.ts';

interface StoneInfo {
  count: number;
  /** What the gem or rune fits: a part of the equipment, or a slot. */
  type: string;
  effect: string;
  isLocked: boolean;
}

/** Description of a gem or a rune, with the lock that protects it from being merged. */
export class StonePanel extends madeOf({
  banner: at('up/qualityBg', Sprite),
  icon: at('up/qualityBg/gem/icon', Sprite),
  frame: at('up/qualityBg/gem/qualityBg', Sprite),
  btnLock: ImageChange,
  gemName: Label,
  type: Label,
  quality: Label,
  num: Label,
  desc: Label,
}) {
  Show(item: RowOf<'TableItem'>, { count, type, effect, isLocked }: StoneInfo): void {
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

  set onLock(turn: () => void) {
    onClick(this.ui.btnLock, turn);
  }

  ShowLock(isLocked: boolean): void {
    this.ui.btnLock.ShowImage(Number(isLocked));
  }
}
