/*
 * Lets a load fail without a rejection, so that `ResourceManager` can test for null before it uses
 * a picture, prefab or figure. `ResLoadBase` calls `assetLoader` directly, so there a failed load
 * rejects.
 */
import type { AssetType, AssetTypes } from '../../engine/assets/asset.ts';
import { assetLoader, type ProgressObserver } from './asset-loader.ts';

/** Like `assetLoader`, but logs errors and resolves to null. */
export class ResourceLoader {
  loadRes<T extends AssetType = 'picture'>(
    path: string,
    type?: T,
    progress?: ProgressObserver | null,
    bundle?: string,
  ): Promise<AssetTypes[T] | null> {
    return assetLoader.loadRes(path, type, progress, bundle).catch((error) => {
      console.error(error);
      return null;
    });
  }
}

export const resourceLoader = new ResourceLoader();
