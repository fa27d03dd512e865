import type { Animal } from '../enemies/animal.ts';

/** Why a shot is fired, and where it starts. */
export interface Shot {
  // The reason, for the server
  triggerType: string;
  triggerValue: number;
  triggerContent: string;
  /** The first shot of an attack. */
  isFirst: boolean;
  isSilent?: boolean;
  /** Start point for skills whose `bulletPosition` is 4. */
  x: number;
  y: number;
  /** The enemy whose hit has released the shot. */
  hitAnimal: Animal | null;
}

/** For all bullets of a shot but the first: they are silent, and the shooter doesn't count them as an attack. */
export const furtherBullet = (shot: Shot): Shot => ({ ...shot, isFirst: false, isSilent: true });
