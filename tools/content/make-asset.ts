import type { Tone } from '../../content/sounds/tone.ts';
import { drawPage } from './draw-page.ts';
import { renderSound } from './sound.ts';

/** All that a worker thread needs to know to make a file. */
export type Recipe =
  { type: 'page'; svg: string; isSoft: boolean } | { type: 'sound'; path: string; tone: Tone };

export function makeAsset(recipe: Recipe): Promise<Uint8Array> {
  return recipe.type === 'page' ? drawPage(recipe.svg, recipe.isSoft) : renderSound(recipe.path, recipe.tone);
}
