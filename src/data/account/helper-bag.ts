/** Sort orders of the bag's lists: highest quality first. */
export class Helper_Bag {
  /** For items, gems and runes, which have the quality of their table row. */
  readonly CommonQualitySort = (a: HasRow, b: HasRow) => b.cfg.quality - a.cfg.quality;
  /** For equipment, whose quality can be raised. */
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
