import { APP, ResTablesConfig, type RowOf } from '../ui/index.ts';

export type Partner = RowOf<'TablePet'>;

/** Of whoever isn't owned yet: the quality that everybody begins with. */
export function qualityOf({ itemId }: Partner): { qu: number; quLv: number } {
  const quality = ResTablesConfig.Ins.getItemData(itemId)?.quality ?? 0;
  return APP.DATA.PetData.GetPetQuality(itemId) ?? { qu: quality, quLv: 0 };
}

/** How many shards make a partner; none for whoever can't be had by them. */
export function shardsFor({ spItemId }: Partner): number | undefined {
  return ResTablesConfig.Ins.getItemData(spItemId)?.compose_effect[1];
}
