import { platform } from '../platform/services.ts';
import type { Asset, AssetType, AssetTypes, Picture } from './asset.ts';
import { Bundle } from './bundle.ts';
import type { BundleIndex } from './bundle-index.ts';
import { dropPendingLoads, resolveInOrder } from './load-queue.ts';
import { type PartialAsset, resolveReferences } from './partial-asset.ts';
import { fetchRemote } from './remote.ts';

export type LoadProgress = (done: number, all: number) => void;

/**
 * Loads and caches assets by address, "bundle:path"; their bundles open automatically:
 *
 *     const view = await assets.load('ui:shop/UIShop', 'prefab');
 *
 * Loads resolve between two frames, in the order in which they were requested, so that a battle runs the same on
 * every device. Sounds and remote files resolve as soon as they arrive, because no game logic depends on them.
 */
export class Assets {
  private readonly bundles = new Map<string, Bundle | Promise<Bundle>>();

  /** `folder` is the bundle's name, or the URL of a bundle that is stored elsewhere. */
  loadBundle(folder: string, progress?: LoadProgress): Promise<Bundle> {
    return resolveInOrder(this.openBundle(folder), (bundle) => {
      progress?.(1, 1);
      return bundle;
    });
  }

  load<T extends AssetType>(address: string, type?: T): Promise<AssetTypes[T]> {
    return resolveInOrder(this.loadAssets<T>([address], type), ([asset]) => asset!, type !== 'sound');
  }

  /** Resolves to the assets in the order of `addresses`. */
  loadAll<T extends AssetType>(
    addresses: readonly string[],
    type?: T,
    progress?: LoadProgress,
  ): Promise<AssetTypes[T][]> {
    return resolveInOrder(
      this.loadAssets(addresses, type, progress),
      reportLastStep(progress),
      type !== 'sound',
    );
  }

  /** Loads all assets below a folder such as "config:table", in the bundle's order. */
  loadFolder<T extends AssetType>(
    folder: string,
    type?: T,
    progress?: LoadProgress,
  ): Promise<AssetTypes[T][]> {
    const [name, path] = splitAddress(folder);
    const work = async () => {
      const bundle = await this.openBundle(name);
      const addresses = bundle.paths(path, type).map((each) => `${name}:${each}`);
      return this.loadAssets(addresses, type, progress);
    };
    return resolveInOrder(work(), reportLastStep(progress), type !== 'sound');
  }

  /** Loads a single file from any URL. Its extension decides the type: JSON, picture or sound. */
  loadRemote(url: string): Promise<Asset> {
    return resolveInOrder(fetchRemote(url), (asset) => asset, false);
  }

  /** Resolves when all loads requested so far have finished or failed, except sounds and remote files. */
  settled(): Promise<void> {
    return resolveInOrder(undefined, () => {});
  }

  /** Whether an open bundle contains the asset, loaded or not. */
  has(address: string, type?: AssetType): boolean {
    const [name, path] = splitAddress(address);
    const bundle = this.bundles.get(name);
    return bundle instanceof Bundle && bundle.has(path, type);
  }

  /** The asset if it is loaded, else null. */
  get<T extends AssetType>(address: string, type?: T): AssetTypes[T] | null {
    const [name, path] = splitAddress(address);
    const bundle = this.bundles.get(name);
    const part = bundle instanceof Bundle ? bundle.loaded(path, type) : null;
    return part?.isResolved ? (part.asset as AssetTypes[T]) : null;
  }

  /** A picture of an open bundle, without loading it: a sprite shows it as soon as its page has loaded. */
  picture(address: string): Picture | null {
    const [name, path] = splitAddress(address);
    const bundle = this.bundles.get(name);
    return bundle instanceof Bundle ? bundle.picture(path) : null;
  }

  /** Drops the asset from the cache, so that the next load fetches it again. Existing references stay valid. */
  release(address: string, type?: AssetType): void {
    const [name, path] = splitAddress(address);
    const bundle = this.bundles.get(name);
    if (bundle instanceof Bundle) bundle.release(path, type);
  }

  /** For tests: closes all bundles and drops pending loads. */
  clear(): void {
    this.bundles.clear();
    dropPendingLoads();
  }

  private openBundle(folder: string): Bundle | Promise<Bundle> {
    const known = this.bundles.get(folder);
    if (known) return known;
    const opening = platform.files.json(`${folder}/index.json`).then(
      (index) => {
        const bundle = new Bundle(folder, index as BundleIndex);
        this.bundles.set(folder, bundle).set(bundle.name, bundle);
        return bundle;
      },
      (error) => {
        this.bundles.delete(folder);
        throw new Error(`bundle "${folder}" can't be opened: ${error.message}`, { cause: error });
      },
    );
    this.bundles.set(folder, opening);
    return opening;
  }

  /**
   * Returns the assets themselves, not a promise, if all are cached: they then resolve in the same frame everywhere.
   */
  private loadAssets<T extends AssetType>(
    addresses: readonly string[],
    type?: T,
    progress?: LoadProgress,
  ): AssetTypes[T][] | Promise<AssetTypes[T][]> {
    const loaded = addresses.map((address) => this.get(address, type));
    if (loaded.every((asset) => asset !== null)) return loaded;
    let done = 0;
    const loads = addresses.map(async (address) => {
      const asset = await resolveReferences(await this.loadPart(address, type), (needed) =>
        this.loadPart(needed),
      );
      if (++done < addresses.length) progress?.(done, addresses.length);
      return asset as AssetTypes[T];
    });
    return Promise.all(loads);
  }

  private async loadPart(address: string, type?: AssetType): Promise<PartialAsset> {
    const [name, path] = splitAddress(address);
    return (await this.openBundle(name)).load(path, type);
  }
}

export const assets = new Assets();

/** Reports the last step of `progress` together with the result. */
function reportLastStep<T>(progress?: LoadProgress): (assets: T[]) => T[] {
  return (assets) => {
    progress?.(assets.length, assets.length);
    return assets;
  };
}

/** Splits at the last colon: a bundle may be named by a URL. */
function splitAddress(address: string): [bundle: string, path: string] {
  const colon = address.lastIndexOf(':');
  return [address.slice(0, colon), address.slice(colon + 1)];
}
