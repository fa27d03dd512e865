/** The sky's upper colour: what the display shows before the first picture, and around a notch. */
export const EVENING = 0x1b1840;
