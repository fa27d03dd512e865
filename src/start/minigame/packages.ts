import type { MiniGameRuntime } from '../../core/platform/minigame/runtime.ts';
import type { WechatPlatform } from '../../core/platform/minigame/wechat-platform.ts';
import { Platform } from '../../core/platform/platform.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { miniGameSettings } from '../../core/settings.ts';

/** Bundles that are downloaded as zips, with the suffix of the storage key for their downloaded version. */
const ZIPS: Record<string, string> = { common: '_M', login: '_L', config: '_A', resources: '_B', ui: '_C' };
const UNPACKED = 'A';
/** The platform loads the music as a sub-package. */
const MUSIC = 'music/';

/** Percentages of each bundle. Shared by all calls, as a download that is still running after a failure goes on. */
const percents: Record<string, number> = {};

/** Downloads the zips that aren't on the device yet, and opens their bundles. */
export async function openZips(showProgress: (percent: number, text: string) => void): Promise<void> {
  const remote = `${miniGameSettings.downloads.replace(/\/$/, '')}/remote/${process.env.ASSET_VERSION}`;
  const load = async ([bundle, suffix]: [string, string]) => {
    const url = `${remote}/${bundle}.zip`;
    const show = (percent: number, isDownload: boolean) => {
      percents[bundle] = isDownload ? percent : 100;
      const sum = Object.values(percents).reduce((total, each) => total + each, 0);
      showProgress(Math.round(sum / Object.keys(ZIPS).length), '下载游戏资源');
    };
    try {
      await assetLoader.loadRemoteZipBundle(url, bundle, UNPACKED, suffix, bundle, show);
    } catch (error) {
      // Its files may be damaged or deleted: the next try downloads them again.
      Platform.storage.removeItem(url);
      throw error;
    }
  };
  await Promise.all(Object.entries(ZIPS).map(load));
}

/**
 * Locates the files of bundles in the game's package, its sub-packages and the downloads: the package itself may only
 * have a few megabytes.
 */
export class Packages {
  private music: Promise<void> | null = null;

  constructor(
    private readonly runtime: MiniGameRuntime,
    private readonly platform: WechatPlatform,
  ) {}

  /** `address` is a bundle file such as "load/index.json", or a path in the platform's folder for downloads. */
  async read(address: string): Promise<ArrayBuffer> {
    if (address.startsWith(MUSIC)) await this.openMusic();
    return this.runtime.read(this.pathOf(address));
  }

  pathOf(address: string): string {
    if (address.startsWith(this.runtime.userFolder)) return address;
    return address.startsWith(MUSIC) ? `subpackages/${address}` : `bundles/${address}`;
  }

  private openMusic(): Promise<void> {
    this.music ??= this.platform.loadSubPackage('subpackages/music').catch((error) => {
      // A failed request is not cached: the next one tries again.
      this.music = null;
      throw error;
    });
    return this.music;
  }
}
