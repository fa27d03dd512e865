import { TimeUtil } from '../../time/time-util.ts';
import { md5 } from '../../utils/md5.ts';
import { Platform } from '../platform.ts';
import type { Transfer } from './runtime.ts';
import type { WechatPlatform } from './wechat-platform.ts';

/** Milliseconds before a retry. */
const PAUSE = 200;

export interface ZippedFolder {
  url: string;
  /** The folder inside the zip. */
  directory: string;
  subFolder: string;
  /** The new version replaces the one that was previously downloaded with the same suffix. */
  keySuffix: string;
  progress?: Transfer;
}

/** Downloads and unpacks zips, each URL once. */
export class ZipDownloads {
  private readonly running = new Map<string, Promise<void>>();
  private lastRetry: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly platform: WechatPlatform,
    private readonly userFolder: string,
  ) {}

  /** Joins a download of the same URL that is still running. */
  fetch(zip: ZippedFolder, retries: number): Promise<void> {
    if (Platform.storage.getItem(zip.url)) return Promise.resolve();
    const running = this.running.get(zip.url);
    if (running) return running;
    const download = this.tryToFetch(zip, retries).finally(() => this.running.delete(zip.url));
    this.running.set(zip.url, download);
    return download;
  }

  /** Retries take turns: on a slow line, parallel downloads would all exceed their time limit again. */
  private async tryToFetch(zip: ZippedFolder, retries: number): Promise<void> {
    let attempt = this.fetchOnce(zip);
    for (let left = retries; ; left--) {
      try {
        await attempt;
        return;
      } catch (error) {
        console.log('[ERROR]WechatPlatform downloadZipAndUnzip:', error);
        if (left <= 0) throw error;
        await TimeUtil.waitSeconds(PAUSE);
        attempt = this.lastRetry.then(() => this.fetchOnce(zip));
        this.lastRetry = attempt.catch(() => {});
      }
    }
  }

  private async fetchOnce({ url, directory, subFolder, keySuffix, progress }: ZippedFolder): Promise<void> {
    const { storage } = Platform;
    // Lists every version that may have files on the device, so that none stays if the game is closed meanwhile.
    const key = `KEYS_URL${keySuffix}`;
    const others = ((storage.getItem(key) as string[] | null) ?? []).filter((other) => other !== url);
    storage.setItem(key, [...others, url]);
    const removal = Promise.all(others.map((other) => this.remove(other, subFolder)));
    const folder = folderOf(url, subFolder);
    await this.platform.unzip(await this.platform.downloadFile(url, progress), folder);
    storage.setItem(url, `${this.userFolder}/${folder}/${directory}`);
    void removal.then(() => storage.setItem(key, [url]));
  }

  private async remove(url: string, subFolder: string): Promise<void> {
    const unpacked = Platform.storage.getItem(url);
    // Remove the storage entry first: a version that lacks files must not be opened.
    Platform.storage.removeItem(url);
    if (unpacked) await this.platform.rmDir(unpacked);
    await this.platform.rmDir(`${this.userFolder}/${folderOf(url, subFolder)}`);
  }
}

/** Each version has a folder of its own, because the removal of the old one may end after the new one is unpacked. */
const folderOf = (url: string, subFolder: string): string => (subFolder && `${subFolder}/`) + md5(url);
