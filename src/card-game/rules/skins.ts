import { SkinConfig } from '../tables/goods.ts';

/** The card to which a skin belongs. Any other id is returned as it is. */
export const GetOriginID = (id: number): number => SkinConfig.Get(id)?.GirlID ?? id;
