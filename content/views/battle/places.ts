import { FILL } from '../kit/index.ts';

/** What the head takes of the screen's upper end: beyond it lies the field. */
const HEAD = 142;

/** Holds the battle's view. */
export const BELOW_HEAD = { ...FILL, top: HEAD };

/** In the battle's view, for what covers all of the screen. */
export const WHOLE_SCREEN = { width: 750, height: 1334, hold: { ...FILL, top: -HEAD } };
