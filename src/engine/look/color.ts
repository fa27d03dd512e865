/** 0xRRGGBB. Transparency is set with the node's opacity. */
export type Color = number;

export const WHITE: Color = 0xffffff;
