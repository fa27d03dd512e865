/*
 * Turns a path and a bundle name into an address of the form "bundle:path" and hands it to the
 * engine's `assets`, which does the loading. Two small adapters translate the engine's counts of
 * finished and total steps into the observer or percentage function that the caller passed. A
 * remote zipped bundle takes two stages: a download through `Platform.platform`, then an ordinary
 * bundle load.
 */
import type { AssetType, AssetTypes, Sound } from '../../engine/assets/asset.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Bundle } from '../../engine/assets/bundle.ts';
import { Platform } from '../platform/platform.ts';
import { Bundle_Name } from './bundle-name.ts';

export interface ProgressObserver {
  /**
   * `item` stays undefined for loads started here, since `stepCallback` passes on the two counts
   * alone.
   */
  onProgress?(finished: number, total: number, item?: unknown): void;
}

type Percent = (percent: number) => void;
type Observer = ProgressObserver | null;

/** Loads assets by path and bundle name. Rejects if an asset can't be loaded; `ResourceLoader` returns null instead. */
export class AssetLoader {
  async loadRes<T extends AssetType = 'picture'>(
    path: string,
    type: T = 'picture' as T,
    progress?: Observer,
    bundle: string = Bundle_Name.RESOURCES,
  ): Promise<AssetTypes[T]> {
    // Uses the list version with a single path because it reports progress, which
    // `loadResInBundle` has no parameter for.
    const [asset] = await this.loadResArray([path], progress, bundle, type);
    return asset!;
  }

  loadResDir<T extends AssetType = 'picture'>(
    folder: string,
    type: T = 'picture' as T,
    progress?: Observer,
    bundle: string = Bundle_Name.RESOURCES,
  ): Promise<AssetTypes[T][]> {
    return assets.loadFolder(`${bundle}:${folder}`, type, stepCallback(progress));
  }

  /** Resolves to the assets in the order of `paths`. */
  loadResArray<T extends AssetType>(
    paths: readonly string[],
    progress?: Observer,
    bundle: string = Bundle_Name.RESOURCES,
    type?: T,
  ): Promise<AssetTypes[T][]> {
    const addresses = paths.map((path) => addressOf(path, bundle));
    return assets.loadAll(addresses, type, stepCallback(progress));
  }

  loadResInBundle<T extends AssetType>(path: string, type: T, bundle: string): Promise<AssetTypes[T]> {
    return assets.load(addressOf(path, bundle), type);
  }

  loadAudioClip(path: string, bundle: string = Bundle_Name.RESOURCES): Promise<Sound> {
    return this.loadResInBundle(path, 'sound', bundle);
  }

  loadBundle(name: string, progress?: Percent): Promise<Bundle> {
    return assets.loadBundle(name, percentCallback(progress));
  }

  /**
   * Pass the same path and bundle as for loading, since the address is built from them in the same
   * way. A null bundle releases nothing.
   */
  releasePrefab(path: string, bundle: string | null = Bundle_Name.RESOURCES): void {
    if (bundle) assets.release(addressOf(path, bundle), 'prefab');
  }

  // --- Remote files

  loadRemoteAudioClip(url: string): Promise<Sound> {
    return assets.loadRemote(url) as Promise<Sound>;
  }

  /** Downloads and opens a zipped bundle. `progress` is called with `true` during the download, then with `false`. */
  async loadRemoteZipBundle(
    url: string,
    directory = 'remote/resources',
    subFolder = '',
    keySuffix = '_A',
    bundle: string = Bundle_Name.RESOURCES,
    progress?: (percent: number, isDownload: boolean) => void,
  ): Promise<void> {
    const { platform } = Platform;
    const download: Percent = (percent) => progress?.(percent, true);
    await platform.downloadZipAndUnzip(url, directory, download, subFolder, keySuffix);
    // Ends the first stage at 100 even if the platform reported no progress. The bundle is loaded
    // only now, because its files must have arrived first.
    download(100);
    await this.loadBundle(platform.getLocalDirPathByUrl(url, bundle), (percent) =>
      progress?.(percent, false),
    );
    // Likewise closes the second stage at 100 if the bundle load reported no steps.
    progress?.(100, false);
  }
}

export const assetLoader = new AssetLoader();

/** Some callers append "/spriteFrame" to a picture's path. */
function addressOf(path: string, bundle: string): string {
  // "icons/a/spriteFrame" in `ui` gives "ui:icons/a". The text is cut only at the end of the path.
  return `${bundle}:${path.replace(/\/spriteFrame$/, '')}`;
}

/**
 * Returns a function even without an observer, so the engine can call it regardless; the optional
 * calls then do nothing.
 */
function stepCallback(progress?: Observer) {
  return (done: number, all: number) => progress?.onProgress?.(done, all);
}

function percentCallback(progress?: Percent) {
  // No finished steps give 0, which also avoids dividing 0 by 0 for an empty total. 3 of 4 give
  // 75, and a count above the total is capped at 100.
  return (done: number, all: number) => progress?.(done ? Math.min(100, (100 * done) / all) : 0);
}
