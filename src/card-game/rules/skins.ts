import { SkinConfig } from '../tables/goods.ts';

// Prices of skins are in `content/card-game/tables/skins.ts`, reductions are decided in
// `server/card-game/shops/skins.ts`. Skins change only the looks of a card, and stay for ever. Putting them on is free.

/** The card to which a skin belongs. Any other id is returned as it is. */
export const GetOriginID = (id: number): number => SkinConfig.Get(id)?.GirlID ?? id;
