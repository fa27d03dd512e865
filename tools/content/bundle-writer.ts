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
 * Writes one bundle's folder. File names carry a mark of what they are made from: an unchanged file is left
 * as it is, and a web server may let browsers keep it for ever.
 */
export class BundleWriter {
  private readonly pages: string[] = [];
  private readonly packs = new Map<string, PackFile>();
  private readonly assets: IndexEntry[] = [];
  private readonly files = new Set<string>(['index.json']);
  private readonly writing: Promise<void>[] = [];

  /** `make` produces texture pages and sounds. */
  constructor(
    private readonly name: string,
    private readonly folder: string,
    private readonly make: (recipe: Recipe) => Promise<Uint8Array> = makeAsset,
  ) {}

  /** Returns the file's address in the bundle at once; `write` waits until the file is made. */
  addMade(name: string, ending: string, madeFrom: string, recipe: Recipe): string {
    return this.addFile(name, ending, madeFrom, () => this.make(recipe));
  }

  /** `make` runs only when no file made from the same exists. */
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

  /** What lies in one folder of the bundle comes in one file. */
  addPacked<T extends PackedType>(type: T, path: string, body: PackedBodies[T]): void {
    const folder = path.includes('/') ? dirname(path) : 'top';
    let pack = this.packs.get(folder);
    if (!pack) {
      pack = [];
      this.packs.set(folder, pack);
    }
    this.assets.push([type, path, [...this.packs.keys()].indexOf(folder), pack.push(body) - 1]);
  }

  async write(): Promise<void> {
    const packs = [...this.packs].map(([folder, pack]) => {
      const text = JSON.stringify(pack);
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

/** All at once: a page that is open may be reading. */
async function put(file: string, data: Uint8Array | string): Promise<void> {
  await mkdir(dirname(file), { recursive: true });
  await writeFile(`${file}.new`, data);
  await rename(`${file}.new`, file);
}
