/*
 * Turns one bundle's index into lookups and loads its assets on demand. A path resolves to an
 * index entry, and that entry object is the key of the built part, so requests with and without a
 * type share one load. Building a part fetches its page, sound or pack through a second cache
 * keyed by file name, then joins the result with data from the index. References to other assets
 * are only collected in the part; `Assets` resolves them afterwards.
 */
import { platform } from '../platform/services.ts';
import type { Asset, AssetType, Picture } from './asset.ts';
import type {
  BundleIndex,
  IndexEntry,
  PackedEntry,
  PackFile,
  PictureEntry,
  SoundEntry,
} from './bundle-index.ts';
import { type PartialAsset, partialAssetOf } from './partial-asset.ts';

/** If several assets share a path, a reference without a type finds the first of these. */
const TYPES_BY_PRIORITY: readonly AssetType[] = ['picture', 'figure', 'clip', 'sound', 'json', 'prefab'];

/** One built bundle. Fetches each of its files once, when it is first needed. */
export class Bundle {
  readonly name: string;
  /**
   * Keyed by type and path, such as "prefab shop/UIShop", so that assets of different types can
   * share a path.
   */
  private readonly entries = new Map<string, IndexEntry>();
  /**
   * Holds the promise while an asset loads and the part itself afterwards.
   */
  private readonly parts = new Map<IndexEntry, PartialAsset | Promise<PartialAsset>>();
  /**
   * Untouched by `release`, so `picture` and a later load give the same object for an entry.
   */
  private readonly pictures = new WeakMap<PictureEntry, Picture>();
  private readonly files = new Map<string, Promise<unknown>>();

  constructor(
    private readonly folder: string,
    private readonly index: BundleIndex,
  ) {
    this.name = index.name;
    for (const entry of index.assets) this.entries.set(`${entry[0]} ${entry[1]}`, entry);
  }

  /** All paths below a folder, or of the whole bundle for "", in the order of the index. */
  paths(folder: string, type?: AssetType): string[] {
    // The added slash keeps "shop" from matching "shopping/a". For "" the prefix stays empty,
    // which every path starts with.
    const start = folder && `${folder}/`;
    return this.index.assets
      .filter((entry) => (!type || entry[0] === type) && entry[1].startsWith(start))
      .map((entry) => entry[1]);
  }

  has(path: string, type?: AssetType): boolean {
    return this.find(path, type) !== undefined;
  }

  /**
   * Gives null for an unknown path and also while the asset is still loading. The part may still
   * have unresolved references.
   */
  loaded(path: string, type?: AssetType): PartialAsset | null {
    const entry = this.find(path, type);
    const part = entry && this.parts.get(entry);
    return part && !(part instanceof Promise) ? part : null;
  }

  /**
   * An unknown path throws at once instead of rejecting, and a finished part comes back without a
   * promise.
   */
  load(path: string, type?: AssetType): PartialAsset | Promise<PartialAsset> {
    const entry = this.find(path, type);
    if (!entry) throw new Error(`bundle "${this.name}" has no ${type ?? 'asset'} "${path}"`);
    const known = this.parts.get(entry);
    if (known) return known;
    const loading = this.create(entry).then(
      (part) => {
        // `release` may have removed the entry meanwhile.
        if (this.parts.get(entry) === loading) this.parts.set(entry, part);
        return part;
      },
      (error) => {
        this.parts.delete(entry);
        throw new Error(`"${this.name}:${path}" can't be loaded: ${error.message}`, { cause: error });
      },
    );
    // Promise callbacks run only after the current code, so this is stored before the check above
    // compares against it.
    this.parts.set(entry, loading);
    return loading;
  }

  /** Drops an asset and the pack that contained it from the cache. Existing references stay valid. */
  release(path: string, type?: AssetType): void {
    const entry = this.find(path, type);
    if (!entry) return;
    this.parts.delete(entry);
    // A prefab's part holds the pack's body itself, into which resolved references are written.
    // Dropping the pack gives the next load a fresh body.
    if (entry[0] !== 'picture' && entry[0] !== 'sound') this.files.delete(this.index.packs[entry[2]]!);
  }

  /** The picture's record from the index. Its page may not be loaded yet. */
  picture(path: string): Picture | null {
    const entry = this.find(path, 'picture') as PictureEntry | undefined;
    return entry ? this.pictureOf(entry) : null;
  }

  /**
   * Without a type, a path that has both a figure and a prefab gives the figure.
   */
  private find(path: string, type?: AssetType): IndexEntry | undefined {
    if (type) return this.entries.get(`${type} ${path}`);
    for (const each of TYPES_BY_PRIORITY) {
      const entry = this.entries.get(`${each} ${path}`);
      if (entry) return entry;
    }
    return undefined;
  }

  private async create(entry: IndexEntry): Promise<PartialAsset> {
    if (entry[0] === 'picture') {
      // Only waits for the page to arrive; the picture itself is built from the index.
      await this.fetchOnce(this.index.pages[entry[2]]!, (address) => platform.files.picture(address));
      return partialAssetOf(this.pictureOf(entry), false);
    }
    if (entry[0] === 'sound') return partialAssetOf(await this.sound(entry), false);
    // Free JSON may hold an `asset` string of its own, which must not be taken for a reference.
    return partialAssetOf(await this.packed(entry), entry[0] !== 'json');
  }

  private pictureOf(entry: PictureEntry): Picture {
    const known = this.pictures.get(entry);
    if (known) return known;
    const [type, path, page, frame, width, height, slice] = entry;
    const address = `${this.folder}/${this.index.pages[page]}`;
    const picture = { type, ...this.named(path), page: address, frame, width, height, slice };
    this.pictures.set(entry, picture);
    return picture;
  }

  private async sound([type, path, file, length]: SoundEntry): Promise<Asset> {
    await this.fetchOnce(file, (address) => platform.files.sound(address));
    return { type, ...this.named(path), file: `${this.folder}/${file}`, length };
  }

  private async packed([type, path, pack, place]: PackedEntry): Promise<Asset> {
    const bodies = await this.fetchOnce(
      this.index.packs[pack]!,
      (address) => platform.files.json(address) as Promise<PackFile>,
    );
    const body = bodies[place];
    const named = { type, ...this.named(path) };
    if (type === 'json') return { ...named, json: body } as Asset;
    // A prefab's body stays under `data`, because its root node has a `name` that would overwrite
    // the asset's name if spread. Figures and clips are spread into the asset.
    return (type === 'prefab' ? { ...named, data: body } : { ...named, ...(body as object) }) as Asset;
  }

  /**
   * For "shop/UIShop" the name is "UIShop". Without a slash, `lastIndexOf` gives -1 and the slice
   * starts at 0, keeping the whole path.
   */
  private named(path: string): { name: string; address: string } {
    return { name: path.slice(path.lastIndexOf('/') + 1), address: `${this.name}:${path}` };
  }

  /**
   * Caches the promise rather than its result, so that assets sharing a page or pack share one
   * request even while it is running.
   */
  private fetchOnce<T>(file: string, fetch: (address: string) => Promise<T>): Promise<T> {
    const known = this.files.get(file) as Promise<T> | undefined;
    if (known) return known;
    const loading = fetch(`${this.folder}/${file}`);
    this.files.set(file, loading);
    // A failed request is not cached: the next one tries again.
    loading.catch(() => this.files.delete(file));
    return loading;
  }
}
