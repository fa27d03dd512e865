/** Colour of the evening sky's upper edge. The display shows it before the first frame and beside a notch. */
export const SKY_COLOR = 0x1b1840;
