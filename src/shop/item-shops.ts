// The item shops of the shop screen, by their numbers.
export const COIN_SHOP = 1;
export const MATERIAL_SHOP = 2;
