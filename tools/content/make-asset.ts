import type { Tone } from '../../content/sounds/tone.ts';
import { drawPage, type PageKind } from './draw-page.ts';
import { renderSound } from './sound.ts';

/** A texture page or sound to make, as worker processes receive it. */
export type Recipe =
  { type: 'page'; svg: string; kind: PageKind } | { type: 'sound'; path: string; tone: Tone };

export function makeAsset(recipe: Recipe): Promise<Uint8Array> {
  return recipe.type === 'page' ? drawPage(recipe.svg, recipe.kind) : renderSound(recipe.path, recipe.tone);
}
