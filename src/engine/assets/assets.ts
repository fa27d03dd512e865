import { platform } from '../platform/services.ts';
import type { Asset, AssetType, AssetTypes, Picture } from './asset.ts';
import { Bundle } from './bundle.ts';
import type { BundleIndex } from './bundle-index.ts';
import { forgetLoads, handOver } from './hand-over.ts';
import { makeWhole, type Piece } from './piece.ts';
import { fetchRemote } from './remote.ts';

export type LoadProgress = (done: number, all: number) => void;

/**
 * Everything that can be loaded, by address: "bundle:path". A bundle that is needed opens by itself. All
 * promises are kept between two frames, in the order in which the loads were asked for. Only sounds and
 * remote files come when they come: they may be long, and nothing that is played depends on them.
 */
export class Assets {
  private readonly bundles = new Map<string, Bundle | Promise<Bundle>>();

  /** By its name, or by the address of its folder for one that lies elsewhere. */
  loadBundle(folder: string, progress?: LoadProgress): Promise<Bundle> {
    return handOver(this.open(folder), (bundle) => {
      progress?.(1, 1);
      return bundle;
    });
  }

  load<T extends AssetType>(address: string, type?: T): Promise<AssetTypes[T]> {
    return handOver(this.bring<T>([address], type), ([asset]) => asset!, type !== 'sound');
  }

  /** In the order of the addresses. */
  loadAll<T extends AssetType>(
    addresses: readonly string[],
    type?: T,
    progress?: LoadProgress,
  ): Promise<AssetTypes[T][]> {
    return handOver(this.bring(addresses, type, progress), allDone(progress), type !== 'sound');
  }

  /** What lies below a folder ("config:table"), in the bundle's order. */
  loadFolder<T extends AssetType>(
    folder: string,
    type?: T,
    progress?: LoadProgress,
  ): Promise<AssetTypes[T][]> {
    const [name, path] = split(folder);
    const work = async () => {
      const bundle = await this.open(name);
      const addresses = bundle.paths(path, type).map((each) => `${name}:${each}`);
      return this.bring(addresses, type, progress);
    };
    return handOver(work(), allDone(progress), type !== 'sound');
  }

  /** A single file from elsewhere by its ending: JSON, picture or sound. */
  loadRemote(url: string): Promise<Asset> {
    return handOver(fetchRemote(url), (asset) => asset, false);
  }

  /** Done when all has come that was asked for so far, or has failed. */
  settled(): Promise<void> {
    return handOver(undefined, () => {});
  }

  /** Whether an open bundle holds it, loaded or not. */
  has(address: string, type?: AssetType): boolean {
    const [name, path] = split(address);
    const bundle = this.bundles.get(name);
    return bundle instanceof Bundle && bundle.has(path, type);
  }

  /** Null unless it is loaded. */
  get<T extends AssetType>(address: string, type?: T): AssetTypes[T] | null {
    const [name, path] = split(address);
    const bundle = this.bundles.get(name);
    const piece = bundle instanceof Bundle ? bundle.loaded(path, type) : null;
    return piece?.isWhole ? (piece.asset as AssetTypes[T]) : null;
  }

  /** Of an open bundle, loaded or not: it shows as soon as it can. */
  picture(address: string): Picture | null {
    const [name, path] = split(address);
    const bundle = this.bundles.get(name);
    return bundle instanceof Bundle ? bundle.picture(path) : null;
  }

  /** The next load fetches it again; whoever still uses it keeps it. */
  release(address: string, type?: AssetType): void {
    const [name, path] = split(address);
    const bundle = this.bundles.get(name);
    if (bundle instanceof Bundle) bundle.release(path, type);
  }

  /** Forgets everything, also what is under way. */
  clear(): void {
    this.bundles.clear();
    forgetLoads();
  }

  private open(folder: string): Bundle | Promise<Bundle> {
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

  /** What is loaded already is there at once: it is handed over in the same frame everywhere. */
  private bring<T extends AssetType>(
    addresses: readonly string[],
    type?: T,
    progress?: LoadProgress,
  ): AssetTypes[T][] | Promise<AssetTypes[T][]> {
    const loaded = addresses.map((address) => this.get(address, type));
    if (loaded.every((asset) => asset !== null)) return loaded;
    let done = 0;
    const loads = addresses.map(async (address) => {
      const asset = await makeWhole(await this.piece(address, type), (needed) => this.piece(needed));
      if (++done < addresses.length) progress?.(done, addresses.length);
      return asset as AssetTypes[T];
    });
    return Promise.all(loads);
  }

  private async piece(address: string, type?: AssetType): Promise<Piece> {
    const [name, path] = split(address);
    return (await this.open(name)).piece(path, type);
  }
}

export const assets = new Assets();

/** The last step of the progress comes with the result. */
function allDone<T>(progress?: LoadProgress): (assets: T[]) => T[] {
  return (assets) => {
    progress?.(assets.length, assets.length);
    return assets;
  };
}

/** The last colon: a bundle may be named by a URL. */
function split(address: string): [bundle: string, path: string] {
  const colon = address.lastIndexOf(':');
  return [address.slice(0, colon), address.slice(colon + 1)];
}
