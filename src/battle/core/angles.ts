/** Browsers and Node differ in the last digits of angles, but must fight the same battle: so much finer is left away. */
const FINEST = 2 ** -30;

// Zero may come with a minus, which messages would keep.
const cut = (value: number): number => Math.round(value / FINEST) * FINEST + 0;

export const sin = (radian: number): number => cut(Math.sin(radian));
export const cos = (radian: number): number => cut(Math.cos(radian));
export const atan2 = (y: number, x: number): number => cut(Math.atan2(y, x));
