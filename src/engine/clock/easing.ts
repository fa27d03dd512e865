/** Maps the share of time passed to the share of the change done. Some functions overshoot 0 or 1. */
export type EasingFunction = (share: number) => number;

const OVERSHOOT = 1.70158;
const FULL_CIRCLE = 2 * Math.PI;

/** The "In" form of each easing family. "Out" is the same in reverse, "InOut" one half of each. */
const easeIn = {
  sine: (t) => 1 - Math.cos((t * FULL_CIRCLE) / 4),
  quad: (t) => t ** 2,
  cubic: (t) => t ** 3,
  quart: (t) => t ** 4,
  quint: (t) => t ** 5,
  expo: (t) => (t === 0 ? 0 : 2 ** (10 * t - 10)),
  circ: (t) => 1 - Math.sqrt(1 - t * t),
  back: (t) => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT),
  elastic: (t) =>
    t === 0 || t === 1 ? t : -(2 ** (10 * t - 10)) * Math.sin(((t * 10 - 10.75) * FULL_CIRCLE) / 3),
  bounce: (t) => 1 - bounceOut(1 - t),
} satisfies Record<string, EasingFunction>;

/** Falls to the target, then bounces three times with decreasing height. */
function bounceOut(t: number): number {
  if (t < 4 / 11) return 7.5625 * t * t;
  if (t < 8 / 11) return 7.5625 * (t - 6 / 11) ** 2 + 0.75;
  if (t < 10 / 11) return 7.5625 * (t - 9 / 11) ** 2 + 0.9375;
  return 7.5625 * (t - 10.5 / 11) ** 2 + 0.984375;
}

type Family = keyof typeof easeIn;
export type EasingName = 'linear' | `${Family}${'In' | 'Out' | 'InOut'}`;

export const easings = { linear: (t) => t } as Record<EasingName, EasingFunction>;
for (const [family, start] of Object.entries(easeIn) as [Family, EasingFunction][]) {
  easings[`${family}In`] = start;
  easings[`${family}Out`] = (t) => 1 - start(1 - t);
  easings[`${family}InOut`] = (t) => (t < 0.5 ? start(2 * t) / 2 : 1 - start(2 - 2 * t) / 2);
}
