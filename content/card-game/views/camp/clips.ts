/*
 * Builds one looping clip of six seconds from pairs of time and value. Small helpers make the
 * tracks for flames, smoke and sleepers, shifted by a start time so they don't move in step.
 * Movements end where they began or while invisible, which hides the jump when the loop restarts.
 */
import { assetTable } from '../../../asset-table.ts';
import { track } from '../kit/index.ts';

const FIRE = -27;
const SMOKE = 105;

/** Animates a sleeper: the sleeping bag rises and falls, and a "zzz" rises from it. */
const asleep = (number: number, start: number) => {
  // Wraps a time into the six seconds. The fade lasts 1.6 more, so the latest start used, 3.6,
  // ends at 5.2.
  const at = (time: number) => (start + time) % 6;
  // Odd sleepers start breathed in at 1.035, even ones at 1. Five keys make the first and last
  // equal.
  const breath = [0, 1.5, 3, 4.5, 6].map((time, i): [number, number] => [time, (i + number) % 2 ? 1.035 : 1]);
  return [
    track(`sleeper${number}/bag`, 'scaleY', ...breath),
    track(`sleeper${number}/zzz`, 'opacity', [0, 0], [at(0), 0], [at(0) + 0.5, 255], [at(0) + 1.6, 0]),
    track(`sleeper${number}/zzz`, 'y', [0, 40], [at(0), 40], [at(0) + 1.6, 92]),
  ];
};

/**
 * A start above 3.2 would run past the clip's end. Starts 0 and 3 end at 2.8 and 5.8.
 */
const puff = (name: string, start: number) => [
  track(name, 'y', [start, SMOKE - 20], [start + 2.8, SMOKE + 170]),
  track(name, 'opacity', [0, 0], [start, 0], [start + 0.5, 200], [start + 2.8, 0]),
  track(name, 'scaleX', [start, 0.5], [start + 2.8, 1.5]),
  track(name, 'scaleY', [start, 0.5], [start + 2.8, 1.5]),
];

const flicker = Array.from({ length: 13 }, (_, i): [number, number] => [i / 2, i % 2 ? 1.12 : 0.94]);
/**
 * Two quarter-second keys at one value, then two at its opposite. Starting from 255 and 0, the two
 * flames take turns.
 */
const swap = (first: number) =>
  Array.from({ length: 25 }, (_, i): [number, number] => [i / 4, i % 4 < 2 ? first : 255 - first]);

/** The camp at night: fire, smoke and sleepers. */
export const clips = assetTable('card-game', 'clip', {
  'camp/night': {
    length: 6,
    loop: true,
    tracks: [
      track('flame1', 'scaleY', ...flicker),
      track('flame2', 'scaleY', ...flicker),
      track('flame1', 'opacity', ...swap(255)),
      track('flame2', 'opacity', ...swap(0)),
      track('flame1', 'y', [0, FIRE], [6, FIRE]),
      ...puff('smoke1', 0),
      ...puff('smoke2', 3),
      ...asleep(1, 0),
      ...asleep(2, 1.2),
      ...asleep(3, 2.4),
      ...asleep(4, 3.6),
    ],
  },
});
