// The factory's prices, chances and events are decided in `server/card-game/refuge/factory.ts`, its steps are in
// `content/card-game/tables/modes/factory.ts`. It has no daily limit.

/** Parts that a finished machine gives, besides the goods in its row of `PartsFactoryConfig`. */
export const PARTS_OF_A_MACHINE = 5;

/** Price of an item at the factory's early market: half of its ordinary `price`. */
export const marketPrice = (price: number): number => Math.ceil(price / 2);
