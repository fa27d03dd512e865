import type { Prefab } from '../../engine/assets/asset.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import type { Node } from '../../engine/node/node.ts';
import { Dictionary } from '../maps/custom-map.ts';
import { StringUtils } from '../text/string-utils.ts';
import { assetLoader, type ProgressObserver } from './asset-loader.ts';
import { Bundle_Name } from './bundle-name.ts';

export type Loader<T = void> = (progress?: ProgressObserver) => Promise<T>;

const nameOf = (path: string) => StringUtils.getLastString(path);

export const NO_RESTYLE = (prefab: Prefab): Prefab => prefab;

/**
 * Base class of the prefab registries. Each registry names the views of one part of the game, with a loader for each.
 * Loaded prefabs are stored by name, the last part of their path, in one dictionary for all registries, so names must
 * be unique.
 *
 *     readonly loadUIMail = this.one('email/UIEmail');
 */
export class ResLoadBase {
  static readonly ResPrefab = new Dictionary<Prefab>();

  /** Changes a prefab before nodes are created from it. The card game uses it to recolour views of the live game. */
  static restyle = NO_RESTYLE;

  protected __isComplete__ = false;

  /** Creates a node from a loaded prefab. The caller owns it. */
  static getNode(name: string): Node | null {
    const prefab = ResLoadBase.getPrefab(name);
    if (prefab) return instantiate(ResLoadBase.restyle(prefab));
    console.error(`prefab has not loaded,it's name is ${name}`);
    return null;
  }

  static getPrefab(name: string): Prefab | undefined {
    return ResLoadBase.ResPrefab.get(name);
  }

  static deletePrefab(name: string): void {
    ResLoadBase.ResPrefab.del(name);
  }

  isExist(name: string): boolean {
    return ResLoadBase.getPrefab(name) !== undefined;
  }

  /** Stores prefabs by name and replaces existing ones. */
  prefabPushToDic(paths: readonly string[], prefabs: readonly (Prefab | null)[]): void {
    paths.forEach((path, i) => {
      const prefab = prefabs[i];
      if (prefab) ResLoadBase.ResPrefab.add(nameOf(path), prefab, undefined, true);
    });
  }

  /** Stores a prefab unless its name is taken. */
  singlePrefabPushToDic(path: string, prefab: Prefab): void {
    ResLoadBase.ResPrefab.add(nameOf(path), prefab);
  }

  // --- Loaders for the registries' fields

  /** Loads all views that a registry needs from the start. Further calls do nothing. */
  protected bulk(bundle: string, ...paths: string[]): Loader {
    return async (progress) => {
      if (this.__isComplete__) return;
      await this.loadPrefabs(paths, progress, bundle);
      this.__isComplete__ = true;
    };
  }

  /** Loads one view, unless a view of that name is loaded already. */
  protected one(path: string, bundle: string = Bundle_Name.UI): Loader<Prefab> {
    return (progress) => this.loadPath(path, progress, bundle);
  }

  /** Loads a view, by default one of the card game, and stores it under another name. */
  protected viewAs(name: string, path: string, bundle: string = Bundle_Name.CARD_GAME): Loader<Prefab> {
    return (progress) => this.loadPath(path, progress, bundle, name);
  }

  /** Loads views that are used together, unless all are loaded already. */
  protected group(folder: string, ...names: string[]): Loader {
    return async (progress) => {
      if (this.hasAll(names)) return;
      const paths = names.map((name) => folder + name);
      await this.loadPrefabs(paths, progress);
    };
  }

  protected hasAll(names: readonly string[]): boolean {
    return names.every((name) => this.isExist(name));
  }

  protected async loadPath(
    path: string,
    progress?: ProgressObserver,
    bundle: string = Bundle_Name.UI,
    name = nameOf(path),
  ): Promise<Prefab> {
    if (!this.isExist(name)) {
      this.singlePrefabPushToDic(name, await assetLoader.loadRes(path, 'prefab', progress, bundle));
    }
    return ResLoadBase.getPrefab(name)!;
  }

  private async loadPrefabs(
    paths: readonly string[],
    progress?: ProgressObserver,
    bundle: string = Bundle_Name.UI,
  ): Promise<void> {
    this.prefabPushToDic(paths, await assetLoader.loadResArray(paths, progress, bundle, 'prefab'));
  }

  // Not called in this client

  isLoadComplete(): boolean {
    return this.__isComplete__;
  }
}
