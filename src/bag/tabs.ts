import type { Equipment } from '../data/index.ts';
import {
  APP,
  type BagRecord,
  type BagUnit,
  BIZBase,
  type Node,
  registerController,
  type ScreenOf,
  ShowItemDetail,
} from '../ui/index.ts';

/**
 * A tab of the bag: what it lists, and what a tap on an entry shows. The guide finds tabs by their controllers' names.
 */
export abstract class BagTap extends BIZBase {
  /** The entries, the best first. */
  abstract RefreshShowList(): readonly BagRecord[];
  abstract ShowDetail(root: Node, unit: BagUnit): void;
  /** Hides details that lie in the bag's own screen. Pop-ups close themselves. */
  HideDetail(): void {}
}

/** Gems that aren't inlaid, of one part of the equipment or of all. */
class BagTap0 extends BagTap {
  private detail: ScreenOf<'BIZGemDetail'> | null = null;

  override RefreshShowList(): readonly BagRecord[] {
    const { screen_Index: part } = APP.Helper.GemHelper;
    return APP.DATA.GemsBag.GetDisplayGemList()
      .filter(({ cfg }) => part === 0 || cfg.part === part)
      .sort(APP.Helper.BagHelper.CommonQualitySort);
  }

  override ShowDetail(root: Node, unit: BagUnit): void {
    const { id, cfg } = unit.data!;
    APP.DATA.GemsBag.UpdateNewGetFlag(id);
    unit.RefreshNewFlag();
    if (this.detail) {
      this.detail.SetData(cfg);
      this.detail.Show();
    } else {
      this.detail = APP.BIZ.Additive('BIZGemDetail', root, cfg);
    }
  }

  override HideDetail(): void {
    this.detail?.Hide();
  }
}

/** Equipment that isn't worn. */
class BagTap1 extends BagTap {
  override RefreshShowList(): readonly BagRecord[] {
    return APP.DATA.EquipmentBag.Array.sort(APP.Helper.BagHelper.EquipQualitySort);
  }

  override ShowDetail(_root: Node, unit: BagUnit): void {
    APP.BIZ.Additive('BIZEquipCompare', unit.data as Equipment);
  }
}

/** All other items that the table shows in the bag (`showBag`). */
class BagTap2 extends BagTap {
  override RefreshShowList(): readonly BagRecord[] {
    return APP.DATA.ItemBag.Array.filter(({ num, cfg }) => num > 0 && cfg.showBag !== 0).sort(
      APP.Helper.BagHelper.CommonQualitySort,
    );
  }

  override ShowDetail(_root: Node, unit: BagUnit): void {
    const { id, num } = unit.data!;
    ShowItemDetail(id, num, true, true);
  }
}

registerController('BagTap0', BagTap0);
registerController('BagTap1', BagTap1);
registerController('BagTap2', BagTap2);
