/** Colour of the evening sky's upper edge. The display shows it before the first frame and beside a notch. */
export const EVENING = 0x1b1840;
