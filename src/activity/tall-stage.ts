/*
 * Provides the extra background of tall screens in two steps: one function loads the picture
 * ahead, the other puts it on a sprite. Where `tallness()` is 0, both do nothing.
 */
import { assetLoader } from '../core/resources/asset-loader.ts';
import { Bundle_Name } from '../core/resources/bundle-name.ts';
import { inTime, resourceManager, type Sprite, tallness } from '../ui/index.ts';

const pathOf = (name: string) => `tall/${name}`;

/** Loads a background that only tall phones show, before the screen opens. */
export async function loadTallStage(name: string): Promise<void> {
  if (tallness()) await inTime(() => assetLoader.loadRes(pathOf(name), 'picture', null, Bundle_Name.UI));
}

export function showTallStage(name: string, sprite: Sprite): void {
  if (tallness()) resourceManager.putSprite$(pathOf(name), sprite, Bundle_Name.UI);
}
