/** Parts that a finished machine gives, besides the goods in its row of `PartsFactoryConfig`. */
export const PARTS_OF_A_MACHINE = 5;
