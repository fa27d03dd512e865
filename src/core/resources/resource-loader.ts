import type { AssetType, AssetTypes } from '../../engine/assets/asset.ts';
import { assetLoader, type ProgressObserver } from './asset-loader.ts';

/** Gives null for what can't be loaded. */
export class ResourceLoader {
  loadRes<T extends AssetType = 'picture'>(
    path: string,
    type?: T,
    progress?: ProgressObserver | null,
    bundle?: string,
  ): Promise<AssetTypes[T] | null> {
    return assetLoader.loadRes(path, type, progress, bundle).catch(() => null);
  }
}

export const resourceLoader = new ResourceLoader();
