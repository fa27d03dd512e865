/*
 * Adds further loading methods to `AssetLoader` by copying them onto its prototype when this
 * module is imported. Paths in bundles end in the class's own `loadRes` and `loadResInBundle`, and
 * URLs go to `assets.loadRemote`.
 */
import type { AssetType, AssetTypes, Picture, Prefab } from '../../engine/assets/asset.ts';
import { assets } from '../../engine/assets/assets.ts';
import { AssetLoader, type ProgressObserver } from './asset-loader.ts';
import { Bundle_Name } from './bundle-name.ts';

const methods = {
  loadResPrefab(this: AssetLoader, path: string, progress?: ProgressObserver | null): Promise<Prefab> {
    return this.loadRes(path, 'prefab', progress);
  },

  /** A URL without an extension gets ".json". */
  async loadRemoteJson(url: string): Promise<unknown> {
    // Looks only at the part from the last slash on, so a dot in the host doesn't count as an
    // extension: "a.b/list" becomes "a.b/list.json".
    const isWhole = /\.\w+$/.test(url.slice(url.lastIndexOf('/')));
    const asset = await assets.loadRemote(isWhole ? url : `${url}.json`);
    return asset.type === 'json' ? asset.json : asset;
  },

  loadRemoteTexture(url: string): Promise<Picture> {
    return assets.loadRemote(url) as Promise<Picture>;
  },

  /** `path` is a path in `bundle`, "bundle://path.extension", or the URL of a remote file. */
  async loadResAsset(
    this: AssetLoader,
    path: string,
    type: AssetType,
    bundle: string = Bundle_Name.RESOURCES,
  ): Promise<AssetTypes[AssetType]> {
    // Must come before the pattern below, which would take "https" for the name of a bundle.
    if (/^(https?:\/\/|\/)/.test(path)) return assets.loadRemote(path);
    const [, named, inner] = /^(.+?):\/\/(.+)$/.exec(path) ?? [];
    if (!named) return this.loadResInBundle(path, type, bundle);
    return this.loadResInBundle(inner!.replace(/\.\w+$/, ''), type, named);
  },
};

Object.assign(AssetLoader.prototype, methods);

type Methods = typeof methods;

declare module './asset-loader.ts' {
  interface AssetLoader extends Methods {}
}
