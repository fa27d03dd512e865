import { APP, ResTablesConfig, type RowOf } from '../ui/index.ts';

export type Partner = RowOf<'TablePet'>;

/** A partner's quality; the initial one if the player doesn't own it. */
export function qualityOf({ itemId }: Partner): { qu: number; quLv: number } {
  const quality = ResTablesConfig.Ins.getItemData(itemId)?.quality ?? 0;
  return APP.DATA.PetData.GetPetQuality(itemId) ?? { qu: quality, quLv: 0 };
}

/** Shards needed to make a partner; undefined if it can't be made from shards. */
export function shardsFor({ spItemId }: Partner): number | undefined {
  return ResTablesConfig.Ins.getItemData(spItemId)?.compose_effect[1];
}
