import { SkinConfig } from '../tables/goods.ts';

/** The card that a skin belongs to; anything else belongs to itself. */
export const GetOriginID = (id: number): number => SkinConfig.Get(id)?.GirlID ?? id;
