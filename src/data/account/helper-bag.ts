/** The orders of the bag's lists: the best first, and equals as they were. */
export class Helper_Bag {
  /** For items, gems and runes: by the item's quality. */
  readonly CommonQualitySort = (a: HasRow, b: HasRow) => b.cfg.quality - a.cfg.quality;
  /** For equipment: by the piece's own quality, which grows. */
  readonly EquipQualitySort = (a: HasQuality, b: HasQuality) => b.quality - a.quality;
}

interface HasQuality {
  quality: number;
}

interface HasRow {
  cfg: HasQuality;
}

declare module '../../core/app.ts' {
  interface Helpers {
    BagHelper: Helper_Bag;
  }
}
