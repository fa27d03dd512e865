import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readdir, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import type { Drawing } from '../../content/pictures/draw/drawing.ts';
import type {
  BundleIndex,
  IndexEntry,
  PackedBodies,
  PackedType,
  PackFile,
  PictureEntry,
} from '../../src/engine/assets/bundle-index.ts';
import { makeAsset, type Recipe } from './make-asset.ts';

/**
 * Writes the folder of one bundle. File names contain a hash of their source: unchanged files are kept, and browsers
 * may cache them for ever.
 */
export class BundleWriter {
  private readonly pages: string[] = [];
  private readonly packs: { folder: string; bodies: PackFile }[] = [];
  /** Index of the pack that takes the next asset of a folder. */
  private readonly openPacks = new Map<string, number>();
  private readonly assets: IndexEntry[] = [];
  private readonly files = new Set<string>(['index.json']);
  private readonly writing: Promise<void>[] = [];

  /** `make` draws texture pages and renders sounds. */
  constructor(
    private readonly name: string,
    private readonly folder: string,
    private readonly make: (recipe: Recipe) => Promise<Uint8Array> = makeAsset,
  ) {}

  /** Returns the file's address in the bundle at once; `write` waits until the file is made. */
  addMade(name: string, ending: string, madeFrom: string, recipe: Recipe): string {
    return this.addFile(name, ending, madeFrom, () => this.make(recipe));
  }

  /** Calls `make` only if no file with the same hash exists. */
  private addFile(
    name: string,
    ending: string,
    madeFrom: string,
    make: () => Promise<Uint8Array> | string,
  ): string {
    const mark = createHash('sha256').update(madeFrom).digest('hex').slice(0, 10);
    const address = `${name}.${mark}.${ending}`;
    const file = join(this.folder, address);
    if (!this.files.has(address) && !existsSync(file)) {
      this.writing.push(Promise.resolve(make()).then((data) => put(file, data)));
    }
    this.files.add(address);
    return address;
  }

  addPicture(path: string, page: string, frame: PictureEntry[3], { width, height, slice }: Drawing): void {
    let index = this.pages.indexOf(page);
    if (index < 0) index = this.pages.push(page) - 1;
    const entry: PictureEntry = ['picture', path, index, frame, width, height];
    if (slice) entry.push([...slice]);
    this.assets.push(entry);
  }

  addSound(path: string, file: string, seconds: number): void {
    this.assets.push(['sound', path, file, seconds]);
  }

  /** Adds an asset to the JSON file of its folder. */
  addPacked<T extends PackedType>(type: T, path: string, body: PackedBodies[T]): void {
    const folder = path.includes('/') ? dirname(path) : 'top';
    const open = this.openPacks.get(folder) ?? this.packs.push({ folder, bodies: [] }) - 1;
    this.openPacks.set(folder, open);
    this.assets.push([type, path, open, this.packs[open]!.bodies.push(body) - 1]);
  }

  /** Later assets come into new files, even if their folder already has one. */
  closePacks(): void {
    this.openPacks.clear();
  }

  async write(): Promise<void> {
    const packs = this.packs.map(({ folder, bodies }) => {
      const text = JSON.stringify(bodies);
      return this.addFile(`packs/${folder}`, 'json', text, () => text);
    });
    await Promise.all(this.writing);
    const index: BundleIndex = { name: this.name, pages: this.pages, packs, assets: this.assets };
    await put(join(this.folder, 'index.json'), JSON.stringify(index));
    await this.removeOld();
  }

  private async removeOld(): Promise<void> {
    const there = await readdir(this.folder, { recursive: true, withFileTypes: true });
    for (const entry of there) {
      if (!entry.isFile()) continue;
      const file = join(entry.parentPath, entry.name);
      const address = file.slice(this.folder.length + 1).replaceAll('\\', '/');
      if (!this.files.has(address)) await rm(file);
    }
  }
}

/** Replaces the file in one step, because an open page may be reading it. */
async function put(file: string, data: Uint8Array | string): Promise<void> {
  await mkdir(dirname(file), { recursive: true });
  await writeFile(`${file}.new`, data);
  await rename(`${file}.new`, file);
}
