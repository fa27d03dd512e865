import { platform } from '../../../engine/platform/services.ts';
import { md5 } from '../../utils/md5.ts';
import type { ShellFiles } from '../native-shell.ts';
import { compareVersions, type Manifest, type ManifestFile, readManifest, readVersion } from './manifest.ts';

export const MANIFEST = 'project.manifest';
/** Each version has a folder of its own in it, with what has changed since the one before. */
const STORAGE = 'blackjack-remote-asset/';
/** Names the folder that is being filled. */
const BEGUN = 'HotUpdateFolder';
/** Files that are fetched side by side. */
const HANDS = 4;
/** Files that fail before it is no use to ask for the rest. */
const PATIENCE = 3;

export type UpdateEvent =
  | { type: 'no local manifest' }
  /** It can't be fetched, or is none. */
  | { type: 'no remote manifest' }
  | { type: 'up to date'; version: string }
  | { type: 'new version'; version: string }
  | { type: 'progress'; fraction: number }
  | { type: 'file failed'; file: string; message: string }
  | { type: 'failed'; message: string }
  /** The new version is whole. It counts from the moment in which these are searched first. */
  | { type: 'finished'; searchPaths: string[] };

/**
 * Fetches what a newer version has changed. The installed one stays as it is, so that it starts whatever happens here; what
 * has come before an update broke off isn't fetched again.
 */
export class AssetsManager {
  constructor(
    private readonly files: ShellFiles,
    private readonly tell: (event: UpdateEvent) => void,
  ) {}

  /** Null when the app has been packed without one. */
  async localManifest(): Promise<Manifest | null> {
    try {
      const file = await this.files.read(MANIFEST);
      return file && readManifest(JSON.parse(new TextDecoder().decode(file)));
    } catch (error) {
      console.error('manifest', error);
      return null;
    }
  }

  /** Answers whether there is something to update. */
  async check(): Promise<boolean> {
    const local = await this.localManifest();
    const version = local && (await fetchNewest(local.versionUrl).then(readVersion).catch(noManifest));
    const isNew = version !== null && compareVersions(local!.version, version) < 0;
    if (!local) this.tell({ type: 'no local manifest' });
    else if (!version) this.tell({ type: 'no remote manifest' });
    else this.tell({ type: isNew ? 'new version' : 'up to date', version });
    return isNew;
  }

  async update(): Promise<void> {
    this.tell(await this.outcome());
  }

  private async outcome(): Promise<UpdateEvent> {
    const local = await this.localManifest();
    if (!local) return { type: 'no local manifest' };
    const text = await fetchNewest(local.manifestUrl).catch(noManifest);
    const remote = await Promise.resolve(text).then(readManifest).catch(noManifest);
    if (!remote) return { type: 'no remote manifest' };
    const { version } = remote;
    if (compareVersions(local.version, version) >= 0) return { type: 'up to date', version };
    const folder = `${this.files.writablePath || '/'}${STORAGE}${version}/`;
    try {
      await this.begin(folder);
      await this.fetchChanged(local, remote, folder);
      // Last: without it the folder is no version.
      await this.write(folder + MANIFEST, new TextEncoder().encode(JSON.stringify(text)));
    } catch (error) {
      return { type: 'failed', message: messageOf(error) };
    }
    const inside = remote.searchPaths.map((path) => `${folder}${path}/`);
    return { type: 'finished', searchPaths: [folder, ...inside] };
  }

  /** What an older version has left half done is of no use any more. */
  private async begin(folder: string): Promise<void> {
    const { store } = platform;
    const begun = store.get(BEGUN);
    if (begun && begun !== folder && !this.files.searchPaths.includes(begun)) await this.files.remove(begun);
    store.set(BEGUN, folder);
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
          this.tell({ type: 'progress', fraction: total ? done / total : 1 });
        } catch (error) {
          failures.push(error);
          this.tell({ type: 'file failed', file: path, message: messageOf(error) });
        }
        if (failures.length >= PATIENCE || failures.some((error) => error instanceof NoRoom)) return;
      }
    };
    await Promise.all(Array.from({ length: HANDS }, work));
    if (failures.length) throw failures.find((error) => error instanceof NoRoom) ?? failures[0];
  }

  private async fetchFile(url: URL, { size, md5: digest }: ManifestFile, target: string): Promise<void> {
    const isRight = (data: Uint8Array) => data.length === size && md5(data) === digest;
    const kept = await this.files.read(target);
    if (kept && isRight(kept)) return;
    // No cache on the way may answer with an older file.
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
      throw new NoRoom('手机存储空间不足');
    }
  }
}

class NoRoom extends Error {}

const fetchNewest = (url: string) => {
  const fresh = new URL(url);
  fresh.searchParams.set('time', String(Date.now()));
  return platform.files.json(fresh.href);
};

function noManifest(error: unknown): null {
  console.error('manifest', messageOf(error));
  return null;
}

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));
