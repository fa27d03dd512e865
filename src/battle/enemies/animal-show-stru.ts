import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';

/** From the middle to the side of where enemies may come. */
export const halfWidth = () => MyTS.rootWidth / 2 - MyTS.animalInitGapX;

/** When, and for a line also where, the enemies of one entry come. */
export interface AnimalShowStru {
  getAnimalFrame(index: number): number;
  /** Undefined: anywhere. */
  getAnimalPosX(index: number): number | undefined;
}

/** Each for itself, at any time of the wave. */
export function scattered(startFrame: number, endFrame: number): AnimalShowStru {
  return {
    getAnimalFrame: () => startFrame + fightRandom.index(endFrame - startFrame + 1),
    getAnimalPosX: () => undefined,
  };
}

/** All in one frame. */
export function together(from: number, to: number): AnimalShowStru {
  const showFrame = Math.floor(from + (to - from) * fightRandom.next());
  return { getAnimalFrame: () => showFrame, getAnimalPosX: () => undefined };
}

/** One after the other, along a line from side to side; the sides are -1 and 1. */
export function inLine(
  counts: number,
  from: number,
  to: number,
  fromSide: number,
  toSide: number,
): AnimalShowStru {
  const steps = Math.max(1, counts - 1);
  const startX = halfWidth() * fromSide;
  const gapX = (halfWidth() * toSide - startX) / steps;
  const gapFrame = (to - from) / steps;
  return {
    getAnimalFrame: (index) => Math.floor(from + index * gapFrame),
    getAnimalPosX: (index) => startX + index * gapX,
  };
}
