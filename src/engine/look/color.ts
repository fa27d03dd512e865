/** 0xRRGGBB. How far a thing shows through is its node's opacity. */
export type Color = number;

export const WHITE: Color = 0xffffff;
