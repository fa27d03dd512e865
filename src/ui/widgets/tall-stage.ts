/*
 * Loads and shows a background under the same path, and does neither where `tallness` is 0.
 */
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import { inTime } from '../loading/in-time.ts';
import { tallness } from './tall-place.ts';

const pathOf = (name: string) => `tall/${name}`;

/** Loads a background that only tall phones show, before the screen opens. */
export async function loadTallStage(name: string): Promise<void> {
  if (tallness()) await inTime(() => assetLoader.loadRes(pathOf(name), 'picture', null, Bundle_Name.UI));
}

/**
 * Leaves the sprite untouched on short screens. The height is read again here, so the answer may
 * differ from that at loading time.
 */
export function showTallStage(name: string, sprite: Sprite): void {
  if (tallness()) resourceManager.putSprite$(pathOf(name), sprite, Bundle_Name.UI);
}
