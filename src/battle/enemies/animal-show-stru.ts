import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';

/** Half the width of the field in which enemies may appear. */
export const halfWidth = () => MyTS.rootWidth / 2 - MyTS.animalInitGapX;

/**
 * When each enemy of a wave's entry appears, and for a line also where. Times and places of each wave:
 * `content/tables/battle/stages/waves.ts`.
 */
export interface AnimalShowStru {
  getAnimalFrame(index: number): number;
  /** Undefined: a random place. */
  getAnimalPosX(index: number): number | undefined;
}

/** Each enemy at its own random time during the wave. */
export function scattered(startFrame: number, endFrame: number): AnimalShowStru {
  return {
    getAnimalFrame: () => startFrame + fightRandom.index(endFrame - startFrame + 1),
    getAnimalPosX: () => undefined,
  };
}

/** All enemies in the same frame, at a random time between the two. */
export function together(from: number, to: number): AnimalShowStru {
  const showFrame = Math.floor(from + (to - from) * fightRandom.next());
  return { getAnimalFrame: () => showFrame, getAnimalPosX: () => undefined };
}

/** One enemy after the other, along a line from `fromSide` to `toSide`: -1 is the left side, 1 the right. */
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
