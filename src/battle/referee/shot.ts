import type { Animal } from '../enemies/animal.ts';

/** What lets a shot off, and where. */
export interface Shot {
  // For the server
  triggerType: string;
  triggerValue: number;
  triggerContent: string;
  /** The first of its attack. */
  isFirst: boolean;
  isSilent?: boolean;
  /** Where skills start that start neither at their shooter nor at its target. */
  x: number;
  y: number;
  /** The enemy whose hit has let it off. */
  hitAnimal: Animal | null;
}

/** Of several bullets, one is heard and counts for its shooter. */
export const besides = (shot: Shot): Shot => ({ ...shot, isFirst: false, isSilent: true });
