/*
 * Feeds generated sine tones to `loudnessOf` and compares the results as shares of a one-second
 * tone of 1000 hertz.
 */
import { expect, test } from 'vitest';
import { loudnessOf } from './loudness.ts';

const RATE = 44100;

function tone(hertz: number, seconds: number, volume = 1): Float32Array {
  return Float32Array.from(
    { length: seconds * RATE },
    (_, i) => volume * Math.sin((2 * Math.PI * hertz * i) / RATE),
  );
}

test('measures the loudest moment, as heard from a phone', () => {
  const usual = loudnessOf(tone(1000, 1), RATE);
  const share = (samples: Float32Array) => loudnessOf(samples, RATE) / usual;
  // Phone speakers play no bass, and a short tick sounds softer than a tone.
  expect(share(tone(80, 1))).toBeLessThan(0.1);
  expect(share(tone(3000, 1))).toBeGreaterThan(1.1);
  // 0.05 seconds fill a quarter of the 0.2 second window, and the root of a quarter of the energy
  // is a half.
  expect(share(tone(1000, 0.05))).toBeCloseTo(0.5, 1);
  expect(share(Float32Array.of(...tone(1000, 0.2), ...tone(1000, 1, 0.1)))).toBeCloseTo(1, 1);
});
