import type { MiniGameRuntime } from '../../core/platform/minigame/runtime.ts';
import { miniSettings } from '../../core/platform/minigame/settings.ts';
import type { WechatPlatform } from '../../core/platform/minigame/wechat-platform.ts';

/** Bundles that are fetched when the game is first opened, each with the key of the version that lies on the device. */
const ZIPS: Record<string, string> = { common: '_M', login: '_L', config: '_A', resources: '_B', ui: '_C' };
/** Parts of the game's own package that the platform fetches by itself. */
const SUB_PACKAGES = ['music'];
const UNPACKED = 'A';

/** Finds the files of the bundles: a mini-game's own package may hold only a few megabytes. */
export class Packages {
  private readonly folders = new Map<string, Promise<string>>();
  private readonly known = new Map<string, string>();

  constructor(
    private readonly runtime: MiniGameRuntime,
    private readonly platform: WechatPlatform,
  ) {}

  /** By an address such as "ui/index.json". */
  async read(address: string): Promise<ArrayBuffer> {
    await this.open(bundleOf(address));
    return this.runtime.read(this.pathOf(address));
  }

  /** Of a file in a bundle that has been opened. */
  pathOf(address: string): string {
    const bundle = bundleOf(address);
    return this.known.get(bundle) + address.slice(bundle.length);
  }

  private open(bundle: string): Promise<string> {
    const opening =
      this.folders.get(bundle) ??
      this.bring(bundle).then((folder) => {
        this.known.set(bundle, folder);
        return folder;
      });
    this.folders.set(bundle, opening);
    // Who asks after a failure tries again.
    opening.catch(() => this.folders.delete(bundle));
    return opening;
  }

  private async bring(bundle: string): Promise<string> {
    const { platform } = this;
    if (SUB_PACKAGES.includes(bundle)) {
      const name = `subpackages/${bundle}`;
      await platform.loadSubPackage(name);
      return name;
    }
    const suffix = ZIPS[bundle];
    if (!suffix) return `bundles/${bundle}`;
    const url = `${miniSettings.downloads}/remote/${miniSettings.assetVersion}/${bundle}.zip`;
    await platform.downloadZipAndUnzip(url, bundle, undefined, UNPACKED, suffix);
    return platform.getLocalDirPathByUrl(url);
  }
}

const bundleOf = (address: string) => address.slice(0, address.indexOf('/'));
