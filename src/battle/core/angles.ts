/**
 * Results are rounded to this step. Browsers and Node differ in the last digits of angles, but must compute the same
 * battle.
 */
const STEP = 2 ** -30;

// `+ 0` turns -0 into 0: messages would keep the sign.
const cut = (value: number): number => Math.round(value / STEP) * STEP + 0;

export const sin = (radian: number): number => cut(Math.sin(radian));
export const cos = (radian: number): number => cut(Math.cos(radian));
export const atan2 = (y: number, x: number): number => cut(Math.atan2(y, x));
