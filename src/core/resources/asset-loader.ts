import type { AssetType, AssetTypes, Picture, Prefab, Sound } from '../../engine/assets/asset.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Bundle } from '../../engine/assets/bundle.ts';
import { Platform } from '../platform/platform.ts';
import { Bundle_Name } from './bundle-name.ts';

export interface ProgressObserver {
  onProgress?(finished: number, total: number, item?: unknown): void;
}

type Percent = (percent: number) => void;
type Observer = ProgressObserver | null;

/** Loads by path and bundle. Whoever asked for what can't be loaded gets the error, and tells of it. */
export class AssetLoader {
  async loadRes<T extends AssetType = 'picture'>(
    path: string,
    type: T = 'picture' as T,
    progress?: Observer,
    bundle: string = Bundle_Name.RESOURCES,
  ): Promise<AssetTypes[T]> {
    const [asset] = await this.loadResArray([path], progress, bundle, type);
    return asset!;
  }

  loadResDir<T extends AssetType = 'picture'>(
    folder: string,
    type: T = 'picture' as T,
    progress?: Observer,
    bundle: string = Bundle_Name.RESOURCES,
  ): Promise<AssetTypes[T][]> {
    return assets.loadFolder(`${bundle}:${folder}`, type, stepsOf(progress));
  }

  /** In the order of the paths. */
  loadResArray<T extends AssetType>(
    paths: readonly string[],
    progress?: Observer,
    bundle: string = Bundle_Name.RESOURCES,
    type?: T,
  ): Promise<AssetTypes[T][]> {
    const addresses = paths.map((path) => addressOf(path, bundle));
    return assets.loadAll(addresses, type, stepsOf(progress));
  }

  loadResPrefab(path: string, progress?: Observer): Promise<Prefab> {
    return this.loadRes(path, 'prefab', progress);
  }

  loadResInBundle<T extends AssetType>(path: string, type: T, bundle: string): Promise<AssetTypes[T]> {
    return assets.load(addressOf(path, bundle), type);
  }

  loadAudioClip(path: string, bundle: string = Bundle_Name.RESOURCES): Promise<Sound> {
    return this.loadResInBundle(path, 'sound', bundle);
  }

  loadBundle(name: string, progress?: Percent): Promise<Bundle> {
    return assets.loadBundle(name, percentOf(progress));
  }

  releasePrefab(path: string, bundle: string | null = Bundle_Name.RESOURCES): void {
    if (bundle) assets.release(addressOf(path, bundle), 'prefab');
  }

  // --- From elsewhere

  /** An address without an ending means a ".json". */
  async loadRemoteJson(url: string): Promise<unknown> {
    const isWhole = /\.\w+$/.test(url.slice(url.lastIndexOf('/')));
    const asset = await assets.loadRemote(isWhole ? url : `${url}.json`);
    return asset.type === 'json' ? asset.json : asset;
  }

  loadRemoteTexture(url: string): Promise<Picture> {
    return assets.loadRemote(url) as Promise<Picture>;
  }

  loadRemoteAudioClip(url: string): Promise<Sound> {
    return assets.loadRemote(url) as Promise<Sound>;
  }

  /** A path in the given bundle, "bundle://path.ending", or a file from elsewhere. */
  async loadResAsset(
    path: string,
    type: AssetType,
    bundle: string = Bundle_Name.RESOURCES,
  ): Promise<AssetTypes[AssetType]> {
    if (/^(https?:\/\/|\/)/.test(path)) return assets.loadRemote(path);
    const [, named, inner] = /^(.+?):\/\/(.+)$/.exec(path) ?? [];
    if (!named) return this.loadResInBundle(path, type, bundle);
    return this.loadResInBundle(inner!.replace(/\.\w+$/, ''), type, named);
  }

  /** `progress` is told the download first, with `true`, then the files of the bundle. */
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
    download(100);
    await this.loadBundle(platform.getLocalDirPathByUrl(url, bundle), (percent) =>
      progress?.(percent, false),
    );
    progress?.(100, false);
  }
}

export const assetLoader = new AssetLoader();

/** Some callers name the frame in a picture's file: here the picture is that frame. */
function addressOf(path: string, bundle: string): string {
  return `${bundle}:${path.replace(/\/spriteFrame$/, '')}`;
}

function stepsOf(progress?: Observer) {
  return (done: number, all: number) => progress?.onProgress?.(done, all);
}

function percentOf(progress?: Percent) {
  return (done: number, all: number) => progress?.(done ? Math.min(100, (100 * done) / all) : 0);
}
