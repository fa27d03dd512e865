/** Seconds over which the ear sums up a sound's energy. */
const WINDOW_SECONDS = 0.2;
/** Hertz below which phone speakers are silent. */
const LOWEST_HERTZ = 300;
/** Hertz above which the ear is more sensitive, by the share `SENSITIVITY`. */
const SENSITIVE_HERTZ = 1500;
const SENSITIVITY = 0.6;

/** Perceived loudness on a phone speaker: the root mean square of the loudest moment, after both corrections. */
export function loudnessOf(samples: Float32Array, rate: number): number {
  const played = highPass(highPass(samples, LOWEST_HERTZ, rate), LOWEST_HERTZ, rate);
  const bright = highPass(played, SENSITIVE_HERTZ, rate);
  const heard = played.map((value, i) => value + SENSITIVITY * bright[i]!);
  const moment = Math.round(WINDOW_SECONDS * rate);
  let energy = 0;
  let most = 0;
  heard.forEach((value, i) => {
    energy += value ** 2 - (heard[i - moment] ?? 0) ** 2;
    most = Math.max(most, energy);
  });
  return Math.sqrt(most / moment);
}

function highPass(samples: Float32Array, hertz: number, rate: number): Float32Array {
  const kept = 1 / (1 + (2 * Math.PI * hertz) / rate);
  let value = 0;
  return samples.map((sample, i) => {
    value = kept * (value + sample - (samples[i - 1] ?? 0));
    return value;
  });
}
