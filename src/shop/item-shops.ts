// Numbers of the item shops on the shop screen.
export const COIN_SHOP = 1;
export const MATERIAL_SHOP = 2;
