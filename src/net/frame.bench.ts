/*
 * Times how long it takes to encode, sign and frame one battle hit, by calling `hit` in rounds for
 * half a second and holding the average of the fastest round against a limit.
 */
import type { BenchRow } from '../../tools/bench/row.ts';
import { encodeC2S_AttackAnimal, encodeID, numberToLong } from '../codec/index.ts';
import { writeRequest } from './frame.ts';

/** A battle sends up to 15,000 such messages a second. */
const LONGEST = 10;
/** Bytes of a frame that holds the whole event: 60 of them are its header. */
const WHOLE = 100;

function hit(frame: number): Uint8Array {
  const damage = {
    type: 1,
    totalCollisionCount: 1,
    damage: numberToLong(-1520),
    unitId: numberToLong(300009),
    animalPosX: 120,
    animalPosY: -33,
    bulletId: numberToLong(200017),
    bulletPosX: 118,
    bulletPosY: -31,
    frame,
  };
  const body = encodeC2S_AttackAnimal({ animalDamageStruArr: [damage] });
  return writeRequest(encodeID.C2S_AttackAnimal, 5001, body, 'abcdefghijkl8561728395');
}

export default async function bench(): Promise<BenchRow[]> {
  const ROUND = 500;
  let best = Infinity;
  const end = performance.now() + 500;
  while (performance.now() < end) {
    const start = performance.now();
    for (let i = 0; i < ROUND; i++) hit(i);
    // Taking the minimum drops rounds slowed by warm-up or garbage collection. Milliseconds times
    // 1000, divided by 500 calls, give microseconds per call.
    best = Math.min(best, ((performance.now() - start) * 1000) / ROUND);
  }
  // A frame that lost its event would be quick to write, so the length has to pass as well as the
  // time.
  const { length } = hit(0);
  return [
    {
      name: `net: encode, sign and frame a battle event of ${length} bytes`,
      value: `${best.toFixed(1)} µs (at most ${LONGEST})`,
      pass: length > WHOLE && best < LONGEST,
    },
  ];
}
