/*
 * Turns battle frames into a clock text; a begun second is dropped, and minutes may pass 59.
 */
import { MyTS } from '../core/my-ts.ts';

/** Battle frames as minutes and seconds: "02:05". */
export function getTimeStrByFrame(frames: number): string {
  const seconds = Math.floor(frames / MyTS.normalFrame);
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');
