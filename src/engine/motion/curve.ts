export type Keys = readonly (readonly [time: number, value: number])[];

/** Keys with their precomputed slopes, for fast interpolation. */
export interface Curve {
  times: readonly number[];
  values: readonly number[];
  slopes: readonly number[];
}

/**
 * Builds a smooth curve through the keys that never overshoots them: it is level at each minimum and maximum. If the
 * last value equals the first, the curve also repeats smoothly.
 */
export function curveOf(keys: Keys): Curve {
  const times = keys.map(([time]) => time);
  const values = keys.map(([, value]) => value);
  const last = keys.length - 1;
  const rises = values.slice(1).map((value, i) => {
    const seconds = times[i + 1]! - times[i]!;
    return seconds > 0 ? (value - values[i]!) / seconds : 0;
  });
  const isRound = last > 0 && values[0] === values[last];
  const slopes = values.map((_, i) => {
    const before = rises[i - 1] ?? (isRound ? rises[last - 1]! : rises[0]);
    const after = rises[i] ?? (isRound ? rises[0]! : rises[last - 1]);
    if (!before || !after || before * after < 0) return 0;
    return (2 * before * after) / (before + after);
  });
  return { times, values, slopes };
}

/** The value at a time. Before the first key and after the last one, it is constant. */
export function valueAt({ times, values, slopes }: Curve, time: number): number {
  let next = 0;
  while (next < times.length && times[next]! <= time) next++;
  if (next === 0) return values[0] ?? 0;
  const from = next - 1;
  if (next === times.length) return values[from]!;
  const seconds = times[next]! - times[from]!;
  const t = (time - times[from]!) / seconds;
  const rest = 1 - t;
  return (
    values[from]! * (1 + 2 * t) * rest * rest +
    slopes[from]! * seconds * t * rest * rest +
    values[next]! * t * t * (3 - 2 * t) -
    slopes[next]! * seconds * t * t * rest
  );
}
