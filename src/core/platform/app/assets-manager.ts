import { platform } from '../../../engine/platform/services.ts';
import { md5 } from '../../utils/md5.ts';
import type { ShellFiles } from '../native-shell.ts';
import { Server } from '../server.ts';
import { compareVersions, type Manifest, type ManifestFile, readManifest, readVersion } from './manifest.ts';

export const MANIFEST = 'project.manifest';
/**
 * Folder for downloaded updates. Each version has its own subfolder, with the files that differ from the installed
 * version.
 */
const UPDATES_FOLDER = 'blackjack-remote-asset/';
/** Storage key for the list of version folders on the phone. */
const FOLDERS_KEY = 'HotUpdateFolder';
/** Number of parallel downloads. */
const PARALLEL_DOWNLOADS = 4;
/** Number of failed files after which the update is aborted. */
const MOST_FAILURES = 3;

export type UpdateEvent =
  | { type: 'no local manifest' }
  /** The manifest can't be downloaded or is invalid. */
  | { type: 'no remote manifest' }
  | { type: 'up to date'; version: string }
  | { type: 'new version'; version: string }
  | { type: 'progress'; fraction: number }
  | { type: 'file failed'; file: string; message: string }
  | { type: 'failed'; message: string }
  /** All files are complete. The new version is used once these paths are searched first. */
  | { type: 'finished'; searchPaths: string[] };

/**
 * Downloads the changed files of a newer version. The installed version is not modified, so it still starts if an
 * update fails. An interrupted update keeps the files that it has already downloaded.
 */
export class AssetsManager {
  constructor(
    private readonly files: ShellFiles,
    private readonly report: (event: UpdateEvent) => void,
  ) {}

  /** Null if the app was packed without a manifest. */
  async localManifest(): Promise<Manifest | null> {
    try {
      const file = await this.files.read(MANIFEST);
      return file && readManifest(JSON.parse(new TextDecoder().decode(file)));
    } catch (error) {
      console.error('manifest', error);
      return null;
    }
  }

  /** Returns whether a newer version is available. */
  async check(): Promise<boolean> {
    const local = await this.localManifest();
    const version =
      local && (await Server.request(fresh(local.versionUrl)).then(readVersion).catch(logMissingManifest));
    const isNew = version !== null && compareVersions(local!.version, version) < 0;
    if (!local) this.report({ type: 'no local manifest' });
    else if (!version) this.report({ type: 'no remote manifest' });
    else this.report({ type: isNew ? 'new version' : 'up to date', version });
    if (version && !isNew) void this.removeUnused();
    return isNew;
  }

  async update(): Promise<void> {
    this.report(await this.runUpdate());
  }

  private async runUpdate(): Promise<UpdateEvent> {
    const local = await this.localManifest();
    if (!local) return { type: 'no local manifest' };
    const text = await platform.files.json(fresh(local.manifestUrl)).catch(logMissingManifest);
    const remote = await Promise.resolve(text).then(readManifest).catch(logMissingManifest);
    if (!remote) return { type: 'no remote manifest' };
    const { version } = remote;
    if (compareVersions(local.version, version) >= 0) return { type: 'up to date', version };
    const manifest = JSON.stringify(text);
    // A version may be published again with other files. Files of the first release must not stay among them.
    const folder = `${this.updatesFolder}${version}-${md5(manifest)}/`;
    try {
      await this.removeUnused(folder);
      await this.fetchChanged(local, remote, folder);
      // Written last: a folder without a manifest isn't a complete version.
      await this.write(folder + MANIFEST, new TextEncoder().encode(manifest));
    } catch (error) {
      if (error instanceof StorageFull) await this.remove(folder);
      return { type: 'failed', message: messageOf(error) };
    }
    const inside = remote.searchPaths.map((path) => `${folder}${path}/`);
    return { type: 'finished', searchPaths: [folder, ...inside] };
  }

  private get updatesFolder(): string {
    return `${this.files.writablePath || '/'}${UPDATES_FOLDER}`;
  }

  /**
   * Deletes the folders that the app doesn't search: incomplete updates, and those for an app that the store has
   * replaced. Keeps `next`, the folder of the update that begins.
   */
  private async removeUnused(next?: string): Promise<void> {
    const { searchPaths } = this.files;
    const used = searchPaths.filter((path) => path.startsWith(this.updatesFolder));
    if (next) used.push(next);
    const left = new Set(used);
    for (const folder of readFolders(platform.store.get(FOLDERS_KEY))) {
      if (!left.has(folder) && !(await this.remove(folder))) left.add(folder);
    }
    platform.store.set(FOLDERS_KEY, JSON.stringify([...left]));
  }

  private async remove(folder: string): Promise<boolean> {
    try {
      await this.files.remove(folder);
      return true;
    } catch (error) {
      console.error('update', error);
      return false;
    }
  }

  private async fetchChanged(local: Manifest, remote: Manifest, folder: string): Promise<void> {
    const changed = [...remote.files].filter(([path, { md5 }]) => local.files.get(path)?.md5 !== md5);
    const total = changed.reduce((sum, [, { size }]) => sum + size, 0);
    const rest = changed.values();
    const failures: unknown[] = [];
    let done = 0;
    const work = async () => {
      for (const [path, file] of rest) {
        try {
          await this.fetchFile(new URL(encodeURI(path), remote.packageUrl), file, folder + path);
          done += file.size;
          this.report({ type: 'progress', fraction: total ? done / total : 1 });
        } catch (error) {
          failures.push(error);
          this.report({ type: 'file failed', file: path, message: messageOf(error) });
        }
        if (failures.length >= MOST_FAILURES || failures.some((error) => error instanceof StorageFull))
          return;
      }
    };
    await Promise.all(Array.from({ length: PARALLEL_DOWNLOADS }, work));
    if (failures.length) throw failures.find((error) => error instanceof StorageFull) ?? failures[0];
  }

  private async fetchFile(url: URL, { size, md5: digest }: ManifestFile, target: string): Promise<void> {
    const isRight = (data: Uint8Array) => data.length === size && md5(data) === digest;
    const kept = await this.files.read(target);
    if (kept && isRight(kept)) return;
    // The digest in the URL keeps caches from returning an older file.
    url.search = digest;
    const answer = await platform.files.bytes(url.href).catch((error) => {
      console.error('update', error);
      throw new Error('网络连接中断');
    });
    const data = new Uint8Array(answer);
    if (!isRight(data)) throw new Error('文件校验失败');
    await this.write(target, data);
  }

  private async write(path: string, data: Uint8Array): Promise<void> {
    try {
      await this.files.write(path, data);
    } catch (error) {
      console.error('update', error);
      throw new StorageFull('手机存储空间不足');
    }
  }
}

class StorageFull extends Error {}

/** Earlier versions of the game stored a single folder. */
const readFolders = (stored: string | null): string[] =>
  stored?.startsWith('[') ? JSON.parse(stored) : [stored ?? []].flat();

/** A URL for which no cache has an older answer. */
const fresh = (address: string): string => {
  const url = new URL(address);
  url.searchParams.set('time', String(Date.now()));
  return url.href;
};

function logMissingManifest(error: unknown): null {
  console.error('manifest', messageOf(error));
  return null;
}

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));
